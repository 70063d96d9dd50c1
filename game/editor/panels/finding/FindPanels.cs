/*
 * Creates the three search panels, and runs the one for tiles itself. The editor's
 * SelectBookmarkOrFloor reads Kind and Number from here and selects the tile, and the editor
 * reports selections back through ShowSelection.
 */
namespace Tessaroon;

/// <summary>Finds tiles by number or bookmark, comments by their text, and events.</summary>
public sealed class FindPanels : QuorBase
{
    private Tabs kindTabs = null!;
    private TextField numberField = null!;
    private Text selectionText = null!;

    public SidePanel FloorPanel { get; private set; } = null!;
    public FindCommentPanel Comments { get; private set; } = null!;
    public FindEventPanel Events { get; private set; } = null!;

    /// <summary>
    /// The choices in OnCreate must keep the order of the enum, because the index is cast directly.
    /// </summary>
    public FindFloorType Kind => (FindFloorType)kindTabs.SelectedIndex;
    /// <summary>
    /// An empty field or a number too large for an int, such as 99999999999, counts as 0.
    /// </summary>
    public int Number => int.TryParse(numberField.Value, out int value) ? value : 0;

    public override void OnCreate()
    {
        FloorPanel = SidePanel.Make(Transform, "Find Tile", 0.5f, new Vector2(340, 330));
        Panel panel = Panel.Make(FloorPanel.Area, "editor.findFloor.title");
        kindTabs = panel.Choice("editor.findFloor.type", "enum.FindFloorType.Floor", "enum.FindFloorType.Bookmark");
        numberField = panel.Field("editor.findFloor.value");
        numberField.Accepts = char.IsAsciiDigit;
        numberField.Submitted += () =>
        {
            editor.SelectBookmarkOrFloor();
            // Close the panel. Otherwise its shortcut, pressed for the next search, would close it, and the digits typed next
            // would run commands.
            ShowFloorPanel(false);
        };
        // Unlike submitting the field, the button leaves the panel open.
        panel.Button("editor.findFloor", isAccent: true).Clicked += () => editor.SelectBookmarkOrFloor();
        selectionText = panel.Note("editor.findFloor.currFloor");
        ShowSelection([]);
        Comments = FindCommentPanel.Make(Transform);
        Events = FindEventPanel.Make(Transform);
    }

    /// <summary>
    /// Shows the number of the first tile in the list and how many there are. An empty list gives
    /// the text for none and a count of 0.
    /// </summary>
    public void ShowSelection(List<scrFloor> floors) => selectionText.Content = QelString.Get("editor.findFloor.currFloor",
        ("seqID", floors.Count > 0 ? floors[0].seqID.ToString() : QelString.Get("editor.findFloor.none")),
        ("floorCount", floors.Count));

    public void ShowFloorPanel(bool show)
    {
        FloorPanel.Show(show);
        if (show) numberField.Focus();
    }
}
