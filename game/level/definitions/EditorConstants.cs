/*
 * Keeps the member names of level files, a few sizes and two lists of event types in one static
 * class, with nothing to call before use. The key_ strings belong to the file format: after a
 * change to one, members stored under the old name are no longer found through it, while renaming
 * only the C# constant leaves files alone. Constants are copied into the assemblies that use them,
 * so these must be rebuilt after a change; the static readonly members are read at run time.
 * IsSetting judges a type by its numeric value and doesn't consult settingsTypes, so a new
 * settings type has to suit both.
 */
namespace Tessaroon;

/// <summary>Constants that the level format and the editor share: the file version, key names and special event types.</summary>
public static class EditorConstants
{
    /// <summary>Written into files. Files with a higher version can be listed, but not opened.</summary>
    public const int korvexFileVersion = 15;

    /// <summary>Number of judgements and moments that an event can depend on.</summary>
    public const int ConditionalArraySize = 9;

    /// <summary>
    /// Counted when the class is initialized, since a call can't be a constant; the size therefore
    /// follows the enumeration when a member is added. It equals the highest value plus one only
    /// while the members run from 0 without gaps or repeated values, which matters if a member's
    /// value serves as an index.
    /// </summary>
    public static readonly int InputEventStateSize = Enum.GetValues<InputEventState>().Length;
    /// <summary>
    /// Counts names, not distinct values: two names for the same value would count twice.
    /// </summary>
    public static readonly int InputEventTargetSize = Enum.GetValues<InputEventTarget>().Length;

    /// <summary>Events that a tile either has or doesn't have: adding one again removes it.</summary>
    public static readonly LevelEventType[] toggleableTypes =
        [LevelEventType.Twirl, LevelEventType.Multitap, LevelEventType.Checkpoint, LevelEventType.Bookmark];

    /// <summary>
    /// Eight types in a fixed order, which is not necessarily their numeric order. The readonly
    /// modifier protects only the reference: callers share this one array, so writing to an element
    /// changes it for all of them.
    /// </summary>
    public static readonly LevelEventType[] settingsTypes =
    [
        LevelEventType.SongSettings, LevelEventType.LevelSettings,
        LevelEventType.TrackSettings, LevelEventType.BackgroundSettings,
        LevelEventType.CameraSettings, LevelEventType.MiscSettings,
        LevelEventType.EventSettings, LevelEventType.DecorationSettings,
    ];

    // Names of members in level files.
    public const string key_eventType = "eventType";
    /// <summary>
    /// From eventType down to perfectText, a constant is called key_ plus the exact text of the
    /// member, as in key_bpm for "bpm". Keeping to this lets a maintainer get from a name in a file
    /// to its constant without a search.
    /// </summary>
    public const string key_floor = "floor";
    public const string key_enabled = "enabled";
    public const string key_active = "active";
    public const string key_visible = "visible";
    public const string key_locked = "locked";
    public const string key_pathData = "pathData";
    public const string key_angleData = "angleData";
    /// <summary>
    /// The definitions file has a member with this same text, but LevelDefinitions.Load reads it by
    /// its own literal. Changing this constant therefore doesn't affect the reading of definitions.
    /// </summary>
    public const string key_settings = "settings";
    public const string key_actions = "actions";
    public const string key_decorations = "decorations";
    public const string key_version = "version";
    public const string key_songFilename = "songFilename";
    public const string key_author = "author";
    public const string key_song = "song";
    public const string key_specialArtistType = "specialArtistType";
    public const string key_artist = "artist";
    public const string key_previewImage = "previewImage";
    public const string key_previewIcon = "previewIcon";
    public const string key_previewIconColor = "previewIconColor";
    public const string key_previewSongStart = "previewSongStart";
    public const string key_previewSongDuration = "previewSongDuration";
    public const string key_seizureWarning = "seizureWarning";
    public const string key_levelDesc = "levelDesc";
    public const string key_levelTags = "levelTags";
    public const string key_artistPermission = "artistPermission";
    public const string key_artistLinks = "artistLinks";
    public const string key_speedTrialAim = "speedTrialAim";
    public const string key_difficulty = "difficulty";
    public const string key_bpm = "bpm";
    public const string key_volume = "volume";
    public const string key_hitsound = "hitsound";
    public const string key_hitsoundVolume = "hitsoundVolume";
    public const string key_separateCountdownTime = "separateCountdownTime";
    public const string key_countdownTicks = "countdownTicks";
    public const string key_trackColorType = "trackColorType";
    public const string key_trackColor = "trackColor";
    public const string key_secondaryTrackColor = "secondaryTrackColor";
    public const string key_tileShape = "tileShape";
    public const string key_trackColorAnimDuration = "trackColorAnimDuration";
    public const string key_trackColorPulse = "trackColorPulse";
    public const string key_trackPulseLength = "trackPulseLength";
    public const string key_trackStyle = "trackStyle";
    public const string key_trackTexture = "trackTexture";
    public const string key_trackTextureScale = "trackTextureScale";
    public const string key_trackAnimation = "trackAnimation";
    public const string key_trackDisappearAnimation = "trackDisappearAnimation";
    public const string key_trackGlowIntensity = "trackGlowIntensity";
    public const string key_pitch = "pitch";
    public const string key_offset = "offset";
    public const string key_backgroundColor = "backgroundColor";
    public const string key_bgImage = "bgImage";
    public const string key_bgImageColor = "bgImageColor";
    public const string key_parallax = "parallax";
    public const string key_bgDisplayMode = "bgDisplayMode";
    public const string key_loopBG = "loopBG";
    public const string key_scalingRatio = "scalingRatio";
    public const string key_pulseOnFloor = "pulseOnFloor";
    public const string key_bgVideo = "bgVideo";
    public const string key_floorIconOutlines = "floorIconOutlines";
    public const string key_stickToFloors = "stickToFloors";
    public const string key_planetEase = "planetEase";
    public const string key_planetEaseParts = "planetEaseParts";
    public const string key_planetEasePartBehavior = "planetEasePartBehavior";
    public const string key_legacyFlash = "legacyFlash";
    public const string key_legacySpriteTiles = "legacySpriteTiles";
    public const string key_legacyCamRelativeTo = "legacyCamRelativeTo";
    public const string key_legacyTween = "legacyTween";
    public const string key_disableV15Features = "disableV15Features";
    public const string key_requiredMods = "requiredMods";
    /// <summary>
    /// Not to be confused with key_bgShowDefault, whose text is "showDefaultBGIfNoImage": the two
    /// are separate members.
    /// </summary>
    public const string key_showDefaultBGTile = "showDefaultBGTile";
    public const string key_defaultBGTileColor = "defaultBGTileColor";
    public const string key_defaultBGShapeType = "defaultBGShapeType";
    public const string key_defaultBGShapeColor = "defaultBGShapeColor";
    public const string key_defaultTextColor = "defaultTextColor";
    public const string key_defaultTextShadowColor = "defaultTextShadowColor";
    public const string key_congratsText = "congratsText";
    public const string key_perfectText = "perfectText";

    /// <summary>
    /// From here on the constant's name and the member's text differ. The prefix in the constant
    /// tells members apart that have short or general names in files: key_camPosition stands for
    /// "position", and key_bgSmoothing for "imageSmoothing". Look for the text, not the constant's
    /// name, when tracing a member of a file.
    /// </summary>
    public const string key_trackBeatsAhead = "beatsAhead";
    public const string key_trackBeatsBehind = "beatsBehind";
    public const string key_bgLockRot = "lockRot";
    public const string key_bgSmoothing = "imageSmoothing";
    public const string key_bgShowDefault = "showDefaultBGIfNoImage";
    public const string key_camRelativeTo = "relativeTo";
    public const string key_camPosition = "position";
    public const string key_camRotation = "rotation";
    public const string key_camZoom = "zoom";
    public const string key_doStartCamOnLowVFX = "startCamLowVFX";

    /// <summary>
    /// Compares numeric values with both ends included, so the result depends on the order in which
    /// LevelEventType declares its members. A type inserted between the two ends counts as a
    /// setting, whatever it is for, and moving either end changes the answer for the types around
    /// it.
    /// </summary>
    public static bool IsSetting(LevelEventType type) =>
        type is >= LevelEventType.LevelSettings and <= LevelEventType.DecorationSettings;

    /// <summary>A line of the editor's list of shortcuts.</summary>
    /// <param name="key">Localization key of the description, without "editor.shortcuts."</param>
    /// <param name="ctrlIsCmd">Whether Control is shown as Command on a Mac.</param>
    public readonly record struct EditorKeyShortcut(
        string key, KeyCode keyCode, KeyCode otherKeyCode, bool usingShift, bool usingCtrl, bool usingAlt,
        KeyModifier otherKeyModifierMask = KeyModifier.None, bool ctrlIsCmd = true);
}
