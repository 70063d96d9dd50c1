using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>
/// The tiles of a level as the game scene builds them for play, up to the point where effects would be bound to them. Needs a
/// host.
/// </summary>
internal static class LevelTiles
{
    public static List<scrFloor> Build(string level, HeadlessHost host)
    {
        if (GCS.internalLevelName == null) GCS.customLevelPaths = [level];
        Scenes.Load(GCNS.sceneGame);
        host.RunFrame();
        scnGame game = scnGame.instance;
        game.LoadLevel(level, out _);
        game.RemakePath(applyEventsToFloors: false, remakeLevel: true);
        scnGame.SetTilesUp(game.floors, game.levelData, game.levelMaker, game.events);
        game.levelMaker.CalculateFloorAngleLengths();
        return game.floors;
    }

    /// <summary>What is off in a built level, a line each.</summary>
    public static IEnumerable<string> FaultsOf(List<scrFloor> floors, LevelScore score) =>
        score.FaultsOf(floors.ConvertAll(floor => new RoadTile(
            score.Tempo.BeatAt(floor.entryTime - floors[1].entryTime), floor.midSpin, floor.holdLength >= 0, floor.numPlanets,
            floor.freeroam ? ((int)floor.freeroamDimensions.X, (int)floor.freeroamDimensions.Y) : default)));
}
