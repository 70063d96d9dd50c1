using System.Diagnostics;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>
/// Plays the beginning of level after level that was damaged at random, all in one process. Levels that raise an error, take
/// too long or never end are kept and named.
/// </summary>
internal sealed class FuzzCommand : ICommand
{
    private const double MostSeconds = 5, PlayedSeconds = 3, FrameSeconds = 1 / 20.0;
    private const int LevelsBetweenReports = 100;

    private readonly string folder = Directory.CreateTempSubdirectory("tessaroon-fuzz-").FullName;
    private readonly Dictionary<string, int> troubles = [];
    private string level = "";
    private int played;
    /// <summary>What the watchman looks at; 0 between two levels.</summary>
    private long startedAt;

    public string Name => "fuzz";
    public string Usage => "MINUTES SEED LEVEL...";

    public int Run(string[] arguments)
    {
        if (arguments.Length < 3) throw new UsageException("Minutes, a seed and levels are needed");
        double minutes = Arguments.Number(arguments[0], "MINUTES");
        int seed = (int)Arguments.Number(arguments[1], "SEED");
        Log.SilenceConsole();
        using var host = new HeadlessHost();
        QuorStartup.Startup();
        Log.Written += entry =>
        {
            if (entry.Level >= LogLevel.Error) Note(entry.Stack ?? entry.Text);
        };
        new Thread(Watch) { IsBackground = true }.Start();
        string[] originals = Array.ConvertAll(arguments[2..], File.ReadAllText);
        var time = Stopwatch.StartNew();
        for (int i = 0; time.Elapsed.TotalMinutes < minutes; i++)
        {
            Chance.Seed(seed + i);
            Persistence.enableProEvents = i % 2 == 0;
            PlayOne(new LevelDamage(new Random(seed + i)).Damage(originals[i % originals.Length]), arguments[2 + i % originals.Length], i, host);
            if (i % LevelsBetweenReports == 0) Console.WriteLine($"{i} levels, {played} of them played, {GC.GetTotalMemory(forceFullCollection: true) / 1_000_000} MB");
        }
        Console.WriteLine($"{troubles.Count} troubles; their levels are in {folder}");
        return troubles.Count == 0 ? 0 : 3;
    }

    private void PlayOne(string text, string original, int number, HeadlessHost host)
    {
        // Beside the original, so that its song and pictures are found.
        level = Path.Combine(Path.GetDirectoryName(Path.GetFullPath(original))!, $"fuzz-{Environment.ProcessId}-{number}.korvex");
        File.WriteAllText(level, text);
        Interlocked.Exchange(ref startedAt, Stopwatch.GetTimestamp());
        try
        {
            var run = new LevelRun(host);
            run.Load(level, fromTile: 0, auto: true);
            if (!scnGame.instance.hasFailedToLoad)
            {
                played++;
                run.Start();
                if (scrController.instance.currentState == States.Start) Note("the run does not begin");
                for (double seconds = 0; seconds < PlayedSeconds && !run.IsWon; seconds += FrameSeconds) run.RunFrame(FrameSeconds, null);
            }
        }
        catch (Exception error)
        {
            Note(error.ToString());
        }
        double took = Stopwatch.GetElapsedTime(startedAt).TotalSeconds;
        if (took > MostSeconds) Note($"{took:0} s");
        Interlocked.Exchange(ref startedAt, 0);
        File.Delete(level);
    }

    /// <summary>The first level of each kind is kept.</summary>
    private void Note(string trouble)
    {
        string kind = string.Join('\n', trouble.Split('\n').Take(4));
        if (!troubles.TryAdd(kind, troubles.Count)) return;
        string kept = Path.Combine(folder, $"{troubles.Count}.korvex");
        File.Copy(level, kept, overwrite: true);
        Console.WriteLine($"{kept}: {kind}");
    }

    /// <summary>A level that never ends can be stopped by nothing but the end of the program.</summary>
    private void Watch()
    {
        while (true)
        {
            Thread.Sleep(1000);
            long start = Interlocked.Read(ref startedAt);
            if (start == 0 || Stopwatch.GetElapsedTime(start).TotalSeconds < 12 * MostSeconds) continue;
            Note("it never ends");
            File.Delete(level);
            Environment.Exit(4);
        }
    }
}
