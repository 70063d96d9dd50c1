/*
 * Clears the UI selection first, then leaves choosing and loading to the editor's OpenLevel.
 */
namespace Tessaroon;

public sealed class OpenLevelEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;

    public override void Execute(scnEditor editor)
    {
        scnEditor.DeselectAnyUIObject();
        editor.OpenLevel();
    }
}
