using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>A level in the game scene, played on a virtual clock from its first press to its end.</summary>
internal sealed class LevelRun(HeadlessHost host)
{
    /// <summary>A level that isn't ready after so many frames never will be.</summary>
    private const int MaxLoadingFrames = 10_000;

    private static scrController Controller => scrController.instance;
    private static scrConductor Conductor => scrConductor.instance!;
    private static bool IsLoading => scnGame.instance is { hasFailedToLoad: false } game && (game.isLoading || game.isWaitingForSong);

    public FrameMeter Meter { get; } = new();
    public double SongSeconds => Conductor.songposition_minusi;
    public bool IsWon => Controller.currentState == States.Won;
    public bool IsFailed => scrController.deathStates.Contains(Controller.currentState);

    /// <summary>Loads a level and runs it until it waits for the first press.</summary>
    /// <param name="fromBeat">
    /// If given, the run begins on the last tile before this beat of the song, instead of <c>fromTile</c>.
    /// </param>
    public void Load(string level, int fromTile, bool auto, double? fromBeat = null)
    {
        // Skip dialogue before levels, which would wait for the player.
        QelC.skipCutscenes = true;
        scnGame.getTestStartTile = fromBeat is { } beat ? game => game.TileBefore(beat) : null;
        bool isFile = File.Exists(level);
        GCS.customLevelPaths = isFile ? [Path.GetFullPath(level)] : null;
        GCS.customLevelIndex = 0;
        GCS.internalLevelName = isFile ? null : level;
        KeepSongForNextScene();
        // Without a checkpoint, the new scene also resets the counts of the last run.
        GCS.checkpointNum = 0;
        Scenes.Load(GCNS.sceneGame);
        host.RunFrame();
        GCS.checkpointNum = fromTile;
        QelC.auto = auto;
        for (int i = 0; i < MaxLoadingFrames && IsLoading; i++)
        {
            host.RunFrame();
            // Songs are loaded on another thread, which needs time: frames take almost none here.
            if (scnGame.instance.isWaitingForSong) Thread.Sleep(1);
        }
        host.RunFrame();
    }

    /// <summary>
    /// Keeps the song for the next level, which is usually the same one. Loading the song takes longer than everything else.
    /// </summary>
    public static void KeepSongForNextScene() => scnGame.instance.OrNull()?.KeepSongForNextScene();

    /// <summary>Presses a key, after which the song starts by itself.</summary>
    public void Start()
    {
        host.Press(KeyCode.Space);
        host.Release(KeyCode.Space);
        for (int i = 0; i < MaxLoadingFrames && Controller.currentState == States.Start; i++) host.RunFrame();
    }

    /// <summary>Plays up to a beat of the song, and draws the frame at that time.</summary>
    public void PlayToBeat(double beat) => PlayToSecond(scnGame.instance.TimeOfBeat(beat));

    public void PlayToSecond(double time)
    {
        const double frameSeconds = 1 / 60.0;
        // Begin to draw a little earlier, because some effects build up over several frames.
        const double drawnSecondsBefore = 0.1, tolerance = 1e-4;
        double pitch = Conductor.song.Pitch;
        if (SongSeconds - time > tolerance) throw new UsageException($"The run begins later than {time:0.0} s into the song");
        do
        {
            double secondsLeft = (time - SongSeconds) / pitch;
            host.Draws = secondsLeft < drawnSecondsBefore;
            RunFrame(Math.Min(secondsLeft, frameSeconds), keys: null);
        }
        while (time - SongSeconds > tolerance);
    }

    /// <summary>
    /// Runs a frame. If a key changes before the end of the frame, the frame is shortened, so that each press is judged at its
    /// own time and not at the end of a full frame.
    /// </summary>
    public void RunFrame(double frameSeconds, KeyScript? keys)
    {
        double secondsLeft = double.PositiveInfinity;
        if (keys is { IsOver: false }) secondsLeft = (keys.Next.SongSeconds - SongSeconds) / Conductor.song.Pitch;
        host.FrameSeconds = Math.Max(1e-6, Math.Min(secondsLeft, frameSeconds));
        if (secondsLeft <= frameSeconds) keys!.Play(keys.Next.SongSeconds, host);
        Meter.Measure(host.RunFrame);
    }

    public Dictionary<string, int> CountHits() => Enum.GetValues<HitMargin>()
        .Where(static margin => scrMistakesManager.hitMarginsCount[(int)margin] > 0)
        .ToDictionary(static margin => margin.ToString(), static margin => scrMistakesManager.hitMarginsCount[(int)margin]);
}
