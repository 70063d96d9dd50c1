namespace Tessaroon;

/// <summary>
/// One level: its path, events, decorations and settings. The game scene owns the one that is played; the editor changes
/// the same object and keeps copies as undo states.
/// </summary>
public sealed partial class LevelData
{
    /// <summary>Set after each load; the level maker clears it when it has brought an older level up to date.</summary>
    public static bool shouldTryMigrate;

    private string? _hash;

    /// <summary>The path of an old-style level, one letter for each step; else empty.</summary>
    public string pathData = "";
    /// <summary>One direction in degrees for each step; 999 marks a midspin.</summary>
    public List<float> angleData = [];
    public EventsArray<LevelEvent> levelEvents = [];
    public DecorationsArray<LevelEvent> decorations = [];
    public LevelEvent songSettings = null!;
    public LevelEvent levelSettings = null!;
    public LevelEvent trackSettings = null!;
    public LevelEvent backgroundSettings = null!;
    public LevelEvent cameraSettings = null!;
    public LevelEvent miscSettings = null!;
    public LevelEvent eventSettings = null!;
    public LevelEvent decorationSettings = null!;
    /// <summary>The version of the file that was read; 0 for a new level.</summary>
    public int version;
    public bool legacyFlash;
    public bool legacyCamRelativeTo;
    /// <summary>The path is held as letters.</summary>
    public bool isOldLevel;
    public bool legacyTween;
    public bool disableV15Features;

    public LevelEvent[] settings =>
    [
        songSettings, levelSettings, trackSettings, backgroundSettings,
        cameraSettings, miscSettings, eventSettings, decorationSettings,
    ];

    /// <summary>Makes this a new level: a straight line of eleven tiles with default settings.</summary>
    public void Setup() { } // declared only

    /// <summary>For undo: shares every value until one side changes it.</summary>
    public LevelData Copy() => new(); // declared only

    /// <summary>Known to the saved results of custom levels; stays the same when author, artist or song change later.</summary>
    public string Hash => _hash ??= ""; // declared only
}
