namespace Tessaroon;

/// <summary>Saves the level.</summary>
public sealed class SaveLevelEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;

    public override void Execute(scnEditor editor)
    {
        editor.FinishInput();
        editor.SaveLevel();
    }
}
