namespace Tessaroon;

/// <summary>Goes to tiles by bookmark, number or the text of a comment.</summary>
public sealed partial class scnEditor
{
    /// <summary>The bookmark so many steps away; the first and the last tile count as bookmarks too.</summary>
    public int GetBookmarkInDirection(int floor, bool isDirectionLeft, int moveAmount)
    {
        List<int> stops = [.. events.Where(static evnt => evnt.eventType == LevelEventType.Bookmark && evnt.active)
            .Select(static evnt => evnt.floor).Append(0).Append(floors.Count - 1).Append(floor).Distinct().Order()];
        return stops[Math.Clamp(stops.IndexOf(floor) + (isDirectionLeft ? -moveAmount : moveAmount), 0, stops.Count - 1)];
    }

    /// <param name="bookmarkIndex">Steps from the selection, backwards when negative; else its place in their list.</param>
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

    /// <summary>The tiles whose comments hold a text, in whatever case; all comments hold the empty one.</summary>
    public int[] SearchByComment(string text) =>
        [.. events.Where(evnt => evnt is { eventType: LevelEventType.EditorComment, active: true }
                && evnt.GetString("comment")?.Contains(text, StringComparison.InvariantCultureIgnoreCase) == true)
            .Select(static evnt => evnt.floor).Distinct().Order()];

    public void SelectFloorInfo(List<scrFloor>? selection) => findPanels.ShowSelection(selection ?? []);
}
