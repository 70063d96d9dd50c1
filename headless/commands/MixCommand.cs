using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Records the sound of a level on auto-play, as a player would hear it.</summary>
internal sealed class MixCommand : ICommand
{
    /// <summary>Lets the sound that opens the scene fade away before the song begins.</summary>
    private const double SecondsBeforeStart = 3;
    /// <summary>Time after the last tile, in which the final sounds fade away.</summary>
    private const double SecondsAfterEnd = 3;

    public string Name => "mix";
    public string Usage => "LEVEL FILE.wav [--until SECONDS] [--fps N]";

    public int Run(string[] arguments)
    {
        if (arguments.Length < 2) throw new UsageException("Expected a level and a file");
        double until = double.PositiveInfinity, framesPerSecond = 60;
        for (int i = 2; i < arguments.Length; i += 2)
        {
            double number = Arguments.ParseNumber(i + 1 < arguments.Length ? arguments[i + 1] : "", arguments[i]);
            if (arguments[i] == "--until") until = number;
            else if (arguments[i] == "--fps" && number > 0) framesPerSecond = number;
            else throw new UsageException($"Unknown option \"{arguments[i]}\"");
        }
        return LevelStage.Play(arguments[0], canDraw: false, (run, host) =>
        {
            using var recording = new Recording(arguments[1]);
            host.FrameSeconds = 1 / framesPerSecond;
            // Enable auto-play after loading. Otherwise it would skip the countdown, and with it the beginning of the song.
            run.Load(arguments[0], fromTile: 0, auto: false);
            QelC.auto = true;
            for (double waited = 0; waited < SecondsBeforeStart; waited += host.FrameSeconds) host.RunFrame();
            run.Start();
            Record(run, recording, 1 / framesPerSecond, until);
        });
    }

    private static void Record(LevelRun run, Recording recording, double frameSeconds, double until)
    {
        scrConductor conductor = scrConductor.instance;
        until = Math.Min(until, scrLevelMaker.instance.listFloors[^1].entryTime + SecondsAfterEnd * conductor.song.Pitch);
        while (run.SongSeconds < until) run.RunFrame(frameSeconds, keys: null);
        recording.StartSeconds = conductor.dspTimeSongPosZero;
        recording.EndSeconds = conductor.dspTimeSongPosZero + until / conductor.song.Pitch;
    }
}
