namespace Tessaroon;

/// <summary>Shows a category of the events bar by its place; 0 is the tenth.</summary>
public sealed class SelectEventCategoryEditorAction(int number) : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.None;

    public override void Execute(scnEditor editor) => editor.eventsBar.ShowUsableCategory(number == 0 ? 10 : number);
}
