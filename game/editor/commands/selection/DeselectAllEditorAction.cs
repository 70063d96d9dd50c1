/*
 * Clears both kinds of selection. It shares Escape with the file panel's toggle, which must see
 * the selection before it is cleared.
 */
namespace Tessaroon;

/// <summary>Deselects all tiles and decorations.</summary>
public sealed class DeselectAllEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.SelectionAndDeletion;

    public override void Execute(scnEditor editor)
    {
        editor.DeselectFloors();
        editor.DeselectAllDecorations();
    }
}
