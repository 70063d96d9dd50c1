namespace Tessaroon;

/// <summary>What the level format and the editor agree on: the file version, key names and the special event types.</summary>
public static partial class EditorConstants
{
    /// <summary>Written into files, and the highest version that is read.</summary>
    public const int korvexFileVersion = 15;

    /// <summary>The judgements and moments on which an event can be made to depend.</summary>
    public const int ConditionalArraySize = 9;

    public static readonly int InputEventStateSize = Enum.GetValues<InputEventState>().Length;
    public static readonly int InputEventTargetSize = Enum.GetValues<InputEventTarget>().Length;

    /// <summary>The editor switches these on and off on a tile.</summary>
    public static readonly LevelEventType[] toggleableTypes =
        [LevelEventType.Twirl, LevelEventType.Multitap, LevelEventType.Checkpoint, LevelEventType.Bookmark];

    public static readonly LevelEventType[] settingsTypes =
    [
        LevelEventType.SongSettings, LevelEventType.LevelSettings,
        LevelEventType.TrackSettings, LevelEventType.BackgroundSettings,
        LevelEventType.CameraSettings, LevelEventType.MiscSettings,
        LevelEventType.EventSettings, LevelEventType.DecorationSettings,
    ];

    public static bool IsSetting(LevelEventType type) =>
        type is >= LevelEventType.LevelSettings and <= LevelEventType.DecorationSettings;

    /// <summary>A line of the editor's list of shortcuts.</summary>
    /// <param name="key">The localization key of what it does.</param>
    /// <param name="ctrlIsCmd">On a Mac the Command key takes the place of Control.</param>
    public readonly record struct EditorKeyShortcut(
        string key, KeyCode keyCode, KeyCode otherKeyCode, bool usingShift, bool usingCtrl, bool usingAlt,
        KeyModifier otherKeyModifierMask = KeyModifier.None, bool ctrlIsCmd = true);
}
