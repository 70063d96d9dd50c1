namespace Tessaroon;

/// <summary>
/// Adds a tile straight back along the path, so that the planet makes a full turn on the selected tile. After a midspin, adds
/// another midspin.
/// </summary>
public sealed class Create360FloorEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.BasicEditing;

    public override void Execute(scnEditor editor)
    {
        if (!editor.SelectionIsSingle()) return;
        scrFloor selected = editor.selectedFloors[0];
        editor.CreateFloorWithCharOrAngle(Opposite(selected.floatDirection), Opposite(selected.stringDirection), fullSpin: true);
    }

    private static float Opposite(float angle) => scrLevelMaker.GetRotDirection(scrLevelMaker.GetRotDirection(angle, true), true);
    private static char Opposite(char letter) => scrLevelMaker.GetRotDirection(scrLevelMaker.GetRotDirection(letter, true), true);
}
