using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Draws a band through points, with width and colour given at both ends.</summary>
public partial class LineRenderer : Renderer, IQuadSource
{
    private static readonly Material usual = new("Sprites/Default");

    public List<Vector3> Points { get; } = [];
    /// <summary>The points are places in the world; else they follow the object.</summary>
    public bool IsInWorldSpace { get; set; }
    public float StartWidth { get; set; } = 0.1f;
    public float EndWidth { get; set; } = 0.1f;
    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = Color.White;
    /// <summary>How often the texture repeats along a unit of length; 0 stretches it once over the line.</summary>
    public float RepeatsPerUnit { get; set; }

    public override Bounds Bounds
    {
        get
        {
            if (Points.Count == 0) return default;
            Vector3 min = Points[0], max = min;
            foreach (Vector3 point in Points)
            {
                min = Vector3.Min(min, point);
                max = Vector3.Max(max, point);
            }
            var margin = new Vector3(MathF.Max(StartWidth, EndWidth) / 2);
            var box = new Bounds(min - margin, max + margin);
            return IsInWorldSpace ? box : box.MovedBy(Transform.LocalToWorld);
        }
    }

    internal override bool IsRestless => true;

    protected override Material UsualMaterial => usual;
}
