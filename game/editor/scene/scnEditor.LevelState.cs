namespace Tessaroon;

public sealed partial class scnEditor
{
    /// <summary>The editor as it was before a change: one step of undo.</summary>
    /// <param name="level">Only kept when the step changes the level, not for selections alone.</param>
    /// <param name="floorEventTypeIndex">Which event of its type the tile's inspector showed.</param>
    public sealed record LevelState(
        LevelMemory? level, int[] selectedFloors, int[] selectedDecorationIndices, LevelEventType settingsEventType,
        LevelEventType floorEventType, int floorEventTypeIndex)
    {
        /// <summary>Since then, one after the other.</summary>
        internal readonly List<FilesElsewhere> savesElsewhere = [];

        /// <summary>A level of its own each time.</summary>
        public LevelData? data
        {
            get
            {
                LevelData? data = level?.Recall();
                if (data != null) savesElsewhere.ForEach(files => files.NameIn(data));
                return data;
            }
        }

        public override string ToString() => level?.ToString() ?? "no data";
    }
}
