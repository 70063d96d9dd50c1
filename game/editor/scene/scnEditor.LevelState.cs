namespace Tessaroon;

public sealed partial class scnEditor
{
    /// <summary>The state of the editor before a change, for one undo step.</summary>
    /// <param name="level">Null if the step only changes the selection or the shown panel.</param>
    /// <param name="floorEventTypeIndex">Index of the shown event, among the tile's events of its type.</param>
    public sealed record LevelState(
        LevelSnapshot? level, int[] selectedFloors, int[] selectedDecorationIndices, LevelEventType settingsEventType,
        LevelEventType floorEventType, int floorEventTypeIndex)
    {
        /// <summary>New names of the level's files after each save to another path since this state, in order.</summary>
        internal readonly List<FileRelocation> relocations = [];

        /// <summary>A new copy each time, with the files' current names; null if <see cref="level"/> is.</summary>
        public LevelData? data
        {
            get
            {
                LevelData? data = level?.Restore();
                if (data != null) relocations.ForEach(relocation => relocation.ApplyTo(data));
                return data;
            }
        }

        public override string ToString() => level?.ToString() ?? "no data";
    }
}
