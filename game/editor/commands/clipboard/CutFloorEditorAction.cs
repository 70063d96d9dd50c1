namespace Tessaroon;

/// <summary>Cuts the selected tiles or, if there are none, decorations. A single tile only loses what is on it.</summary>
public sealed class CutFloorEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.BasicEditing;

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsSingle()) editor.CutFloor(editor.selectedFloors[0]);
        else if (!editor.SelectionIsEmpty()) editor.MultiCutFloors();
        else if (!editor.SelectionDecorationIsEmpty()) editor.MultiCutDecorations();
    }
}
