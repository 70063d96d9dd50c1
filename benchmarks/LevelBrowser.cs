using System.Diagnostics;
using Tessaroon.Engine;

namespace Tessaroon.Benchmarks;

/// <summary>
/// Opens the level browser with 500 levels and some broken ones, at 60 frames a second, while other threads read them.
/// </summary>
internal sealed class LevelBrowser : IBenchmark
{
    private const int Levels = 500, Broken = 20;
    private const double FrameMs = 1000 / 60.0;

    private double longestMs;

    public string Name => "browser";

    public void Run(Meter meter)
    {
        MakeLevels();
        using var host = new HeadlessHost();
        Wait.TasksTakeNoTime = false;
        Log.SilenceConsole();
        GameScenes.Register();
        QuorStartup.Startup();
        // Ignore the first visit, which also compiles the code.
        Visit(host);
        double listedMs = Visit(host);
        int count = scnCLS.instance.levelCount;
        if (count != Levels) throw new InvalidOperationException($"{count} levels are listed, not {Levels}");
        meter.Check($"listing a folder of {Levels} levels", listedMs, "ms", 2000);
        meter.Check("the longest frame meanwhile", longestMs, "ms", 30);
        longestMs = 0;
        for (int i = 0; i < 120; i++)
        {
            scnCLS.instance.ShiftPlanet(down: i % 2 == 0);
            for (int frame = 0; frame < 4; frame++) Frame(host);
        }
        meter.Check("the longest frame while the planet moves", longestMs, "ms", 30);
    }

    private double Visit(HeadlessHost host)
    {
        Scenes.Load(GCNS.sceneCustomLevelSelect);
        for (int i = 0; i < 60; i++) Frame(host);
        longestMs = 0;
        long start = Stopwatch.GetTimestamp();
        scnCLS.instance.WorkshopLevelsPortal();
        while (scnCLS.instance.refreshing) Frame(host);
        double listedMs = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        for (int i = 0; i < 60; i++) Frame(host);
        return listedMs;
    }

    private void Frame(HeadlessHost host)
    {
        long start = Stopwatch.GetTimestamp();
        host.RunFrame();
        double tookMs = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        longestMs = Math.Max(longestMs, tookMs);
        if (tookMs < FrameMs) Thread.Sleep(TimeSpan.FromMilliseconds(FrameMs - tookMs));
    }

    private static void MakeLevels()
    {
        string level = File.ReadAllText(Content.PathOf("levels/1/main.korvex"));
        for (int i = 0; i < Levels + Broken; i++)
        {
            string folder = Directory.CreateDirectory(Path.Combine(AppFolders.Levels, $"level {i}")).FullName;
            File.Copy(Content.PathOf("FeaturedLevels/1/icon.png"), Path.Combine(folder, "icon.png"));
            string text = level.Replace("\"song\": \"", $"\"previewIcon\": \"icon.png\", \"song\": \"{i} ");
            File.WriteAllText(Path.Combine(folder, "main.korvex"), i < Levels ? text : text[..200]);
        }
    }
}
