namespace Tessaroon;

/// <summary>Adds the event at this position on the shown page of the events bar, counted from 1.</summary>
public sealed class AddNumberedEventEditorAction(int number) : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.None;

    public override void Execute(scnEditor editor) => editor.eventsBar.AddEventByNumber(number);
}
