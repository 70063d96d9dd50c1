namespace Tessaroon;

/// <summary>
/// The state of the run that outlives scenes and is not saved; what is saved lives in <see cref="Persistence"/>. Every
/// script may read and write it.
/// </summary>
public static partial class GCS
{
    // Checkpoints: tile numbers, 0 is the level's start.
    public const bool usingCheckpoints = true;
    public static int checkpointNum { get; set; }
    public static int checkpointBeforePractice;
    /// <summary>Where play goes on after a visit to the calibration.</summary>
    public static int savedCheckpointNum;
    public static int customInternalUseCheckpoint;
    public static bool wasInCalibration;
    public static bool hasVisitedCalibration;

    // Where scene changes come from and lead to.
    public static string lastVisitedScene = "";
    public static int lastLevelPlayed;
    public static string? worldEntrance;
    /// <summary>What the loading screen loads.</summary>
    public static string? sceneToLoad;
    public static string? previousScene;
    public static int maxLevel;
    public static int maxCalibrationRank;

    // Practice and speed trial.
    public static bool practiceMode;
    public static int practiceLength = GCNS.defaultPracticeLength;
    /// <summary>The last tile of the stretch with which practice began: up to there the player knows the level.</summary>
    public static int practiceReach;
    public static float practiceSpeed = 0.75f;
    public static bool speedTrialMode;
    public static bool speedTrialModeBeforePractice;
    public static float currentSpeedTrial = 1;
    public static float nextSpeedRun = 1;
    public static float speedRunBeforePractice = 1;
    public const float minSpeedrunSpeed = 0.5f;
    public static bool typingMode;

    // The level file being played.
    public const bool RandomValuesEnabled = false;
    public static string[]? customLevelPaths;
    public static int customLevelIndex;
    /// <summary>The built-in level that the game scene plays; none for level files.</summary>
    public static string? internalLevelName;
    public static string? customLevelId;

    // Sound.
    public static bool playDeathSound = true;
    public static bool playScream;
    public static bool playHitSounds = true;
    /// <summary>Songs whose first beat comes later than this count as having a long intro.</summary>
    public static double longIntroThresholdSec = 2;
    public static bool streamMP3Loading = true;
    public static bool editorQuickPitchedPlaying;

    // Level events as read at start-up, by name and in the order of their file.
    public static IReadOnlyDictionary<string, LevelEventInfo> levelEventsInfo => LevelDefinitions.Events;
    public static IReadOnlyDictionary<string, LevelEventInfo> settingsInfo => LevelDefinitions.Settings;
    public static IReadOnlyDictionary<LevelEventType, string> levelEventTypeString => LevelDefinitions.TypeNames;
    public static readonly Dictionary<LevelEventType, Sprite> levelEventIcons = [];
    public static readonly Dictionary<LevelEventCategory, Sprite> eventCategoryIcons = [];
    /// <summary>The editor shows only events of this type; None shows all.</summary>
    public static LevelEventType filteredEvent;
}
