namespace Tessaroon;

/// <summary>
/// A game of mines that is danced: the planets walk the board, and whoever stands on a hidden tile for some beats opens it.
/// Two boards with mines and one that thanks the player.
/// </summary>
public sealed partial class scnMinesweeper : QuorBase
{
    private const string colorIdle = "C7C7E2", colorPressed = "ABABC2";
    private const int ReadyBeats = 8;

    /// <summary>By the number on the tile.</summary>
    private static readonly string[] colors =
        ["FFFFFF", "A2BAFF", "AFFFAC", "FF999F", "D6A5FF", "AD7072", "00EEEE", "353535", "FFFFFF"];
    private static readonly SweeperStage[] stageData = [new(7, 7, 7, 1), new(15, 9, 25, 1), new(41, 25, 0, 2.56f)];

    /// <summary>Which board is played; it survives the restart after a mine.</summary>
    public static int stage;
    public static string sceneToReturnTo = "";

    public AudioClip? music, musicTutorial;
    public SceneObject credits = null!;

    internal MineField field = null!;
    private scrFloor[] floors = null!;
    /// <summary>Where the planet stands.</summary>
    internal int selectedFloor;
    private int lastBeat, timerStartPosition = -1;
    private Vector2 lastPlanetPos;
    private bool readySetGo = true, madeFirstMove, transitioningToNextLevel;
    internal bool won, dead;

    private static SweeperStage Stage => stageData[stage];
    private static bool isLastStage => stage == stageData.Length - 1;
    private int Beat => (int)(conductor.songposition_minusi / conductor.crotchetAtStart) + 1;
    private int CountdownBeats => readySetGo ? ReadyBeats : isLastStage ? 10 : 3;

    /// <summary>From a menu, to which it leads back.</summary>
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
        countdownHome = uiController.txtCountdown.RectTransform.AnchoredPosition;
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
        // Narrow windows show as much of the board as wide ones.
        controller.camy.zoomSize = Math.Max(16 / 9f / Window.Aspect, 1) * Stage.zoom;
        Vector2 place = controller.chosenPlanet.Transform.Position.xy();
        bool hasMoved = Vector2.DistanceSquared(place, lastPlanetPos) > 1e-6f;
        int beat = Beat;
        if (hasMoved) Follow(place, beat);
        if (hasMoved || beat != lastBeat) Count(beat, hasMoved);
        if (doingEnding) EndingUpdate();
        PlaceCountdown();
        if (won && controller.ValidInputWasTriggered()) EndLevel();
        (lastPlanetPos, lastBeat) = (place, beat);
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
            var place = new Vector3(x - stage.width / 2f + 0.5f, y - stage.height / 2f + 0.5f, 0);
            floors[i] = TileTemplates.MeshTile($"Floor ({x}, {y})", place, parent);
            TileTemplates.MakeSquare(floors[i], isLastStage ? TrackStyle.Standard : TrackStyle.Neon);
            floors[i].freeroam = floors[i].freeroamGenerated = floors[i].disableGlow = true;
            floors[i].SetTileColor(Color.Hex(colorIdle));
        }
        selectedFloor = floors.Length / 2;
    }

    private void Follow(Vector2 place, int beat)
    {
        Vector2 step = place - lastPlanetPos;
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
}
