using Tessaroon;
using Tessaroon.Desktop;
using Tessaroon.Engine;

if (Options.Read(args) is not { } options) return Refuse(Options.Usage, 1);
if (options.IsQuestion)
{
    Console.WriteLine(Options.Usage);
    return 0;
}
if (options.Level != null && !File.Exists(options.Level) && !BuiltInLevels.IsBuiltIn(options.Level))
    return Refuse($"There is no level file or built-in level \"{options.Level}\"", 2);
AppFolders.LeaveStartFolder();
bool isUnread = false;
scnGame.LoadingFailed += () => isUnread = true;
try
{
    GameScenes.ReadAhead(opensMap: options.Level == null);
    Stream icon = typeof(Options).Assembly.GetManifestResourceStream("icon")!;
    using var host = new WindowHost("Tessaroon", QelConstants.data.version, icon);
    GameScenes.Register();
    Begin();
    while (host.RunFrame() && Time.RealNow < options.Seconds) LiveLevel.Update(startsByItself: options.IsAuto);
    // If the time limit has ended the loop, quit properly, because settings are saved then.
    if (!Application.IsQuitting) Application.Quit();
    if (isUnread) return 2;
    // A run with a time limit is an automatic check, which fails if there were errors.
    return double.IsFinite(options.Seconds) && Log.ErrorCount > 0 ? 1 : 0;
}
catch (InvalidOperationException error)
{
    Console.Error.WriteLine($"Tessaroon cannot start. {error.Message}");
    if (double.IsInfinity(options.Seconds)) WindowHost.ShowFailure("Tessaroon cannot start", error.Message);
    return 1;
}

static int Refuse(string why, int code)
{
    Console.Error.WriteLine(why);
    // On Windows, the game for players has no console, so show a message.
    if (OperatingSystem.IsWindows()) WindowHost.ShowFailure("Tessaroon cannot start", why);
    return code;
}

static void PlayByItself()
{
    // Skip the dialogue before levels, which would wait for keys.
    QelC.skipCutscenes = true;
    Scenes.ActiveChanged += static scene => QelC.auto |= scene.Name == GCNS.sceneGame;
}

// If the start fails, the window shows the error, with a report to send.
void Begin()
{
    try
    {
        if (options.IsPhone) QelC.forceMobile = true;
        QuorStartup.Startup();
        PaintedDrawings.PaintAhead("portals", "figures", "rooms");
        if (File.Exists(options.Level)) GCS.customLevelPaths = PackageOpener.LevelsToPlay(options.Level);
        else GCS.internalLevelName = options.Level;
        if (options.FromBeat is { } beat) scnGame.chosenStart = game => game.TileBefore(beat);
        else if (options.FromTile is { } tile) scnGame.chosenStart = _ => tile;
        if (options.IsAuto) PlayByItself();
        bool hasLevel = GCS.customLevelPaths != null || GCS.internalLevelName != null;
        Scenes.Load(options.Scene ?? (hasLevel ? GCNS.sceneGame : GCNS.sceneSplash));
    }
    catch (Exception error)
    {
        Log.Exception(error);
    }
}
