/*
 * Keeps a stack of sky layers that start hidden and fade in and out as the level goes on. SetUp
 * creates the layers and notes where each cloud rests, RegisterActions ties methods to beats, and
 * those methods mostly work through FadeTo of SkyPiece. The clouds move independently of the
 * fades: MoveClouds tweens cloudOpening, and Update turns it into positions in each frame. In
 * practice mode FadeTo returns at once, so the layers stay hidden as SetUp left them.
 */
namespace Tessaroon;

/// <summary>
/// The skies behind the path: a clear night, slate clouds that close in from both sides, first light, morning, and dusk. Methods
/// whose names end in Q change the sky at once instead of fading it.
/// </summary>
public sealed class BossSkies : SkyPiece
{
    private const float BeamsAlpha = 0.3f, CloudsAlpha = 0.7f;
    /// <summary>How much further to the side the clouds are before they close in, in units.</summary>
    private const float OpenDistance = 5;
    private static readonly string[] firstLight = ["3a4f94", "8a4460"], morning = ["2468b0", "64509a", "b04a48"],
        day = ["2b7cc4", "7f78c4", "ee8f78"];

    [Part] private SceneObject clearSky = null!, driftSky = null!, cloudySky = null!, hopeSky = null!, sunbeams = null!, dusk = null!;
    [Part] private List<SpriteRenderer> darkCloud = null!, lightCloud = null!;

    private Vorivi_Sprite drift = null!;
    private SpriteRenderer clear = null!, cloudy = null!, hope = null!, beams = null!, duskLayer = null!;
    private readonly List<(Transform Cloud, Vector3 Position)> clouds = [];
    /// <summary>
    /// Shared by the dark and the light clouds: 1 holds them OpenDistance outside their saved
    /// positions, 0 brings them back there.
    /// </summary>
    private float cloudOpening = 1;

    /// <summary>
    /// Shifts the late actions by this many beats, or by none if the level is not a
    /// BossLevelScript.
    /// </summary>
    private float L => (level as BossLevelScript)?.longVer ?? 0;

    public override void SetUp()
    {
        clear = AddSky(clearSky, ["17527a", "0e2748"]);
        drift = Vorivi_Sprite.AddTo(driftSky, Content.LoadDrawing("figures/nightwatch")!.GetFrames("drift"));
        drift.animate = false;
        cloudy = AddSky(cloudySky, ["2a3450", "10131f"]);
        hope = AddSky(hopeSky, firstLight);
        beams = AddRays(sunbeams, Color.Hex("fff3d8"), new Vector2(11, 17), 40, 34);
        duskLayer = AddSky(dusk, ["4a2a58", "7a3a50"]);
        foreach (SpriteRenderer one in darkCloud.Concat(lightCloud).Append(drift.render)) SetOpacity(one, 0);
        foreach (SpriteRenderer cloud in darkCloud.Concat(lightCloud)) clouds.Add((cloud.Transform, cloud.Transform.LocalPosition));
    }

    public override void RegisterActions()
    {
        mb(252.5f, ToSky, 999);
        mb(374, DriftSkyFrame2, 999);
        mb(416, DarkenSky, 999);
        mb(494, LightenSky, 534);
        mb(498, () => FadeSunbeams(1, 8, 200), 534);
        mb(504, FadeDarkClouds, 534);
        mb(524, () => FadeSunbeams(0, 8, 200), 534);
        mb(530, FadeHopeStuff, 534);
        mb(534, lowVfx ? FadeDark : FadeDarkQ, 999);
        mb(L + 574, LightenSky2, 9999);
        mb(L + 574, () => FadeSunbeams(1, 8, 200), 9999);
        mb(L + 642, () => FadeSunbeams(0, 4, 150), 9999);
        mb(L + 642, FadeHopeStuff2, 9999);
    }

    public override void Update()
    {
        float time = (float)Time.Now;
        for (int i = 0; i < clouds.Count; i++)
        {
            (Transform cloud, Vector3 position) = clouds[i];
            (float sin, float cos) = MathF.SinCos(i * MathF.PI / 2 + time * 0.4f * MathF.PI);
            // Starts from the saved position in each frame, so the sway can't add up. The sign of
            // X sends each cloud to its own side: one saved at X = -6 hovers around -11 while the
            // opening is 1. A cloud at X = 0 only sways.
            cloud.LocalPosition = position + new Vector3(MathF.Sign(position.X) * cloudOpening * OpenDistance + 0.05f * sin, 0.03f * cos, 0);
        }
    }

    public void ToSky()
    {
        FadeTo(clear, 1, beats(14.5f, 200));
        FadeTo(drift.render, 1, beats(14.5f, 200));
    }

    /// <summary>After the plasma, the stars form an eye that looks back.</summary>
    public void DriftSkyFrame2() => drift.SetState(1);

    public void DarkenSky()
    {
        FadeTo(cloudy, 1, beats(16, 200));
        FadeTo(darkCloud, 1, beats(8, 200));
        // Waits out the eight-beat fade of the dark clouds, so that they are in view before they
        // slide in.
        MoveClouds(0, Ease.InOutCubic, waitBeats: 8);
    }

    public void FadeDarkClouds() => FadeTo(darkCloud, 0, beats(8, 200));

    public void LightenSky() => FadeInHopeSky(firstLight, beats(16, 200));
    public void LightenSky2() => FadeInHopeSky(morning, beats(16, 150));
    /// <summary>The first light disappears, and it gets darker than before.</summary>
    public void FadeHopeStuff()
    {
        FadeOutHopeSky(beats(4, 200));
        // These are also the colours of the dark layer in BossNights, which comes in at beat 534
        // as FadeDark removes this one, so the gradient matches across the change.
        Tint(cloudy, ["3a1534", "0a0610"], beats(4, 200));
    }

    public void FadeSunbeams(float opacity, float durationBeats, float bpm) => FadeTo(beams, BeamsAlpha * opacity, beats(durationBeats, bpm));

    public void FadeDark() => FadeDark(beats(4, 200));
    public void FadeDarkQ() => FadeDark(0);

    public void FadeHopeStuff2()
    {
        FadeTo(duskLayer, 1, beats(8, 150));
        FadeTo(lightCloud, 0, beats(8, 150));
    }

    /// <summary>After a win it is day, and the clouds slide aside.</summary>
    public void ShowDay()
    {
        FadeTo(duskLayer, 0, beats(16, 200));
        FadeInHopeSky(day, beats(16, 200));
        FadeSunbeams(1, 16, 200);
        MoveClouds(0.5f, Ease.OutCubic);
    }

    private void FadeInHopeSky(string[] colors, float seconds)
    {
        // Must come before FadeTo, which enables the layer. A hidden sky takes its colours at
        // once, so that it doesn't fade in with old ones. One that is still in view, such as the
        // morning when ShowDay is called, blends into the new colours.
        Tint(hope, colors, hope.Enabled ? seconds : 0);
        FadeTo(hope, 1, seconds);
        FadeTo(lightCloud, CloudsAlpha, seconds);
    }

    private void FadeOutHopeSky(float seconds)
    {
        FadeTo(hope, 0, seconds);
        FadeTo(lightCloud, 0, seconds);
    }

    /// <summary>Fades out everything that is left of the skies.</summary>
    private void FadeDark(float seconds)
    {
        FadeOutHopeSky(seconds);
        FadeTo(clear, 0, seconds);
        FadeTo(drift.render, 0, seconds);
        FadeTo(cloudy, 0, seconds);
        FadeTo(darkCloud, 0, seconds);
    }

    /// <summary>
    /// The tween is bound to the level and not to a cloud, so the Tweens.Kill in FadeTo, which is
    /// given a single layer, doesn't stop it.
    /// </summary>
    private void MoveClouds(float opening, Ease ease, float waitBeats = 0) =>
        Tweens.To(() => cloudOpening, value => cloudOpening = value, opening, beats(12, 200)).WithEase(ease).WithDelay(beats(waitBeats, 200))
            .WithTarget(level);
}
