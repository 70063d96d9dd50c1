using Tessaroon;
using Tessaroon.Desktop;
using Tessaroon.Engine;

if (Options.Read(args) is not { } options) return ShowError(Options.Usage, 1);
if (options.IsHelpRequested)
{
    Console.WriteLine(Options.Usage);
    return 0;
}
if (options.Level != null && !File.Exists(options.Level) && !BuiltInLevels.IsBuiltIn(options.Level))
    return ShowError($"There is no level file or built-in level \"{options.Level}\"", 2);
AppFolders.ChangeWorkingDirectory();
bool hasLoadingFailed = false;
scnGame.LoadingFailed += () => hasLoadingFailed = true;
try
{
    GameScenes.PreloadInBackground(opensMap: options.Level == null);
    Stream icon = typeof(Options).Assembly.GetManifestResourceStream("icon")!;
    using var host = new WindowHost("Tessaroon", QelConstants.data.version, icon);
    GameScenes.Register();
    StartGame();
    while (host.RunFrame() && Time.RealNow < options.TimeLimitSeconds) LiveLevel.Update(startsAutomatically: options.IsAuto);
    // If the time limit has ended the loop, quit properly, because settings are saved then.
    if (!Application.IsQuitting) Application.Quit();
    if (hasLoadingFailed) return 2;
    // A run with a time limit is an automatic check, which fails if there were errors.
    return double.IsFinite(options.TimeLimitSeconds) && Log.ErrorCount > 0 ? 1 : 0;
}
catch (InvalidOperationException error)
{
    Console.Error.WriteLine($"Tessaroon cannot start. {error.Message}");
    if (double.IsInfinity(options.TimeLimitSeconds)) WindowHost.ShowStartError("Tessaroon cannot start", error.Message);
    return 1;
}

static int ShowError(string message, int exitCode)
{
    Console.Error.WriteLine(message);
    // On Windows, the game for players has no console, so show a message.
    if (OperatingSystem.IsWindows()) WindowHost.ShowStartError("Tessaroon cannot start", message);
    return exitCode;
}

static void EnableAutoPlay()
{
    // Skip the dialogue before levels, which would wait for keys.
    QelC.skipCutscenes = true;
    Scenes.ActiveChanged += static scene => QelC.auto |= scene.Name == GCNS.sceneGame;
}

// If the start fails, the window shows the error, with a report to send.
void StartGame()
{
    try
    {
        if (options.IsPhone) QelC.forceMobile = true;
        QuorStartup.Startup();
        DrawingCache.PaintInBackground("portals", "figures", "rooms");
        if (File.Exists(options.Level)) GCS.customLevelPaths = PackageOpener.LevelsToPlay(options.Level);
        else GCS.internalLevelName = options.Level;
        if (options.FromBeat is { } beat) scnGame.getTestStartTile = game => game.TileBefore(beat);
        else if (options.FromTile is { } tile) scnGame.getTestStartTile = _ => tile;
        if (options.IsAuto) EnableAutoPlay();
        bool hasLevel = GCS.customLevelPaths != null || GCS.internalLevelName != null;
        Scenes.Load(options.Scene ?? (hasLevel ? GCNS.sceneGame : GCNS.sceneSplash));
    }
    catch (Exception error)
    {
        Log.Exception(error);
    }
}
