namespace Tessaroon;

/// <summary>Selects tiles by bookmark or number, and searches comments.</summary>
public sealed partial class scnEditor
{
    /// <summary>
    /// Returns the tile that is reached by moving a number of bookmarks from another tile. The first and the last tile count as
    /// bookmarks too.
    /// </summary>
    private int GetBookmarkInDirection(int floor, bool isDirectionLeft, int moveAmount)
    {
        List<int> stops = [.. events.Where(static evnt => evnt.eventType == LevelEventType.Bookmark && evnt.active)
            .Select(static evnt => evnt.floor).Append(0).Append(floors.Count - 1).Append(floor).Distinct().Order()];
        return stops[Math.Clamp(stops.IndexOf(floor) + (isDirectionLeft ? -moveAmount : moveAmount), 0, stops.Count - 1)];
    }

    /// <param name="bookmarkIndex">
    /// Number of bookmarks to move from the selection, backwards if negative; if not relative, from the start of the path.
    /// </param>
    public void SelectBookmark(int bookmarkIndex, bool selectRelative)
    {
        bool isLeft = bookmarkIndex < 0;
        int target = !selectRelative ? GetBookmarkInDirection(0, false, Math.Max(0, bookmarkIndex))
            : SelectionIsEmpty() ? isLeft ? 0 : floors.Count - 1
            : GetBookmarkInDirection(selectedFloors[isLeft ? 0 : ^1].seqID, isLeft, Math.Abs(bookmarkIndex));
        SelectFloor(floors[target]);
    }

    public void SelectBookmarkOrFloor()
    {
        int number = Math.Clamp(findPanels.Number, 0, floors.Count - 1);
        if (findPanels.Kind == FindFloorType.Bookmark) SelectBookmark(number, selectRelative: false);
        else SelectFloor(floors[number]);
    }

    /// <summary>
    /// Returns the tiles whose comments contain a text, ignoring case. An empty text finds all comments that aren't switched off.
    /// </summary>
    public int[] SearchByComment(string text) =>
        [.. events.Where(evnt => evnt is { eventType: LevelEventType.EditorComment, active: true }
                && evnt.GetString("comment")?.Contains(text, StringComparison.InvariantCultureIgnoreCase) == true)
            .Select(static evnt => evnt.floor).Distinct().Order()];

    private void SelectFloorInfo(List<scrFloor>? selection) => findPanels.ShowSelection(selection ?? []);
}
