using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>What one camera sees, in drawing order. Only updated if the camera or something in the world has changed.</summary>
internal sealed class CameraView(Camera camera)
{
    private Renderer[] renderers = [];
    private int count;
    private (Matrix4x4 LocalToWorld, Vector2 HalfView, float FocusDistance, int LayerMask) lastState;
    private int tableRevision = -1;

    public Camera Camera { get; } = camera;
    public ReadOnlySpan<Renderer> Renderers => renderers.AsSpan(0, count);

    /// <summary>Updates the list. Returns whether its renderers or their order may have changed.</summary>
    public bool Refresh(RendererTable table)
    {
        (Matrix4x4, Vector2, float, int) state =
            (Camera.Transform.LocalToWorld, Camera.HalfView, Camera.FocusDistance, Camera.LayerMask);
        if (tableRevision == table.Revision && state == lastState) return false;
        tableRevision = table.Revision;
        lastState = state;
        int previousCount = count;
        (count, bool hasChanged) =
            Camera.HasPerspective ? table.CollectWithPerspective(Camera, ref renderers) : table.Collect(Camera, ref renderers);
        // Don't keep renderers alive that have left the view.
        if (count < previousCount && previousCount <= renderers.Length) Array.Clear(renderers, count, previousCount - count);
        return hasChanged || count != previousCount;
    }
}
