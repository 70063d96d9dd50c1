namespace Tessaroon;

/// <summary>
/// Toggles autoplay. Without Alt, its key is for adding tiles while any are selected and the path isn't locked.
/// </summary>
public sealed class ToggleAutoEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.Other;

    public override void Execute(scnEditor editor)
    {
        if (editor.lockPathEditing || editor.SelectionIsEmpty() || QelInput.holdingAlt) editor.ToggleAuto();
    }
}
