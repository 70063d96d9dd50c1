using System.Diagnostics;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>
/// Plays the beginning of randomly damaged levels, all in one process. Keeps and lists the first level with each kind of problem,
/// such as an error or too long a time.
/// </summary>
internal sealed class FuzzCommand : ICommand
{
    private const double MaxSeconds = 5, PlayedSeconds = 3, FrameSeconds = 1 / 20.0;
    private const int LevelsBetweenReports = 100;

    private readonly Dictionary<string, int> problems = [];
    private string folder = "", level = "";
    private int playedCount;
    /// <summary>Timestamp at which the current level started, for <see cref="WatchForHangs"/>; 0 between two levels.</summary>
    private long startTimestamp;

    public string Name => "fuzz";
    public string Usage => "MINUTES SEED FILE...";

    public int Run(string[] arguments)
    {
        if (arguments.Length < 3) throw new UsageException("Expected minutes, a seed and level files");
        double minutes = Arguments.ParseNumber(arguments[0], "MINUTES");
        int seed = (int)Arguments.ParseNumber(arguments[1], "SEED");
        if (Array.Find(arguments[2..], static path => !File.Exists(path)) is { } missing)
            throw new UsageException($"There is no file {missing}");
        folder = Directory.CreateTempSubdirectory("tessaroon-fuzz-").FullName;
        Log.SilenceConsole();
        using var host = new HeadlessHost();
        QuorStartup.Startup();
        Log.Written += entry =>
        {
            if (entry.Level >= LogLevel.Error) ReportProblem(entry.Stack ?? entry.Text);
        };
        new Thread(WatchForHangs) { IsBackground = true }.Start();
        (string Text, string Folder)[] originals = arguments[2..]
            .Select((path, i) => (File.ReadAllText(path), CopyFolder(path, i))).ToArray();
        var time = Stopwatch.StartNew();
        for (int i = 0; time.Elapsed.TotalMinutes < minutes; i++)
        {
            Chance.Seed(seed + i);
            Persistence.enableProEvents = i % 2 == 0;
            (string text, string levelFolder) = originals[i % originals.Length];
            PlayOne(new LevelDamage(new Random(seed + i)).Damage(text), Path.Combine(levelFolder, "damaged.korvex"), host);
            if (i % LevelsBetweenReports == 0)
                Console.WriteLine(
                    $"{i} levels, {playedCount} of them could be played, {GC.GetTotalMemory(forceFullCollection: true) / 1_000_000} MB");
        }
        Console.WriteLine($"Problems found: {problems.Count}{(problems.Count == 0 ? "" : $"; their levels are in {folder}")}");
        if (problems.Count > 0) return 3;
        Directory.Delete(folder, recursive: true);
        return 0;
    }

    /// <summary>Copies the files in a level's folder, such as its song and pictures, but no subfolders.</summary>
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
        // Close the last level's error message, which would intercept the keys.
        QuorStartup.errorCanvas.OrNull()?.Ignore();
        Interlocked.Exchange(ref startTimestamp, Stopwatch.GetTimestamp());
        try
        {
            var run = new LevelRun(host);
            run.Load(level, fromTile: 0, auto: true);
            if (!scnGame.instance.hasFailedToLoad)
            {
                playedCount++;
                run.Start();
                if (scrController.instance.currentState == States.Start) ReportProblem("The run doesn't begin");
                for (double seconds = 0; seconds < PlayedSeconds && !run.IsWon; seconds += FrameSeconds) run.RunFrame(
                    FrameSeconds, null);
            }
        }
        catch (Exception error)
        {
            ReportProblem(error.ToString());
        }
        double took = Stopwatch.GetElapsedTime(startTimestamp).TotalSeconds;
        if (took > MaxSeconds) ReportProblem($"It took {took:0} s");
        Interlocked.Exchange(ref startTimestamp, 0);
    }

    /// <summary>Reports a problem and keeps the level. Only the first level with each kind of problem counts.</summary>
    private void ReportProblem(string problem)
    {
        string kind = string.Join('\n', problem.Split('\n').Take(4));
        if (!problems.TryAdd(kind, problems.Count)) return;
        string keptPath = Path.Combine(Path.GetDirectoryName(level)!, $"trouble-{problems.Count}.korvex");
        File.Copy(level, keptPath, overwrite: true);
        Console.WriteLine($"{keptPath}: {kind}");
    }

    /// <summary>Ends the program if a level hasn't finished after a minute, because there is no other way to stop it.</summary>
    private void WatchForHangs()
    {
        while (true)
        {
            Thread.Sleep(1000);
            long start = Interlocked.Read(ref startTimestamp);
            if (start == 0 || Stopwatch.GetElapsedTime(start).TotalSeconds < 12 * MaxSeconds) continue;
            ReportProblem("It never finishes");
            Environment.Exit(4);
        }
    }
}
