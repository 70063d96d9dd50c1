/*
 * Measures how long the custom level screen takes to list a folder, and how smooth its frames stay
 * meanwhile. MakeLevels writes the folders, MeasureListingMs opens the screen and waits for the
 * list, and then Run moves the planet up and down. All frames go through RunFrame, which keeps the
 * slowest one in longestFrameMs. That field must be reset before each phase that reports it.
 */
using System.Diagnostics;
using Tessaroon.Engine;

namespace Tessaroon.Benchmarks;

/// <summary>
/// Opens the level browser with 500 levels and some broken ones, at 60 frames a second, while other threads read them.
/// </summary>
internal sealed class LevelBrowser : IBenchmark
{
    private const int LevelCount = 500, BrokenLevelCount = 20;
    private const double TargetFrameMs = 1000 / 60.0;

    private double longestFrameMs;

    public string Name => "browser";

    public void Run(Meter meter)
    {
        MakeLevels();
        using var host = new HeadlessHost();
        Wait.BlocksOnTasks = false;
        Log.SilenceConsole();
        GameScenes.Register();
        QuorStartup.Startup();
        // Ignore the first visit, which also compiles the code.
        MeasureListingMs(host);
        double listedMs = MeasureListingMs(host);
        // A wrong count stops the run, as the time for another number of levels would mean
        // nothing.
        int count = scnCLS.instance.levelCount;
        if (count != LevelCount) throw new InvalidOperationException($"{count} levels are listed, not {LevelCount}");
        meter.Check($"listing a folder of {LevelCount} levels", listedMs, "ms", 2000);
        meter.Check("the longest frame meanwhile", longestFrameMs, "ms", 30);
        longestFrameMs = 0;
        for (int i = 0; i < 120; i++)
        {
            // Alternates between down and up, so 120 moves stay around the same entries. With 4
            // frames each, a move comes about every 67 ms.
            scnCLS.instance.ShiftPlanet(down: i % 2 == 0);
            for (int frame = 0; frame < 4; frame++) RunFrame(host);
        }
        meter.Check("the longest frame while the planet moves", longestFrameMs, "ms", 30);
    }

    private double MeasureListingMs(HeadlessHost host)
    {
        Scenes.Load(GCNS.sceneCustomLevelSelect);
        // Lets the scene settle for about a second, before the reset below, so that its loading
        // doesn't count as a slow frame.
        for (int i = 0; i < 60; i++) RunFrame(host);
        longestFrameMs = 0;
        long start = Stopwatch.GetTimestamp();
        scnCLS.instance.WorkshopLevelsPortal();
        while (scnCLS.instance.refreshing) RunFrame(host);
        // Taken before the last 60 frames, which still count for the longest frame but not for the
        // listing time. It includes the sleeps of RunFrame, so it's only exact to about a frame.
        double listedMs = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        for (int i = 0; i < 60; i++) RunFrame(host);
        return listedMs;
    }

    private void RunFrame(HeadlessHost host)
    {
        long start = Stopwatch.GetTimestamp();
        host.RunFrame();
        double tookMs = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        longestFrameMs = Math.Max(longestFrameMs, tookMs);
        // Sleeps for the rest of the frame, which leaves the processor to other threads. A frame
        // of 5 ms sleeps for about 11.7 ms, and one over 16.7 ms not at all. The sleep isn't part
        // of tookMs.
        if (tookMs < TargetFrameMs) Thread.Sleep(TimeSpan.FromMilliseconds(TargetFrameMs - tookMs));
    }

    private static void MakeLevels()
    {
        string level = File.ReadAllText(Content.PathOf("levels/1/main.korvex"));
        for (int i = 0; i < LevelCount + BrokenLevelCount; i++)
        {
            string folder = Directory.CreateDirectory(Path.Combine(AppFolders.Levels, $"level {i}")).FullName;
            // Throws if the icon already exists, so the folder must not hold levels from an
            // earlier run.
            File.Copy(Content.PathOf("FeaturedLevels/1/icon.png"), Path.Combine(folder, "icon.png"));
            // Puts an icon and a number into the settings, so that no two songs have the same
            // name. Level 7 gets "7 " before its song name.
            string text = level.Replace("\"song\": \"", $"\"previewIcon\": \"icon.png\", \"song\": \"{i} ");
            // The last 20 files are cut off after 200 characters, which leaves broken JSON.
            File.WriteAllText(Path.Combine(folder, "main.korvex"), i < LevelCount ? text : text[..200]);
        }
    }
}
