namespace Tessaroon;

/// <summary>Adds the event whose button in the events bar has this number.</summary>
public sealed class AddNumberedEventEditorAction(int number) : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.None;

    public override void Execute(scnEditor editor) => editor.eventsBar.AddNumbered(number);
}
