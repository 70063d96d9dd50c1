namespace Tessaroon;

/// <summary>Five tiles round to the left.</summary>
public sealed class CreatePentagonEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.FlippingAndRotation;

    public override void Execute(scnEditor editor) => RegularShape.Lay(editor, 5, 72, '5');
}
