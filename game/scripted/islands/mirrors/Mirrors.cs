namespace Tessaroon;

/// <summary>
/// Three mirrors that fold the picture: one lies below the path like water, two hang from the star. Until the end, their images
/// are dark and cold, while the path itself keeps its colours. Around its highest point there is only one mirror, in which the
/// path ends and out of which it comes back. With reduced effects or low quality, the water is the only mirror.
/// </summary>
public sealed class Mirrors(WayToStar road) : StoryPiece
{
    private const float BarBeats = 4;
    /// <summary>The beats by which the water and the two hanging mirrors have come or gone. Each takes a bar.</summary>
    private const float WaterGoes = 64, WaterComes = 96, RightComes = 32, RightGoes = 64, RightComesAgain = 112, LeftComes = 100;
    /// <summary>
    /// In beats before and after the path's highest point: how long the path ends in a mirror, and how long that mirror is
    /// invisible, while the planets pass through.
    /// </summary>
    private const float TopBeats = 16, ClearBeats = 2;

    /// <summary>The slope of the two hanging mirrors, relative to the path.</summary>
    private const float RoofDeg = 9;
    /// <summary>How far a mirror slides to leave the picture, in units of the screen.</summary>
    private const float Away = 8;
    private const float WaterLean = 2, RoofLean = 2;
    private const float ImageLight = 0.55f, ImageColor = 0.2f;

    private const float StarShare = 0.05f, StarHeight = 3.3f, StarSize = 0.62f;
    /// <summary>Size of the star once it is lit at the end, as a share of the path's height.</summary>
    private const float RoadStarShare = 0.24f;
    private static readonly Vector2 size = new(40, 12);
    private static readonly int belowId = Shader.PropertyId("_Below"), leftId = Shader.PropertyId("_Left"), rightId = Shader.PropertyId("_Right"),
        leanId = Shader.PropertyId("_Lean"), imageId = Shader.PropertyId("_Image"), starId = Shader.PropertyId("_Star");

    [Part] private SceneObject panes = null!;

    private Material glass = null!;
    private RoadBand band = null!;

    private float beat;
    /// <summary>Rises from 0 to 1 as the whole path comes into view.</summary>
    private float whole;
    /// <summary>On the screen: the path's highest point, the star, and the height at which the path began.</summary>
    private Vector2 top, star;
    private float ground;

    private Vector2 Camera => level.camy.Transform.Position.xy();
    private float Zoom => level.scenery.Transform.LocalScale.X;
    private bool IsAtTop => MathF.Abs(beat - WayToStar.TopBeat) < TopBeats;

    public override void SetUp()
    {
        glass = WorldParts.Fill(panes, size, "Scenery/Mirrors").Material;
        glass.SetVector("_Size", new Vector4(size, 0, 0));
    }

    public override void Start()
    {
        Vector2[] places = [.. Enumerable.Range(0, (int)WayToStar.EndBeat + 1).Select(beat => lm.listFloors[level.TileAt(beat)].startPos.xy())];
        band = new RoadBand(places, RoofDeg);
        Update();
    }

    public override void OnDestroy() => GCS.d_flash = true;

    public override void Update()
    {
        // Switch off flashes, whatever the player's settings: a white flash in such a dark picture hurts the eyes.
        GCS.d_flash = false;
        beat = (float)songBeat;
        whole = Come(WayToStar.EndBeat + BarBeats);
        (top, ground) = (OnScreen(road.Top), OnScreen(road.Ground).Y);
        (Vector2 middle, float slopeDeg, float above, float below) = band.At(beat);
        float left = IsCalm ? 0 : Come(LeftComes) * (1 - whole);
        float right = IsCalm ? 0 : Come(RightComes) * Go(RightGoes) + Come(RightComesAgain) * (1 - whole);
        middle = OnScreen(middle);
        PlaceStar(middle + above / Zoom * Upright(slopeDeg), MathF.Min(1, left + right));
        glass.SetVector(leftId, IsAtTop ? TopMirror(-1) : Hang(slopeDeg + RoofDeg, left));
        glass.SetVector(rightId, IsAtTop ? TopMirror(1) : Hang(slopeDeg - RoofDeg, right));
        glass.SetVector(belowId, Water(middle, -Upright(slopeDeg), below / Zoom));
        float lean = IsAtTop ? 1 : RoofLean;
        glass.SetVector(leanId, new Vector4(Mix(WaterLean, 1), lean, lean, 0));
        glass.SetVector(imageId, new Vector4(Mix(ImageLight, 1), Mix(ImageColor, 1), whole, 0));
    }

    /// <summary>
    /// While mirrors hang from the star, it is as near as the path allows; otherwise far in the background, and at the end on top
    /// of the path.
    /// </summary>
    private void PlaceStar(Vector2 near, float share)
    {
        star = Vector2.Lerp(new Vector2((road.Top.X - Camera.X) * StarShare * Window.Aspect, StarHeight), near, share);
        // Around the path's highest point the star is in line with the mirror there.
        if (IsAtTop) star.X += (top.X - star.X) * (1 - Motion.Share(MathF.Abs(beat - WayToStar.TopBeat), TopBeats - BarBeats, TopBeats));
        star = Vector2.Lerp(star, top, whole);
        float lit = Motion.Share(beat, WayToStar.StarBeat - 1, WayToStar.StarBeat), beaten = IsCalm ? 0 : Motion.Settling(beat, BarBeats);
        float width = StarSize + (RoadStarShare * (top.Y - ground) - StarSize) * lit;
        glass.SetVector(starId, new Vector4(star, width * (1 + 0.08f * beaten), 1 + 0.1f * beaten));
    }

    /// <summary>The mirror below the path. At the end, the path and its image form a whole star.</summary>
    private Vector4 Water(Vector2 middle, Vector2 down, float depth)
    {
        float there = Go(WaterGoes) + Come(WaterComes);
        var shore = new Vector4(down, Vector2.Dot(middle, down) + depth + Away * (1 - there), 1);
        return Vector4.Lerp(shore, new Vector4(0, -1, -ground, 1), whole);
    }

    /// <summary>The mirror at the highest point. It covers the right until the planets pass through, then the left.</summary>
    private Vector4 TopMirror(int side)
    {
        float to = side * (WayToStar.TopBeat - beat);
        float clear = Motion.Share(to, ClearBeats, 2 * ClearBeats) * (1 - Motion.Share(to, TopBeats - BarBeats, TopBeats));
        return new Vector4(side, 0, side * top.X, IsCalm ? 0 : clear);
    }

    /// <summary>The direction perpendicular to a slope, upwards.</summary>
    private static Vector2 Upright(float slopeDeg)
    {
        (float sin, float cos) = MathF.SinCos(slopeDeg * Rotations.DegToRad);
        return new Vector2(-sin, cos);
    }

    /// <summary>The plane of a mirror whose lower edge runs through the star.</summary>
    private Vector4 Hang(float edgeDeg, float share)
    {
        Vector2 up = Upright(edgeDeg);
        return new Vector4(up, Vector2.Dot(star, up) + Away * (1 - share), 1);
    }

    private Vector2 OnScreen(Vector2 place) => (place - Camera) / Zoom;

    private float Mix(float value, float inTheEnd) => value + (inTheEnd - value) * whole;
    private float Come(float on) => Motion.Share(beat, on - BarBeats, on);
    private float Go(float on) => 1 - Come(on);
}
