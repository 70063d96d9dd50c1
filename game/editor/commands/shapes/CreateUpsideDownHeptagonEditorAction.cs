namespace Tessaroon;

/// <summary>Adds seven tiles in a ring that turns right.</summary>
public sealed class CreateUpsideDownHeptagonEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.FlippingAndRotation;

    public override void Execute(scnEditor editor) => RegularShape.AddTiles(editor, 7, -360f / 7, '8');
}
