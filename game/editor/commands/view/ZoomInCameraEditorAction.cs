/*
 * Zooms the editor camera by 0.5 with a transition, without anchoring at the pointer.
 */
namespace Tessaroon;

public sealed class ZoomInCameraEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;

    public override void Execute(scnEditor editor) => editor.ZoomCamera(0.5f, anchorAtPointer: false, instant: false);
}
