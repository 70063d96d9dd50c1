namespace Tessaroon;

/// <summary>
/// The story that is told while the music plays, driven only by the beat: one planet disappears, Dedezod arrives and becomes that
/// planet, and Sef wakes up and becomes the third.
/// </summary>
public sealed class ClimaxStory : StoryPiece
{
    private const string Lines = "zephraneStory.T5.X.";
    private const int FirstSafeTile = 456, LastSafeTile = 493, SnailTile = 457, SefTile = 471, RingTile = 469;
    private const double LampIsBack = 565, FriendsAreLamps = 594;
    private const float FastBpm = 150;
    private static readonly Color dedezodRed = new(1, 0.4f, 0.4f), sefGold = new(1, 0.8f, 0), sefTail = new(1, 0.9f, 0.6f);

    [Part] private SceneObject dedezod = null!, dedezodBody = null!, sef = null!, sefBody = null!;
    [Part] private SpriteRenderer dedezodGlow = null!, sefGlow = null!;
    [Part("dedezodWay")] private List<Transform> way = null!;

    public scrPlanet planetThatHit455 = null!;
    private Vorivi_Dedezod first = null!;
    private Sef sleeper = null!;
    private EmbeddedCutscene scene = null!;
    /// <summary>Dashed ring that shows where a planet is missing.</summary>
    private SpriteRenderer? ring;
    private bool spawnedFallers;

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
        first.actor.render.Material.Shader = sleeper.actor.render.Material.Shader = Shader.Find("Sprites/Glowing");
        // Tiles are safe during most of the story, so that reading it doesn't cost the run.
        if (isLong)
            for (int tile = FirstSafeTile; tile <= LastSafeTile; tile++) lm.listFloors[tile].isSafe = true;
    }

    public override void WriteBeats()
    {
        if (!isLong)
        {
            mb(534, ShowSnail, 9999);
            return;
        }
        scene = EmbeddedCutscene.Make(level.Object);
        mb(-1000, PrepareKillPlanet, 9999);
        mb(534, KillPlanet, 9999);
        Tell(538, AddScene1, 546, 558);
        mb(558.5f, SpawnDedezod, -1);
        Tell(560, AddScene2, 561, 563, 565.5f);
        mb(564, DedezodTransform, -1);
        mb(564.25f, DedezodPlanetGo, -1);
        mb((float)LampIsBack, DestroyDummyPlanets, 9999);
        mb((float)LampIsBack, RevivePlanet, 9999);
        Tell(570, AddScene3, 572, 574);
        mb(570, SpawnSef, -1);
        mb(573, SefTransform, -1);
        mb(573.25f, SefPlanetGo, -1);
        mb(574, AwakenDummyPlanets, 9999);
        Tell(578, AddScene4, 582, 586, 592, 594);
    }

    public override void Update()
    {
        if (!isLong) return;
        // The planet that will land on the waiting tile is the one that disappears, however early or late the press. The other
        // one goes on circling and shows the time.
        if (controller.currFloor is { seqID: OverseerScore.WaitingTile - 1 }) planetThatHit455 = controller.chosenPlanet.next;
        // Each start resets the planets to the player's own colours.
        if (songBeat > LampIsBack && !GCS.staticPlanetColors) RevivePlanet();
        if (songBeat > FriendsAreLamps && !spawnedFallers && controller.currentState == States.Fail2) DropFriends();
    }

    public override void OnDestroy() => GCS.staticPlanetColors = false;

    public void AddScene1() => AddScene("a", 2);
    public void AddScene2() => AddScene("b", 3);
    public void AddScene3() => AddScene("c", 2);
    public void AddScene4() => AddScene("d", 4);
    public void AdvanceText() => scene.AdvanceText();

    /// <summary>For runs that start on the waiting tile or after it.</summary>
    public void PrepareKillPlanet() => planetThatHit455 = controller.planetRed;

    public void KillPlanet()
    {
        planetThatHit455.planetRenderer.DisableAllSpecialPlanets();
        planetThatHit455.planetRenderer.Destroy(keepRing: false);
        // Dedezod becomes the red planet, so if the blue one disappeared, the other one turns blue.
        if (planetThatHit455 == controller.planetBlue) controller.planetRed.planetRenderer.LoadPlanetColor(isRed: false);
        ShowRing(lm.listFloors[OverseerScore.WaitingTile].Transform, Vector3.Zero, dedezodRed);
        ShowGuides(false);
    }

    /// <summary>Shows the missing planet again, now in Dedezod's colours, and gives the third planet Sef's.</summary>
    public void RevivePlanet()
    {
        PlanetRenderer back = planetThatHit455.planetRenderer;
        Paint(back, dedezodRed, new Color(1, 0.8f, 0.8f));
        back.sprite.visible = true;
        back.Revive(true);
        Paint(controller.planetarySystem.planetGreen.planetRenderer, sefGold, sefTail);
        RemoveRing();
        ShowSnail();
        GCS.staticPlanetColors = true;
    }

    /// <summary>Gives Sef's colour to the guides that show on the path where the third planet joins.</summary>
    public void DestroyDummyPlanets()
    {
        foreach (PlanetRenderer dummy in controller.dummyPlanets)
        {
            dummy.EnableCustomColor();
            dummy.SetPlanetColor(sefGold);
            dummy.SetTailColor(sefTail);
            dummy.SetEmojiMode(false);
            dummy.DisableParticles();
            if (dummy.onlyRing) dummy.Destroy(keepRing: true);
        }
    }

    public void AwakenDummyPlanets()
    {
        RemoveRing();
        ShowGuides(true);
        foreach (PlanetRenderer dummy in controller.dummyPlanets)
        {
            if (!dummy.onlyRing) continue;
            dummy.DisableParticles();
            dummy.Destroy(keepRing: true);
        }
    }

    /// <summary>Shows the icon for a lower speed on the tile from which the planets are slower than before.</summary>
    public void ShowSnail()
    {
        scrFloor tile = lm.listFloors[SnailTile];
        tile.hideIcon = false;
        tile.UpdateIconSprite(true);
    }

    public void SpawnDedezod()
    {
        (int Point, float Seconds, string Anim)[] steps =
            [(3, 0.1f, "warp"), (3, 0.1f, "warp"), (0, 0.6f, "jump"), (1, 0.6f, "jump"), (2, 0.6f, "jump"), (2, 0.1f, "wait"), (2, 0, "talk")];
        foreach ((int point, float seconds, string anim) in steps)
            first.AddEntry(new DedezodAction(way[point].LocalPosition, seconds, anim) { facingDir = -1, jumpHeight = 2 });
        dedezodGlow.FadeTo(0.55f, beats(1), Ease.Linear);
    }

    public void DedezodTransform() => Transform(first.actor, dedezodGlow, dedezodRed);
    public void DedezodPlanetGo() => Fly(dedezod.Transform.Position + Vector3.UnitY, planetThatHit455.Transform.Position, dedezodRed);

    public void SpawnSef()
    {
        Vector3 place = lm.listFloors[SefTile].Transform.Position + new Vector3(0, 2, 0);
        sef.Transform.SetParent(level.Transform, keepWorldPosition: true);
        sef.Transform.Position = place;
        sleeper.AddEntry(new DedezodAction(sef.Transform.LocalPosition, 0, "spawn"));
        sefGlow.FadeTo(0.55f, beats(1), Ease.Linear);
        ShowRing(lm.listFloors[RingTile].Transform, lm.listFloors[RingTile].dummyPlanets[0].Transform.LocalPosition, sefGold);
    }

    public void SefTransform() => Transform(sleeper.actor, sefGlow, sefGold);
    public void SefPlanetGo() => Fly(sef.Transform.Position, lm.listFloors[RingTile].dummyPlanets[0].Transform.Position, sefGold, AwakenDummyPlanets);

    /// <summary>Registers a conversation. Runs that start in the middle of it continue with the current line.</summary>
    /// <param name="next">Beats of the following lines; on the last beat, the conversation ends.</param>
    private void Tell(float beat, Action begin, params float[] next)
    {
        mb(beat, begin, next[^1]);
        foreach (float line in next) mb(line, AdvanceText, line < next[^1] ? next[^1] : -1);
    }

    private void AddScene(string letter, int lines) =>
        scene.Begin([.. Enumerable.Range(1, lines).Select(line => QelString.Get($"{Lines}{letter}.{line}"))]);

    private static void Paint(PlanetRenderer lamp, Color color, Color tail)
    {
        lamp.Undress();
        lamp.EnableCustomColor();
        lamp.SetPlanetColor(color);
        lamp.SetTailColor(tail);
    }

    private void ShowGuides(bool isShown)
    {
        foreach (PlanetRenderer dummy in controller.dummyPlanets) dummy.Object.SetActive(isShown);
        foreach (LineRenderer line in controller.multiPlanetLines) line.Object.SetActive(isShown);
    }

    private void ShowRing(Transform carrier, Vector3 place, Color color)
    {
        RemoveRing();
        ring = WorldParts.Picture(carrier, "Missing Lamp", Content.LoadDrawing("figures/nightwatch")!.Find("ring"), 5);
        ring.Transform.LocalPosition = place;
        ring.Color = color.WithAlpha(0.6f);
    }

    private void RemoveRing()
    {
        if (ring.Exists()) ring.Object.Destroy();
        ring = null;
    }

    /// <summary>A figure glows and shrinks away, to become a planet.</summary>
    private void Transform(Vorivi_Sprite figure, SpriteRenderer glow, Color color)
    {
        scrSfx.instance.OrNull()?.PlaySfx(SfxSound.PlanetTransform, MixerGroup.SfxParent);
        float beat = beats(1, FastBpm);
        Material light = figure.render.Material;
        light.SetColor("_Glow", color.WithAlpha(0));
        light.ColorTo("_Glow", color, beat, Ease.Linear);
        figure.Transform.ScaleTo(0.1f, beat, Ease.InBack).OnComplete(() => figure.render.Enabled = false);
        glow.FadeTo(0, 2 * beat, Ease.Linear);
    }

    /// <summary>A planet flies in one arc from a figure to its place.</summary>
    private void Fly(Vector3 start, Vector3 end, Color color, Action? arrive = null)
    {
        float beat = beats(1, FastBpm);
        Transform lamp = new SceneObject("Flying Lamp", level.Transform).Transform;
        lamp.Position = start with { Z = 0 };
        lamp.LocalScale = new Vector3(2);
        lamp.ScaleTo(1, 0.25f * beat, Ease.InQuad);
        lamp.MoveTo(end, 3 * beat, Ease.InQuad).OnComplete(() =>
        {
            lamp.Object.Destroy();
            arrive?.Invoke();
        });
        SpriteRenderer picture = WorldParts.Picture(lamp, "Lamp", Content.LoadDrawing("figures/nightwatch")!.Find("lamp"), 6);
        picture.Color = color;
        Tweens.Group().Append(picture.Transform.MoveLocalYTo(2, 1.5f * beat, Ease.OutCubic))
            .Append(picture.Transform.MoveLocalYTo(0, 1.5f * beat, Ease.InCubic)).WithTarget(picture);
    }

    /// <summary>
    /// If the run fails after the story, Dedezod falls from the planets. If there were three planets, Sef floats away as well.
    /// </summary>
    private void DropFriends()
    {
        spawnedFallers = true;
        Transform fallen = Faller("dedezod", "jump-3", dedezodRed);
        fallen.MoveLocalXTo(-1, 1, Ease.OutCubic).Relative();
        Tweens.Group().Append(fallen.MoveLocalYTo(1.5f, 0.5f, Ease.OutCubic).Relative())
            .Call(() => fallen.Get<SpriteRenderer>()!.Sprite = Content.LoadDrawing("figures/dedezod")!.Find("flop-0"))
            .Append(fallen.MoveLocalYTo(-14, 0.75f, Ease.InCubic).Relative()).WithTarget(fallen);
        if (controller.currFloor is not { numPlanets: 3 }) return;
        Transform floating = Faller("sef", "curl-0", sefGold);
        floating.MoveLocallyTo(new Vector3(3.5f, 1.5f, 0), 2, Ease.Linear).Relative();
        floating.ScaleTo(new Vector3(0.7f, 0, 1), 0.4f, Ease.InBack).WithDelay(1.6f);
    }

    private Transform Faller(string figure, string frame, Color glow)
    {
        SpriteRenderer faller = WorldParts.Picture(level.Transform, figure, Content.LoadDrawing($"figures/{figure}")!.Find(frame), 8);
        faller.Transform.LocalScale = new Vector3(0.7f);
        faller.Transform.Position = controller.chosenPlanet.Transform.Position;
        faller.Material.Shader = Shader.Find("Sprites/Glowing");
        faller.Material.SetColor("_Glow", glow);
        faller.Material.ColorTo("_Glow", glow.WithAlpha(0), 0.5f, Ease.Linear);
        return faller.Transform;
    }
}
