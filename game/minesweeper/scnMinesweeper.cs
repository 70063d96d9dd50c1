namespace Tessaroon;

/// <summary>
/// Minesweeper to music: the planets walk on the board, and open a hidden tile by staying on it for some beats. There are two
/// boards with mines, and one that praises the player.
/// </summary>
public sealed class scnMinesweeper : QuorBase
{
    private const string colorIdle = "C7C7E2", colorPressed = "ABABC2";
    private const int ReadySetGoBeats = 8;

    /// <summary>Colours of the numbers on tiles, by number.</summary>
    private static readonly string[] colors =
        ["FFFFFF", "A2BAFF", "AFFFAC", "FF999F", "D6A5FF", "AD7072", "00EEEE", "353535", "FFFFFF"];
    private static readonly SweeperStage[] stageData = [new(7, 7, 7, 1), new(15, 9, 25, 1), new(41, 25, 0, 2.56f)];

    /// <summary>Index of the current board. It stays the same when the scene restarts after a mine.</summary>
    public static int stage;
    public static string sceneToReturnTo = "";

    public AudioClip? music, musicTutorial;
    public SceneObject credits = null!;

    internal MineField field = null!;
    private scrFloor[] floors = null!;
    /// <summary>Index of the tile on which the planets are.</summary>
    internal int selectedFloor;
    private int lastBeat, timerStartPosition = -1;
    private Vector2 lastPlanetPos;
    private bool readySetGo = true, madeFirstMove, transitioningToNextLevel;
    internal bool won, dead;

    // The countdown until the current tile opens: on each beat, a number appears and a tick sounds.
    private readonly List<AudioSource> countdownTicks = [];
    private Vector2 countdownDefaultPosition;

    // The last board has no mines. It turns into a picture, starting at the planet.
    private const float EndingSpreadTilesPerSecond = 8, EndingTileScale = 1.055f, EndingSeconds = 3.5f;
    private static readonly Color grey = new(0.5f, 0.5f, 0.5f);

    private float[] endingDistances = [];
    private float endingTimer;
    private bool doingEnding;

    private static readonly Color mineColor = new(1, 0, 0);

    /// <summary>
    /// The board of this scene. <see cref="stage"/> may already be the next one while the screen is being covered.
    /// </summary>
    private SweeperStage Stage { get; } = stageData[stage];
    private bool isLastStage { get; } = stage == stageData.Length - 1;
    private int Beat => (int)(conductor.songposition_minusi / conductor.crotchetAtStart) + 1;
    private int CountdownBeats => readySetGo ? ReadySetGoBeats : isLastStage ? 10 : 3;

    /// <summary>
    /// Opens the game from a menu, and returns there after the last board. Does nothing if the story isn't installed.
    /// </summary>
    public static void EnterScene()
    {
        if (!ZephraneManager.instance.installed) return;
        stage = 0;
        sceneToReturnTo = sceneName;
        GCS.sceneToLoad = GCNS.sceneMinesweeper;
        GCS.speedTrialMode = false;
        scrController.StartLoadingScene(WipeDirection.StartsFromRight);
    }

    public override void OnCreate()
    {
        controller.camy.followMode = false;
        uiController.txtCountdown.DisableComponent<scrCountdown>();
        countdownDefaultPosition = uiController.txtCountdown.RectTransform.AnchoredPosition;
        GenerateBoard();
        conductor.song.Clip = stage == 0 ? musicTutorial : music;
        credits.SetActive(stage == 0);
        controller.firstFloor = floors[selectedFloor];
    }

    public override void Start()
    {
        controller.chosenPlanet.currfloor = floors[selectedFloor];
        lastPlanetPos = controller.chosenPlanet.Transform.Position.xy();
        controller.responsive = false;
    }

    public override void Update()
    {
        // Zoom out in narrow windows, so that they show as much of the board as wide ones.
        controller.camy.zoomSize = Math.Max(16 / 9f / Window.Aspect, 1) * Stage.zoom;
        Vector2 position = controller.chosenPlanet.Transform.Position.xy();
        bool hasMoved = Vector2.DistanceSquared(position, lastPlanetPos) > 1e-6f;
        int beat = Beat;
        if (hasMoved) HandleMove(position, beat);
        if (hasMoved || beat != lastBeat) UpdateCountdown(beat, hasMoved);
        if (doingEnding) EndingUpdate();
        PlaceCountdown();
        if (won && controller.ValidInputWasTriggered()) EndLevel();
        (lastPlanetPos, lastBeat) = (position, beat);
        if (gc.debug && Input.WentDown(KeyCode.F5)) Win();
        if (readySetGo) controller.responsive = false;
    }

    private void GenerateBoard()
    {
        SweeperStage stage = Stage;
        field = new MineField(stage.width, stage.height, stage.bombCount);
        floors = new scrFloor[stage.tileCount];
        Transform parent = new SceneObject("Board").Transform;
        for (int i = 0; i < floors.Length; i++)
        {
            (int x, int y) = field.Pos(i);
            var position = new Vector3(x - stage.width / 2f + 0.5f, y - stage.height / 2f + 0.5f, 0);
            floors[i] = TileTemplates.MakeMeshTile($"Floor ({x}, {y})", position, parent);
            TileTemplates.MakeSquare(floors[i], isLastStage ? TrackStyle.Standard : TrackStyle.Neon);
            floors[i].freeroam = floors[i].freeroamGenerated = floors[i].disableGlow = true;
            floors[i].SetTileColor(Color.Hex(colorIdle));
        }
        selectedFloor = floors.Length / 2;
    }

    private void HandleMove(Vector2 position, int beat)
    {
        Vector2 step = position - lastPlanetPos;
        selectedFloor += (int)MathF.Round(step.X) + (int)MathF.Round(step.Y) * Stage.width;
        timerStartPosition = beat;
        StopCountdownAudio();
        uiController.txtCountdown.Content = "";
        madeFirstMove = true;
    }

    private void EndLevel()
    {
        if (transitioningToNextLevel) return;
        transitioningToNextLevel = true;
        GCS.sceneToLoad = isLastStage ? sceneToReturnTo : controller.levelName;
        if (!isLastStage) stage++;
        scrController.StartLoadingScene(WipeDirection.StartsFromRight);
    }

    private void UpdateCountdown(int beat, bool hasMoved)
    {
        bool isOnHidden = field.tileValue[selectedFloor] == 0 && madeFirstMove;
        if (!(readySetGo || isOnHidden) || won || dead || doingEnding) return;
        int endBeat = CountdownBeats + timerStartPosition + 2, remaining = endBeat - beat;
        // Also true if a long frame has skipped the last beat.
        if (remaining <= 0 && lastBeat < endBeat) FinishCountdown();
        else if (!readySetGo && remaining > 0 && remaining <= CountdownBeats) uiController.txtCountdown.Content = $"{remaining}";
        if (hasMoved) ScheduleCountdownAudio(beat + 1, CountdownBeats);
    }

    private void FinishCountdown()
    {
        if (readySetGo)
        {
            controller.responsive = true;
            readySetGo = false;
            return;
        }
        uiController.txtCountdown.Content = "";
        TryRevealTile(selectedFloor);
    }

    /// <summary>
    /// Shows the countdown on the pivot, where the player looks: elsewhere, it could hide a number on the board. After a win, and
    /// on the last board, which has no numbers and smaller tiles, the text is in its usual place.
    /// </summary>
    private void PlaceCountdown()
    {
        RectTransform countdownTransform = uiController.txtCountdown.RectTransform;
        if (won || isLastStage) countdownTransform.AnchoredPosition = countdownDefaultPosition;
        else countdownTransform.MoveXY(controller.camy.camobj.WorldToScreen(controller.chosenPlanet.Transform.Position));
    }

    /// <summary>Schedules the ticks of a countdown. They get lower, so that players can hear how much time is left.</summary>
    private void ScheduleCountdownAudio(int beat, int duration)
    {
        // Play a tick slightly early, so that it is heard when its number appears.
        const double earlySeconds = 0.01;
        countdownTicks.Clear();
        for (int i = 0; i < duration; i++)
        {
            double time = conductor.dspTimeSongPosZero + conductor.crotchetAtStart * (beat + i) / conductor.song.Pitch;
            AudioSource tick = AudioManager.Play("sndHat", time - earlySeconds, conductor.hitSoundGroup);
            tick.Pitch = 1 - 0.9f * i / duration;
            countdownTicks.Add(tick);
        }
    }

    /// <summary>Cancels ticks that haven't started. One that is playing continues to its end.</summary>
    private void StopCountdownAudio()
    {
        foreach (AudioSource tick in countdownTicks)
            if (tick.Exists() && tick.PositionSeconds == 0) tick.Stop();
        countdownTicks.Clear();
    }

    private void PlayEnding()
    {
        doingEnding = true;
        controller.responsive = false;
        (int x, int y) = field.Pos(selectedFloor);
        endingDistances = [.. Enumerable.Range(0, floors.Length).Select(index =>
            new Vector2(index % Stage.width - x, index / Stage.width - y).Length())];
        Tweens.Call(EndingSeconds, Win).OnRealTime().WithTarget(this);
    }

    private void EndingUpdate()
    {
        endingTimer += Time.Delta;
        Color red = GetLetterColor(isRed: true, out bool isRedRainbow), blue = GetLetterColor(isRed: false, out bool isBlueRainbow);
        for (int i = 0; i < floors.Length; i++)
        {
            (int x, int y) = field.Pos(i);
            Color target = BoardPictures.CharacterAt(x, y) switch
            {
                'R' => Lighten(isRedRainbow ? RainbowAt(x) : red),
                'B' => Lighten(isBlueRainbow ? RainbowAt(x) : blue),
                _ => Color.White,
            };
            float fraction = Math.Clamp(EndingSpreadTilesPerSecond * endingTimer - endingDistances[i], 0, 1);
            floors[i].SetTileColor(Color.Mix(Color.Hex(colorIdle), target, fraction));
            float scale = 1 + (EndingTileScale - 1) * fraction;
            floors[i].Transform.LocalScale = new Vector3(scale, scale, 1);
        }
    }

    /// <summary>
    /// The colour of a planet for the letters. Very light ones become grey, because they couldn't be read on white.
    /// </summary>
    private static Color GetLetterColor(bool isRed, out bool isRainbow)
    {
        Color saved = Persistence.GetPlayerColor(isRed), color = PlanetRenderer.ShownColor(saved);
        isRainbow = saved == PlanetRenderer.rainbowColor;
        return (color.R + color.G + color.B) / 3 >= 0.75f ? grey : color;
    }

    private static Color Lighten(Color color) => Color.Mix(color, Color.White, 0.25f);

    private Color RainbowAt(int column) =>
        Color.FromHsv(Math.Clamp((column - 5f) / (Stage.width - 10), 0, 1) % 1, 1, 1);

    private void TryRevealTile(int index)
    {
        if (isLastStage)
        {
            PlayEnding();
            return;
        }
        if (field.revealedFloors == 0) field.MoveBombsAt(index);
        if (field.hasBomb[index])
        {
            Fail();
            return;
        }
        field.Reveal(index, ShowOpened);
        if (field.IsCleared) Win();
    }

    private void ShowOpened(int index)
    {
        scrFloor floor = floors[index];
        int count = field.tileValue[index] - 1;
        if (count > 0) TileTemplates.AddMineCount(floor, count, Color.Hex(colors[count]));
        floor.SetColor(Color.Hex(colorPressed));
        // Fade open tiles, so that players can see at a glance what is left.
        floor.SetOpacity(0.3f);
        floor.Transform.LocalScale = new Vector3(0.8f, 0.8f, 1);
        floor.Transform.ScaleTo(1, 0.5f, Ease.OutSine);
    }

    private void Win()
    {
        if (won) return;
        won = true;
        controller.responsive = false;
        if (isLastStage)
        {
            Persistence.kaboomClears++;
            Persistence.Save();
        }
        else uiController.txtCountdown.Content = QelString.Get("status.congratulations");
        uiController.txtPressToStart.Get<scrPressToStart>()!.ShowPrompt("GoOn");
        scrFlash.Flash(Color.White.WithAlpha(0.3f));
        scrSfx.instance.OrNull()?.PlaySfx(SfxSound.Applause, MixerGroup.SfxParent);
        for (int i = 0; i < floors.Length; i++)
            if (field.hasBomb[i]) FallAway(floors[i]);
    }

    private static void FallAway(scrFloor floor)
    {
        const float seconds = 3;
        floor.coll!.Enabled = false;
        floor.MoveToBack();
        floor.TweenOpacity(0, seconds, Ease.InCubic);
        floor.Transform.ScaleTo(0.5f, seconds, Ease.InCubic);
        floor.Transform.MoveYTo(floor.Transform.Position.Y - 2, seconds, Ease.InCubic);
        floor.Transform.TurnLocallyTo(45, seconds, Ease.InCubic).OnComplete(() => floor.Object.SetActive(false));
    }

    private void Fail()
    {
        dead = true;
        controller.FailByHitbox("");
        StopCountdownAudio();
        Persistence.kaboomDeaths++;
        Persistence.Save();
        for (int i = 0; i < floors.Length; i++)
            if (field.hasBomb[i]) ShowMine(i, i == selectedFloor ? 0 : 0.5f * Chance.Fraction);
    }

    private void ShowMine(int index, float delaySeconds)
    {
        const float seconds = 0.33f, size = 0.9f;
        scrFloor floor = floors[index];
        Tweens.To(() => floor.floorRenderer.color, floor.SetTileColor, mineColor, seconds).WithDelay(delaySeconds).WithTarget(
            floor);
        if (index == selectedFloor) return;
        // Hide the shadow, so that the mine lies on its tile. Above a shadow, it would float over the next tile of the board.
        scrSpike mine = SpikeTemplate.Make(floor.Transform.Position);
        mine.displayShadow = false;
        mine.ballSprite.SetState(Chance.Range(0, mine.ballSprite.frames.Count - 1));
        mine.Transform.LocalScale = Vector3.Zero;
        mine.Transform.ScaleTo(size, seconds, Ease.OutBack).WithDelay(delaySeconds);
    }

    /// <param name="zoom">Size of the camera's view, relative to most other scenes.</param>
    public readonly record struct SweeperStage(int width, int height, int bombCount, float zoom)
    {
        public int tileCount => width * height;
    }
}
