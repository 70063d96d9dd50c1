using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>What one camera sees, in drawing order. Only updated if the camera or something in the world has changed.</summary>
internal sealed class CameraView(Camera camera)
{
    private Renderer[] renderers = [];
    private int count;
    private (Matrix4x4 Place, Vector2 HalfView, float FocusDistance, int LayerMask) lastLook;
    private int tableRevision = -1;

    public Camera Camera { get; } = camera;
    public ReadOnlySpan<Renderer> Renderers => renderers.AsSpan(0, count);

    /// <summary>Updates the list. Returns whether its renderers or their order may have changed.</summary>
    public bool Refresh(RendererTable table)
    {
        (Matrix4x4, Vector2, float, int) look =
            (Camera.Transform.LocalToWorld, Camera.HalfView, Camera.FocusDistance, Camera.LayerMask);
        if (tableRevision == table.Revision && look == lastLook) return false;
        tableRevision = table.Revision;
        lastLook = look;
        int countBefore = count;
        (count, bool isOther) =
            Camera.HasPerspective ? table.CollectInDepth(Camera, ref renderers) : table.Collect(Camera, ref renderers);
        // Don't keep renderers alive that have left the view.
        if (count < countBefore && countBefore <= renderers.Length) Array.Clear(renderers, count, countBefore - count);
        return isOther || count != countBefore;
    }
}
