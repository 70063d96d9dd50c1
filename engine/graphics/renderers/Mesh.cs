using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Triangles with up to two texture coordinates a vertex. One mesh serves any number of renderers. After writing the
/// lists call <see cref="Upload"/>.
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

    /// <summary>Said of a mesh that changes often: without it all renderers are asked whether they use it.</summary>
    public MeshRenderer? OnlyUser { get; init; }

    /// <summary>Set by hand where the shader moves the vertices; else <see cref="FitBounds"/> finds them.</summary>
    public Bounds Bounds
    {
        get => bounds;
        set
        {
            if (bounds == value) return;
            bounds = value;
            BoundsVersion++;
            if (OnlyUser != null) Sight.MarkChanged(OnlyUser);
            else BoundsRevision++;
        }
    }

    internal int BoundsVersion { get; private set; }
    /// <summary>Changes when any mesh's box does.</summary>
    internal static int BoundsRevision { get; private set; }
    internal int Revision { get; private set; }

    public void Upload() => Revision++;

    public void FitBounds()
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
