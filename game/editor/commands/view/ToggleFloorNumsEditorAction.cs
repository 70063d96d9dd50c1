namespace Tessaroon;

/// <summary>Shows the numbers of the tiles, or hides them.</summary>
public sealed class ToggleFloorNumsEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.Other;

    public override void Execute(scnEditor editor) => editor.ToggleFloorNums();
}
