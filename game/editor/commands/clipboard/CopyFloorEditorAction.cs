namespace Tessaroon;

/// <summary>Copies the selected tiles or, if there are none, the selected decorations.</summary>
public sealed class CopyFloorEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.BasicEditing;

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsSingle()) editor.CopyFloor(editor.selectedFloors[0]);
        else if (!editor.SelectionIsEmpty()) editor.MultiCopyFloors();
        else if (!editor.SelectionDecorationIsEmpty()) editor.MultiCopyDecorations();
    }
}
