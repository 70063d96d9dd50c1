/*
 * Writes a generated level to a temporary folder, lets LevelRun play it without a window and
 * checks the frame times and allocations that the run recorded. CreateLevelJson builds the file as
 * text, so the level goes through the same loading as one from disk. The run has a meter of its
 * own, whose figures are passed on to the benchmark's meter after the last frame. The temporary
 * folder is deleted at the end.
 */
using System.Globalization;
using System.Text;
using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Benchmarks;

/// <summary>
/// Plays the first minute of a level of 10,000 tiles and 5,000 effects, and measures the time and the garbage of each frame.
/// </summary>
internal sealed class LongLevel : IBenchmark
{
    private const int Tiles = 10_000, Effects = 5_000;
    private const double PlayedSeconds = 60;

    public string Name => "level";

    public void Run(Meter meter)
    {
        string path = Path.Combine(Directory.CreateTempSubdirectory("tessaroon-").FullName, "main.korvex");
        File.WriteAllText(path, CreateLevelJson());
        using var host = new HeadlessHost();
        GameScenes.Register();
        QuorStartup.Startup();
        var run = new LevelRun(host);
        run.Load(path, fromTile: 0, auto: true);
        // The loop below steps by exactly 1/60 s per frame, however long the frame really takes.
        // It ends after 60 s of the song, or earlier if the level is won.
        run.Start();
        while (run.SongSeconds < PlayedSeconds && !run.IsWon) run.RunFrame(1 / 60.0, null);

        Console.WriteLine($"{Tiles:N0} tiles and {Effects:N0} effects, {PlayedSeconds} s of auto-play");
        meter.Check("a frame, median", run.Meter.MillisecondsAt(0.5), "ms", 0.5);
        meter.Check("a frame, 99th percentile", run.Meter.MillisecondsAt(0.99), "ms", 2);
        // With a limit of 0, a single byte in the median frame is already too much. Since it's the
        // median, up to about half of the frames may still allocate.
        meter.Check("allocated per frame, median", run.Meter.MedianBytes, "bytes", 0);
        Directory.Delete(Path.GetDirectoryName(path)!, recursive: true);
    }

    /// <summary>Creates a winding path at 150 beats a minute, with an effect on every second tile.</summary>
    private static string CreateLevelJson()
    {
        // Turns by 30 degrees after every 8 tiles and returns to 0 after 90, so index 20 gives 60.
        // The values are whole numbers, so no decimal comma can get between the separators.
        string angles = string.Join(',', Enumerable.Range(0, Tiles - 1).Select(static i => i / 8 % 4 * 30 % 360));
        var actions = new StringBuilder();
        for (int i = 0; i < Effects; i++)
        {
            // The last effect, 4,999, lands on tile 9,998, so the remainder never wraps with these
            // constants. It would keep the tile within the path if there were more effects.
            int tile = 2 * i % (Tiles - 1);
            // Each text begins with the value for "eventType", which the line that appends it
            // leaves open. Effect 1 thus becomes
            // {"floor":2,"eventType":"RecolorTrack","startTile":...}.
            string properties = (i % 4) switch
            {
                0 => """
                    "MoveTrack","startTile":[2,"ThisTile"],"endTile":[6,"ThisTile"],"duration":1,"positionOffset":[0,0.2]
                    """,
                1 => """
                    "RecolorTrack","startTile":[0,"ThisTile"],"endTile":[8,"ThisTile"],"duration":1,"trackColor":"ffc857"
                    """,
                2 => """
                    "MoveCamera","duration":2,"relativeTo":"Player","position":[0,0],"zoom":110
                    """,
                _ => """
                    "Flash","duration":1,"startOpacity":10
                    """,
            };
            // JSON allows no comma after the last entry, so it goes before each one but the first.
            if (i > 0) actions.Append(',');
            actions.Append(CultureInfo.InvariantCulture, $"{{\"floor\":{tile},\"eventType\":{properties}}}");
        }
        // With two dollar signs, single braces are plain JSON and only double ones insert a value.
        return $$"""
            {"angleData":[{{angles}}],"settings":{"version":15,"bpm":150},"actions":[{{actions}}],"decorations":[]}
            """;
    }
}
