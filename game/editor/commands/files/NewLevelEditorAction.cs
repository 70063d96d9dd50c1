/*
 * Clears the UI selection first, then leaves creating the level to the editor's NewLevel.
 */
namespace Tessaroon;

public sealed class NewLevelEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;

    public override void Execute(scnEditor editor)
    {
        scnEditor.DeselectAnyUIObject();
        editor.NewLevel();
    }
}
