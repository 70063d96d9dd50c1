namespace Tessaroon;

/// <summary>Lets levels play themselves. Its plain key lays tiles while one is selected.</summary>
public sealed class ToggleAutoEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.Other;

    public override void Execute(scnEditor editor)
    {
        if (editor.lockPathEditing || editor.SelectionIsEmpty() || QelInput.holdingAlt) editor.ToggleAuto();
    }
}
