namespace Tessaroon;

/// <summary>
/// The state of the run that outlives scenes and is not saved; what is saved lives in <see cref="Persistence"/>. Every
/// script may read and write it.
/// </summary>
public static partial class GCS
{
    /// <summary>What the present run is. Its parts have names of their own below.</summary>
    public static RunPlan plan = new();
    /// <summary>To be gone on with after a visit to the calibration.</summary>
    public static RunPlan? planBeforeCalibration;
    public static bool wasInCalibration => planBeforeCalibration != null;

    // Checkpoints: tile numbers, 0 is the level's start.
    public const bool usingCheckpoints = true;
    public static int checkpointNum { get => plan.FirstTile; set => plan = plan with { FirstTile = value }; }
    public static int customInternalUseCheckpoint;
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
    /// <summary>Written, it begins practice where the run is, or ends it there.</summary>
    public static bool practiceMode
    {
        get => plan.Practice != null;
        set
        {
            if (!value) plan = plan with { Practice = null };
            else if (!practiceMode) plan = plan with { Practice = new PracticeStretch(GCNS.defaultPracticeLength, Reach: 0, plan) };
        }
    }
    public static int practiceLength
    {
        get => plan.Practice?.Length ?? GCNS.defaultPracticeLength;
        set => plan = plan with { Practice = plan.Practice! with { Length = value } };
    }
    public static float practiceSpeed = 0.75f;
    public static bool speedTrialMode { get => plan.IsSpeedTrial; set => plan = plan with { IsSpeedTrial = value }; }
    public static float currentSpeedTrial { get => plan.Speed; set => plan = plan with { Speed = value }; }
    /// <summary>Taken over by the next run that is not practised.</summary>
    public static float nextSpeedRun = 1;
    public const float minSpeedrunSpeed = 0.5f;
    public static bool typingMode;

    // The level file being played.
    public const bool RandomValuesEnabled = false;
    public static string[]? customLevelPaths { get => plan.LevelFiles; set => plan = plan with { LevelFiles = value }; }
    public static int customLevelIndex { get => plan.FileIndex; set => plan = plan with { FileIndex = value }; }
    public static string? internalLevelName { get => plan.InternalLevel; set => plan = plan with { InternalLevel = value }; }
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
