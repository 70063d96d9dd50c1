namespace Tessaroon;

/// <summary>
/// Three mirrors that fold the picture: one lies below the path like water, two hang from the star. Until the end, their images
/// are dark and cold, while the path itself keeps its colours. Around its highest point there is only one mirror, in which the
/// path ends and out of which it comes back. With reduced effects or low quality, the water is the only mirror.
/// </summary>
public sealed class Mirrors(StarPath path) : StoryPiece
{
    private const float BeatsPerBar = 4;
    /// <summary>The beats by which the water and the two hanging mirrors have come or gone. Each takes a bar.</summary>
    private const float WaterExitBeat = 64, WaterEntryBeat = 96, RightEntryBeat = 32, RightExitBeat = 64, RightReentryBeat = 112, LeftEntryBeat = 100;
    /// <summary>
    /// In beats before and after the path's highest point: how long the path ends in a mirror, and how long that mirror is
    /// invisible, while the planets pass through.
    /// </summary>
    private const float TopMirrorBeats = 16, InvisibleBeats = 2;

    /// <summary>The slope of the two hanging mirrors, relative to the path.</summary>
    private const float MirrorSlopeDeg = 9;
    /// <summary>How far a mirror slides to leave the picture, in units of the screen.</summary>
    private const float ExitDistance = 8;
    private const float WaterMirrorLean = 2, HangingMirrorLean = 2;
    private const float ImageBrightness = 0.55f, ImageSaturation = 0.2f;

    private const float StarParallax = 0.05f, StarY = 3.3f, StarSize = 0.62f;
    /// <summary>Size of the star once it is lit at the end, as a fraction of the path's height.</summary>
    private const float FinalStarSizeFraction = 0.24f;
    private static readonly Vector2 size = new(40, 12);
    private static readonly int belowId = Shader.PropertyId("_Below"), leftId = Shader.PropertyId("_Left"), rightId = Shader.PropertyId("_Right"),
        leanId = Shader.PropertyId("_Lean"), imageId = Shader.PropertyId("_Image"), starId = Shader.PropertyId("_Star");

    [Part] private SceneObject panes = null!;

    private Material material = null!;
    private PathBand visibleBand = null!;

    private float beat;
    /// <summary>Rises from 0 to 1 as the whole path comes into view.</summary>
    private float overviewProgress;
    /// <summary>On the screen: the path's highest point, the star, and the height at which the path began.</summary>
    private Vector2 pathTop, starPosition;
    private float groundY;

    private Vector2 Camera => level.camy.Transform.Position.xy();
    private float Zoom => level.scenery.Transform.LocalScale.X;
    private bool IsAtTop => MathF.Abs(beat - StarPath.TopBeat) < TopMirrorBeats;

    public override void SetUp()
    {
        material = WorldParts.Fill(panes, size, "Scenery/Mirrors").Material;
        material.SetVector("_Size", new Vector4(size, 0, 0));
    }

    public override void Start()
    {
        Vector2[] positions = [.. Enumerable.Range(0, (int)StarPath.EndBeat + 1).Select(beat => lm.listFloors[level.TileAt(beat)].startPos.xy())];
        visibleBand = new PathBand(positions, MirrorSlopeDeg);
        Update();
    }

    public override void OnDestroy() => GCS.d_flash = true;

    public override void Update()
    {
        // Switch off flashes, whatever the player's settings: a white flash in such a dark picture hurts the eyes.
        GCS.d_flash = false;
        beat = (float)songBeat;
        overviewProgress = RampUp(StarPath.EndBeat + BeatsPerBar);
        (pathTop, groundY) = (ToScreen(path.Top), ToScreen(path.StartPosition).Y);
        (Vector2 centre, float slopeDeg, float above, float below) = visibleBand.At(beat);
        float left = IsMotionReduced ? 0 : RampUp(LeftEntryBeat) * (1 - overviewProgress);
        float right = IsMotionReduced ? 0 : RampUp(RightEntryBeat) * RampDown(RightExitBeat) + RampUp(RightReentryBeat) * (1 - overviewProgress);
        centre = ToScreen(centre);
        PlaceStar(centre + above / Zoom * PerpendicularTo(slopeDeg), MathF.Min(1, left + right));
        material.SetVector(leftId, IsAtTop ? TopMirror(-1) : HangingMirror(slopeDeg + MirrorSlopeDeg, left));
        material.SetVector(rightId, IsAtTop ? TopMirror(1) : HangingMirror(slopeDeg - MirrorSlopeDeg, right));
        material.SetVector(belowId, WaterMirror(centre, -PerpendicularTo(slopeDeg), below / Zoom));
        float lean = IsAtTop ? 1 : HangingMirrorLean;
        material.SetVector(leanId, new Vector4(Mix(WaterMirrorLean, 1), lean, lean, 0));
        material.SetVector(imageId, new Vector4(Mix(ImageBrightness, 1), Mix(ImageSaturation, 1), overviewProgress, 0));
    }

    /// <summary>
    /// While mirrors hang from the star, it is as near as the path allows; otherwise far in the background, and at the end on top
    /// of the path.
    /// </summary>
    private void PlaceStar(Vector2 nearestPosition, float mirrorPresence)
    {
        starPosition = Vector2.Lerp(new Vector2((path.Top.X - Camera.X) * StarParallax * Window.Aspect, StarY), nearestPosition, mirrorPresence);
        // Around the path's highest point the star is in line with the mirror there.
        if (IsAtTop)
            starPosition.X += (pathTop.X - starPosition.X)
                * (1 - Motion.SmoothStep(MathF.Abs(beat - StarPath.TopBeat), TopMirrorBeats - BeatsPerBar, TopMirrorBeats));
        starPosition = Vector2.Lerp(starPosition, pathTop, overviewProgress);
        float litProgress = Motion.SmoothStep(beat, StarPath.StarBeat - 1, StarPath.StarBeat),
            pulse = IsMotionReduced ? 0 : Motion.Pulse(beat, BeatsPerBar);
        float width = StarSize + (FinalStarSizeFraction * (pathTop.Y - groundY) - StarSize) * litProgress;
        material.SetVector(starId, new Vector4(starPosition, width * (1 + 0.08f * pulse), 1 + 0.1f * pulse));
    }

    /// <summary>The mirror below the path. At the end, the path and its image form a whole star.</summary>
    private Vector4 WaterMirror(Vector2 centre, Vector2 down, float depth)
    {
        float presence = RampDown(WaterExitBeat) + RampUp(WaterEntryBeat);
        var waterPlane = new Vector4(down, Vector2.Dot(centre, down) + depth + ExitDistance * (1 - presence), 1);
        return Vector4.Lerp(waterPlane, new Vector4(0, -1, -groundY, 1), overviewProgress);
    }

    /// <summary>The mirror at the highest point. It covers the right until the planets pass through, then the left.</summary>
    private Vector4 TopMirror(int side)
    {
        float beatsFromTop = side * (StarPath.TopBeat - beat);
        float opacity = Motion.SmoothStep(beatsFromTop, InvisibleBeats, 2 * InvisibleBeats)
            * (1 - Motion.SmoothStep(beatsFromTop, TopMirrorBeats - BeatsPerBar, TopMirrorBeats));
        return new Vector4(side, 0, side * pathTop.X, IsMotionReduced ? 0 : opacity);
    }

    /// <summary>The direction perpendicular to a slope, upwards.</summary>
    private static Vector2 PerpendicularTo(float slopeDeg)
    {
        (float sin, float cos) = MathF.SinCos(slopeDeg * Rotations.DegToRad);
        return new Vector2(-sin, cos);
    }

    /// <summary>The plane of a mirror whose lower edge runs through the star.</summary>
    private Vector4 HangingMirror(float edgeDeg, float presence)
    {
        Vector2 up = PerpendicularTo(edgeDeg);
        return new Vector4(up, Vector2.Dot(starPosition, up) + ExitDistance * (1 - presence), 1);
    }

    private Vector2 ToScreen(Vector2 position) => (position - Camera) / Zoom;

    private float Mix(float value, float finalValue) => value + (finalValue - value) * overviewProgress;
    private float RampUp(float completeBeat) => Motion.SmoothStep(beat, completeBeat - BeatsPerBar, completeBeat);
    private float RampDown(float completeBeat) => 1 - RampUp(completeBeat);
}
