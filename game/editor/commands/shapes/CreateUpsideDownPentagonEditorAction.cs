namespace Tessaroon;

/// <summary>Five tiles round to the right.</summary>
public sealed class CreateUpsideDownPentagonEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.FlippingAndRotation;

    public override void Execute(scnEditor editor) => RegularShape.Lay(editor, 5, -72, '6');
}
