using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Triangles with up to two texture coordinates per vertex. Any number of renderers can share a mesh. Call <see cref="Upload"/>
/// after changing the arrays.
/// </summary>
public sealed class Mesh(string name = "") : EngineObject
{
    private Bounds bounds;

    public string Name { get; } = name;
    public Vector3[] Positions { get; set; } = [];
    public Vector2[] Uv { get; set; } = [];
    public Vector2[] Uv2 { get; set; } = [];
    public Color[] Colors { get; set; } = [];
    public int[] Triangles { get; set; } = [];

    /// <summary>
    /// The mesh's only renderer. Set this if the bounds change often: otherwise, all renderers are checked after each change.
    /// </summary>
    public MeshRenderer? OnlyRenderer { get; init; }

    /// <summary>
    /// Set these if the shader moves the vertices; otherwise <see cref="RecalculateBounds"/> can calculate them.
    /// </summary>
    public Bounds Bounds
    {
        get => bounds;
        set
        {
            if (bounds == value) return;
            bounds = value;
            BoundsVersion++;
            if (OnlyRenderer != null) Visibility.MarkChanged(OnlyRenderer);
            else SharedBoundsRevision++;
        }
    }

    internal int BoundsVersion { get; private set; }
    /// <summary>Changes with the bounds of any mesh that has no <see cref="OnlyRenderer"/>.</summary>
    internal static int SharedBoundsRevision { get; private set; }
    internal int Revision { get; private set; }

    public void Upload() => Revision++;

    public void RecalculateBounds()
    {
        if (Positions.Length == 0)
        {
            Bounds = default;
            return;
        }
        Vector3 min = Positions[0], max = min;
        foreach (Vector3 position in Positions)
        {
            min = Vector3.Min(min, position);
            max = Vector3.Max(max, position);
        }
        Bounds = new Bounds(min, max);
    }

    public void Destroy() => IsDestroyed = true;
}
