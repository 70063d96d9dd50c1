/*
 * Forwards static properties to the places that hold the values, so callers need no instance. Most
 * go through data to the shared QelConstants, which is created on first access, while practice
 * reads GCS and useAsyncInput asks AsyncInputManager. Apart from one private field used by
 * practice, nothing is stored here, so a switch changed directly on the constants shows here at
 * once.
 */
namespace Tessaroon;

/// <summary>Shortcuts to the switches of the run, which are stored in several classes.</summary>
public static class QelC
{
    private static bool _practice;

    /// <summary>
    /// Fetched on each access instead of being kept, so the shortcuts follow when the cached
    /// instance is replaced, as for a new test.
    /// </summary>
    public static QelConstants data => QelConstants.data;

    public static bool debug { get => data.debug; set => data.debug = value; }
    public static bool auto { get => data.auto; set => data.auto = value; }
    public static bool useOldAuto { get => data.useOldAuto; set => data.useOldAuto = value; }
    public static bool noHud { get => data.noHud; set => data.noHud = value; }
    /// <summary>
    /// Stored under another name: setting this to true sets forceShowTitle on the constants.
    /// </summary>
    public static bool partialNoHud { get => data.forceShowTitle; set => data.forceShowTitle = value; }
    /// <summary>
    /// The constants pass this on to a static member of DeviceInfo, so the value survives a new
    /// QelConstants instance. The same goes for runningOnSteamDeck.
    /// </summary>
    public static bool forceMobile { get => data.forceMobile; set => data.forceMobile = value; }
    public static bool skipCutscenes { get => data.skipCutscenes; set => data.skipCutscenes = value; }
    public static bool customCheckpoint { get => data.customCheckpoint; set => data.customCheckpoint = value; }
    public static int customCheckpointPos { get => data.customCheckpointPos; set => data.customCheckpointPos = value; }
    public static bool forceNoSteamworks { get => data.forceNoSteamworks; set => data.forceNoSteamworks = value; }
    public static bool hidePemmelGimmicks { get => data.hidePemmelGimmicks; set => data.hidePemmelGimmicks = value; }
    public static bool deleteSavedProgress { get => data.deleteSavedProgress; set => data.deleteSavedProgress = value; }
    public static bool runningOnSteamDeck { get => data.runningOnSteamDeck; set => data.runningOnSteamDeck = value; }
    public static bool isSteamDeckOnSteamOS { get => data.isSteamDeckOnSteamOS; set => data.isSteamDeckOnSteamOS = value; }
    public static bool forceUnlockAllLevels { get => data.forceUnlockAllLevels; set => data.forceUnlockAllLevels = value; }
    public static bool hideProEvents { get => data.hideProEvents; set => data.hideProEvents = value; }

    public static bool practice
    {
        get => GCS.practiceMode;
        set
        {
            if (_practice == value) return;
            _practice = GCS.practiceMode = value;
        }
    }

    /// <summary>
    /// Reading reports the manager's own state and writing hands it the wanted one; no copy is kept
    /// here.
    /// </summary>
    public static bool useAsyncInput { get => AsyncInputManager.isActive; set => AsyncInputManager.ToggleHook(value); }
}
