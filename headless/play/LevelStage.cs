using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>What every command that plays a level needs around it: a host and the started game.</summary>
internal static class LevelStage
{
    /// <summary>Gives the exit status: 2 when the level cannot be loaded.</summary>
    public static int Play(string level, bool hasPictures, Action<LevelRun, HeadlessHost> play)
    {
        Log.SilenceConsole();
        using var host = new HeadlessHost(hasPictures: hasPictures);
        QuorStartup.Startup();
        // Advanced events too: who makes a level with them has them switched on.
        Persistence.enableProEvents = true;
        if (LevelArgument.Check(level) is { } fault)
        {
            Console.Error.WriteLine($"{level} cannot be loaded: {fault}");
            return 2;
        }
        // What goes wrong in the run is told, once when it does so in every frame.
        var told = new HashSet<string>();
        Log.Written += entry =>
        {
            string text = entry.Stack ?? entry.Text;
            if (entry.Level >= LogLevel.Warning && told.Add(text)) Console.Error.WriteLine(text);
        };
        play(new LevelRun(host), host);
        return 0;
    }
}
