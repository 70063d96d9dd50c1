namespace Tessaroon;

/// <summary>
/// A moth that keeps the planets company above the bed. When they are in front of a world, it sits on the world's sign.
/// </summary>
public sealed class Moth : RoomAnimation
{
    private const float FlightBeats = 2, BeatsPerRound = 4, Radius = 1, WingsShutBeats = 0.5f;
    private static readonly Vector3 middle = new(9, 16.4f, 0);
    private static readonly Vector2 signOffset = new(1.25f, 0.3f), lampOffset = new(0.2f, 1.7f);
    /// <summary>Frames of the wings opening and shutting, one for each beat.</summary>
    private static readonly int[] wingCycle = [0, 1, 2, 1];

    /// <summary>
    /// Where the moth sits during cutscenes and when the planets are on their way to the exit. With reduced effects or low
    /// quality, it also sits here instead of circling.
    /// </summary>
    public required Transform lampshade;
    private readonly FrameSheet drawing = Content.LoadDrawing("figures/hub-moth")!;
    private List<Sprite> flyFrames = [], restFrames = [];
    private SpriteRenderer picture = null!;
    /// <summary>What the moth sits on or flies to; null while it circles.</summary>
    private Transform? perch;
    private Vector3 flightStart;
    private double flightStartBeat = -FlightBeats, planetLandingBeat = -1;

    public override void OnCreate()
    {
        picture = WorldParts.Picture(Transform, "Picture", drawing.Find("rest-0"), order: 6);
        picture.Transform.LocalScale = new Vector3(0.8f);
        (flyFrames, restFrames) = (drawing.GetFrames("fly"), drawing.GetFrames("rest"));
    }

    /// <summary>The planets have landed on a tile: if the moth is sitting, it is startled and shuts its wings.</summary>
    protected override void OnPlanetsLanded() => planetLandingBeat = Beat;

    protected override void Animate()
    {
        Transform? next = ChoosePerch();
        if (next != perch) (perch, flightStart, flightStartBeat) = (next, Transform.Position, Beat);
        float fraction = IsMotionReduced ? 1 : Numbers.Clamp01((float)(Beat - flightStartBeat) / FlightBeats);
        Transform.Position = Vector3.Lerp(flightStart, TargetPosition(), fraction * fraction * (3 - 2 * fraction));
        picture.Sprite = fraction < 1 || perch == null ? flyFrames[CycleIndex(0.25, flyFrames.Count)]
            : Beat - planetLandingBeat < WingsShutBeats ? restFrames[^1] : restFrames[wingCycle[CycleIndex(1, wingCycle.Length)]];
    }

    private Transform? ChoosePerch()
    {
        if (controller.isCutscene || planetTile.Y < 11) return lampshade;
        foreach (scrPortal portal in scrPortal.portals.Values)
            if (!portal.hidden && portal.jumpPosition == planetTile) return portal.sign.Transform;
        return IsMotionReduced ? lampshade : null;
    }

    private Vector3 TargetPosition()
    {
        if (perch == lampshade) return perch.Position + new Vector3(lampOffset, 0);
        if (perch != null) return perch.Position + new Vector3(signOffset, 0);
        float angle = 2 * MathF.PI * (float)(Beat / BeatsPerRound);
        return middle + Radius * new Vector3(MathF.Cos(angle), 0.5f * MathF.Sin(angle), 0);
    }
}
