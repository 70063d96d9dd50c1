namespace Tessaroon;

/// <summary>Binds a level's events to its tiles, each time the path has been built.</summary>
public sealed partial class scnGame
{
    public void ApplyEventsToFloors(List<scrFloor> floors) => ApplyEventsToFloors(floors, levelData, levelMaker, levelData.levelEvents);

    public static void ApplyEventsToFloors(List<scrFloor> floors, LevelData levelData, scrLevelMaker lm, IReadOnlyList<LevelEvent> events) { } // declared only
}
