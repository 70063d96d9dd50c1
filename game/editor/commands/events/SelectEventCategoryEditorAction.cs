namespace Tessaroon;

/// <summary>Shows a category of the events bar by its position among the visible ones. 0 means the tenth.</summary>
public sealed class SelectEventCategoryEditorAction(int number) : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.None;

    public override void Execute(scnEditor editor) => editor.eventsBar.SelectCategoryByNumber(number == 0 ? 10 : number);
}
