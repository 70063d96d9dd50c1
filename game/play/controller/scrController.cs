namespace Tessaroon;

/// <summary>
/// Runs a scene in which planets move along tiles: a level or a menu. It starts the song, in levels usually at the first press,
/// turns presses into hits, and ends the run. Each file of the class has its own task.
/// </summary>
[FrameOrder(FrameOrders.Controller)]
[LateOrder(FrameOrders.LateTileMeshes)]
public partial class scrController : QuorBase
{
    private static scrController? cachedInstance;

    public PlanetarySystem planetarySystem = null!;
    /// <summary>The default background, for levels without their own. Debug mode can hide it.</summary>
    public SceneObject? background;
    public scrMistakesManager mistakesManager = null!;
    /// <summary>A still picture that replaces the scenery of some built-in levels at low visual quality.</summary>
    public StillScenery? lofiBackground;
    public scrDecorationManager? decorationManager;
    public scrCamera camy = null!;
    public scrFailBar failbar = null!;
    public scrHitErrorMeter? errorMeter;
    public PauseMenu? pauseMenu;
    public TakeScreenshot? takeScreenshot;
    public Level? level;

    /// <summary>Whether the planets are on the path of a level; false in menus and in free-roam fields.</summary>
    public bool gameworld = true;
    /// <summary>Whether planets follow moving tiles in levels without a level file.</summary>
    public bool stickToFloor;
    public bool forceHitTextOnScreen;
    public float hitTextMinBorderDistance;
    public bool usingInitialTrackStyles;
    private bool useComponentNotationForFx = true;
    public bool isPuzzleRoom;
    public bool isbosslevel;
    public int menuPhase;
    /// <summary>Speed factor for some things that move by themselves, such as circling decorations.</summary>
    public new float d_speed = 1;

    public TileShape tileShape = TileShape.Long;
    /// <summary>Levels can choose the custom tile shape, but not its size. The default makes their tiles playable.</summary>
    private Vector2 customFloorDimensions = scrFloor.LongDimensions;

    public string? levelName;
    public string? originalLevelName;
    /// <summary>The level's title as shown to players.</summary>
    public string? caption;

    public VisualQuality visualQuality;
    public VisualEffects visualEffects;

    /// <summary>The tile to start on in scenes without a level, such as menus.</summary>
    public scrFloor? firstFloor;
    /// <summary>The last tile reached that has conditional effects.</summary>
    public scrFloor? conditionalFloor;

    public bool noFail;
    public bool unlockKeyLimiter;
    private bool homEnabled;
    public bool disableV15Features = true;

    /// <summary>Guide planets and lines on tiles where planets join or leave the ring, see <see cref="RingGuides"/>.</summary>
    public List<PlanetRenderer> dummyPlanets = [];
    public List<LineRenderer> multiPlanetLines = [];
    public Material lineMaterial = null!;
    public Color lineColor = Color.White.WithAlpha(0.5f);

    /// <summary>The scene's controller; null in scenes without planets.</summary>
    public static scrController instance => (cachedInstance = cachedInstance.OrNull() ?? World.Find<scrController>())!;

    /// <summary>
    /// Key of the current world in <see cref="GCNS.worldData"/>, or "Template" for a world that isn't in it. Usually null outside
    /// built-in levels.
    /// </summary>
    public static string? currentWorldString;
    /// <summary>
    /// Whether the scene belongs to a world in the world table. Results of built-in levels are only saved for those.
    /// </summary>
    public static bool hasWorld => currentWorldString is { } world && GCNS.worldData.ContainsKey(world);
    public static int currentWorld => GCNS.worldData[currentWorldString!].index;

    /// <summary>The pivot: the planet on the current tile, which the others orbit.</summary>
    public scrPlanet chosenPlanet => planetarySystem.chosenPlanet;
    public scrPlanet planetRed => planetarySystem.planetRed;
    public scrPlanet planetBlue => planetarySystem.planetBlue;
    public scrPlanet planetGreen => planetarySystem.planetGreen;
    public scrFloor? currFloor => chosenPlanet.currfloor;

    /// <summary>Half the length and half the width of the current tile shape.</summary>
    public Vector2 baseFloorDimensions => tileShape switch
    {
        TileShape.Short => scrFloor.ShortDimensions,
        TileShape.Long => scrFloor.LongDimensions,
        _ => customFloorDimensions,
    };
    public float tileSize => 2 * baseFloorDimensions.X;

    /// <summary>Share of the level's tiles reached so far.</summary>
    public float percentComplete => (currentSeqID + 1f) / lm.listFloors.Count;
    /// <summary>Whether the level asks for the older behaviour of tweens; false in scenes without a level file.</summary>
    public bool legacyTween => customLevel.OrNull()?.levelData.legacyTween ?? false;
}
