namespace Tessaroon;

/// <summary>Places in the level by the beats of its song, which count from the end of the count-in.</summary>
public sealed partial class scnGame
{
    /// <summary>Planets that land exactly on a beat are not there yet just before it.</summary>
    private const double BeforeSeconds = 1e-3;

    /// <summary>
    /// The tile on which the next level begins, for those who make it; asked once, when the tiles have their times.
    /// </summary>
    public static Func<scnGame, int>? chosenStart;

    /// <summary>The song's tempo; what single tiles make of it does not count.</summary>
    private TempoMap Tempo => StoryScores.All.GetValueOrDefault(levelPath)?.Tempo ?? conductor.bpm;

    /// <summary>In seconds of the song.</summary>
    public double TimeOfBeat(double beat) => 60 / conductor.bpm * conductor.adjustedCountdownTicks + Tempo.Seconds(0, beat);

    /// <summary>The tile on which the planets stand just before a beat.</summary>
    public int TileBefore(double beat) => controller.GetFloorByTime((float)(TimeOfBeat(beat) - BeforeSeconds));

    private void GoToChosenStart()
    {
        if (chosenStart == null) return;
        GCS.checkpointNum = chosenStart(this);
        scrController.beganWhereChosen = true;
        chosenStart = null;
    }
}
