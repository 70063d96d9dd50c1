namespace Tessaroon;

/// <summary>Goes on with the path in a direction.</summary>
public sealed class CreateFloorWithCharOrAngleEditorAction(float angle, char chara, bool pulseFloorButtons, bool fullSpin)
    : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.None;

    public override void Execute(scnEditor editor) =>
        editor.CreateFloorWithCharOrAngle(angle, chara, pulseFloorButtons, fullSpin);
}
