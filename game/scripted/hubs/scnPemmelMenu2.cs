namespace Tessaroon;

/// <summary>
/// Under the bed. At first, the planets have been thrown there, and have to find their way out of a maze into the hub.
/// </summary>
public sealed class scnPemmelMenu2 : StoryHub
{
    private const string World = "T4";
    /// <summary>"S" is where the planets land, "F" where the way out is found.</summary>
    private const string Maze = """
        ooooo ooooo ooF
        o o       o o
        o ooo ooo o o
        o   o o o o o
        ooo ooo ooo o
        o o   o     o
        S o ooooooo o
          o     o   o
        ooo ooo ooo o
        o   o   o o o
        ooooooo o ooo
        """;
    private const string Plan = """
        oooooooooD
           o
           s
           o
           o
           o
           o
           o
           o
           o
        Eooooooooooooooooooooooooooooo
                 4 v   1 v   2 v   3 v
        """;
    private static readonly (int X, int Y) mazeStart = (-18, -4);
    /// <summary>On phones, the maze is moved aside when the planets are thrown into it, away from the map of screens.</summary>
    private const int PhoneMazeOffsetX = -80;
    private const float ArrivalDistance = 2;

    public MenuArrow toPuzzle = null!, toStage = null!;
    /// <summary>The tile that leads into the drawer with the puzzle rooms; null on phones.</summary>
    public scrFloor? puzzle;
    public Transform puzzleFloorsContainer = null!;
    public Vector3 mobileIslandCenter = new(-84, 0, 0);
    private HubPath mazePath = null!;
    private MazeLight mazeLight = null!;

    public override string Song => "songUnderBed";
    public override string PhoneMap => "pemmel2";
    protected override string CentredWorld => World;
    protected override string? WorldForZeroKey => chosenplanet.cell.X > -5 ? World : null;

    /// <summary>
    /// Whether the planets start in the maze: when they have just been thrown here, and otherwise until the maze is solved or the
    /// world behind it has been tried.
    /// </summary>
    private static bool startsInMaze => GCS.banished || (Persistence.GetWorldAttempts(worldData[World].index) == 0
        && !Persistence.IsWorldComplete(World) && !Persistence.banishmentPuzzleComplete);
    private static bool isDrawerOpen => StoryWorlds.IsWon(World);

    public override void Build()
    {
        room = HubRoom.Load("hub-under-bed", new Vector2(9, -11), startsOnPath: !isMobile || startsInMaze);
        ScenePlan maze = ScenePlan.Load("hub-maze");
        mazePath = new HubPath();
        mazePath.AddTiles(-18, 2, Maze);
        puzzleFloorsContainer = mazePath.Parent;
        mazeLight = (MazeLight)puzzleFloorsContainer.Object.Add(new MazeLight { tiles = [.. mazePath.All] });
        foreach (SceneObject eyes in maze.FindAll("eyes")) eyes.Add(new MazeEyes { light = mazeLight });
        controller.firstFloor = mazePath.FindAll('S')[0];
        if (!isMobile) BuildPath();
        UnderBedAnimation.AddTo(room, mazeLight, path.EntranceTo(World), isDrawerOpen);
    }

    private void BuildPath()
    {
        mazePath.AddLandingAction(mazePath.FindAll('F')[0], FinishMaze);
        path.AddTiles(-3, 2, Plan);
        puzzle = path.FindAll('D')[0];
        // Place the arrow beside the way down, where the camera sees it when the planets come out of the maze.
        toStage = ArrowTemplate.Make(1, 1, -90);
        toPuzzle = ArrowTemplate.Make(3, 3, 0);
        exitText = WorldTexts.Label(path.FindAll('E')[0].Transform, new Vector2(0, -0.8f), "zephrane.exitWorld");
    }

    public override void Start()
    {
        GCS.banished = startsInMaze;
        Persistence.AdvanceStoryTo(isDrawerOpen ? 4 : 3);
        Persistence.Save();
        if (!isMobile) ShowNextGoal();
        if (GCS.banished) Banish();
        else if (isMobile) ShowPhoneMenu(GCS.worldEntrance == "TP" ? GetMobilPuzzleRoomsScreen() : null);
        else if (GCS.worldEntrance != null) JumpToWorldPortal(GCS.worldEntrance, instant: true);
        else MovePlanetsTo((0, 0), instant: true);
        GCS.worldEntrance = null;
    }

    public override void Update()
    {
        base.Update();
        if (!isMobile || !GCS.banished) return;
        Vector3 exit = mobileIslandCenter + new Vector3(0, 2, 0);
        if (Vector3.Distance(chosenplanet.Transform.Position, exit) < ArrivalDistance) FinishMazeMobile();
    }

    /// <summary>Lets light spread from the last tile over the whole maze, and saves that it is solved.</summary>
    public void FinishMaze()
    {
        mazeLight.LightUpFrom(chosenplanet.Transform.Position);
        if (Persistence.banishmentPuzzleComplete) return;
        Persistence.banishmentPuzzleComplete = true;
        Persistence.Save();
    }

    public void FinishMazeMobile()
    {
        const float depth = 20, seconds = 5;
        GCS.banished = false;
        GoToMobileMenu();
        HideAllButT4(false);
        foreach (Transform moved in (ReadOnlySpan<Transform>)[chosenplanet.Transform, puzzleFloorsContainer])
            moved.MoveTo(moved.Position - new Vector3(0, depth, 0), seconds);
        FinishMaze();
    }

    protected override (int X, int Y)? FindJumpTile(string? world)
    {
        if (world == null) return null;
        if (!GCS.banished) return TileInFrontOf(world);
        GCS.banished = false;
        return mazeStart;
    }

    protected override PositionState CameraStateAt(int x, int y) =>
        y == 2 && x > -5 ? PositionState.PemmelMenu2TopLane
        : y == -8 && x > 2 ? PositionState.PemmelMenu2BottomLane : PositionState.None;

    private void ShowNextGoal()
    {
        const float seconds = 1;
        if (isDrawerOpen)
        {
            toPuzzle.FadeIn(seconds);
            return;
        }
        toStage.FadeIn(seconds);
        puzzle!.isLandable = false;
        puzzle.Transform.LocalScale = Vector3.Zero;
    }

    private void Banish()
    {
        mazeLight.isDark = true;
        if (isMobile)
        {
            mobileMenu!.Enable(enable: false, instant: true);
            puzzleFloorsContainer.Position += new Vector3(PhoneMazeOffsetX, 0, 0);
            HideAllButT4(true);
            MovePlanetsTo((mazeStart.X + PhoneMazeOffsetX, mazeStart.Y), instant: true);
        }
        else
        {
            GCS.banished = false;
            MovePlanetsTo(mazeStart, instant: true);
        }
    }

    private void HideAllButT4(bool hide)
    {
        const float dimmed = 0.2f;
        foreach (MobileMenuScreen screen in mobileMenu!.map!.groupLUT.Values.SelectMany(static group => group.visibleScreens))
            if (screen is not MobileMenuPortalScreen portal) screen.transform.OrNull()?.Object.SetActive(!hide);
            else if (portal.world != World) portal.portal.FadePortal(hide ? 0 : dimmed, instant: hide);
            else if (hide) portal.portal.FadePortal(1, instant: true);
    }
}
