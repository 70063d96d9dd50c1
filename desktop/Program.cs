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
    return Refuse($"There is no level file {options.Level}", 2);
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
    // After a limited time nobody has closed it yet, and settings are written at the end.
    if (!Application.IsQuitting) Application.Quit();
    if (isUnread) return 2;
    // A run of limited length is a check: errors count.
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
    // The game has no console there.
    if (OperatingSystem.IsWindows()) WindowHost.ShowFailure("Tessaroon cannot start", why);
    return code;
}

static void PlayByItself()
{
    // Nobody would press the keys that lead through the talks before levels.
    QelC.skipCutscenes = true;
    Scenes.ActiveChanged += static scene => QelC.auto |= scene.Name == GCNS.sceneGame;
}

// A start that fails is shown in the window, with a report to send.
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
