using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>A level in the game scene, played on a virtual clock from its first press to its end.</summary>
internal sealed class LevelRun(HeadlessHost host)
{
    /// <summary>Frames after which a level that is not ready never will be.</summary>
    private const int MostLoadingFrames = 10_000;

    private static scrController Controller => scrController.instance;
    private static scrConductor Conductor => scrConductor.instance!;
    private static bool IsLoading => scnGame.instance is { hasFailedToLoad: false } game && (game.isLoading || game.isLoadingSong);

    public FrameMeter Meter { get; } = new();
    public double SongSeconds => Conductor.songposition_minusi;
    public bool IsWon => Controller.currentState == States.Won;
    public bool IsFailed => scrController.deathStates.Contains(Controller.currentState);

    /// <summary>Loads the level up to the moment in which it waits for the first press.</summary>
    /// <param name="fromBeat">Takes the place of the tile: the run begins on the last one before this beat of the song.</param>
    public void Load(string level, int fromTile, bool auto, double? fromBeat = null)
    {
        // Whoever speaks before a level would wait for somebody to read.
        QelC.skipCutscenes = true;
        scnGame.chosenStart = fromBeat is { } beat ? game => game.TileBefore(beat) : null;
        bool isFile = File.Exists(level);
        GCS.customLevelPaths = isFile ? [Path.GetFullPath(level)] : null;
        GCS.customLevelIndex = 0;
        GCS.internalLevelName = isFile ? null : level;
        HandSongOn();
        // What the last run had reached and counted ends with it.
        GCS.checkpointNum = 0;
        Scenes.Load(GCNS.sceneGame);
        host.RunFrame();
        GCS.checkpointNum = fromTile;
        QelC.auto = auto;
        for (int i = 0; i < MostLoadingFrames && IsLoading; i++)
        {
            host.RunFrame();
            // Songs are read beside the game, whose frames take next to no time here.
            if (scnGame.instance.isLoadingSong) Thread.Sleep(1);
        }
        host.RunFrame();
    }

    /// <summary>To the next level that is loaded, which mostly is the same one: reading its song takes longer than all the rest.</summary>
    public static void HandSongOn() => scnGame.instance.OrNull()?.HandSongOn();

    /// <summary>The first press; the song then starts by itself.</summary>
    public void Start()
    {
        host.Press(KeyCode.Space);
        host.Release(KeyCode.Space);
        for (int i = 0; i < MostLoadingFrames && Controller.currentState == States.Start; i++) host.RunFrame();
    }

    /// <summary>Up to a beat of the song, whose picture is drawn.</summary>
    public void PlayTo(double beat) => PlayToSecond(scnGame.instance.TimeOfBeat(beat));

    public void PlayToSecond(double time)
    {
        const double frameSeconds = 1 / 60.0;
        // Some pictures keep traces of those before them.
        const double drawnSecondsBefore = 0.1, exact = 1e-4;
        double pitch = Conductor.song.Pitch;
        if (SongSeconds - time > exact) throw new UsageException($"{time:0.0} s into the song lies before the first press");
        do
        {
            double left = (time - SongSeconds) / pitch;
            host.Draws = left < drawnSecondsBefore;
            RunFrame(Math.Min(left, frameSeconds), keys: null);
        }
        while (time - SongSeconds > exact);
    }

    /// <summary>
    /// One frame. Where a key moves before its end the frame is cut short, so that each press is judged at its own time and
    /// not at that of the frame that happens to follow.
    /// </summary>
    public void RunFrame(double frameSeconds, KeyScript? keys)
    {
        double left = double.PositiveInfinity;
        if (keys is { IsOver: false }) left = (keys.Next.SongSeconds - SongSeconds) / Conductor.song.Pitch;
        host.FrameSeconds = Math.Max(1e-6, Math.Min(left, frameSeconds));
        if (left <= frameSeconds) keys!.Play(keys.Next.SongSeconds, host);
        Meter.Measure(host.RunFrame);
    }

    public Dictionary<string, int> Hits() => Enum.GetValues<HitMargin>()
        .Where(static margin => scrMistakesManager.hitMarginsCount[(int)margin] > 0)
        .ToDictionary(static margin => margin.ToString(), static margin => scrMistakesManager.hitMarginsCount[(int)margin]);
}
