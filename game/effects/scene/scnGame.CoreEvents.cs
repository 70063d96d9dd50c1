namespace Tessaroon;

/// <summary>The level events that decide how tiles are played: speed, direction, holds, planets, pauses.</summary>
public sealed partial class scnGame
{
    public void ApplyCoreEventsToFloors(List<scrFloor> floors) => ApplyCoreEventsToFloors(floors, levelData, levelData.levelEvents, null);

    /// <summary>Walks the path once; what holds from a tile onward is carried along. The entry times read the result.</summary>
    public static void ApplyCoreEventsToFloors(List<scrFloor> floors, LevelData levelData, IReadOnlyList<LevelEvent> events,
        List<LevelEvent>[]? floorEvents) { } // declared only
}
