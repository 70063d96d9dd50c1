namespace Tessaroon;

/// <summary>
/// Runs a scene in which planets walk along tiles: a level or a menu. It waits for the first press, has the song
/// started, turns presses into hits, and ends the run. Each file of the class holds one of these tasks.
/// </summary>
[FrameOrder(FrameOrders.Controller)]
[LateOrder(FrameOrders.LateTileMeshes)]
public partial class scrController : QuorBase
{
    private static scrController? held;

    public PlanetarySystem planetarySystem = null!;
    /// <summary>The sky of levels that bring none; testers can switch it off.</summary>
    public SceneObject? background;
    public scrMistakesManager mistakesManager = null!;
    /// <summary>Takes the place of all scenery on slower machines.</summary>
    public StillScenery? lofiBackground;
    public scrDecorationManager? decorationManager;
    public scrCamera camy = null!;
    public scrFailBar failbar = null!;
    public scrHitErrorMeter? errorMeter;
    public PauseMenu? pauseMenu;
    public TakeScreenshot? takeScreenshot;
    public Level? level;

    /// <summary>The scene plays a level; clear in menus and while the planet is in a free-roam field.</summary>
    public bool gameworld = true;
    /// <summary>Planets follow moving tiles.</summary>
    public bool stickToFloor;
    public bool forceHitTextOnScreen;
    public float hitTextMinBorderDistance;
    public bool usingInitialTrackStyles;
    public bool useComponentNotationForFx = true;
    public bool isPuzzleRoom;
    public bool isbosslevel;
    public int menuPhase;
    /// <summary>Of what moves around the path, such as circling decorations.</summary>
    public new float d_speed = 1;

    public TileShape tileShape = TileShape.Long;
    /// <summary>Levels can name this shape and give it no size: they get tiles that can be played.</summary>
    public Vector2 customFloorDimensions = scrFloor.LongDimensions;

    public string? levelName;
    public string? originalLevelName;
    /// <summary>The level's name as players read it.</summary>
    public string? caption;

    public VisualQuality visualQuality;
    public VisualEffects visualEffects;

    /// <summary>The start tile, when it is not the first of the path.</summary>
    public scrFloor? firstFloor;
    /// <summary>The last tile passed that carries effects bound to judgements.</summary>
    public scrFloor? conditionalFloor;

    public bool noFail;
    public bool unlockKeyLimiter;
    public bool homEnabled;
    public bool disableV15Features = true;

    /// <summary>The planets that show the ring on tiles with more of them, and the lines between them.</summary>
    public List<PlanetRenderer> dummyPlanets = [];
    public List<LineRenderer> multiPlanetLines = [];
    public Material lineMaterial = null!;
    public Color lineColor = Color.White.WithAlpha(0.5f);

    /// <summary>The scene's controller; none in scenes without planets.</summary>
    public static scrController instance => (held = held.OrNull() ?? World.Find<scrController>())!;

    /// <summary>The key of the current world in the world table; null outside a level.</summary>
    public static string? currentWorldString;
    /// <summary>Scenes that belong to no world of the table keep no results.</summary>
    public static bool hasWorld => currentWorldString is { } world && GCNS.worldData.ContainsKey(world);
    public static int currentWorld => GCNS.worldData[currentWorldString!].index;

    /// <summary>The pivot: it stands on the current tile while the others circle.</summary>
    public scrPlanet chosenPlanet => planetarySystem.chosenPlanet;
    public scrPlanet planetRed => planetarySystem.planetRed;
    public scrPlanet planetBlue => planetarySystem.planetBlue;
    public scrPlanet planetGreen => planetarySystem.planetGreen;
    public scrFloor? currFloor => chosenPlanet.currfloor;

    /// <summary>Length and width of the tile shape in use.</summary>
    public Vector2 baseFloorDimensions => tileShape switch
    {
        TileShape.Short => scrFloor.ShortDimensions,
        TileShape.Long => scrFloor.LongDimensions,
        _ => customFloorDimensions,
    };
    public float tileSize => 2 * baseFloorDimensions.X;

    /// <summary>The share of the level's tiles that was reached.</summary>
    public float percentComplete => (currentSeqID + 1f) / lm.listFloors.Count;
    /// <summary>The game scene's level asks for the older behaviour of its tweens.</summary>
    public bool legacyTween => customLevel.OrNull()?.levelData.legacyTween ?? false;
}
