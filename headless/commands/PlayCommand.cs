/*
 * Runs one level frame by frame at a fixed time step and prints a JSON report of the outcome.
 * Options.Read parses the arguments first; the level is then loaded and started inside
 * LevelStage.Play, and the key presses are prepared from the running level. The private Play
 * method advances the run until it is won, failed or out of time, captures the report, and
 * continues only if screenshots are still pending.
 */
using System.Text.Json;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Plays a level on a virtual clock, without a window or sound device, and reports how the run went.</summary>
internal sealed class PlayCommand : ICommand
{
    /// <summary>How long a run may continue after its end, to take the remaining screenshots.</summary>
    private const double MaxSecondsAfterEnd = 30;

    public string Name => "play";
    public string Usage =>
        "LEVEL [--auto | --late MS | --presses FILE] [--fps N] [--from TILE | --beat BEAT] [--until SECONDS] "
        + "[--shot SECONDS=FILE.png]...";
    public string Details =>
        "\nThe FILE for --presses has one press per line: its song time in seconds, optionally followed by that of the release";

    public int Run(string[] arguments)
    {
        Options options = Options.Read(arguments);
        // Drawing is requested only if at least one --shot was given.
        return LevelStage.Play(options.Level, canDraw: options.Shots.HasPending, (run, host) =>
        {
            run.Load(options.Level, options.FromTile, options.IsAuto, options.FromBeat);
            run.Start();
            // Made only after loading and starting, because MakeKeys reads the current tile, the
            // tile list and the song's pitch from the level.
            KeyScript? keys = options.MakeKeys();
            // A run can begin in the middle of the song, so the script is first moved to the
            // current song time.
            keys?.SkipTo(run.SongSeconds);
            Play(run, options, keys, options.MakeWalker(host), host);
        });
    }

    private static void Play(LevelRun run, Options options, KeyScript? keys, FieldWalker? walker, HeadlessHost host)
    {
        while (!run.IsWon && !run.IsFailed && run.SongSeconds < options.UntilSeconds)
        {
            walker?.Walk();
            run.RunFrame(options.FrameSeconds, keys);
            options.Shots.TakeDue(run.SongSeconds, host);
        }
        // Taken before the extra frames below, which would otherwise change the state, song time
        // and frame statistics in the report.
        string report = Report(run, options);
        // If the run stopped because of --until, this is no later than the current song time, so
        // no extra frames run. After a win or fail at 50 s without --until, it is 80 s.
        double end = Math.Min(options.UntilSeconds, run.SongSeconds + MaxSecondsAfterEnd);
        while (options.Shots.HasPending && run.SongSeconds < end)
        {
            run.RunFrame(options.FrameSeconds, keys);
            options.Shots.TakeDue(run.SongSeconds, host);
        }
        Console.WriteLine(report);
    }

    private static string Report(LevelRun run, Options options)
    {
        scrController controller = scrController.instance;
        // Use the accuracy of the last judgement. After a fail, a new calculation could include the penalty for the checkpoint
        // that the next run starts from.
        scrMistakesManager mistakes = controller.mistakesManager;
        // The member names become the JSON keys, including percentComplete, which takes its name
        // from the property. Renaming one changes the output for whoever reads it.
        return JsonSerializer.Serialize(new
        {
            state = controller.currentState.ToString(),
            songTime = run.SongSeconds,
            tile = controller.currentSeqID,
            hits = run.CountHits(),
            accuracy = mistakes.percentAcc,
            xAccuracy = mistakes.percentXAcc,
            controller.percentComplete,
            frames = run.Meter.Count,
            frameMilliseconds = new
            {
                median = run.Meter.MillisecondsAt(0.5), p99 = run.Meter.MillisecondsAt(0.99), max = run.Meter.MillisecondsAt(1),
                busiestSecond = run.Meter.MillisecondsInBusiestSecond((int)Math.Round(1 / options.FrameSeconds)),
            },
            allocatedBytesPerFrame = run.Meter.MedianBytes,
        });
    }

    private sealed class Options
    {
        /// <summary>
        /// Null unless --late was given, which differs from a delay of 0: that still produces key
        /// presses.
        /// </summary>
        private double? lateMs;
        private string? pressesFile;

        public string Level { get; private set; } = "";
        public bool IsAuto { get; private set; }
        public double FrameSeconds { get; private set; } = 1.0 / 60;
        public int FromTile { get; private set; }
        public double? FromBeat { get; private set; }
        public double UntilSeconds { get; private set; } = double.PositiveInfinity;
        public Shots Shots { get; } = new();

        /// <summary>
        /// The first argument is always the level, even if it looks like an option. After it,
        /// --auto stands alone and every other option takes the next argument as its value.
        /// </summary>
        public static Options Read(string[] arguments)
        {
            if (arguments.Length == 0) throw new UsageException("Expected a level");
            var options = new Options { Level = arguments[0] };
            for (int i = 1; i < arguments.Length; i++)
            {
                string option = arguments[i];
                if (option == "--auto")
                {
                    options.IsAuto = true;
                    continue;
                }
                // A last word without a value could be a misspelled option or an incomplete one,
                // so the message covers both.
                if (i + 1 == arguments.Length) throw new UsageException($"\"{option}\" is unknown, or its value is missing");
                options.Set(option, arguments[++i]);
            }
            return options;
        }

        /// <summary>
        /// A press file takes precedence over --late. With neither, the result is null and the run
        /// gets no key script.
        /// </summary>
        public KeyScript? MakeKeys()
        {
            if (pressesFile != null) return KeyScript.Read(pressesFile);
            if (lateMs is not { } late) return null;
            // A start in the middle may have been moved to a tile near the requested one.
            int start = scrController.instance.currentSeqID;
            // The tile list and pitch belong to the loaded level, and the start tile is the one
            // that the run actually reached.
            return KeyScript.WithDelay(late, scrLevelMaker.instance.listFloors, scrConductor.instance!.song.Pitch, start);
        }

        /// <summary>
        /// For <c>--late</c>: walks through free-roam fields of our own levels, where the planets would stand still if the
        /// presses only followed the song.
        /// </summary>
        public FieldWalker? MakeWalker(HeadlessHost host) => lateMs == null ? null : FieldWalker.ForLevel(Level, host);

        private void Set(string option, string value)
        {
            // A value that fails its condition falls through to a later case: "--fps 0" and
            // "--from -1" end in the default error, and a missing press file in the case after its
            // own. Text that isn't a number already throws in ParseNumber. If an option that sets
            // a single value is repeated, the last one counts.
            switch (option)
            {
                case "--late": lateMs = Arguments.ParseNumber(value, option); break;
                case "--presses" when File.Exists(value): pressesFile = value; break;
                case "--presses": throw new UsageException($"There is no file {value}");
                // Stores the length of a frame instead of the rate: 50 frames per second become
                // 0.02 s.
                case "--fps" when Arguments.ParseNumber(value, option) > 0: FrameSeconds = 1 / Arguments.ParseNumber(value, option); break;
                // The cast drops any fraction, so 3.7 means tile 3.
                case "--from" when Arguments.ParseNumber(value, option) >= 0: FromTile = (int)Arguments.ParseNumber(value, option); break;
                case "--beat": FromBeat = Arguments.ParseNumber(value, option); break;
                case "--until": UntilSeconds = Arguments.ParseNumber(value, option); break;
                case "--shot": Shots.Add(value); break;
                default: throw new UsageException($"Invalid option \"{option} {value}\"");
            }
        }
    }
}
