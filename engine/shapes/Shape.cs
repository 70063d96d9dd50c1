using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// An area for queries, attached to its object; there is no physics. Changes take effect immediately. Every shape is an outline
/// with a radius around it: for a circle, the outline is a point; for a capsule, a line.
/// </summary>
public abstract class Shape : Component
{
    [NotCopied] private Vector2[] outline = [];
    [NotCopied] private float radius;
    [NotCopied] private int builtVersion = -1;
    private Vector2 offset;

    public Vector2 Offset { get => offset; set => SetField(ref offset, value); }

    /// <summary>The grid cells that the shape covered when it was last added.</summary>
    [NotCopied] internal GridArea Area;
    [NotCopied] internal int LastQueryNumber;

    public bool Contains(Vector2 worldPoint) => DistanceTo(worldPoint) <= 0;

    public bool TouchesCircle(Vector2 worldCentre, float radius) => DistanceTo(worldCentre) <= radius;

    /// <summary>The gap between the two; 0 when they touch or overlap.</summary>
    public float DistanceTo(Shape other)
    {
        Refresh();
        other.Refresh();
        return MathF.Max(0, Outlines.Distance(outline, other.outline) - radius - other.radius);
    }

    public override void OnEnable() => Shapes.Add(this);
    public override void OnDisable() => Shapes.Remove(this);

    internal (Vector2 Min, Vector2 Max) Box
    {
        get
        {
            Refresh();
            if (outline.Length == 0) return default;
            Vector2 min = outline[0], max = min;
            foreach (Vector2 point in outline)
            {
                min = Vector2.Min(min, point);
                max = Vector2.Max(max, point);
            }
            return (min - new Vector2(radius), max + new Vector2(radius));
        }
    }

    /// <summary>
    /// The outline in the object's own space, relative to the shape's centre, and the radius around it in world units.
    /// </summary>
    /// <param name="scale">Scale of the object in the world. Round shapes stay round; circles use the larger factor.</param>
    private protected abstract (Vector2[] Outline, float Radius) BuildOutline(Vector2 scale);

    private protected void SetField<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        builtVersion = -1;
        if (IsAwake && Transform.NotifiesShapes) Shapes.MarkMoved(Transform);
    }

    private float DistanceTo(Vector2 worldPoint)
    {
        Refresh();
        return Outlines.Distance(outline, worldPoint) - radius;
    }

    private void Refresh()
    {
        Matrix4x4 localToWorld = Transform.LocalToWorld;
        if (builtVersion == Transform.MatrixVersion) return;
        builtVersion = Transform.MatrixVersion;
        var scale = new Vector2(new Vector2(localToWorld.M11, localToWorld.M12).Length(), new Vector2(localToWorld.M21, localToWorld.M22).Length());
        (Vector2[] localOutline, radius) = BuildOutline(scale);
        if (outline.Length != localOutline.Length) outline = new Vector2[localOutline.Length];
        for (int i = 0; i < localOutline.Length; i++) outline[i] = Vector2.Transform(localOutline[i] + offset, localToWorld);
    }
}
