/*
 * Animates a grid of quads, the sky, the camera and the path from beat 352 to 393, with a second
 * stretch of hopping tiles near beat 929 when slumpo is set. HardstyleUpdate works out its poses
 * from songBeat on each call, through Pulse, SquashSky and HopTiles, so they stay in time with the
 * music. HardstyleKickCam borrows the camera for four beats, during which HardstyleUpdate leaves
 * roll and zoom alone. With lowVfx, HardstyleUpdateLow replaces all this with a faint pulse.
 */
using System.Numerics;

namespace Tessaroon;

/// <summary>
/// The skins of drums swell in turn behind the path. Unless effects are reduced, the view sways with the kick drum and, in the
/// easier variant, the path hops. In the harder variant the path hops near the end of the level instead.
/// </summary>
public sealed class HammerStall : FairPiece
{
    /// <summary>
    /// RestingScale is 0.624, the middle of the pulse. With amplitude 0.3 a quad swings between
    /// 0.324 and 0.924, so it stays below FullScale.
    /// </summary>
    private const float Bpm = 185, FullScale = 0.96f, RestingScale = 0.65f * FullScale;
    private const int QuadsPerRow = 10, RowCount = 6;
    private static readonly Color drumSkinColor = Color.Hex("8c1f4a");

    [Part("hammer")] private List<SpriteRenderer> scenery = null!;
    [Part("hammerSky")] private List<SpriteRenderer> skyScenery = null!;
    [Part] private Transform hammerQuads = null!;

    public float hspos;
    private List<Vorivi_Sprite> hardstyle_bgstuff = [], hardstyle_sky = [];
    private readonly List<Vorivi_Sprite> hardstyle_quads = [];

    private Transform CameraTransform => level.camy.Transform;

    public override void SetUp()
    {
        (hardstyle_bgstuff, hardstyle_sky) = (HideScenery(scenery), HideScenery(skyScenery));
        for (int i = 0; i < QuadsPerRow * RowCount; i++)
        {
            Vorivi_Sprite quad = MakeSprite("quad", hammerQuads, 113, "Bg");
            // The remainder gives the column and the integer quotient the row, counted from the
            // top. The grid is centred on its parent: quad 0 sits at (-9.45, 5.25) and quad 59 at
            // (9.45, -5.25).
            quad.Transform.LocalPosition =
                new Vector3(2.1f * (i % QuadsPerRow - (QuadsPerRow - 1) / 2f), 2.1f * ((RowCount - 1) / 2f - i / QuadsPerRow), 0);
            (quad.render.Color, quad.render.Enabled) = (drumSkinColor, false);
            hardstyle_quads.Add(quad);
        }
    }

    public override void RegisterActions()
    {
        mb(352, HardstyleSetup, 393);
        mb(353, HardstyleFadeIn, 393);
        // The choice between the two updates is made once, at registration, so lowVfx must already
        // be settled here.
        mu(360, lowVfx ? HardstyleUpdateLow : HardstyleUpdate, 393);
        if (!lowVfx) mb(375, HardstyleKickCam, -1);
        mb(389, HardstyleEndQuads, -1);
        mb(393, HardstyleFadeOut, -1);
        if (slumpo) mu(929, EndingBeatVibe, 955);
    }

    public void HardstyleSetup()
    {
        level.EnableStuff(hardstyle_bgstuff);
        level.EnableStuff(hardstyle_sky);
        level.EnableStuff(hardstyle_quads);
        // The quads keep this size until Pulse takes over after beat 361.
        foreach (Vorivi_Sprite quad in hardstyle_quads) quad.Transform.LocalScale = new Vector3(lowVfx ? RestingScale : FullScale);
    }

    public void HardstyleFadeIn()
    {
        foreach (List<Vorivi_Sprite> part in (ReadOnlySpan<List<Vorivi_Sprite>>)[hardstyle_bgstuff, hardstyle_sky, hardstyle_quads])
            level.FadeStuff(part, 1, beats(8, Bpm));
    }

    public void HardstyleUpdate()
    {
        // After practice, the camera looks back at the path, so leave it alone.
        if (IsRunOver) return;
        float b = (float)songBeat;
        if (!slumpo && b is > 360.5f and < 389.5f) HopTiles(tiles.Hardstyle.First, tiles.Hardstyle.Last);
        if (b <= 361) return;
        if (b < 389)
        {
            Pulse(0.3f);
            SquashSky(b % 1);
        }
        else CameraTransform.EulerDeg = Vector3.Zero;
        // HardstyleKickCam moves the camera from beat 375 to 379.
        if (b >= 389 || b is >= 375 and < 379) return;
        // Without slumpo a full sway takes two beats and reaches 5 degrees; with it, four beats
        // and 3 degrees. At beat 362.5 without slumpo the wave is 1, which gives a roll of 5
        // degrees and 1.25 times the default zoom.
        float wave = slumpo ? MathF.Sin(MathF.PI * b / 2) : MathF.Sin(MathF.PI * b);
        CameraTransform.EulerDeg = new Vector3(0, 0, (slumpo ? 3 : 5) * wave);
        // The absolute value keeps zoomSize from dropping below the default. With slumpo the
        // cosine makes the zoom peak as the roll passes through zero.
        level.camy.zoomSize = DefaultZoom * (1 + MathF.Abs(slumpo ? 0.2f * MathF.Cos(MathF.PI * b / 2) : 0.25f * wave));
        level.camy.UpdateSize();
    }

    public void HardstyleUpdateLow()
    {
        if (songBeat is > 361 and < 389) Pulse(0.05f);
    }

    public void HardstyleKickCam()
    {
        scrCamera camera = level.camy;
        Tween Zoom(float zoom, float durationBeats, Ease ease) =>
            Tweens.To(() => camera.zoomSize, value => camera.zoomSize = value, zoom * DefaultZoom, beats(durationBeats, Bpm)).WithEase(ease);
        // Zero-length tweens act as jumps. The parts last 1.5 + 0.5 + 2 = 4 beats, as does the
        // roll sequence below (2 + 0.5 + 0.5 + 1), which matches the gap from 375 to 379 in
        // HardstyleUpdate. Change them together, or both will move the camera at once.
        Tweens.Group().Append(Zoom(1.8f, 1.5f, Ease.OutExpo)).Append(Zoom(0.8f, 0, Ease.Linear)).Wait(beats(0.5f, Bpm))
            .Append(Zoom(1.2f, 0, Ease.Linear)).Append(Zoom(1, 2, Ease.OutCubic)).OnPausableRealTime().WithTarget(this);
        Tweens.Group().Wait(beats(2, Bpm)).Call(() => SetRoll(20)).Wait(beats(0.5f, Bpm)).Call(() => SetRoll(-15)).Wait(beats(0.5f, Bpm))
            .Call(() => SetRoll(10)).Append(CameraTransform.TurnLocallyTo(0, beats(1, Bpm), Ease.OutCubic)).OnPausableRealTime().WithTarget(this);
    }

    public void HardstyleEndQuads()
    {
        // Pulse stops before beat 389, so nothing else sets the scale now. Swelling and shrinking
        // take 1.5 beats each and end at beat 392, one beat before HardstyleFadeOut.
        foreach (Vorivi_Sprite quad in hardstyle_quads)
            Tweens.Group().Append(quad.Transform.ScaleTo((lowVfx ? 1 : 1.3f) * FullScale, beats(1.5f, Bpm), Ease.OutCubic))
                .Append(quad.Transform.ScaleTo(0, beats(1.5f, Bpm), Ease.InCubic)).OnPausableRealTime();
    }

    public void HardstyleFadeOut()
    {
        level.camy.zoomSize = DefaultZoom;
        level.FadeStuff(hardstyle_sky, 0, beats(8, Bpm));
        level.FadeStuff(hardstyle_bgstuff, 0, beats(8, Bpm));
        // HardstyleEndQuads has already shrunk the quads to nothing, so they need no fade.
        foreach (Vorivi_Sprite quad in hardstyle_quads) quad.render.Enabled = false;
    }

    public void EndingBeatVibe()
    {
        if (songBeat is > 929.5 and < 954.5) HopTiles(899, 934);
    }

    /// <summary>
    /// Lets neighbouring drum skins swell in turn. <see cref="hspos"/> falls from 1 to 0 in one beat and rises again in the next,
    /// quickly at first.
    /// </summary>
    private void Pulse(float amplitude)
    {
        // The base runs from -1 to 0, which Pow accepts because the exponent is a whole number.
        // Halfway through a beat eased is 0.969, so nearly all the movement comes in the first
        // half.
        float beatFraction = (float)(songBeat - Math.Floor(songBeat)), eased = MathF.Pow(beatFraction - 1, 5) + 1;
        hspos = songBeat % 2 < 1 ? 1 - eased : eased;
        for (int i = 0; i < hardstyle_quads.Count; i++)
        {
            // Adding the row number gives a checkerboard: quad 0 is positive, quads 1 and 10 are
            // negative. This relies on QuadsPerRow being even; an odd number would give columns of
            // equal phase.
            float phase = (i + i / QuadsPerRow) % 2 == 0 ? 1 : -1;
            hardstyle_quads[i].Transform.LocalScale = new Vector3(RestingScale + amplitude * phase * (2 * hspos - 1));
        }
    }

    /// <summary>Squashes the sky on each beat. It fills the screen again when the next beat comes.</summary>
    private void SquashSky(float beatFraction)
    {
        // Height jumps to 0.39 on the beat and climbs back to 0.6 by the next. The other axes keep
        // their scale.
        foreach (Vorivi_Sprite sheet in hardstyle_sky)
            sheet.Transform.LocalScale = sheet.Transform.LocalScale with { Y = 0.6f * (0.65f + 0.35f * beatFraction) };
    }

    private void HopTiles(int first, int last)
    {
        // Both bounds are included. Each tile is reset before the new offset is applied, so that
        // offsets from successive updates don't pile up.
        for (int tile = first; tile <= last; tile++)
        {
            level.FloorResetPosition(floors[tile]);
            level.FloorBeatVibe(floors[tile], 0.75f, -1, 0, 1, 0);
        }
    }

    private void SetRoll(float deg) => CameraTransform.EulerDeg = new Vector3(0, 0, deg);
}
