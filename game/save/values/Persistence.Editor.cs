namespace Tessaroon;

// Preferences of the level editor and the level browser.
public static partial class Persistence
{
    static Persistence() => LevelEventInfo.AsksForProEvents = static () => enableProEvents;

    public static bool acceptedAgreement
    {
        get => generalPrefs.GetBool("acceptedAgreement");
        set => generalPrefs.SetBool("acceptedAgreement", value);
    }
    /// <summary>Shows the advanced level events; a level keeps and writes back its own either way.</summary>
    public static bool enableProEvents
    {
        get => generalPrefs.GetBool("enableProEvents");
        set => generalPrefs.SetBool("enableProEvents", value);
    }

    /// <summary>In the player's order; a name that no event has any more is left out.</summary>
    public static List<LevelEventType> favoriteEditorEvents =>
        (generalPrefs.GetList("editorFavoriteEvents") ?? [])
        .Select(static name => (name as string).ToEnum(LevelEventType.None, showWarning: true))
        .Where(static type => type != LevelEventType.None).ToList();

    public static void SetFavoriteEditorEvents(List<LevelEventType> events) =>
        generalPrefs.SetList("editorFavoriteEvents", events.ConvertAll<object?>(static type => type.ToString()));

    public static bool markFloorWithComment
    {
        get => generalPrefs.GetBool("markFloorWithComment", true);
        set => generalPrefs.SetBool("markFloorWithComment", value);
    }
    public static bool disableRewindButton
    {
        get => generalPrefs.GetBool("disableRewindButton");
        set => generalPrefs.SetBool("disableRewindButton", value);
    }
    public static bool GetDisableRewindButton() => disableRewindButton;
    /// <summary>In percent.</summary>
    public static int shortcutPlaySpeed
    {
        get => generalPrefs.GetInt("shortcutPlaySpeed", 50);
        set => generalPrefs.SetInt("shortcutPlaySpeed", Math.Clamp(value, 1, 1000));
    }
    public static bool editorUseLegacyZoom
    {
        get => generalPrefs.GetBool("editorUseLegacyZoom");
        set => generalPrefs.SetBool("editorUseLegacyZoom", value);
    }
    public static bool disableEventsPageRepeat
    {
        get => generalPrefs.GetBool("disableEventsPageRepeat");
        set => generalPrefs.SetBool("disableEventsPageRepeat", value);
    }
    public static bool disableAutoAngleOffset
    {
        get => generalPrefs.GetBool("disableAutoAngleOffset");
        set => generalPrefs.SetBool("disableAutoAngleOffset", value);
    }
    public static bool disableCameraDecorationFocus
    {
        get => generalPrefs.GetBool("disableCameraDecorationFocus");
        set => generalPrefs.SetBool("disableCameraDecorationFocus", value);
    }
    public static bool showUnlockKeyLimiterButton { get => false; set => generalPrefs.SetBool("unlockKeyLimiterButton", value); }
    public static bool passedSteamDeckWarning
    {
        get => generalPrefs.GetBool("editorSteamDeckWarningPassed");
        set => generalPrefs.SetBool("editorSteamDeckWarningPassed", value);
    }
    public static float editorScale
    {
        get => KeyValueStore.GetFloat("editorScaleY");
        set => KeyValueStore.SetFloat("editorScaleY", value);
    }

    public static bool displayedCLSIntro
    {
        get => generalPrefs.GetBool("displayedCLSIntro");
        set => generalPrefs.SetBool("displayedCLSIntro", value);
    }
    /// <summary>The number of an option of the browser's sorting panel.</summary>
    public static int clsSortingParameter
    {
        get => generalPrefs.GetInt("CLSSortingParameter", 1);
        set => generalPrefs.SetInt("CLSSortingParameter", value);
    }
    public static bool clsSortingReversed
    {
        get => generalPrefs.GetBool("CLSSortingReversed");
        set => generalPrefs.SetBool("CLSSortingReversed", value);
    }

    public static string GetLastUsedFolder() => KeyValueStore.GetString("lastUsedFolder", DataPath);
    public static void UpdateLastUsedFolder(string levelPath) =>
        KeyValueStore.SetString("lastUsedFolder", Path.GetDirectoryName(levelPath) ?? "");
    public static string GetLastOpenedLevel() => KeyValueStore.GetString("lastOpenedLevel");
    public static void UpdateLastOpenedLevel(string levelPath) => KeyValueStore.SetString("lastOpenedLevel", levelPath);
}
