namespace Tessaroon;

/// <summary>
/// What is told inside the music, and goes on by its beats alone: one lamp is gone, Dedezod arrives first and brings it back, Sef
/// wakes up and makes it three.
/// </summary>
public sealed class ClimaxStory : StoryPiece
{
    private const string Lines = "zephraneStory.T5.X.";
    private static readonly Color dedezodRed = new(1, 0.4f, 0.4f), sefGold = new(1, 0.8f, 0);

    [Part] private SceneObject dedezod = null!, dedezodBody = null!, sef = null!, sefBody = null!;
    [Part("dedezodWay")] private List<Transform> way = null!;

    public scrPlanet planetThatHit455 = null!;
    private Vorivi_Dedezod first = null!;
    private Sef sleeper = null!;
    private EmbeddedCutscene scene = null!;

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
    }

    public override void WriteBeats()
    {
        if (!((BossLevelScript)level).isLongVersion) return;
        scene = EmbeddedCutscene.Make(level.Object);
        mb(-1000, PrepareKillPlanet, 9999);
        mb(534, KillPlanet, 9999);
        foreach ((float beat, string letter, int lines) in (ReadOnlySpan<(float, string, int)>)
            [(538, "a", 2), (560, "b", 3), (570, "c", 2), (578, "d", 4)]) mb(beat, () => AddScene(letter, lines), -1);
        foreach (float beat in (ReadOnlySpan<float>)[546, 558, 561, 563, 565.5f, 572, 574, 582, 586, 592, 594]) mb(beat, AdvanceText, -1);
        mb(558.5f, SpawnDedezod, -1);
        mb(564, DedezodTransform, -1);
        mb(565, RevivePlanet, 9999);
        mb(570, SpawnSef, -1);
        mb(573, SefTransform, -1);
    }

    public void PrepareKillPlanet() => planetThatHit455 = controller.planetBlue;

    public void KillPlanet()
    {
        planetThatHit455 = controller.planetarySystem.planetList.First(planet => planet != controller.chosenPlanet);
        planetThatHit455.planetRenderer.DisableAllSpecialPlanets();
        planetThatHit455.planetRenderer.Destroy(keepRing: false);
    }

    public void RevivePlanet()
    {
        PlanetRenderer back = planetThatHit455.planetRenderer;
        back.EnableCustomColor();
        back.SetPlanetColor(dedezodRed);
        back.SetTailColor(new Color(1, 0.8f, 0.8f));
        back.sprite.visible = true;
        back.Revive(true);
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

    /// <summary>Glows, and is a lamp.</summary>
    private void Transform(Vorivi_Sprite figure, Color glow)
    {
        scrSfx.instance.OrNull()?.PlaySfx(SfxSound.PlanetTransform, MixerGroup.SfxParent);
        figure.render.ColorTo(glow, beats(1, 150), Ease.Linear);
        figure.Transform.ScaleTo(0.1f, beats(2, 150), Ease.InBack).OnComplete(() => figure.render.Enabled = false);
    }
}
