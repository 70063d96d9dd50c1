using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>
/// Builds the tiles of a level as the game scene does, up to the point where effects would be attached. Needs a host.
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
        scnGame.SetUpTiles(game.floors, game.levelData, game.levelMaker, game.events);
        game.levelMaker.CalculateFloorAngleLengths();
        return game.floors;
    }
}
