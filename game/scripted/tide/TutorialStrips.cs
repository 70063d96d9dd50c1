namespace Tessaroon;

/// <summary>Two strips, from beat 3 and from beat 9, with a hole for each press; the second one ends with a goal.</summary>
public sealed class TutorialStrips : StoryPiece
{
    private const float FirstStartBeat = 3, EndBeat = 10;

    [Part] private SceneObject strips = null!;

    private StripSpawner spawner = null!;

    public override void SetUp() => spawner =
        new StripSpawner(StripSpawner.MakeStrips(strips, isTutorial: true), FindPresses(), FirstStartBeat, EndBeat, endsWithGoal: true);

    public override void RegisterActions() => mu(0, CubicleUpdate, 99);

    public void CubicleUpdate() => spawner.Update((float)songBeat);

    /// <summary>Finds the beat of each press. A midspin is one press for two tiles, which are reached at the same time.</summary>
    private List<(double Beat, int Tile)> FindPresses()
    {
        var presses = new List<(double, int)>();
        double startTime = lm.listFloors[1].entryTime, beatSeconds = level.Score.Tempo.DurationSeconds(0, 1);
        for (int tile = 1; tile < lm.listFloors.Count; tile++)
            if (!lm.listFloors[tile - 1].midSpin)
                presses.Add((Math.Round((lm.listFloors[tile].entryTime - startTime) / beatSeconds, 3), tile));
        return presses;
    }
}
