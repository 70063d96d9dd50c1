using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Provides a host and the started game for commands that play a level.</summary>
internal static class LevelStage
{
    /// <summary>Returns the exit status: 2 if the level can't be loaded, otherwise 0.</summary>
    public static int Play(string level, bool canDraw, Action<LevelRun, HeadlessHost> play)
    {
        Log.SilenceConsole();
        using var host = new HeadlessHost(canDraw: canDraw);
        QuorStartup.Startup();
        // Levels may contain pro events, and their makers have these enabled.
        Persistence.enableProEvents = true;
        if (LevelArgument.FindProblem(level) is { } problem)
        {
            Console.Error.WriteLine($"{level} cannot be loaded: {problem}");
            return 2;
        }
        // Print warnings and errors of the run, but only once if they are repeated in every frame.
        var reported = new HashSet<string>();
        Log.Written += entry =>
        {
            string text = entry.Stack ?? entry.Text;
            if (entry.Level >= LogLevel.Warning && reported.Add(text)) Console.Error.WriteLine(text);
        };
        play(new LevelRun(host), host);
        return 0;
    }
}
