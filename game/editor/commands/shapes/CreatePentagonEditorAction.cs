namespace Tessaroon;

/// <summary>Adds five tiles in a ring that turns left.</summary>
public sealed class CreatePentagonEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.FlippingAndRotation;

    public override void Execute(scnEditor editor) => RegularShape.AddTiles(editor, 5, 72, '5');
}
