namespace Tessaroon;

/// <summary>
/// Plays level files: reads a file, has its path built and its events applied, and lets the controller run the level. Levels that
/// are built into a scene have no instance of this script, which tells the two kinds apart.
/// </summary>
public sealed partial class scnGame : QuorBase
{
    /// <summary>For speed icons: smaller relative differences count as the same speed.</summary>
    public const float SpeedMargin = IconPass.SameSpeedTolerance;
    /// <summary>Tag of decorations without tags.</summary>
    public const string NoTag = "NO TAG";
    /// <summary>The level to play if none was chosen.</summary>
    private const string FallbackLevel = "AR-X";
    /// <summary>Frames before the level is loaded, so that the scene's other scripts have started.</summary>
    private const int FramesBeforeLoading = 3;

    /// <summary>
    /// Properties of SetConditionalEvents events with the tags, in the order of <see cref="ffxPlusBase.conditionalInfo"/>.
    /// </summary>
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
    public LevelData levelData = null!;
    public scrLevelMaker levelMaker = null!;
    /// <summary>The level's file, or the name of a built-in level.</summary>
    public new string levelPath = "";
    public int checkpointsUsed;
    /// <summary>
    /// Set when the scene is created and whenever a level is loaded or restarted; cleared when the level waits for the first
    /// press or can't be played. Always set in the editor.
    /// </summary>
    public bool isLoading = true;
    private TutorialBackground? tutorialBackground;
    /// <summary>Whether the level couldn't be played. The error screen shows the reason.</summary>
    public bool hasFailedToLoad;
    /// <summary>Whether new levels store their path as letters, as old ones do, instead of angles.</summary>
    public bool forceOldLevelStyle;
    public Camera camera = null!;
    private SceneObject? flash;
    private int startFrame;
    private StagedLevel? story;
    private SceneObject? stage;

    /// <summary>Whether each attempt needs a new scene.</summary>
    public bool needsNewScene => story is { CanReuseScene: false };
    public List<scrFloor> floors => levelMaker.listFloors;
    /// <summary>Path of the level's file. The level's song and pictures are in the same folder.</summary>
    public string levelFilePath => BuiltInLevels.FilePathOf(levelPath);
    /// <summary>Key under which the results of a custom level are saved. The level browser uses the same one.</summary>
    public string resultsKey => LevelFiles.ResultsKey(levelData.Hash, levelPath);
    public IReadOnlyList<LevelEvent> events => levelData.levelEvents;
    private IReadOnlyList<LevelEvent> decorations => levelData.decorations;
    public bool paused => controller.paused;
    private Dictionary<Filter, Component> filterToComp => scrVfxPlus.instance.filterToComp;

    public static scrDecorationManager? suitableDecManager =>
        instance.Exists() ? instance.decManager : World.FindObject("Decoration Container")?.Get<scrDecorationManager>();

    private static bool HasLevelPaths => GCS.customLevelPaths is { Length: > 0 };

    public override void OnCreate()
    {
        instance = this;
        if (isScnGame && !HasLevelPaths && string.IsNullOrEmpty(GCS.internalLevelName)) GCS.internalLevelName = FallbackLevel;
        isLoading = true;
        FlushUnusedMemory();
        startFrame = Time.Frame;
        levelData = new LevelData { forcesOldFormat = forceOldLevelStyle };
        levelData.Setup();
        levelMaker = lm;
        camera = controller.camy.Get<Camera>()!;
        flash = World.FindObject("Flash");
        imgHolder = new TextureManager();
        tutorialBackground = editorBG.OrNull()?.Get<TutorialBackground>();
        ffxSetFilterAdvancedPlus.ResetVariables();
    }

    public override void Update()
    {
        if (Time.Frame - startFrame == FramesBeforeLoading && !isLevelEditor && (HasLevelPaths || isInternalLevel))
            LoadAndPlayLevel(GCS.internalLevelName ?? GCS.customLevelPaths![GCS.customLevelIndex]);
        HideTransparentFlashes();
    }

    public override void OnDestroy()
    {
        imgHolder.Unload(onlyIfUnused: false);
        // Static fields may still refer to this object, and the result of this routine contains the song.
        songLoad = null;
    }

    /// <summary>Hides transparent flashes, because blending them over the whole screen takes time.</summary>
    private void HideTransparentFlashes()
    {
        scrCamera gameCamera = controller.camy;
        foreach (Renderer quad in (ReadOnlySpan<Renderer>)[gameCamera.flashPlusRendererBg, gameCamera.flashPlusRendererFg])
            quad.Enabled = quad.Material.GetColor(scrFloor.ShaderProperty_Color).A > 0;
    }
}
