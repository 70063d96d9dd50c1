namespace Tessaroon;

/// <summary>
/// The scene that plays level files: reads one, has its path built and its events bound, and hands over to the
/// controller. Whether one exists tells this scene from those of built-in levels.
/// </summary>
public sealed partial class scnGame : QuorBase
{
    /// <summary>Speeds closer to each other than this share an icon.</summary>
    public const float SpeedMargin = 0.05f;
    /// <summary>Stands for having no tag at all.</summary>
    public const string NoTag = "NO TAG";

    /// <summary>In the order of an effect's conditions.</summary>
    public static readonly string[] ConditionalEventTags =
    [
        "perfectTag", "earlyPerfectTag", "latePerfectTag", "veryEarlyTag", "veryLateTag", "tooEarlyTag", "tooLateTag", "lossTag",
        "onCheckpointTag",
    ];

    public static scnGame instance = null!;

    public scrDecorationManager decManager = null!;
    public TextureManager imgHolder = null!;
    public VideoPlayer? videoBG;
    public SceneObject? editorBG;
    public Transform camParent = null!;
    public scrCustomBackgroundSprite custBG = null!;
    /// <summary>The editor's interface; null in play.</summary>
    public SceneObject? levelEditor;
    public float highestBPM;
    public LevelData levelData = null!;
    public scrLevelMaker levelMaker = null!;
    public string levelPath = "";
    public int checkpointsUsed;
    /// <summary>From creation, and each load or restart, until the controller's start sequence has begun to wait.</summary>
    public bool isLoading = true;
    public TutorialBackground? tutorialBackground;
    /// <summary>Reads levels as old ones, their path held as letters.</summary>
    public bool forceOldLevelStyle;
    public Camera camera = null!;
    public SceneObject? flash;
    public int startFrame;

    public List<scrFloor> floors => levelMaker.listFloors;
    public List<LevelEvent> events => levelData.levelEvents;
    public List<LevelEvent> decorations => levelData.decorations;
    public bool paused => controller.paused;
    public Dictionary<Filter, CameraEffect> filterToComp => scrVfxPlus.instance.filterToComp;

    public static scrDecorationManager? suitableDecManager =>
        instance.Exists() ? instance.decManager : World.FindObject("Decoration Container")?.Get<scrDecorationManager>();
}
