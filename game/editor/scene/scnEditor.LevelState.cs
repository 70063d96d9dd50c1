namespace Tessaroon;

public sealed partial class scnEditor
{
    /// <summary>The editor as it was before a change: one step of undo.</summary>
    /// <param name="data">Only kept when the step changes the level, not for selections alone.</param>
    /// <param name="floorEventTypeIndex">Which event of its type the tile's inspector showed.</param>
    public sealed record LevelState(
        LevelData? data, int[] selectedFloors, int[] selectedDecorationIndices, LevelEventType settingsEventType,
        LevelEventType floorEventType, int floorEventTypeIndex)
    {
        public override string ToString() => data == null ? "no data" : string.Concat(data.levelEvents);
    }
}
