/*
 * Plays a level in several runs and measures how far a start in the middle differs from a run from
 * the beginning. The first run, from tile 0, only loads the level so that its start tiles can be
 * found. Then each start tile gets its own run, which adds pictures to a shared list. Last, one
 * more run from tile 0 passes the same song times in rising order, and each pair of pictures is
 * scored. Speed and practice mode are kept in fields because every run sets the game's static
 * state anew from them.
 */
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>
/// Starts a level at the given tiles, or else at each checkpoint and medal, and compares the pictures with those of a run from
/// the beginning: both should look the same.
/// </summary>
internal sealed class StartsCommand : ICommand
{
    /// <summary>
    /// The sheet holds two pictures per pair, so 8 pairs fill 4 rows of 4 columns.
    /// </summary>
    private const int MaxPicturePairs = 8, FramesBeforeStart = 120;
    /// <summary>When pictures are taken, in seconds of the song after the tile on which play begins.</summary>
    private static readonly double[] secondsAfterStart = [0.6, 2.5, 7];

    /// <summary>
    /// Filled tile by tile, but read in order of time by Compare.
    /// </summary>
    private readonly List<(int Tile, double Time, byte[] Picture)> screenshots = [];
    private float speed = 1;
    private bool isPractice;

    public string Name => "starts";
    public string Usage => "LEVEL [WIDTHxHEIGHT] [--speed FACTOR] [--practice] [TILE...] [-o FILE.png]";

    public int Run(string[] arguments)
    {
        string path = "starts.png";
        // Only the last two words count as the output option. All options must be gone before the
        // first word is read as the level and the rest as tiles.
        if (arguments is [.., "-o", var file]) (path, arguments) = (file, arguments[..^2]);
        (int width, int height) = Arguments.TakeSize(ref arguments);
        isPractice = arguments.Contains("--practice");
        arguments = [.. arguments.Where(static word => word != "--practice")];
        int option = Array.IndexOf(arguments, "--speed");
        if (option >= 0 && option + 1 < arguments.Length)
        {
            speed = (float)Arguments.ParseNumber(arguments[option + 1], "--speed");
            arguments = [.. arguments[..option], .. arguments[(option + 2)..]];
        }
        if (arguments.Length == 0) throw new UsageException("Expected a level");
        int[] tiles = [.. arguments.Skip(1).Select(static tile => (int)Arguments.ParseNumber(tile, "TILE"))];
        return LevelStage.Play(arguments[0], canDraw: true, (run, host) =>
        {
            Window.SetSize(width, height);
            // FindStartTiles reads the tiles of the loaded level, so a run has to exist before it
            // is called.
            StartRun(run, host, arguments[0], 0);
            if (tiles.Length == 0) tiles = FindStartTiles();
            foreach (int tile in tiles) TakeScreenshots(run, host, arguments[0], tile);
            Compare(run, host, arguments[0], path);
        });
    }

    /// <summary>The tiles in the middle of the level from which its checkpoints and medals start runs.</summary>
    private static int[] FindStartTiles()
    {
        List<scrFloor> floors = scrLevelMaker.instance.listFloors;
        IEnumerable<int> checkpoints = floors.SelectMany(static tile => tile.Object.GetAllInChildren<ffxCheckpoint>())
            .Select(static checkpoint => checkpoint.floor.seqID + checkpoint.checkpointTileOffset);
        // A medal's run starts one tile before the medal's floor: floor 50 gives tile 49. Without
        // medals the list may be null.
        IEnumerable<int> medals = (GCS.pauseMedalFloors ?? []).Select(static tile => tile - 1);
        // Tile 0 would compare the beginning with itself. Of 100 tiles, 1 to 97 remain. A
        // checkpoint and a medal may lead to the same tile, which is then played once.
        return [.. checkpoints.Concat(medals).Where(tile => tile > 0 && tile < floors.Count - 2).Distinct().Order()];
    }

    private void StartRun(LevelRun run, HeadlessHost host, string level, int tile)
    {
        host.Draws = false;
        // These settings are static and outlast a run, so practice mode is cleared first. The runs
        // from tile 0 thus stay without it even if --practice is given.
        GCS.practiceMode = false;
        GCS.speedTrialMode = speed != 1;
        GCS.currentSpeedTrial = GCS.nextSpeedRun = speed;
        if (isPractice && tile > 0) (GCS.practiceMode, GCS.practiceLength) = (true, 200);
        // Start like a player, who waits for a moment and then hears some beats before the first tile. Auto-play would skip
        // these.
        run.Load(level, tile, auto: false);
        for (int i = 0; i < FramesBeforeStart; i++) host.RunFrame();
        run.Start();
        QelC.auto = true;
    }

    private void TakeScreenshots(LevelRun run, HeadlessHost host, string level, int tile)
    {
        StartRun(run, host, level, tile);
        List<scrFloor> floors = scrLevelMaker.instance.listFloors;
        // The start is taken from the tile on which the controller really stands, not from the
        // requested one.
        double startTime = floors[scrController.instance.currentSeqID].entryTimeAfterExtraBeats, end = floors[^1].entryTime;
        // A start at 30 s gives 30.6, 32.5 and 37 s; if the last tile is at 35 s, the third is
        // dropped. The query is lazy, so SongSeconds is read again after each picture.
        foreach (double time in secondsAfterStart.Select(later => startTime + later).Where(time => time < end && time > run.SongSeconds))
        {
            run.PlayToSecond(time);
            screenshots.Add((tile, time, Drawing.ReadPixels()!));
        }
    }

    private void Compare(LevelRun run, HeadlessHost host, string level, string path)
    {
        StartRun(run, host, level, 0);
        var pairs = new List<(double Difference, string Caption, byte[] Actual, byte[] Expected)>();
        // Pictures of different start tiles can overlap in time. Sorting lets a single run reach
        // them all without going back.
        foreach ((int tile, double time, byte[] actual) in screenshots.OrderBy(static moment => moment.Time))
        {
            run.PlayToSecond(time);
            byte[] expected = Drawing.ReadPixels()!;
            double difference = Difference(expected, actual);
            string moment = PemmelBGScript.instance is { } story ? $"beat {story.songBeat:0.0}" : $"{time:0.0} s";
            pairs.Add((difference, $"{level} from tile {tile}, {moment}: {difference:0.0}", actual, expected));
        }
        var sheet = new ContactSheet(columns: 4);
        foreach ((_, string caption, byte[] actual, byte[] expected) in pairs.OrderByDescending(static pair => pair.Difference))
        {
            Console.WriteLine(caption);
            // Goes on instead of stopping, so that the captions of the pairs that don't fit are
            // still printed.
            if (sheet.Count >= 2 * MaxPicturePairs) continue;
            sheet.Add(caption, actual);
            sheet.Add("From the start", expected);
        }
        sheet.Save(path, host);
    }

    /// <summary>Compares the colours of squares, not of pixels, so that sparkles hardly count. 0 to 255.</summary>
    private static double Difference(byte[] expected, byte[] actual)
    {
        const int blockSize = 16, bytesPerPixel = 4;
        int stride = bytesPerPixel * Window.Width, columns = Window.Width / blockSize, rows = Window.Height / blockSize;
        double sum = 0;
        Span<int> colors = stackalloc int[3];
        for (int block = 0; block < columns * rows; block++)
        {
            colors.Clear();
            // In a window 1280 wide there are 80 columns, so block 81 is in row 1, column 1 and
            // starts at byte 16 * 5120 + 16 * 4 = 81984. Pixels beyond the last whole block are
            // ignored.
            int blockStart = block / columns * blockSize * stride + block % columns * blockSize * bytesPerPixel;
            for (int pixel = 0; pixel < blockSize * blockSize; pixel++)
            {
                int offset = blockStart + pixel / blockSize * stride + pixel % blockSize * bytesPerPixel;
                // Signed differences cancel out within a block, so a sparkle that only moved
                // inside it adds nothing. The absolute value is therefore taken after the whole
                // block. The fourth byte of a pixel is not compared.
                for (int i = 0; i < 3; i++) colors[i] += expected[offset + i] - actual[offset + i];
            }
            sum += Math.Abs(colors[0]) + Math.Abs(colors[1]) + Math.Abs(colors[2]);
        }
        // Averages over colours, pixels and blocks: black against white gives 255.
        return sum / (3.0 * blockSize * blockSize * columns * rows);
    }
}
