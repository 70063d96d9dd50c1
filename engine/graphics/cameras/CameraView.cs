using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>What one camera sees, in drawing order. It looks again only when it or something in the world has changed.</summary>
internal sealed class CameraView(Camera camera)
{
    private Renderer[] renderers = [];
    private int count;
    private (Matrix4x4 Place, Vector2 HalfView, int LayerMask) lastLook;
    private int tableRevision = -1;

    public Camera Camera { get; } = camera;
    public ReadOnlySpan<Renderer> Renderers => renderers.AsSpan(0, count);

    /// <summary>True when it may see other things than before.</summary>
    public bool Refresh(RendererTable table)
    {
        (Matrix4x4, Vector2, int) look = (Camera.Transform.LocalToWorld, Camera.HalfView, Camera.LayerMask);
        if (tableRevision == table.Revision && look == lastLook) return false;
        tableRevision = table.Revision;
        lastLook = look;
        (Vector2 min, Vector2 max) = Camera.SeenBox;
        int countBefore = count;
        count = table.Collect(min, max, Camera.LayerMask, ref renderers);
        // Nothing that has left may be kept alive from here.
        if (count < countBefore && countBefore <= renderers.Length) Array.Clear(renderers, count, countBefore - count);
        return true;
    }
}
