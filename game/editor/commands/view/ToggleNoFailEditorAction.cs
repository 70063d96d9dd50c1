namespace Tessaroon;

/// <summary>Lets runs go on after a miss. Its plain key lays tiles while one is selected.</summary>
public sealed class ToggleNoFailEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.Other;

    public override void Execute(scnEditor editor)
    {
        if (editor.lockPathEditing || editor.SelectionIsEmpty() || QelInput.holdingAlt) editor.ToggleNoFail();
    }
}
