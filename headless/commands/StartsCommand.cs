using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>
/// Starts a level at the given tiles, or else at each checkpoint and medal, and compares the pictures with those of a run from
/// the beginning: both should look the same.
/// </summary>
internal sealed class StartsCommand : ICommand
{
    private const int Pairs = 8, FramesOfLooking = 120;
    /// <summary>When pictures are taken, in seconds of the song after the tile on which play begins.</summary>
    private static readonly double[] secondsLater = [0.6, 2.5, 7];

    private readonly List<(int Tile, double Time, byte[] Picture)> moments = [];
    private float speed = 1;
    private bool isPractice;

    public string Name => "starts";
    public string Usage => "LEVEL [WIDTHxHEIGHT] [--speed FACTOR] [--practice] [TILE...] [-o FILE.png]";

    public int Run(string[] arguments)
    {
        string path = "starts.png";
        if (arguments is [.., "-o", var file]) (path, arguments) = (file, arguments[..^2]);
        (int width, int height) = Arguments.TakeSize(ref arguments);
        isPractice = arguments.Contains("--practice");
        arguments = [.. arguments.Where(static word => word != "--practice")];
        int option = Array.IndexOf(arguments, "--speed");
        if (option >= 0 && option + 1 < arguments.Length)
        {
            speed = (float)Arguments.Number(arguments[option + 1], "--speed");
            arguments = [.. arguments[..option], .. arguments[(option + 2)..]];
        }
        if (arguments.Length == 0) throw new UsageException("Expected a level");
        int[] tiles = [.. arguments.Skip(1).Select(static tile => (int)Arguments.Number(tile, "TILE"))];
        return LevelStage.Play(arguments[0], hasPictures: true, (run, host) =>
        {
            Window.SetSize(width, height);
            Begin(run, host, arguments[0], 0);
            if (tiles.Length == 0) tiles = Beginnings();
            foreach (int tile in tiles) See(run, host, arguments[0], tile);
            Compare(run, host, arguments[0], path);
        });
    }

    /// <summary>The tiles in the middle of the level from which its checkpoints and medals start runs.</summary>
    private static int[] Beginnings()
    {
        List<scrFloor> road = scrLevelMaker.instance.listFloors;
        IEnumerable<int> checkpoints = road.SelectMany(static tile => tile.Object.GetAllInChildren<ffxCheckpoint>())
            .Select(static checkpoint => checkpoint.floor.seqID + checkpoint.checkpointTileOffset);
        IEnumerable<int> medals = (GCS.pauseMedalFloors ?? []).Select(static tile => tile - 1);
        return [.. checkpoints.Concat(medals).Where(tile => tile > 0 && tile < road.Count - 2).Distinct().Order()];
    }

    private void Begin(LevelRun run, HeadlessHost host, string level, int tile)
    {
        host.Draws = false;
        GCS.practiceMode = false;
        GCS.speedTrialMode = speed != 1;
        GCS.currentSpeedTrial = GCS.nextSpeedRun = speed;
        if (isPractice && tile > 0) (GCS.practiceMode, GCS.practiceLength) = (true, 200);
        // Start like a player, who waits for a moment and then hears some beats before the first tile. Auto-play would skip
        // these.
        run.Load(level, tile, auto: false);
        for (int i = 0; i < FramesOfLooking; i++) host.RunFrame();
        run.Start();
        QelC.auto = true;
    }

    private void See(LevelRun run, HeadlessHost host, string level, int tile)
    {
        Begin(run, host, level, tile);
        List<scrFloor> road = scrLevelMaker.instance.listFloors;
        double begun = road[scrController.instance.currentSeqID].entryTimeAfterExtraBeats, end = road[^1].entryTime;
        foreach (double time in secondsLater.Select(later => begun + later).Where(time => time < end && time > run.SongSeconds))
        {
            run.PlayToSecond(time);
            moments.Add((tile, time, Drawing.ReadPixels()!));
        }
    }

    private void Compare(LevelRun run, HeadlessHost host, string level, string path)
    {
        Begin(run, host, level, 0);
        var pairs = new List<(double Difference, string Caption, byte[] There, byte[] Here)>();
        foreach ((int tile, double time, byte[] there) in moments.OrderBy(static moment => moment.Time))
        {
            run.PlayToSecond(time);
            byte[] here = Drawing.ReadPixels()!;
            double difference = Difference(here, there);
            string moment = PemmelBGScript.instance is { } story ? $"beat {story.songBeat:0.0}" : $"{time:0.0} s";
            pairs.Add((difference, $"{level} from tile {tile}, {moment}: {difference:0.0}", there, here));
        }
        var sheet = new MomentSheet(columns: 4);
        foreach ((_, string caption, byte[] there, byte[] here) in pairs.OrderByDescending(static pair => pair.Difference))
        {
            Console.WriteLine(caption);
            if (sheet.Count >= 2 * Pairs) continue;
            sheet.Add(caption, there);
            sheet.Add("From the start", here);
        }
        sheet.Save(path, host);
    }

    /// <summary>Compares the colours of squares, not of pixels, so that sparkles hardly count. 0 to 255.</summary>
    private static double Difference(byte[] here, byte[] there)
    {
        const int square = 16, bytes = 4;
        int stride = bytes * Window.Width, across = Window.Width / square, up = Window.Height / square;
        double sum = 0;
        Span<int> colors = stackalloc int[3];
        for (int block = 0; block < across * up; block++)
        {
            colors.Clear();
            int first = block / across * square * stride + block % across * square * bytes;
            for (int pixel = 0; pixel < square * square; pixel++)
            {
                int at = first + pixel / square * stride + pixel % square * bytes;
                for (int i = 0; i < 3; i++) colors[i] += here[at + i] - there[at + i];
            }
            sum += Math.Abs(colors[0]) + Math.Abs(colors[1]) + Math.Abs(colors[2]);
        }
        return sum / (3.0 * square * square * across * up);
    }
}
