/*
 * Draws a closed line around another object. Make creates a child object with the line renderer,
 * Follow stores the target, its local corners and the colour, and LateUpdate rebuilds width and
 * points from the target's current transform. BoxCorners and CornersOf turn sizes and hitbox
 * shapes into corners for Follow, which must be called again with new ones when the shape changes.
 */
namespace Tessaroon;

/// <summary>A line around a decoration in the editor, with the same width on the screen at every zoom.</summary>
[LateOrder(FrameOrders.LateHud)]
public sealed class DecorationOutline : Component
{
    private const float LineWidthPerViewHeight = 0.005f;
    private const int RoundPointCount = 32;
    private const int SortingOrder = 30000;

    private LineRenderer line = null!;
    private Transform target = null!;
    private Vector2[] corners = [];

    public Color Color => line.StartColor;

    public static DecorationOutline Make(Transform parent)
    {
        var holder = new SceneObject("Outline", parent) { Layer = Layers.FrontDecorations };
        var line = new LineRenderer { IsInWorldSpace = true, SortingLayerName = "Default", SortingOrder = SortingOrder };
        holder.Add(line);
        return (DecorationOutline)holder.Add(new DecorationOutline { line = line });
    }

    public static Vector2[] BoxCorners(Vector2 size, Vector2 offset = default)
    {
        // Corners run around the box, so that the line doesn't cross itself: size (4, 2) gives
        // (-2, -1), (2, -1), (2, 1), (-2, 1).
        Vector2 half = size / 2, other = half with { Y = -half.Y };
        return [offset - half, offset + other, offset + half, offset - other];
    }

    public static Vector2[] CornersOf(Shape shape) => shape switch
    {
        CircleShape circle => CapsuleCorners(new Vector2(2 * circle.Radius), circle.Offset),
        CapsuleShape capsule => CapsuleCorners(capsule.Size, capsule.Offset),
        BoxShape box => BoxCorners(box.Size, box.Offset),
        _ => [],
    };

    /// <summary>Draws the line through these corners, which are relative to the followed object.</summary>
    public void Follow(Transform target, Vector2[] corners, Color color)
    {
        this.target = target;
        this.corners = corners;
        line.StartColor = line.EndColor = color;
    }

    public override void LateUpdate()
    {
        line.StartWidth = line.EndWidth = 2 * scrCamera.instance.camobj.Size * LineWidthPerViewHeight;
        line.Points.Clear();
        // The extra step wraps round to the first corner and closes the line. Without corners
        // nothing is drawn, and the target, which is null before Follow, isn't touched.
        for (int i = 0; i <= corners.Length && corners.Length > 0; i++)
            line.Points.Add(target.ToWorld(new Vector3(corners[i % corners.Length], 0)));
    }

    /// <summary>The outline of a capsule, or of a circle if both sides are equal.</summary>
    private static Vector2[] CapsuleCorners(Vector2 size, Vector2 offset)
    {
        float radius = MathF.Min(size.X, size.Y) / 2;
        var points = new Vector2[RoundPointCount];
        for (int i = 0; i < RoundPointCount; i++)
        {
            (float sin, float cos) = MathF.SinCos((i + 0.5f) / RoundPointCount * 2 * MathF.PI);
            // The signs of cosine and sine choose the arc's centre: size (4, 2) has radius 1 and
            // centres at x = 1 and x = -1. The half step in the angle keeps points off the axes,
            // where the sign would be ambiguous.
            var arcCentre = new Vector2(MathF.CopySign(size.X / 2 - radius, cos), MathF.CopySign(size.Y / 2 - radius, sin));
            points[i] = offset + arcCentre + radius * new Vector2(cos, sin);
        }
        return points;
    }
}
