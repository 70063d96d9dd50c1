namespace Tessaroon;

/// <summary>Saves the level, including a value that is still being typed or picked.</summary>
public sealed class SaveLevelEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;

    public override void Execute(scnEditor editor)
    {
        editor.FinishInput();
        editor.SaveLevel();
    }
}
