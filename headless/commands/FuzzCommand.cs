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

    private readonly Dictionary<string, int> troubles = [];
    private string folder = "", level = "";
    private int played;
    /// <summary>What the watchman looks at; 0 between two levels.</summary>
    private long startedAt;

    public string Name => "fuzz";
    public string Usage => "MINUTES SEED FILE...";

    public int Run(string[] arguments)
    {
        if (arguments.Length < 3) throw new UsageException("Minutes, a seed and level files are needed");
        double minutes = Arguments.Number(arguments[0], "MINUTES");
        int seed = (int)Arguments.Number(arguments[1], "SEED");
        if (Array.Find(arguments[2..], static path => !File.Exists(path)) is { } missing)
            throw new UsageException($"There is no file {missing}");
        folder = Directory.CreateTempSubdirectory("tessaroon-fuzz-").FullName;
        Log.SilenceConsole();
        using var host = new HeadlessHost();
        QuorStartup.Startup();
        Log.Written += entry =>
        {
            if (entry.Level >= LogLevel.Error) Note(entry.Stack ?? entry.Text);
        };
        new Thread(Watch) { IsBackground = true }.Start();
        (string Text, string Folder)[] originals = arguments[2..]
            .Select((path, i) => (File.ReadAllText(path), CopyFolder(path, i))).ToArray();
        var time = Stopwatch.StartNew();
        for (int i = 0; time.Elapsed.TotalMinutes < minutes; i++)
        {
            Chance.Seed(seed + i);
            Persistence.enableProEvents = i % 2 == 0;
            (string text, string place) = originals[i % originals.Length];
            PlayOne(new LevelDamage(new Random(seed + i)).Damage(text), Path.Combine(place, "damaged.korvex"), host);
            if (i % LevelsBetweenReports == 0)
                Console.WriteLine(
                    $"{i} levels, {played} of them played, {GC.GetTotalMemory(forceFullCollection: true) / 1_000_000} MB");
        }
        Console.WriteLine($"{troubles.Count} troubles{(troubles.Count == 0 ? "" : $"; their levels are in {folder}")}");
        if (troubles.Count > 0) return 3;
        Directory.Delete(folder, recursive: true);
        return 0;
    }

    /// <summary>The song and the pictures of a level lie beside it.</summary>
    private string CopyFolder(string levelPath, int number)
    {
        string copy = Directory.CreateDirectory(Path.Combine(folder, $"from-{number}")).FullName;
        foreach (string file in Directory.GetFiles(Path.GetDirectoryName(Path.GetFullPath(levelPath))!))
            File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        return copy;
    }

    private void PlayOne(string text, string path, HeadlessHost host)
    {
        level = path;
        File.WriteAllText(level, text);
        // What the last level had to say would keep the keys from this one.
        QuorStartup.errorCanvas.OrNull()?.Ignore();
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
                for (double seconds = 0; seconds < PlayedSeconds && !run.IsWon; seconds += FrameSeconds) run.RunFrame(
                    FrameSeconds, null);
            }
        }
        catch (Exception error)
        {
            Note(error.ToString());
        }
        double took = Stopwatch.GetElapsedTime(startedAt).TotalSeconds;
        if (took > MostSeconds) Note($"{took:0} s");
        Interlocked.Exchange(ref startedAt, 0);
    }

    /// <summary>The first level of each kind is kept.</summary>
    private void Note(string trouble)
    {
        string kind = string.Join('\n', trouble.Split('\n').Take(4));
        if (!troubles.TryAdd(kind, troubles.Count)) return;
        string kept = Path.Combine(Path.GetDirectoryName(level)!, $"trouble-{troubles.Count}.korvex");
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
            Environment.Exit(4);
        }
    }
}
