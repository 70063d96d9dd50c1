/*
 * Asks the editor to quit through TryQuitToMenu, which the gamepad's Cancel input calls directly.
 */
namespace Tessaroon;

/// <summary>Leaves the editor.</summary>
public sealed class TryQuitToMenuEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;

    public override void Execute(scnEditor editor) => editor.TryQuitToMenu();
}
