namespace Tessaroon;

/// <summary>
/// The story that is told while the music plays, driven only by the beat: one planet disappears, Dedezod arrives and becomes that
/// planet, and Sef wakes up and becomes the third.
/// </summary>
public sealed class ClimaxStory : StoryPiece
{
    private const string TextKeyPrefix = "zephraneStory.T5.X.";
    private const int FirstSafeTile = 456, LastSafeTile = 493, SnailTile = 457, SefTile = 471, RingTile = 469;
    private const double PlanetBackBeat = 565, FriendsJoinedBeat = 594;
    private const float FastBpm = 150;
    private static readonly Color dedezodRed = new(1, 0.4f, 0.4f), sefGold = new(1, 0.8f, 0), sefTail = new(1, 0.9f, 0.6f);

    [Part] private SceneObject dedezod = null!, dedezodBody = null!, sef = null!, sefBody = null!;
    [Part] private SpriteRenderer dedezodGlow = null!, sefGlow = null!;
    [Part("dedezodWay")] private List<Transform> waypoints = null!;

    public scrPlanet planetThatHit455 = null!;
    private Vorivi_Dedezod dedezodFigure = null!;
    private Sef sefFigure = null!;
    private EmbeddedCutscene cutscene = null!;
    /// <summary>Dashed ring that shows where a planet is missing.</summary>
    private SpriteRenderer? missingPlanetRing;
    private bool spawnedFallers;

    private bool isLongVersion => ((BossLevelScript)level).isLongVersion;

    public override void SetUp()
    {
        dedezodFigure = (Vorivi_Dedezod)dedezod.Add(new Vorivi_Dedezod
        {
            container = dedezod.Transform, waypoints = waypoints,
            actor = Vorivi_Sprite.AddTo(dedezodBody, Content.LoadDrawing("figures/dedezod")!.Frames),
        });
        sefFigure = (Sef)sef.Add(new Sef
        {
            container = sef.Transform, actor = Vorivi_Sprite.AddTo(sefBody, Content.LoadDrawing("figures/sef")!.Frames),
        });
        dedezodFigure.actor.render.Enabled = false;
        dedezodFigure.actor.render.Material.Shader = sefFigure.actor.render.Material.Shader = Shader.Find("Sprites/Glowing");
        // Tiles are safe during most of the story, so that reading it doesn't cost the run.
        if (isLongVersion)
            for (int tile = FirstSafeTile; tile <= LastSafeTile; tile++) lm.listFloors[tile].isSafe = true;
    }

    public override void RegisterActions()
    {
        if (!isLongVersion)
        {
            mb(534, ShowSnail, 9999);
            return;
        }
        cutscene = EmbeddedCutscene.Make(level.Object);
        mb(-1000, PrepareKillPlanet, 9999);
        mb(534, KillPlanet, 9999);
        ScheduleConversation(538, AddScene1, 546, 558);
        mb(558.5f, SpawnDedezod, -1);
        ScheduleConversation(560, AddScene2, 561, 563, 565.5f);
        mb(564, DedezodTransform, -1);
        mb(564.25f, DedezodPlanetGo, -1);
        mb((float)PlanetBackBeat, DestroyDummyPlanets, 9999);
        mb((float)PlanetBackBeat, RevivePlanet, 9999);
        ScheduleConversation(570, AddScene3, 572, 574);
        mb(570, SpawnSef, -1);
        mb(573, SefTransform, -1);
        mb(573.25f, SefPlanetGo, -1);
        mb(574, AwakenDummyPlanets, 9999);
        ScheduleConversation(578, AddScene4, 582, 586, 592, 594);
    }

    public override void Update()
    {
        if (!isLongVersion) return;
        // The planet that will land on the waiting tile is the one that disappears, however early or late the press. The other
        // one goes on circling and shows the time.
        if (controller.currFloor is { seqID: OverseerScore.WaitingTile - 1 }) planetThatHit455 = controller.chosenPlanet.next;
        // Preparing a run resets the planets to the player's own colours.
        if (songBeat > PlanetBackBeat && !GCS.staticPlanetColors) RevivePlanet();
        if (songBeat > FriendsJoinedBeat && !spawnedFallers && controller.currentState == States.Fail2) DropFriends();
    }

    public override void OnDestroy() => GCS.staticPlanetColors = false;

    public void AddScene1() => PlayScene("a", 2);
    public void AddScene2() => PlayScene("b", 3);
    public void AddScene3() => PlayScene("c", 2);
    public void AddScene4() => PlayScene("d", 4);
    public void AdvanceText() => cutscene.AdvanceText();

    /// <summary>For runs that start on the waiting tile or after it.</summary>
    public void PrepareKillPlanet() => planetThatHit455 = controller.planetRed;

    public void KillPlanet()
    {
        planetThatHit455.planetRenderer.DisableAllSpecialPlanets();
        planetThatHit455.planetRenderer.Destroy(keepRing: false);
        // Dedezod becomes the red planet, so if the blue one disappeared, the other one turns blue.
        if (planetThatHit455 == controller.planetBlue) controller.planetRed.planetRenderer.LoadPlanetColor(isRed: false);
        ShowMissingPlanetRing(lm.listFloors[OverseerScore.WaitingTile].Transform, Vector3.Zero, dedezodRed);
        ShowPlanetGuides(false);
    }

    /// <summary>Shows the missing planet again, now in Dedezod's colours, and gives the third planet Sef's.</summary>
    public void RevivePlanet()
    {
        PlanetRenderer restored = planetThatHit455.planetRenderer;
        SetPlanetColors(restored, dedezodRed, new Color(1, 0.8f, 0.8f));
        restored.sprite.visible = true;
        restored.Revive(true);
        SetPlanetColors(controller.planetarySystem.planetGreen.planetRenderer, sefGold, sefTail);
        RemoveMissingPlanetRing();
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
        RemoveMissingPlanetRing();
        ShowPlanetGuides(true);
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
            dedezodFigure.AddEntry(new DedezodAction(waypoints[point].LocalPosition, seconds, anim) { facingDir = -1, jumpHeight = 2 });
        dedezodGlow.FadeTo(0.55f, beats(1), Ease.Linear);
    }

    public void DedezodTransform() => ShrinkToPlanet(dedezodFigure.actor, dedezodGlow, dedezodRed);
    public void DedezodPlanetGo() => FlyPlanet(dedezod.Transform.Position + Vector3.UnitY, planetThatHit455.Transform.Position, dedezodRed);

    public void SpawnSef()
    {
        Vector3 position = lm.listFloors[SefTile].Transform.Position + new Vector3(0, 2, 0);
        sef.Transform.SetParent(level.Transform, keepWorldPosition: true);
        sef.Transform.Position = position;
        sefFigure.AddEntry(new DedezodAction(sef.Transform.LocalPosition, 0, "spawn"));
        sefGlow.FadeTo(0.55f, beats(1), Ease.Linear);
        ShowMissingPlanetRing(lm.listFloors[RingTile].Transform, lm.listFloors[RingTile].dummyPlanets[0].Transform.LocalPosition, sefGold);
    }

    public void SefTransform() => ShrinkToPlanet(sefFigure.actor, sefGlow, sefGold);
    public void SefPlanetGo() => FlyPlanet(sef.Transform.Position, lm.listFloors[RingTile].dummyPlanets[0].Transform.Position, sefGold,
        AwakenDummyPlanets);

    /// <summary>Registers a conversation. Runs that start in the middle of it continue with the current line.</summary>
    /// <param name="nextLineBeats">Beats of the following lines; on the last beat, the conversation ends.</param>
    private void ScheduleConversation(float beat, Action start, params float[] nextLineBeats)
    {
        mb(beat, start, nextLineBeats[^1]);
        foreach (float line in nextLineBeats) mb(line, AdvanceText, line < nextLineBeats[^1] ? nextLineBeats[^1] : -1);
    }

    private void PlayScene(string letter, int lines) =>
        cutscene.Play([.. Enumerable.Range(1, lines).Select(line => QelString.Get($"{TextKeyPrefix}{letter}.{line}"))]);

    private static void SetPlanetColors(PlanetRenderer planet, Color color, Color tailColor)
    {
        planet.RemoveCostumeAndFace();
        planet.EnableCustomColor();
        planet.SetPlanetColor(color);
        planet.SetTailColor(tailColor);
    }

    private void ShowPlanetGuides(bool isShown)
    {
        foreach (PlanetRenderer dummy in controller.dummyPlanets) dummy.Object.SetActive(isShown);
        foreach (LineRenderer line in controller.multiPlanetLines) line.Object.SetActive(isShown);
    }

    private void ShowMissingPlanetRing(Transform parent, Vector3 position, Color color)
    {
        RemoveMissingPlanetRing();
        missingPlanetRing = WorldParts.Picture(parent, "Missing Lamp", Content.LoadDrawing("figures/nightwatch")!.Find("ring"), 5);
        missingPlanetRing.Transform.LocalPosition = position;
        missingPlanetRing.Color = color.WithAlpha(0.6f);
    }

    private void RemoveMissingPlanetRing()
    {
        if (missingPlanetRing.Exists()) missingPlanetRing.Object.Destroy();
        missingPlanetRing = null;
    }

    /// <summary>A figure glows and shrinks away, to become a planet.</summary>
    private void ShrinkToPlanet(Vorivi_Sprite figure, SpriteRenderer glow, Color color)
    {
        scrSfx.instance.OrNull()?.PlaySfx(SfxSound.PlanetTransform, MixerGroup.SfxParent);
        float beatSeconds = beats(1, FastBpm);
        Material material = figure.render.Material;
        material.SetColor("_Glow", color.WithAlpha(0));
        material.ColorTo("_Glow", color, beatSeconds, Ease.Linear);
        figure.Transform.ScaleTo(0.1f, beatSeconds, Ease.InBack).OnComplete(() => figure.render.Enabled = false);
        glow.FadeTo(0, 2 * beatSeconds, Ease.Linear);
    }

    /// <summary>A planet flies in one arc from a figure to its place.</summary>
    private void FlyPlanet(Vector3 start, Vector3 end, Color color, Action? onArrived = null)
    {
        float beatSeconds = beats(1, FastBpm);
        Transform flyingPlanet = new SceneObject("Flying Lamp", level.Transform).Transform;
        flyingPlanet.Position = start with { Z = 0 };
        flyingPlanet.LocalScale = new Vector3(2);
        flyingPlanet.ScaleTo(1, 0.25f * beatSeconds, Ease.InQuad);
        flyingPlanet.MoveTo(end, 3 * beatSeconds, Ease.InQuad).OnComplete(() =>
        {
            flyingPlanet.Object.Destroy();
            onArrived?.Invoke();
        });
        SpriteRenderer picture = WorldParts.Picture(flyingPlanet, "Lamp", Content.LoadDrawing("figures/nightwatch")!.Find("lamp"), 6);
        picture.Color = color;
        Tweens.Group().Append(picture.Transform.MoveLocalYTo(2, 1.5f * beatSeconds, Ease.OutCubic))
            .Append(picture.Transform.MoveLocalYTo(0, 1.5f * beatSeconds, Ease.InCubic)).WithTarget(picture);
    }

    /// <summary>
    /// If the run fails after the story, Dedezod falls from the planets. If there were three planets, Sef floats away as well.
    /// </summary>
    private void DropFriends()
    {
        spawnedFallers = true;
        Transform fallen = MakeFaller("dedezod", "jump-3", dedezodRed);
        fallen.MoveLocalXTo(-1, 1, Ease.OutCubic).Relative();
        Tweens.Group().Append(fallen.MoveLocalYTo(1.5f, 0.5f, Ease.OutCubic).Relative())
            .Call(() => fallen.Get<SpriteRenderer>()!.Sprite = Content.LoadDrawing("figures/dedezod")!.Find("flop-0"))
            .Append(fallen.MoveLocalYTo(-14, 0.75f, Ease.InCubic).Relative()).WithTarget(fallen);
        if (controller.currFloor is not { numPlanets: 3 }) return;
        Transform floating = MakeFaller("sef", "curl-0", sefGold);
        floating.MoveLocallyTo(new Vector3(3.5f, 1.5f, 0), 2, Ease.Linear).Relative();
        floating.ScaleTo(new Vector3(0.7f, 0, 1), 0.4f, Ease.InBack).WithDelay(1.6f);
    }

    private Transform MakeFaller(string figure, string frame, Color glowColor)
    {
        SpriteRenderer faller = WorldParts.Picture(level.Transform, figure, Content.LoadDrawing($"figures/{figure}")!.Find(frame), 8);
        faller.Transform.LocalScale = new Vector3(0.7f);
        faller.Transform.Position = controller.chosenPlanet.Transform.Position;
        faller.Material.Shader = Shader.Find("Sprites/Glowing");
        faller.Material.SetColor("_Glow", glowColor);
        faller.Material.ColorTo("_Glow", glowColor.WithAlpha(0), 0.5f, Ease.Linear);
        return faller.Transform;
    }
}
