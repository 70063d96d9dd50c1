using System.Text;

namespace Tessaroon;

/// <summary>
/// One level: its path, events, decorations and settings. The game scene owns the one that is played; the editor changes
/// the same object and keeps copies as undo states.
/// </summary>
public sealed partial class LevelData
{
    private const int TilesOfNewLevel = 11;

    /// <summary>
    /// Set after each load; the level maker clears it when it has brought an older level up to date. Packages are read on other threads.
    /// </summary>
    [ThreadStatic]
    public static bool shouldTryMigrate;

    internal readonly EventKeeper eventKeeper = new(), decorationKeeper = new();
    private readonly EventsByType eventsByType = new();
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
    /// <summary>The scene wants letters, whatever files hold.</summary>
    public bool staysOld;
    public bool legacyTween;
    public bool disableV15Features;

    public LevelEvent[] settings =>
    [
        songSettings, levelSettings, trackSettings, backgroundSettings,
        cameraSettings, miscSettings, eventSettings, decorationSettings,
    ];

    /// <summary>Makes this a new level: a straight line with default settings.</summary>
    public void Setup()
    {
        isOldLevel = staysOld;
        pathData = new string('R', TilesOfNewLevel - 1);
        angleData = [.. new float[TilesOfNewLevel - 1]];
        SetUpSettings();
    }

    /// <summary>Players who have not switched advanced events on see and play another level than its maker.</summary>
    public bool LacksProEvents => miscSettings.SleepsWithoutPro
        || levelEvents.Exists(static evnt => evnt.SleepsWithoutPro) || decorations.Exists(static evnt => evnt.SleepsWithoutPro);

    /// <summary>Those that sit on tiles, in the order of the file.</summary>
    public IEnumerable<LevelEvent> EventsOf(LevelEventType type) => eventsByType.Of(type, levelEvents);

    public LevelData Copy() => new LevelMemory(this).Recall();

    /// <summary>Shares every value until one side changes it.</summary>
    internal LevelData CopyWithoutEvents() =>
        new()
        {
            _hash = _hash,
            pathData = pathData,
            angleData = [.. angleData],
            songSettings = songSettings.Copy(),
            levelSettings = levelSettings.Copy(),
            trackSettings = trackSettings.Copy(),
            backgroundSettings = backgroundSettings.Copy(),
            cameraSettings = cameraSettings.Copy(),
            miscSettings = miscSettings.Copy(),
            eventSettings = eventSettings.Copy(),
            decorationSettings = decorationSettings.Copy(),
            version = version,
            legacyFlash = legacyFlash,
            legacyCamRelativeTo = legacyCamRelativeTo,
            isOldLevel = isOldLevel,
            legacyTween = legacyTween,
            disableV15Features = disableV15Features,
        };

    /// <summary>Known to the saved results of custom levels; stays the same when author, artist or song change later.</summary>
    public string Hash => _hash ??= Md5.Hex(Encoding.UTF8.GetBytes(author + artist + song));

    private void SetUpSettings()
    {
        songSettings = Block(LevelEventType.SongSettings);
        levelSettings = Block(LevelEventType.LevelSettings);
        trackSettings = Block(LevelEventType.TrackSettings);
        backgroundSettings = Block(LevelEventType.BackgroundSettings);
        cameraSettings = Block(LevelEventType.CameraSettings);
        miscSettings = Block(LevelEventType.MiscSettings);
        eventSettings = Block(LevelEventType.EventSettings);
        decorationSettings = Block(LevelEventType.DecorationSettings);
    }

    private static LevelEvent Block(LevelEventType type) => new(0, type, LevelDefinitions.Settings[type.ToString()]);
}
