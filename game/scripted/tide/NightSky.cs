namespace Tessaroon;

/// <summary>
/// Night at low tide. Each note of the music box sets off a burst of sparks, higher and further to the right than the one before.
/// After five bursts, they begin at the bottom again.
/// </summary>
public sealed class NightSky : StoryPiece
{
    private static readonly float[] sparkleBeats =
    [
        116.75f, 117, 117.25f, 117.5f, 119.75f, 120.25f, 123, 123.25f, 123.5f, 123.75f, 124, 132.25f, 132.5f, 132.75f, 133, 133.25f,
        133.5f, 135.75f, 136.25f, 136.75f, 139, 139.25f, 139.5f, 139.75f, 140,
    ];
    private const int SparksPerBurst = 5, PoolSize = 40, GlowCount = 12;
    /// <summary>Sparks are tilted by up to this angle to either side.</summary>
    private const float MaxSparkTiltDeg = 90;

    [Part] private SceneObject night = null!, nightStars1 = null!, sparks = null!;
    [Part] private List<SceneObject> nightThing = null!;
    [Part] private List<SpriteRenderer> star = null!;

    private readonly List<SpriteRenderer> nightSparkleStar = [], nightSparkleGlow = [];
    private int sparkleParticle, glowParticle;
    public int curSparkle;
    private SpriteRenderer nightSky = null!;

    public override void SetUp()
    {
        nightSky = WorldParts.Fill(night, new Vector2(26, 17), "Scenery/Dusk");
        (string Name, string Color)[] colors = [("_Top", "090d28"), ("_High", "141a44"), ("_Low", "232a5c"), ("_Bottom", "2c3570")];
        foreach ((string name, string color) in colors) nightSky.Material.SetColor(name, Color.Hex(color));
        foreach (SpriteRenderer one in star) one.SetAlpha(0);
        FrameSheet drawing = Content.LoadDrawing("figures/tide")!;
        FillPool(nightSparkleStar, PoolSize, drawing.Find("star")!, 28);
        FillPool(nightSparkleGlow, GlowCount, drawing.Find("glow")!, 27);
    }

    public override void RegisterActions()
    {
        mbq(115.5f, NightRealSetup, NightShowAtOnce, 225);
        mb(116, NightRealFadeIn, -1);
        foreach (float beat in sparkleBeats) mb(beat, SpawnSparkle, -1);
    }

    public void NightRealSetup()
    {
        if (!level.HasFullScenery) return;
        night.SetActive(true);
        nightSky.SetAlpha(0);
    }

    public void NightRealFadeIn() => FadeIn(beats(2));

    public void NightShowAtOnce()
    {
        NightRealSetup();
        FadeIn(0);
    }

    /// <summary>Hides moon, beach and boats: the quilt covers them, and behind the clock only the sky is shown.</summary>
    public void HideNightScenery()
    {
        foreach (SceneObject thing in nightThing) thing.SetActive(false);
    }

    public void Hide()
    {
        HideNightScenery();
        night.SetActive(false);
        nightStars1.SetActive(false);
    }

    public void TurnStars(float seconds) => nightStars1.Transform.TurnLocallyTo(120, seconds, Ease.InOutCubic);

    public void SpawnSparkle()
    {
        if (!level.HasFullScenery || controller.currentState != States.PlayerControl) return;
        // Five notes climb, and the next five begin at the bottom again.
        int step = curSparkle++ % SparksPerBurst;
        var spawnPos = new Vector3(-1.6f + 1.9f * step, 0.6f + 0.75f * step, 0);
        Glow(spawnPos, 0.5f + 0.06f * step);
        for (int i = 0; i < SparksPerBurst; i++) LaunchSpark(spawnPos);
    }

    private void FadeIn(float seconds)
    {
        if (!level.HasFullScenery) return;
        nightSky.FadeTo(1, seconds);
        foreach (SpriteRenderer one in star) one.FadeTo(0.6f, seconds);
        // Show the moon and the beach only until the quilt covers them. With reduced effects there is no quilt, so they stay
        // until the clock comes.
        if (songBeat >= (lowVfx ? 182.5 : 148)) return;
        foreach (SceneObject thing in nightThing)
        {
            thing.SetActive(true);
            SpriteRenderer renderer = thing.Get<SpriteRenderer>()!;
            renderer.SetAlpha(0);
            renderer.FadeTo(1, seconds);
        }
    }

    private void Glow(Vector3 position, float scale)
    {
        SpriteRenderer glow = nightSparkleGlow[glowParticle++ % nightSparkleGlow.Count];
        glow.Transform.LocalPosition = position;
        glow.Transform.LocalScale = new Vector3(scale);
        glow.SetAlpha(0);
        Tweens.Kill(glow);
        Tweens.Group().Append(glow.FadeTo(0.6f, beats(0.3f))).Append(glow.FadeTo(0, beats(2.7f)).WithEase(Ease.InQuad))
            .OnPausableRealTime().WithTarget(glow);
    }

    /// <summary>Sparks drift apart and turn while they fade.</summary>
    private void LaunchSpark(Vector3 from)
    {
        SpriteRenderer spark = nightSparkleStar[sparkleParticle++ % nightSparkleStar.Count];
        var offset = new Vector3(PemmelBGScript.RandSpread(0.5f), PemmelBGScript.RandSpread(0.5f), 0);
        float scale = PemmelBGScript.RandF(1.2f, 2.6f);
        Transform sparkTransform = spark.Transform;
        Tweens.Kill(sparkTransform);
        Tweens.Kill(spark);
        sparkTransform.LocalPosition = from + offset;
        sparkTransform.LocalScale = new Vector3(scale);
        spark.SetAlpha(0.8f);
        spark.FadeTo(0, beats(2)).WithEase(Ease.InQuad).OnPausableRealTime();
        sparkTransform.MoveLocallyTo(from + offset * (1 + PemmelBGScript.RandF(0.5f, 2)), beats(2), Ease.OutCubic).OnPausableRealTime();
        sparkTransform.LocalEulerDeg = new Vector3(0, 0, PemmelBGScript.RandSpread(MaxSparkTiltDeg));
        sparkTransform.TurnLocallyTo(PemmelBGScript.RandSpread(MaxSparkTiltDeg), beats(2), Ease.OutCubic).OnPausableRealTime();
        sparkTransform.ScaleTo(1.2f * scale, beats(2), Ease.OutCubic).OnPausableRealTime();
    }

    private void FillPool(List<SpriteRenderer> pool, int count, Sprite sprite, int order)
    {
        for (int i = 0; i < count; i++)
        {
            SpriteRenderer one = WorldParts.Picture(sparks.Transform, "Spark", sprite, order, "Bg");
            one.SetAlpha(0);
            pool.Add(one);
        }
    }
}
