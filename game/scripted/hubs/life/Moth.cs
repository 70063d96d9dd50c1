namespace Tessaroon;

/// <summary>
/// A moth that keeps the planets company above the bed. When they are in front of a world, it sits on the world's sign.
/// </summary>
public sealed class Moth : RoomLife
{
    private const float BeatsOfWay = 2, BeatsOfRound = 4, Radius = 1, BeatsShut = 0.5f;
    private static readonly Vector3 middle = new(9, 16.4f, 0);
    private static readonly Vector2 onSign = new(1.25f, 0.3f), onLamp = new(0.2f, 1.7f);
    /// <summary>Frames of the wings opening and shutting, one for each beat.</summary>
    private static readonly int[] breath = [0, 1, 2, 1];

    /// <summary>
    /// Where the moth sits during cutscenes and when the planets are on their way to the exit. With reduced effects or low
    /// quality, it also sits here instead of circling.
    /// </summary>
    public required Transform lampshade;
    private readonly FrameSheet drawing = Content.LoadDrawing("figures/hub-moth")!;
    private List<Sprite> flying = [], resting = [];
    private SpriteRenderer picture = null!;
    /// <summary>What the moth sits on or flies to; null while it circles.</summary>
    private Transform? seat;
    private Vector3 left;
    private double leftAt = -BeatsOfWay, landedAt = -1;

    public override void OnCreate()
    {
        picture = WorldParts.Picture(Transform, "Picture", drawing.Find("rest-0"), order: 6);
        picture.Transform.LocalScale = new Vector3(0.8f);
        (flying, resting) = (drawing.Row("fly"), drawing.Row("rest"));
    }

    /// <summary>The planets have landed on a tile: if the moth is sitting, it is startled and shuts its wings.</summary>
    protected override void Notice() => landedAt = Beat;

    protected override void Live()
    {
        Transform? next = SeatNow();
        if (next != seat) (seat, left, leftAt) = (next, Transform.Position, Beat);
        float share = IsCalm ? 1 : Numbers.Clamp01((float)(Beat - leftAt) / BeatsOfWay);
        Transform.Position = Vector3.Lerp(left, Goal(), share * share * (3 - 2 * share));
        picture.Sprite = share < 1 || seat == null ? flying[Turn(0.25, flying.Count)]
            : Beat - landedAt < BeatsShut ? resting[^1] : resting[breath[Turn(1, breath.Length)]];
    }

    private Transform? SeatNow()
    {
        if (controller.isCutscene || lamps.Y < 11) return lampshade;
        foreach (scrPortal portal in scrPortal.portals.Values)
            if (!portal.hidden && portal.jumpPosition == lamps) return portal.sign.Transform;
        return IsCalm ? lampshade : null;
    }

    private Vector3 Goal()
    {
        if (seat == lampshade) return seat.Position + new Vector3(onLamp, 0);
        if (seat != null) return seat.Position + new Vector3(onSign, 0);
        float angle = 2 * MathF.PI * (float)(Beat / BeatsOfRound);
        return middle + Radius * new Vector3(MathF.Cos(angle), 0.5f * MathF.Sin(angle), 0);
    }
}
