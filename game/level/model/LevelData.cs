using System.Text;

namespace Tessaroon;

/// <summary>
/// One level: its path, events, decorations and settings. The game scene owns the one that is played; the editor changes
/// the same object and keeps copies as undo states.
/// </summary>
public sealed partial class LevelData
{
    private const int NewLevelTileCount = 11;

    /// <summary>
    /// Set after each successful load, and cleared once an older level was upgraded. Each thread has its own value, because
    /// packages are read on other threads.
    /// </summary>
    [ThreadStatic]
    public static bool shouldTryMigrate;

    internal readonly EventCopyCache eventCopies = new(), decorationCopies = new();
    private readonly EventsByType eventsByType = new();
    private string? _hash;

    /// <summary>The path of an old-style level, one letter for each step. Only used if <see cref="isOldLevel"/> is set.</summary>
    public string pathData = "";
    /// <summary>One direction in degrees for each step; 999 marks a midspin.</summary>
    public List<float> angleData = [];
    public EventsArray<LevelEvent> levelEvents = [];
    public DecorationsArray<LevelEvent> decorations = [];
    public LevelEvent songSettings = null!;
    public LevelEvent levelSettings = null!;
    public LevelEvent trackSettings = null!;
    public LevelEvent backgroundSettings = null!;
    private LevelEvent cameraSettings = null!;
    public LevelEvent miscSettings = null!;
    private LevelEvent eventSettings = null!;
    private LevelEvent decorationSettings = null!;
    /// <summary>The version of the file that was read; 0 for a new level.</summary>
    public int version;
    public bool legacyFlash;
    public bool legacyCamRelativeTo;
    /// <summary>Whether the path is stored as letters.</summary>
    public bool isOldLevel;
    /// <summary>Makes new levels use letters. A path that a file stores as angles is then ignored.</summary>
    public bool forcesOldFormat;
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
        isOldLevel = forcesOldFormat;
        pathData = new string('R', NewLevelTileCount - 1);
        angleData = [.. new float[NewLevelTileCount - 1]];
        SetUpSettings();
    }

    /// <summary>
    /// Whether the level uses pro events or properties ("Advanced events" in the settings) that are switched off, so that it
    /// looks and plays differently than intended.
    /// </summary>
    public bool HasInactiveProEvents => miscSettings.HasInactiveProContent
        || levelEvents.Exists(static evnt => evnt.HasInactiveProContent) || decorations.Exists(static evnt => evnt.HasInactiveProContent);

    /// <summary>Events of one type on the level's tiles, in the order of the level.</summary>
    public IEnumerable<LevelEvent> EventsOf(LevelEventType type) => eventsByType.Get(type, levelEvents);

    public LevelData Copy() => new LevelSnapshot(this).Restore();

    /// <summary>The settings share their values until one side changes them.</summary>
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

    /// <summary>
    /// Hash of author, artist and song, mainly for <see cref="LevelFiles.ResultsKey"/>. It is cached, so it stays the same if
    /// these change later.
    /// </summary>
    public string Hash => _hash ??= Md5.Hex(Encoding.UTF8.GetBytes(author + artist + song));

    private void SetUpSettings()
    {
        songSettings = MakeSettings(LevelEventType.SongSettings);
        levelSettings = MakeSettings(LevelEventType.LevelSettings);
        trackSettings = MakeSettings(LevelEventType.TrackSettings);
        backgroundSettings = MakeSettings(LevelEventType.BackgroundSettings);
        cameraSettings = MakeSettings(LevelEventType.CameraSettings);
        miscSettings = MakeSettings(LevelEventType.MiscSettings);
        eventSettings = MakeSettings(LevelEventType.EventSettings);
        decorationSettings = MakeSettings(LevelEventType.DecorationSettings);
    }

    private static LevelEvent MakeSettings(LevelEventType type) => new(0, type, LevelDefinitions.Settings[type.ToString()]);
}
