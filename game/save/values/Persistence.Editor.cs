namespace Tessaroon;

// Preferences of the level editor and the level browser.
public static partial class Persistence
{
    private const string FavoriteEventsKey = "editorFavoriteEvents";

    private static readonly SavedValue<bool> savedAcceptedAgreement = new("acceptedAgreement", location: SaveLocation.Device);
    public static bool acceptedAgreement { get => savedAcceptedAgreement.Value; set => savedAcceptedAgreement.Value = value; }

    private static readonly SavedValue<bool> savedProEvents = new("enableProEvents");
    /// <summary>
    /// Whether the editor shows pro events, and whether they have an effect in levels that didn't come with the game. Either way,
    /// a level keeps those that it has.
    /// </summary>
    public static bool enableProEvents { get => savedProEvents.Value; set => savedProEvents.Value = value; }

    /// <summary>The favourites, in the order in which they were added. Event types that no longer exist are left out.</summary>
    public static List<LevelEventType> favoriteEditorEvents =>
        (generalPrefs.GetList(FavoriteEventsKey) ?? [])
        .Select(static name => (name as string).ToEnum(LevelEventType.None, showWarning: true))
        .Where(static type => type != LevelEventType.None).ToList();

    public static void SetFavoriteEditorEvents(List<LevelEventType> events) =>
        generalPrefs.SetList(FavoriteEventsKey, events.ConvertAll<object?>(static type => type.ToString()));

    private static readonly SavedValue<bool> savedMarkFloorWithComment = new("markFloorWithComment", true);
    public static bool markFloorWithComment { get => savedMarkFloorWithComment.Value; set => savedMarkFloorWithComment.Value = value; }

    private static readonly SavedValue<bool> savedDisableRewindButton = new("disableRewindButton");
    public static bool disableRewindButton { get => savedDisableRewindButton.Value; set => savedDisableRewindButton.Value = value; }
    public static bool GetDisableRewindButton() => disableRewindButton;

    private static readonly SavedValue<int> savedShortcutPlaySpeed = new("shortcutPlaySpeed", 50);
    /// <summary>In percent.</summary>
    public static int shortcutPlaySpeed { get => savedShortcutPlaySpeed.Value; set => savedShortcutPlaySpeed.Value = Math.Clamp(value, 1, 1000); }

    private static readonly SavedValue<bool> savedLegacyZoom = new("editorUseLegacyZoom");
    public static bool editorUseLegacyZoom { get => savedLegacyZoom.Value; set => savedLegacyZoom.Value = value; }

    private static readonly SavedValue<bool> savedDisableEventsPageRepeat = new("disableEventsPageRepeat");
    public static bool disableEventsPageRepeat { get => savedDisableEventsPageRepeat.Value; set => savedDisableEventsPageRepeat.Value = value; }

    private static readonly SavedValue<bool> savedDisableAutoAngleOffset = new("disableAutoAngleOffset");
    public static bool disableAutoAngleOffset { get => savedDisableAutoAngleOffset.Value; set => savedDisableAutoAngleOffset.Value = value; }

    private static readonly SavedValue<bool> savedDisableCameraDecorationFocus = new("disableCameraDecorationFocus");
    public static bool disableCameraDecorationFocus
    {
        get => savedDisableCameraDecorationFocus.Value;
        set => savedDisableCameraDecorationFocus.Value = value;
    }

    private static readonly SavedValue<bool> savedKeyLimiterButton = new("unlockKeyLimiterButton");
    public static bool showUnlockKeyLimiterButton { get => false; set => savedKeyLimiterButton.Value = value; }

    private static readonly SavedValue<bool> savedDeckWarning = new("editorSteamDeckWarningPassed");
    public static bool passedSteamDeckWarning { get => savedDeckWarning.Value; set => savedDeckWarning.Value = value; }

    private static readonly SavedValue<float> savedEditorScale = new("editorScaleY", location: SaveLocation.Device);
    public static float editorScale { get => savedEditorScale.Value; set => savedEditorScale.Value = value; }

    private static readonly SavedValue<bool> savedBrowserIntro = new("displayedCLSIntro");
    public static bool displayedCLSIntro { get => savedBrowserIntro.Value; set => savedBrowserIntro.Value = value; }

    private static readonly SavedValue<int> savedBrowserSorting = new("CLSSortingParameter", 1);
    /// <summary>The number of an option of the browser's sorting panel.</summary>
    public static int clsSortingParameter { get => savedBrowserSorting.Value; set => savedBrowserSorting.Value = value; }

    private static readonly SavedValue<bool> savedBrowserSortingReversed = new("CLSSortingReversed");
    public static bool clsSortingReversed { get => savedBrowserSortingReversed.Value; set => savedBrowserSortingReversed.Value = value; }

    private static readonly SavedValue<float> savedPanelWidth = new("panelSize_*_x");
    /// <summary>0 for a panel that the player never changed.</summary>
    public static float GetPanelWidth(string panel) => savedPanelWidth[panel];
    public static void SetPanelWidth(string panel, float width) => savedPanelWidth[panel] = width;

    private static readonly SavedValue<string> savedLastFolder = new("lastUsedFolder", location: SaveLocation.Device);
    /// <summary>
    /// The folder of the last level or package that was opened or saved in the editor, or imported. If there is none yet, or it
    /// no longer exists, the folder of the level browser.
    /// </summary>
    public static string GetLastUsedFolder()
    {
        string last = savedLastFolder.ValueOr("");
        return Directory.Exists(last) ? last : GetLevelsFolder();
    }

    private static readonly SavedValue<string> savedLevelsFolder = new("levelsFolder", "", SaveLocation.Device);
    private static readonly SavedValue<string> savedDataFolder = new("savesFolder", "", SaveLocation.Device);
    /// <summary>
    /// Called once at start-up, to keep using the levels folder of the last start if there is none in the documents folder now.
    /// If another data folder was chosen, the levels are always in there, and their path isn't saved: copies of the saves must
    /// not lead back to them. Saves copied from another user must not lead to that user's levels either.
    /// </summary>
    public static void InitLevelsFolder()
    {
        if (!AppFolders.IsDefault) return;
        // Older saves contain the levels folder without the data folder that it belongs to.
        bool isOurs = savedDataFolder.Value.Length == 0 || savedDataFolder.Value == AppFolders.Data;
        AppFolders.KeepLevelsFolder(isOurs ? savedLevelsFolder.Value : "");
        (savedLevelsFolder.Value, savedDataFolder.Value) = (AppFolders.Levels, AppFolders.Data);
    }

    /// <summary>The folder of the level browser, or the data folder if it can't be created.</summary>
    public static string GetLevelsFolder()
    {
        try
        {
            return Directory.CreateDirectory(AppFolders.Levels).FullName;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return DataPath;
        }
    }

    public static void UpdateLastUsedFolder(string levelPath) => savedLastFolder.Value = Path.GetDirectoryName(levelPath) ?? "";

    private static readonly SavedValue<string> savedLastLevel = new("lastOpenedLevel", "", SaveLocation.Device);
    public static string GetLastOpenedLevel() => savedLastLevel.Value;
    public static void UpdateLastOpenedLevel(string levelPath) => savedLastLevel.Value = levelPath;

    private static readonly SavedValue<string> savedBackupPath = new("unsavedBackup", "", SaveLocation.Device);
    private static readonly SavedValue<string> savedBackupLevel = new("unsavedLevel", "", SaveLocation.Device);

    /// <summary>The last backup and its level, as saved by earlier builds. Only returned once.</summary>
    public static (string Backup, string Level) TakeOldBackup()
    {
        (string, string) old = (savedBackupPath.Value, savedBackupLevel.Value);
        (savedBackupPath.Value, savedBackupLevel.Value) = ("", "");
        return old;
    }
}
