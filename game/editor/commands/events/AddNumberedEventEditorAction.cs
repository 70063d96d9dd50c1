namespace Tessaroon;

/// <summary>Adds the event of a numbered button of the events bar.</summary>
public sealed class AddNumberedEventEditorAction(int number) : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.None;

    public override void Execute(scnEditor editor) => editor.eventsBar.AddNumbered(number);
}
