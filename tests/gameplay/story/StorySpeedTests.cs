namespace Tessaroon.Tests.Gameplay;

/// <summary>Speed trials of the story's large levels, whose scripts time many things themselves.</summary>
public class StorySpeedTests : PlayTest
{
    private const float Speed = 1.5f;

    private static StoryLevel Level => (StoryLevel)PemmelBGScript.instance!;

    public static TheoryData<string> Levels => [.. StoryScores.All.Keys];

    [Theory]
    [MemberData(nameof(Levels))]
    public void A_faster_run_is_graded_like_a_normal_one(string name)
    {
        (GCS.speedTrialMode, GCS.currentSpeedTrial, GCS.nextSpeedRun) = (true, Speed, Speed);
        Load(name, isAuto: true);
        // Another run in this process may have left its grades.
        Level.Stats!.Reset();
        Start();
        RunUntil(static () => Controller.currentSeqID > 20);
        Assert.Equal(60 / Level.currentBPM / Speed, Level.beats(1), 1e-4);
        Assert.Equal(Level.Score.Tempo.BeatAt(SongTime - Tiles[1].entryTime), Level.songBeat, 0.1);
        PlayToEnd(fps: 30);
        RunUntil(static () => Controller.canExitLevel);
        Assert.Equal(new string('3', GCNS.worldData[Level.WorldId].medalCount),
            string.Concat(Persistence.GetMedalsForDLCLevel(Level.WorldId)));
    }
}
