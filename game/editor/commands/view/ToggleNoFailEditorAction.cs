namespace Tessaroon;

/// <summary>
/// Toggles no-fail mode. Without Alt, its key is for adding tiles while any are selected and the path isn't locked.
/// </summary>
public sealed class ToggleNoFailEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.Other;

    public override void Execute(scnEditor editor)
    {
        if (editor.lockPathEditing || editor.SelectionIsEmpty() || QelInput.holdingAlt) editor.ToggleNoFail();
    }
}
