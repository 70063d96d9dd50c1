using System.Globalization;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Writes what a player would hear of a level that plays itself.</summary>
internal sealed class MixCommand : ICommand
{
    /// <summary>After the last tile: the cymbal and the applause die away.</summary>
    private const double SecondsAfterEnd = 3;

    public string Name => "mix";
    public string Usage => "LEVEL FILE.wav [--until SECONDS] [--fps N]";

    public int Run(string[] arguments)
    {
        if (arguments.Length < 2) throw new UsageException("A level and a file are needed");
        double until = double.PositiveInfinity, framesPerSecond = 60;
        for (int i = 2; i < arguments.Length; i += 2)
        {
            if (i + 1 == arguments.Length || !double.TryParse(arguments[i + 1], NumberStyles.Float, CultureInfo.InvariantCulture, out double number))
                throw new UsageException($"\"{arguments[i]}\" needs a number");
            if (arguments[i] == "--until") until = number;
            else if (arguments[i] == "--fps" && number > 0) framesPerSecond = number;
            else throw new UsageException($"\"{arguments[i]}\" is no option");
        }
        Log.SilenceConsole();
        if (LevelArgument.Check(arguments[0]) is { } status)
        {
            Console.Error.WriteLine($"{arguments[0]} cannot be loaded: {status}");
            return 2;
        }
        using var host = new HeadlessHost { FrameSeconds = 1 / framesPerSecond };
        using var recording = new Recording(arguments[1]);
        var run = new LevelRun(host);
        run.Load(arguments[0], fromTile: 0, auto: true);
        run.Start();
        Record(run, recording, host.FrameSeconds, until);
        return 0;
    }

    private static void Record(LevelRun run, Recording recording, double frameSeconds, double until)
    {
        scrConductor conductor = scrConductor.instance!;
        while (run.SongSeconds < until)
        {
            if (double.IsPositiveInfinity(until) && (run.IsWon || run.IsFailed)) until = run.SongSeconds + SecondsAfterEnd * conductor.song.Pitch;
            run.RunFrame(frameSeconds, keys: null);
            recording.Begin = conductor.dspTimeSongPosZero;
        }
        recording.End = conductor.dspTimeSongPosZero + until / conductor.song.Pitch;
    }
}
