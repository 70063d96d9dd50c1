/*
 * Keeps a list of tiles with matching comments and a position in it, and selects the tile at that
 * position in the editor. Search starts a new list at its first result, while Next and Prev search
 * again on each step, so that edits to the level between steps are noticed. The term, the list and
 * the position belong together: Refresh resets all three, and RefreshText shows them.
 */
namespace Tessaroon;

/// <summary>Searches the comments on tiles, and steps through the results.</summary>
public sealed class FindCommentPanel : QuorBase
{
    private TextField findValue = null!;
    private Text matchText = null!;
    private int[] targetFloors = [];
    private int selectedIndex = -1;
    /// <summary>
    /// Null until the first search, which keeps the text between the arrows blank. After that, a
    /// difference from the field means that the results are out of date.
    /// </summary>
    private string? lastSearchTerm;

    public SidePanel Side { get; private set; } = null!;

    public static FindCommentPanel Make(Transform parent)
    {
        SidePanel side = SidePanel.Make(parent, "Find Comment", 0.5f, new Vector2(340, 300));
        Panel panel = Panel.Make(side.Area, "editor.findComment.title");
        var commentPanel = new FindCommentPanel { Side = side, findValue = panel.Field("editor.findComment.findValue") };
        panel.Button("editor.findComment.findButton", isAccent: true).Clicked += commentPanel.Search;
        RectTransform stepButtonsArea = SceneObject.MakeRect("Steps", panel.Content).RectTransform;
        stepButtonsArea.SizeDelta = new Vector2(0, KitStyle.ControlHeight + KitStyle.Gap);
        Widgets.IconButton(Widgets.Area(stepButtonsArea, "Previous", Vector2.Zero, Vector2.Zero, new Vector2(KitStyle.ControlHeight)),
            "chevron-left")
            .Clicked += commentPanel.Prev;
        Widgets.IconButton(Widgets.Area(stepButtonsArea, "Next", Vector2.UnitX, Vector2.Zero, new Vector2(KitStyle.ControlHeight)),
            "chevron-right")
            .Clicked += commentPanel.Next;
        commentPanel.matchText = KitStyle.ControlText(stepButtonsArea, "Matches", TextAlign.Centre, KitStyle.LabelSize, KitStyle.ControlHeight);
        commentPanel.findValue.Submitted += () =>
        {
            commentPanel.Search();
            // Keep the focus, so that further typing changes the search instead of adding tiles.
            commentPanel.findValue.Focus();
        };
        commentPanel.RefreshText();
        side.Object.Add(commentPanel);
        return commentPanel;
    }

    public void Open()
    {
        Side.Show(true);
        findValue.Focus();
    }

    public void Refresh()
    {
        lastSearchTerm = findValue.Value;
        // With -1, a following step forward lands on index 0, the first result.
        selectedIndex = -1;
        targetFloors = editor.SearchByComment(lastSearchTerm);
    }

    public void Search()
    {
        Refresh();
        selectedIndex = targetFloors.Length > 0 ? 0 : -1;
        // Without results, the first tile is selected. The limit keeps the index valid if a
        // comment belongs to a tile past the end of the path.
        editor.SelectFloor(editor.floors[targetFloors.Length > 0 ? Math.Min(targetFloors[0], editor.floors.Count - 1) : 0]);
        RefreshText();
    }

    public void Next() => StepThroughResults(1);
    public void Prev() => StepThroughResults(-1);

    private void StepThroughResults(int direction)
    {
        if (findValue.Value != lastSearchTerm || targetFloors.Length == 0) Refresh();
        int[] found = editor.SearchByComment(lastSearchTerm!);
        // If the results are unchanged, the step counts from the last result, even if another tile
        // has been selected since.
        int next = found.SequenceEqual(targetFloors) ? selectedIndex + direction : NextIndexFromSelection(found, direction);
        // Steps don't wrap around: at the last result, Next leaves the selection as it is.
        if (next < 0 || next >= found.Length) return;
        (targetFloors, selectedIndex) = (found, next);
        if (targetFloors[next] >= editor.floors.Count) return;
        editor.SelectFloor(editor.floors[targetFloors[next]]);
        RefreshText();
    }

    /// <summary>
    /// Index of the next result, counted from the selected tile. Used if tiles or comments have changed since the last step.
    /// </summary>
    private static int NextIndexFromSelection(int[] found, int direction)
    {
        // With several tiles selected, a step forward starts from the last and a step back from
        // the first.
        int tile = editor.selectedFloors is [] ? -1 : editor.selectedFloors[direction > 0 ? ^1 : 0].seqID;
        // Relies on ascending tile numbers. For results 2, 5, 9 and tile 5, forward gives index 2
        // (tile 9) and back gives index 0 (tile 2).
        return direction > 0 ? found.Count(each => each <= tile) : found.Count(each => each < tile) - 1;
    }

    private void RefreshText() => matchText.Content = lastSearchTerm == null ? ""
        : targetFloors.Length == 0
        ? QelString.Get("editor.findComment.noMatches")
        : QelString.Get("editor.findComment.matches", ("current", selectedIndex + 1), ("total", targetFloors.Length));
}
