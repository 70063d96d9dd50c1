namespace Tessaroon;

/// <summary>
/// Adds a tile in a direction, which is given as a path letter or an angle. Straight back usually deletes the selected tile
/// instead.
/// </summary>
public sealed class CreateFloorWithCharOrAngleEditorAction(float angle, char chara, bool pulseFloorButtons, bool fullSpin)
    : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.None;

    public override void Execute(scnEditor editor) =>
        editor.CreateFloorWithCharOrAngle(angle, chara, pulseFloorButtons, fullSpin);
}
