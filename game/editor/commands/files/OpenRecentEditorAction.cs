namespace Tessaroon;

/// <summary>Opens the level that was open last.</summary>
public sealed class OpenRecentEditorAction(bool checkCtrl) : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;

    public override void Execute(scnEditor editor)
    {
        scnEditor.DeselectAnyUIObject();
        editor.OpenRecent(checkCtrl);
    }
}
