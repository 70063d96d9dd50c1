namespace Tessaroon;

/// <summary>
/// What is told inside the music, and goes on by its beats alone: one lamp is gone, Dedezod arrives first and brings it back, Sef
/// wakes up and makes it three.
/// </summary>
public sealed class ClimaxStory : StoryPiece
{
    private const string Lines = "zephraneStory.T5.X.";
    private const int FirstSafeTile = 456, LastSafeTile = 493;
    private const double LampIsBack = 565;
    private static readonly Color dedezodRed = new(1, 0.4f, 0.4f), sefGold = new(1, 0.8f, 0);

    [Part] private SceneObject dedezod = null!, dedezodBody = null!, sef = null!, sefBody = null!;
    [Part("dedezodWay")] private List<Transform> way = null!;

    public scrPlanet planetThatHit455 = null!;
    private Vorivi_Dedezod first = null!;
    private Sef sleeper = null!;
    private EmbeddedCutscene scene = null!;

    private bool isLong => ((BossLevelScript)level).isLongVersion;

    public override void SetUp()
    {
        first = (Vorivi_Dedezod)dedezod.Add(new Vorivi_Dedezod
        {
            container = dedezod.Transform, waypoints = way,
            actor = Vorivi_Sprite.AddTo(dedezodBody, Content.LoadDrawing("figures/dedezod")!.Frames),
        });
        sleeper = (Sef)sef.Add(new Sef
        {
            container = sef.Transform, actor = Vorivi_Sprite.AddTo(sefBody, Content.LoadDrawing("figures/sef")!.Frames),
        });
        first.actor.render.Enabled = false;
        // Nobody fails for having listened.
        if (isLong)
            for (int tile = FirstSafeTile; tile <= LastSafeTile; tile++) lm.listFloors[tile].isSafe = true;
    }

    public override void WriteBeats()
    {
        if (!isLong) return;
        scene = EmbeddedCutscene.Make(level.Object);
        mb(-1000, PrepareKillPlanet, 9999);
        mb(534, KillPlanet, 9999);
        foreach ((float beat, string letter, int lines) in (ReadOnlySpan<(float, string, int)>)
            [(538, "a", 2), (560, "b", 3), (570, "c", 2), (578, "d", 4)]) mb(beat, () => AddScene(letter, lines), -1);
        foreach (float beat in (ReadOnlySpan<float>)[546, 558, 561, 563, 565.5f, 572, 574, 582, 586, 592, 594]) mb(beat, AdvanceText, -1);
        mb(558.5f, SpawnDedezod, -1);
        mb(564, DedezodTransform, -1);
        mb((float)LampIsBack, RevivePlanet, 9999);
        mb(570, SpawnSef, -1);
        mb(573, SefTransform, -1);
    }

    public override void Update()
    {
        // Each start gives the planets the player's own colours.
        if (isLong && songBeat > LampIsBack && !GCS.staticPlanetColors) RevivePlanet();
    }

    public override void OnDestroy() => GCS.staticPlanetColors = false;

    /// <summary>The one that lands on the waiting tile, however early or late: the other goes on circling and shows the time.</summary>
    public void PrepareKillPlanet() => planetThatHit455 = controller.planetRed;

    public void KillPlanet()
    {
        planetThatHit455.planetRenderer.DisableAllSpecialPlanets();
        planetThatHit455.planetRenderer.Destroy(keepRing: false);
    }

    /// <summary>It is Dedezod now; Sef will be the third.</summary>
    public void RevivePlanet()
    {
        PlanetRenderer back = planetThatHit455.planetRenderer;
        Paint(back, dedezodRed, new Color(1, 0.8f, 0.8f));
        back.sprite.visible = true;
        back.Revive(true);
        Paint(controller.planetarySystem.planetGreen.planetRenderer, sefGold, new Color(1, 0.9f, 0.6f));
        GCS.staticPlanetColors = true;
    }

    public void AddScene(string letter, int lines) =>
        scene.Begin([.. Enumerable.Range(1, lines).Select(line => QelString.Get($"{Lines}{letter}.{line}"))]);

    public void AdvanceText() => scene.AdvanceText();

    public void SpawnDedezod()
    {
        foreach ((int point, float seconds, string anim) in (ReadOnlySpan<(int, float, string)>)
            [(3, 0.1f, "warp"), (0, 0.6f, "jump"), (1, 0.6f, "jump"), (2, 0.6f, "jump"), (2, 0.1f, "wait"), (2, 0, "talk")])
            first.AddEntry(new DedezodAction(way[point].LocalPosition, seconds, anim) { facingDir = -1, jumpHeight = 1.2f });
    }

    public void DedezodTransform() => Transform(first.actor, dedezodRed);

    public void SpawnSef() => sleeper.AddEntry(new DedezodAction(sef.Transform.LocalPosition, 0, "spawn"));
    public void SefTransform() => Transform(sleeper.actor, sefGold);

    private static void Paint(PlanetRenderer lamp, Color color, Color tail)
    {
        lamp.ToggleCostume(false, isRed: false);
        lamp.SetEmojiMode(false);
        lamp.EnableCustomColor();
        lamp.SetPlanetColor(color);
        lamp.SetTailColor(tail);
    }

    /// <summary>Glows, and is a lamp.</summary>
    private void Transform(Vorivi_Sprite figure, Color glow)
    {
        scrSfx.instance.OrNull()?.PlaySfx(SfxSound.PlanetTransform, MixerGroup.SfxParent);
        figure.render.ColorTo(glow, beats(1, 150), Ease.Linear);
        figure.Transform.ScaleTo(0.1f, beats(2, 150), Ease.InBack).OnComplete(() => figure.render.Enabled = false);
    }
}
