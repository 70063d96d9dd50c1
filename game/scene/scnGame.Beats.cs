namespace Tessaroon;

/// <summary>Finds times and tiles by the beat of the song. Beat 0 is at the end of the countdown.</summary>
public sealed partial class scnGame
{
    /// <summary>
    /// Subtracted from the time of a beat, so that a tile which the planets reach exactly on the beat doesn't count.
    /// </summary>
    private const double BeatToleranceSeconds = 1e-3;

    /// <summary>
    /// For testing levels: returns the tile on which the next level starts. Called once, when the times of all tiles are known.
    /// </summary>
    public static Func<scnGame, int>? getTestStartTile;

    /// <summary>The song's tempo, without speed changes of tiles.</summary>
    private TempoMap Tempo => StoryScores.All.GetValueOrDefault(levelPath)?.Tempo ?? conductor.bpm;

    /// <summary>In seconds of the song.</summary>
    public double TimeOfBeat(double beat) => 60 / conductor.bpm * conductor.adjustedCountdownTicks + Tempo.DurationSeconds(0, beat);

    /// <summary>The tile on which the planets are just before a beat.</summary>
    public int TileBefore(double beat) => controller.GetFloorByTime((float)(TimeOfBeat(beat) - BeatToleranceSeconds));

    private void ApplyTestStart()
    {
        if (getTestStartTile == null) return;
        GCS.checkpointNum = getTestStartTile(this);
        scrController.isTestRun = true;
        getTestStartTile = null;
    }
}
