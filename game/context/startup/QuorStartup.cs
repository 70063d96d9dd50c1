using System.Globalization;
using System.Reflection;

namespace Tessaroon;

/// <summary>
/// Runs the steps of the start-up once, in this order, before the first scene is loaded. Called by each program after it has
/// created its host.
/// </summary>
public static class QuorStartup
{
    private static readonly (string Name, Action Run)[] steps =
    [
        ("GetPlatform", DetectPlatform),
        ("DetermineAppLocation", DetermineAppLocation),
        ("SetBuildDateAndCommit", ReadBuildInfo),
        ("SetLocale", UseEnglishNumberFormats),
        ("Launch switches", LaunchSwitches.Read),
        ("LoadSaveData", LoadSaves),
        ("Clear leftovers", ClearLeftovers),
        ("FixResolution", FixResolution),
        ("SetupLevelEventsInfo", LevelDefinitions.Load),
        ("SetSettings", ApplySettings),
        ("LoadCalibration", LoadCalibration),
        ("SetupSfxHandler", static () => Scenes.Keep(scrSfx.MakeTemplate())),
        ("DLC: CheckInstalled", static () => DLCManager.DLCManagers.ForEach(static manager => manager.CheckInstalled())),
        ("DLC: CheckUpToDate", static () => DLCManager.DLCManagers.ForEach(static manager => manager.CheckUpToDate())),
        ("Chat presence", DiscordController.Begin),
        ("Statistics", Analytics.Begin),
        ("QelInput Setup", QelInput.Setup),
        ("Setup Audio Settings", ApplyAudioBuffer),
    ];

    // Unexpected errors are shown to players, who can continue playing or, if there is an address for it, send a report.
    public static ErrorCanvas? errorCanvas;

    private static int mainThreadId;
    private static bool isShowingError;

    /// <summary>The folder that holds the game with its content.</summary>
    public static string GameFolder => Path.GetDirectoryName(Path.TrimEndingDirectorySeparator(Content.Root))!;

    /// <summary>An exception in a step ends the start-up, because later steps rely on earlier ones.</summary>
    public static void Startup()
    {
        RunningCopy.Begin();
        LogFile.Open();
        SubscribeToErrors();
        foreach ((string name, Action run) in steps)
        {
            StartupLog(name);
            run();
        }
        StartupLog("<color=green>QuorStartup done!</color>");
    }

    public static void StartupLog(string text) => Log.Message($"Startup: {text}");
    public static void StartupLogError(string text) => Log.Error($"Startup Error: {text}");

    private static void DetectPlatform()
    {
        DeviceInfo.Platform =
            OperatingSystem.IsMacOS() ? Platform.Mac
            : OperatingSystem.IsIOS() ? Platform.iOS
            : OperatingSystem.IsAndroid() ? Platform.Android
            : OperatingSystem.IsLinux() ? Platform.Linux
            : OperatingSystem.IsBrowser() ? Platform.WebGL
            : Platform.Windows;
        StartupLog($"Setting platform to {QuorBase.platform}.");
    }

    /// <summary>Checks whether the game is in the library of a store. The saves are then in the game's folder.</summary>
    private static void DetermineAppLocation()
    {
        StartupLog($"Platform: {QuorBase.platform}");
        DirectoryInfo? library = new DirectoryInfo(GameFolder).Parent;
        QuorBase.appIsInSteamLibrary = library is { Name: "common", Parent.Name: "steamapps" };
        StartupLog($"isInSteamLibrary: {QuorBase.appIsInSteamLibrary}");
    }

    /// <summary>Reads commit and date of the build. The SDK appends the commit to the version.</summary>
    private static void ReadBuildInfo()
    {
        Assembly game = typeof(QuorStartup).Assembly;
        string? version = game.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion;
        GCNS.buildCommit = version?.Split('+') is [_, var commit] ? commit.Truncate(8) : null;
        if (File.Exists(game.Location))
            GCNS.buildDate = File.GetLastWriteTimeUtc(game.Location).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        StartupLog($"Version r{GCNS.releaseNumber}, ({GCNS.buildCommit}, {GCNS.buildDate})");
    }

    /// <summary>
    /// Uses English number formats on every thread, so that numbers in files have a decimal point whatever the system's language
    /// is.
    /// </summary>
    private static void UseEnglishNumberFormats()
    {
        CultureInfo english = CultureInfo.GetCultureInfo("en-US");
        CultureInfo.CurrentCulture = english;
        CultureInfo.DefaultThreadCurrentCulture = english;
    }

    private static void LoadSaves()
    {
        DrawingCache.Folder = Path.Combine(AppFolders.Data, "painted");
        Persistence.Load();
        Persistence.InitLevelsFolder();
        QelString.UseLanguage(Persistence.language);
        QelString.LanguageChosen -= RememberLanguage;
        QelString.LanguageChosen += RememberLanguage;
        if (!RunningCopy.IsFirst) PersistenceSaver.Notify(static notification => notification.ShowSecondInstanceWarning());
        if (RunningCopy.IsFirst)
        {
            BackupNote.HandleMovedDataFolder();
            // Only the first running copy takes over the backup of an older version: that version may still be running, with the
            // unsaved changes open.
            BackupNote.MigrateFromSettings(Persistence.TakeOldBackup());
        }
        if (Array.Exists(BackupNote.LoadAll(), static note => note.IsOrphaned))
            PersistenceSaver.Notify(static notification => notification.ShowUnsavedLevel());
        (FileDialogs.Fallback, FileDialogs.CoverGame) = (FileWindow.Show, DialogCover.Show);
        Application.Closing += Persistence.WriteSaveToDisk;
        GameServices.Begin();
    }

    /// <summary>Runs in the background, because deleting a large level takes long.</summary>
    private static void ClearLeftovers()
    {
        string levels = AppFolders.Levels;
        if (RunningCopy.IsFirst) Task.Run(() => Leftovers.DeleteAbandoned(levels));
    }

    private static void RememberLanguage(SystemLanguage language)
    {
        QelConstants.data.forceLanguage = false;
        Persistence.language = language;
    }

    private static void FixResolution()
    {
        // In a wider window, the scenery around the path would end before the edges.
        Window.MaxAspect = 2.4f;
        // In a portrait window, neither the planets nor the next tiles would be visible. Half the width of a usual window is
        // enough.
        Window.MinAspect = 0.9f;
        if (QuorBase.isMobile)
        {
            // On a phone held upright, the title and buttons would be cut off. The window is already open, so fit it to the new
            // limit.
            Window.MinAspect = 4 / 3f;
            Window.SetSize(Window.Width, Window.Height);
        }
        Window.IsFullScreen = Persistence.fullScreen;
        if (Persistence.resolution is { Width: > 0, Height: > 0 } chosen) Window.SetSize(chosen.Width, chosen.Height);
        if (Window.Width < Window.MinWidth || Window.Height < Window.MinHeight)
            Window.SetSize(Window.MinWidth, Window.MinHeight);
        if (!QelC.runningOnSteamDeck || Window.Resolutions is not [{ Width: 1280, Height: 800 }, ..]) return;
        Window.SetSize(1280, 800);
        Window.IsFullScreen = true;
        Log.Message("Setting game resolution to 1280x800 (Steam Deck)");
    }

    private static void ApplySettings()
    {
        GameServices.Instance.SetupFrameRate();
        GCS.d_vibrate = Persistence.vibration;
        GCS.hitMarginLimit = Persistence.hitMarginLimit;
        GCNS.sceneLevelSelect = QuorBase.isMobile ? GCNS.sceneLevelSelectMobile : GCNS.sceneLevelSelectDesktop;
        scrController.volume = Persistence.globalVolume;
        scrController.showDetailedResults = Persistence.showDetailedResults;
        Window.RunsInBackground = true;
        Window.HasVerticalSync = Persistence.vSync > 0;
        if (Persistence.savedAntiAliasing.IsSet) Window.SampleCount = Persistence.antiAliasing;
        Persistence.ApplyFrameRate();
    }

    /// <summary>Only applies a saved size, because restarting the sound output takes time.</summary>
    private static void ApplyAudioBuffer()
    {
        if (Persistence.savedAudioBufferSize.IsSet) Audio.BufferFrames = Persistence.audioBufferSize;
    }

    private static void LoadCalibration()
    {
        scrConductor.defaultPresets = CalibrationPreset.LoadDefaults();
        scrConductor.visualOffset = (int)MathF.Round(Persistence.visualOffset * 1000);
        scrConductor.UpdateCurrentAudioOutput();
    }

    public static void ShowError(string message)
    {
        errorCanvas = errorCanvas.OrNull() ?? ErrorScreenTemplate.Make();
        errorCanvas.ShowError(message);
    }

    internal static void SubscribeToErrors()
    {
        mainThreadId = Environment.CurrentManagedThreadId;
        Log.Written -= LogMessageReceived;
        Log.Written += LogMessageReceived;
    }

    /// <summary>
    /// Shows errors that are logged on the main thread. Errors of other threads are thrown there when their result is awaited.
    /// </summary>
    internal static void LogMessageReceived(LogEntry entry)
    {
        // An error while the error screen is being created would open another one, and so on.
        if (entry.Level < LogLevel.Error || isShowingError || Environment.CurrentManagedThreadId != mainThreadId) return;
        isShowingError = true;
        try
        {
            ShowError($"{entry.Level}:\n{entry.Text}\n{entry.Stack}");
        }
        finally
        {
            isShowingError = false;
        }
    }
}
