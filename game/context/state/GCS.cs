namespace Tessaroon;

/// <summary>
/// State that lasts longer than a scene; saved values are in <see cref="Persistence"/>. Every script may read and write it.
/// </summary>
public static class GCS
{
    /// <summary>Describes the current run. The properties below give access to its parts.</summary>
    public static RunPlan plan = new();
    /// <summary>
    /// The plan from before the calibration, until the next scene has taken over its checkpoint; otherwise null.
    /// </summary>
    public static RunPlan? planBeforeCalibration;
    public static bool hasVisitedCalibration;

    // Where scene changes come from and lead to.
    public static string lastVisitedScene = "";
    public static int lastLevelPlayed;
    public static string? worldEntrance;
    /// <summary>The scene that the loading screen opens next.</summary>
    public static string? sceneToLoad;
    public static string? previousScene;
    public static int maxLevel;
    public static int maxCalibrationRank;
    public static bool typingMode;

    // Sound.
    public static bool playDeathSound = true;
    public static bool playScream;
    public static bool playHitSounds = true;
    /// <summary>Songs whose first beat comes later than this count as having a long intro.</summary>
    public static double longIntroThresholdSec = 2;
    public static bool streamMP3Loading = true;
    public static bool editorQuickPitchedPlaying;

    // File types by extension, without the dot.
    public const string OggVorbisFileExtension = "ogg";
    public const string MP3FileExtension = "mp3";
    public const string WavFileExtension = "wav";
    public const string AiffFileExtension = "aiff";
    public const string AifFileExtension = "aif";
    public const string JPEGFileExtension = "jpeg";
    public const string JPGFileExtension = "jpg";
    public const string PNGFileExtension = "png";
    public const string GIFFileExtension = "gif";
    public const string MP4FileExtension = "mp4";
    public const string AVIFileExtension = "avi";
    public const string MOVFileExtension = "mov";
    public const string WMVFileExtension = "wmv";
    public const string FLVFileExtension = "flv";
    public const string WEBMFileExtension = "webm";
    public const string zipExtension = "zip";
    public const string jsonExtension = "json";
    public const string levelExtension = "korvex";
    public const string levelZipExtension = "korvexzip";

    public static readonly string[] SupportedAudioFiles =
        [MP3FileExtension, WavFileExtension, OggVorbisFileExtension, AiffFileExtension, AifFileExtension];
    public static readonly string[] SupportedImageFiles =
        [JPEGFileExtension, JPGFileExtension, PNGFileExtension, GIFFileExtension];
    public static readonly string[] SupportedVideoFiles =
        [MP4FileExtension, AVIFileExtension, MOVFileExtension, WMVFileExtension, FLVFileExtension];
    public static readonly string[] levelTextExtensions = [levelExtension];
    /// <summary>Packages come as plain zip files too.</summary>
    public static readonly string[] levelZipExtensions = [levelZipExtension, zipExtension];
    public static readonly string[] levelExtensions = [.. levelTextExtensions, .. levelZipExtensions];

    /// <summary>End of the cache keys of sounds that are loaded by path instead of name.</summary>
    public const string ExternalSoundSuffix = "*external";

    /// <summary>From this number of tiles on a level counts as large.</summary>
    public const int LargeFloorSize = 1000;

    // How strictly presses are judged. Hit windows are in degrees of a turn and in seconds, and the larger one counts; see
    // HitWindows.
    public static Difficulty difficulty = Difficulty.Normal;
    public static HitMarginLimit hitMarginLimit;

    public static float HITMARGIN_COUNTED = 60;
    public const float HITMARGIN_PERFECT = 45;
    public const float HITMARGIN_PURE = 30;

    public const float HITMARGIN_MINIMUM_SECONDS_HARD = 0.04f;
    public const float HITMARGIN_MINIMUM_SECONDS_NORMAL = 0.065f;
    public const float HITMARGIN_MINIMUM_SECONDS_EASY = 0.091f;
    public const float HITMARGIN_MINIMUM_SECONDS_MOBILE = 0.09f;
    public const float HITMARGIN_PERFECT_MINIMUM_SECONDS = 0.03f;
    public const float HITMARGIN_PURE_MINIMUM_SECONDS = 0.02f;
    public const float HITMARGIN_PERFECT_MINIMUM_SECONDS_MOBILE = 0.07f;
    public const float HITMARGIN_PURE_MINIMUM_SECONDS_MOBILE = 0.05f;
    /// <summary>Shortest hit window, whatever the speed.</summary>
    public const float HITMARGIN_ABSOLUTE_MINIMUM_SECONDS = 0.025f;

    /// <summary>
    /// Lowest tempo at which level files offer the lenient difficulty. At slower ones, it would make no difference.
    /// </summary>
    public const float LenientOptionMinimumBPM_Custom = 220;
    public const float StrictOptionMinimumBPM_Custom = 310;

    public const float multiplierIncrement = 0.1f;
    public const int multipressOverload = 8;
    public const float frameTimeSensitivity = 0.5f;
    public const float framesPerTileLimit = 3.5f;
    public const float msPerTileLimit = 40;
    public const float msPerTileConsecLimit = 20;
    public const float semitone = 1.0594631f;

    public static bool useNoFail;
    public static bool useUnlockKeyLimiter;
    public static bool d_customhitmargins;

    // Keys that don't count as presses, because they have another use; some only in certain menus.
    public static readonly KeyCode[] SpecialKeys =
    [
        KeyCode.Print, KeyCode.SysReq, KeyCode.LeftAlt, KeyCode.RightAlt, KeyCode.LeftWindows, KeyCode.RightWindows,
        KeyCode.LeftCommand, KeyCode.RightCommand, KeyCode.Tab, KeyCode.End, .. KeyRange(KeyCode.F1, 12),
    ];

    public static readonly KeyCode[] LevelSelectKeys = [KeyCode.BackQuote, .. KeyRange(KeyCode.Alpha0, 10), KeyCode.AltGr];

    public static readonly KeyCode[] CLSKeys =
    [
        KeyCode.UpArrow, KeyCode.DownArrow, KeyCode.R, KeyCode.S, KeyCode.Delete, KeyCode.I, KeyCode.F, KeyCode.O, KeyCode.N,
    ];

    public static readonly KeyCode[] joystickButtons = [.. KeyRange(KeyCode.JoystickButton0, 20)];

    // Editions, special modes and debug switches (d_).
    public static bool FOOL_SWIRL;
    public static bool FOOL_JOKER;
    public static bool lofiVersion;
    public static bool webVersion;
    public static bool webGL;
    public static bool webHasSetResolution;
    /// <summary>The showcase edition.</summary>
    public static bool wendrel;
    public static string? steamBranchName;
    public static bool DisableAllZooming = true;
    public static bool turnOnBenchmarkMode;

    public static bool d_vibrate = true;
    public static bool d_dontShowTitles;
    public static bool d_recording;
    public static bool d_forceGoldPlanets;
    public static bool d_bars = true;
    public static bool d_stationary;
    public static bool d_freeroam;
    public static bool d_flash = true;
    public static bool d_kong;
    public static bool d_newgrounds;
    public static bool d_attractmode = true;
    public static bool d_booth;
    public static bool d_drumcontroller;
    public static bool d_boothDisablePossibleMessUpButtons;
    public static bool d_judges;
    public static bool d_backgrounds = true;
    public static bool d_checkpoints = true;
    public static bool d_hitsounds = true;
    public static bool d_chinese;
    public static bool d_oldConductor;
    public static bool d_webglConductor;

    // Cutscenes of the story that were played since the program or the story was started, so that each plays only once.
    public static bool seenCutscene2_1a;
    public static bool seenCutscene2_1b;
    public static bool seenCutscene3_1;
    public static bool seenCutscene4_2;
    public static bool seenCutscene4_4;
    public static bool seenCutscene4_6;
    public static bool seenCutscene4_12;
    public static bool seenCutsceneP_1;
    public static bool seenCutscene5_1;
    public static bool seenCutscene5_3;
    public static bool seenCutscene5_4;
    public static bool seenCutscene5_x;
    public static bool seenCutscene4b_1;
    public static bool enableCutsceneT5;

    /// <summary>How often the progress in the story was erased. Grades from before no longer count.</summary>
    public static int storyResetCount;
    public static bool banished;
    public static bool puzzle;
    /// <summary>Grades and first tiles of a story level's sections, for the medals of the pause menu.</summary>
    public static List<int>? pauseMedalStatsCurrent;
    public static List<int>? pauseMedalFloors;
    /// <summary>A story level's own counters, such as goals, which are saved with an unfinished run.</summary>
    public static int[] storyLevelCounters = [];
    public static bool staticPlanetColors;
    public static bool transMode;

    public static bool wasInCalibration => planBeforeCalibration != null;

    // Checkpoints: tile numbers, 0 is the level's start.
    public const bool usingCheckpoints = true;
    public static int customInternalUseCheckpoint;
    public static int checkpointNum { get => plan.FirstTile; set => plan = plan with { FirstTile = value }; }

    // Practice and speed trial.
    public static float practiceSpeed = 0.75f;
    /// <summary>Speed of the next run outside practice mode.</summary>
    public static float nextSpeedRun = 1;
    public const float minSpeedrunSpeed = 0.5f;
    /// <summary>Setting this starts or ends practice mode without changing the rest of the plan.</summary>
    public static bool practiceMode
    {
        get => plan.Practice != null;
        set
        {
            if (!value) plan = plan with { Practice = null };
            else if (!practiceMode) plan = plan with { Practice = new PracticeSection(GCNS.defaultPracticeLength, LastKnownTile: 0, plan) };
        }
    }
    public static int practiceLength
    {
        get => plan.Practice?.Length ?? GCNS.defaultPracticeLength;
        set => plan = plan with { Practice = plan.Practice! with { Length = value } };
    }

    public static bool speedTrialMode { get => plan.IsSpeedTrial; set => plan = plan with { IsSpeedTrial = value }; }
    public static float currentSpeedTrial { get => plan.Speed; set => plan = plan with { Speed = value }; }

    // The level file being played.
    public const bool RandomValuesEnabled = false;
    public static string? customLevelId;
    public static string[]? customLevelPaths { get => plan.LevelFiles; set => plan = plan with { LevelFiles = value }; }
    public static int customLevelIndex { get => plan.FileIndex; set => plan = plan with { FileIndex = value }; }
    public static string? internalLevelName { get => plan.InternalLevel; set => plan = plan with { InternalLevel = value }; }

    // Definitions of the level events, read at start-up, by name and in the order of their file.
    public static IReadOnlyDictionary<string, LevelEventInfo> levelEventsInfo => LevelDefinitions.Events;
    public static IReadOnlyDictionary<string, LevelEventInfo> settingsInfo => LevelDefinitions.Settings;
    public static IReadOnlyDictionary<LevelEventType, string> levelEventTypeString => LevelDefinitions.TypeNames;
    public static readonly Dictionary<LevelEventType, Sprite> levelEventIcons = [];
    public static readonly Dictionary<LevelEventCategory, Sprite> eventCategoryIcons = [];
    /// <summary>The editor shows only events of this type; None shows all.</summary>
    public static LevelEventType filteredEvent;

    // Accounts in the chat service. The lists are empty until there is a public release.
    private static readonly long[] developerDiscordIds = [];
    private static readonly long[] testerDiscordIds = [];

    /// <summary>Whether the game was started for development, see <see cref="LaunchSwitches"/>.</summary>
    public static bool isDeveloperLaunch;

    public static bool isDev =>
        QuorBase.isEditorBuild || developerDiscordIds.Contains(DiscordController.currentUserID) || steamBranchName == "zuzuvi";
    public static bool isTester => isDev || testerDiscordIds.Contains(DiscordController.currentUserID);
    public static bool allowDebug => isDeveloperLaunch || isTester || GCNS.devBranches.Contains(steamBranchName);
    public static bool isInternalBranch => GCNS.internalBranches.Contains(steamBranchName);

    /// <summary>
    /// Whether the player's planets have the pink and blue of the transgender flag, in either order, or similar colours.
    /// </summary>
    public static bool isTrans =>
        PlayerColorsAre(PlanetRenderer.transPinkColor, PlanetRenderer.transBlueColor, static (a, b) => a.IsNear(b))
        || PlayerColorsAre(new Color(0.961f, 0.663f, 0.722f), new Color(0.357f, 0.808f, 0.98f),
            static (a, b) => scrMisc.ColorsAreCloseEnough(a, b, 0.01f));

    public static bool isNB =>
        PlayerColorsAre(PlanetRenderer.nbYellowColor, PlanetRenderer.nbPurpleColor, static (a, b) => a.IsNear(b));

    /// <summary>
    /// Called when the player's progress in the story is erased. Cutscenes that were already played since the program started
    /// will play again.
    /// </summary>
    public static void ResetStory()
    {
        seenCutscene2_1a = seenCutscene2_1b = seenCutscene3_1 = seenCutscene4_2 = seenCutscene4_4 = seenCutscene4_6 = false;
        seenCutscene4_12 = seenCutsceneP_1 = seenCutscene5_1 = seenCutscene5_3 = seenCutscene5_4 = seenCutscene5_x = false;
        seenCutscene4b_1 = enableCutsceneT5 = banished = puzzle = false;
        storyResetCount++;
        pauseMedalStatsCurrent = null;
    }

    private static bool PlayerColorsAre(Color first, Color second, Func<Color, Color, bool> areSimilar)
    {
        Color red = Persistence.GetPlayerColor(red: true), blue = Persistence.GetPlayerColor(red: false);
        return (areSimilar(red, first) && areSimilar(blue, second)) || (areSimilar(red, second) && areSimilar(blue, first));
    }

    private static IEnumerable<KeyCode> KeyRange(KeyCode first, int count) =>
        Enumerable.Range((int)first, count).Select(static number => (KeyCode)number);
}
