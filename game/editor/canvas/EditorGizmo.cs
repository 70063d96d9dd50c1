namespace Tessaroon;

/// <summary>A handle or mark in the level view that has the same size on the screen at every zoom.</summary>
[LateOrder(FrameOrders.LateHud)]
public abstract class EditorGizmo : QuorBase
{
    public Transform gizmoTransform = null!;
    /// <summary>The scale at the camera's default size.</summary>
    public float startScale = 1;

    public override void OnCreate()
    {
        gizmoTransform ??= Transform;
        startScale = gizmoTransform.LocalScale.X;
    }

    public override void LateUpdate() =>
        gizmoTransform.LocalScale = new Vector3(editor.camera.Size / scrCamera.DefaultCameraOrthoSize * startScale);
}
