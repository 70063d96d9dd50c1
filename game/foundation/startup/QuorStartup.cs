namespace Tessaroon;

/// <summary>What happens once, in a fixed order, before the first scene. The program's hosts call it.</summary>
public static class QuorStartup
{
    public static ErrorCanvas? errorCanvas;

    public static void Startup() { } // declared only

    /// <summary>The folder that holds the game with its content.</summary>
    public static string GameFolder => Path.GetDirectoryName(Path.TrimEndingDirectorySeparator(Content.Root))!;

    public static void StartupLog(string text) => Log.Message($"Startup: {text}");
    public static void StartupLogError(string text) => Log.Error($"Startup Error: {text}");
}
