namespace Tessaroon;

/// <summary>Holds a laid road against its score: in the studio, and where a level of the story plays from its sources.</summary>
public static class RoadCheck
{
    /// <summary>What is off, a line each.</summary>
    public static IEnumerable<string> FaultsOf(List<scrFloor> floors, LevelScore score) =>
        score.FaultsOf(floors.ConvertAll(floor => new RoadTile(
            score.Tempo.BeatAt(floor.entryTime - floors[1].entryTime), floor.midSpin, floor.holdLength >= 0, floor.numPlanets,
            floor.freeroam ? ((int)floor.freeroamDimensions.X, (int)floor.freeroamDimensions.Y) : default)));
}
