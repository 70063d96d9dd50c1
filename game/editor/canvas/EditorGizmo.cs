namespace Tessaroon;

/// <summary>A handle in the world of the editor that is equally large at every zoom.</summary>
[LateOrder(FrameOrders.LateHud)]
public abstract class EditorGizmo : QuorBase
{
    public Transform gizmoTransform = null!;
    /// <summary>At the camera's usual size.</summary>
    public float startScale = 1;

    public override void OnCreate()
    {
        gizmoTransform ??= Transform;
        startScale = gizmoTransform.LocalScale.X;
    }

    public override void LateUpdate() =>
        gizmoTransform.LocalScale = new Vector3(editor.camera.Size / scrCamera.DefaultCameraOrthoSize * startScale);
}
