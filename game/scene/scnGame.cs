namespace Tessaroon;

/// <summary>
/// The scene that plays level files: reads one, has its path built and its events bound, and hands over to the
/// controller. Whether one exists tells this scene from those of built-in levels.
/// </summary>
public sealed partial class scnGame : QuorBase
{
    /// <summary>Speeds closer to each other than this share an icon.</summary>
    public const float SpeedMargin = IconPass.SameSpeedMargin;
    /// <summary>Stands for having no tag at all.</summary>
    public const string NoTag = "NO TAG";
    /// <summary>Played when nothing else is named.</summary>
    private const string FallbackLevel = "AR-X";
    /// <summary>The scene's other scripts have started by then.</summary>
    private const int FramesBeforeLoading = 3;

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
    public LevelData levelData = null!;
    public scrLevelMaker levelMaker = null!;
    /// <summary>The level's file, or the name of a built-in level.</summary>
    public new string levelPath = "";
    public int checkpointsUsed;
    /// <summary>From creation, and each load or restart, until the controller's start sequence has begun to wait.</summary>
    public bool isLoading = true;
    public TutorialBackground? tutorialBackground;
    /// <summary>Nothing was there to play; the error screen says why.</summary>
    public bool hasFailedToLoad;
    /// <summary>Reads levels as old ones, their path held as letters.</summary>
    public bool forceOldLevelStyle;
    public Camera camera = null!;
    public SceneObject? flash;
    public int startFrame;
    private StagedLevel? story;
    private SceneObject? stage;

    /// <summary>Each try has a scene of its own.</summary>
    public bool beginsAnew => story is { IsPicture: false };
    public List<scrFloor> floors => levelMaker.listFloors;
    /// <summary>What the level names lies beside this.</summary>
    public string levelFile => BuiltInLevels.FileOf(levelPath);
    /// <summary>The browser reads a custom level's results by the same.</summary>
    public string resultsKey => LevelFiles.ResultsKey(levelData.Hash, levelPath);
    public IReadOnlyList<LevelEvent> events => levelData.levelEvents;
    public IReadOnlyList<LevelEvent> decorations => levelData.decorations;
    public bool paused => controller.paused;
    public Dictionary<Filter, Component> filterToComp => scrVfxPlus.instance.filterToComp;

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
        levelData = new LevelData { staysOld = forceOldLevelStyle };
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
        HideClearFlashes();
    }

    public override void OnDestroy() => imgHolder.Unload(onlyIfUnused: false);

    /// <summary>A clear quad would still cost a full screen of blending.</summary>
    private void HideClearFlashes()
    {
        scrCamera view = controller.camy;
        foreach (Renderer quad in (ReadOnlySpan<Renderer>)[view.flashPlusRendererBg, view.flashPlusRendererFg])
            quad.Enabled = quad.Material.GetColor(scrFloor.ShaderProperty_Color).A > 0;
    }
}
