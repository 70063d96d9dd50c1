namespace Tessaroon;

/// <summary>
/// Compares a path with its score. Used by the studio, and by graded story levels if the game runs from its sources.
/// </summary>
public static class PathCheck
{
    /// <summary>Describes the differences, one per line.</summary>
    public static IEnumerable<string> FindDifferences(List<scrFloor> floors, LevelScore score) =>
        score.FindMismatches(floors.ConvertAll(floor => new PathTile(
            score.Tempo.BeatAt(floor.entryTime - floors[1].entryTime), floor.midSpin, floor.holdLength >= 0, floor.numPlanets,
            floor.freeroam ? ((int)floor.freeroamDimensions.X, (int)floor.freeroamDimensions.Y) : default)));
}
