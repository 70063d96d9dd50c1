/*
 * Checks a dropdown with a search field, and the small graph that draws the curve of an ease. The
 * constructor builds a list of nine colours and records each reported choice in chosen, where null
 * stands for a cleared selection. Tests open the list by its button or field, then type, use keys
 * or click, and compare the selected item, the visible items and the reports. Selecting by code
 * isn't reported, which lets a test set a starting item and still expect chosen to be empty.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

public class DropdownTests : KitTest
{
    private readonly TweakableDropdown dropdown;
    private readonly List<string?> chosen = [];

    public DropdownTests()
    {
        string[] colours = ["red-hot", "red", "green", "blue", "grey", "white", "black", "pink", "plum"];
        dropdown = TweakableDropdown.Make(Area(100, 600, 250, 36), colours);
        dropdown.onValueChanged = item => chosen.Add(item?.value);
        Frames(1);
    }

    /// <summary>
    /// Joins the values of the enabled items in list order, so that one comparison covers both the
    /// filter and the order.
    /// </summary>
    private string Shown => string.Join(" ", dropdown.enabledItems.Select(static item => item.value));

    [Fact]
    public void Typing_searches_the_list_and_Return_selects_the_match()
    {
        Click(dropdown.inputField);
        Frames(1);
        Assert.True(dropdown.isShowingList);
        // The search ignores case and lets a space match the hyphen, so "RED H" finds "red-hot"
        // and marks its first five characters.
        Type(dropdown.inputField, "RED H");
        Frames(1);
        Assert.Equal("red-hot", Shown);
        Assert.Equal("<color=#38B8FF>red-h</color>ot", dropdown.items[0].text.Content);
        Press(KeyCode.Return);
        Assert.Equal(["red-hot"], chosen);
        Assert.Equal(("red-hot", false), (dropdown.inputField.Value, dropdown.isShowingList));
        // The colour tags of the search must be gone from the item once the choice is made.
        Assert.Equal("red-hot", dropdown.items[0].text.Content);
        Click(dropdown.dropdownButton);
        // Both "pink" and "plum" match "p", and "pink" comes first. If Return used the outdated
        // list, it would choose the wrong item.
        Type(dropdown.inputField, "p");
        Frames(1);
        // Press Return before the list shows the matches for the typed text.
        Type(dropdown.inputField, "plum");
        Press(KeyCode.Return);
        Assert.Equal(["red-hot", "plum"], chosen);
    }

    /// <summary>
    /// Each round leaves something unfinished, either a moved arrow selection or a typed search,
    /// and closes the list. When it is opened again, Return must confirm the selected item and not
    /// that leftover.
    /// </summary>
    [Fact]
    public void Return_without_a_new_choice_keeps_the_selected_item()
    {
        dropdown.SelectValue("green");
        Click(dropdown.dropdownButton);
        Press(KeyCode.DownArrow);
        Press(KeyCode.Escape);
        // The inspector shows another event, which has another value.
        dropdown.SelectValue("blue");
        Click(dropdown.dropdownButton);
        Type(dropdown.inputField, "re");
        Point(900, 100);
        Press(KeyCode.Mouse0);
        Frames(1);
        Click(dropdown.dropdownButton);
        Press(KeyCode.Return);
        Assert.Equal(("blue", false), (dropdown.selectedItem!.value, dropdown.isShowingList));
        Click(dropdown.dropdownButton);
        Press(KeyCode.DownArrow);
        Press(KeyCode.Escape);
        Click(dropdown.dropdownButton);
        Press(KeyCode.Return);
        Assert.Empty(chosen);
    }

    [Fact]
    public void Only_the_selected_item_is_highlighted_after_several_changes()
    {
        // Green comes first and last, so a highlight that stays behind on an earlier item, or is
        // lost on the second visit, shows up in the list below.
        foreach (string value in new[] { "green", "blue", "grey", "green" }) dropdown.SelectValue(value);
        Click(dropdown.dropdownButton);
        Assert.Equal(["green"], dropdown.items.FindAll(static item => item.isArrowSelected).Select(static item => item.value));
    }

    /// <summary>
    /// The middle is the height at half time: OutQuad gives 1 - 0.5² = 0.75. OutBack rises above
    /// its end value to about 1.1, so its curve is scaled down to fit, and 1.088 / 1.1 is about
    /// 0.988.
    /// </summary>
    [Theory]
    [InlineData(Ease.Linear, 1, 0.5f)]
    [InlineData(Ease.OutQuad, 1, 0.75f)]
    [InlineData(Ease.OutBack, 1, 0.988f)]
    public void The_curve_of_an_ease_fills_the_height_of_its_rectangle(Ease ease, float highest, float middle)
    {
        EaseGraphRenderer graph = EaseGraphRenderer.Make(Area(500, 600, 100, 36), 0, Color.White);
        // With 101 points, index 50 lies exactly at half time.
        graph.pointCount = 101;
        graph.Show(ease.ToString());
        float[] heights = [.. graph.lineRenderer.Points.Select(point => point.Y / graph.size.Y)];
        Assert.Equal(highest, heights.Max(), 0.001f);
        Assert.Equal(middle, heights[50], 0.001f);
        Assert.Equal(graph.size.X, graph.lineRenderer.Points[^1].X);
        // A name that is no ease hides the graph.
        graph.Show("none");
        Assert.False(graph.Object.ActiveSelf);
    }

    [Fact]
    public void Arrow_keys_move_through_the_list_and_a_click_selects_an_item_or_closes_it()
    {
        Click(dropdown.dropdownButton);
        Press(KeyCode.DownArrow);
        Press(KeyCode.DownArrow);
        // Two presses lead to index 2, so a list without a selection starts at index 0.
        Assert.Equal(2, dropdown.arrowSelectIndex);
        Hold(KeyCode.LeftControl);
        Press(KeyCode.DownArrow);
        Release(KeyCode.LeftControl);
        // Control with the down arrow jumps to the last of the nine items, and the list scrolls to
        // its lower end, position 0. Without that scrolling the click on item 7 could miss it.
        Assert.Equal(8, dropdown.arrowSelectIndex);
        Assert.Equal(0, dropdown.dropdownScroll.VerticalNormalizedPosition, 0.001f);
        Click(dropdown.items[7]);
        Assert.Equal(["pink"], chosen);
        // The field keeps the focus, so that Tab continues from there.
        Assert.True(dropdown.inputField is { IsFocused: true, IsEditing: false });
        Click(dropdown.dropdownButton);
        Assert.True(dropdown.isShowingList);
        Point(900, 100);
        Press(KeyCode.Mouse0);
        Frames(1);
        Assert.False(dropdown.isShowingList);
        Click(dropdown.dropdownButton);
        // Another field takes the focus, while the pointer is still over the dropdown.
        TextField next = KitFields.Make(Area(500, 600, 100, 36));
        next.Focus();
        Frames(1);
        Assert.Equal((false, true), (dropdown.isShowingList, next.IsEditing));
        Click(dropdown.dropdownButton);
        // Escape closes the list and keeps the earlier choice in the field.
        Press(KeyCode.Escape);
        Assert.False(dropdown.isShowingList);
        Assert.Equal("pink", dropdown.inputField.Value);
    }

    [Fact]
    public void Return_adds_a_typed_value_that_is_not_in_the_list_if_it_is_accepted()
    {
        dropdown.suggestiveList = true;
        dropdown.suggestiveListItemAppendCriteria = static text => text != "no";
        // The refused text comes first, so the second round also shows that a refusal doesn't
        // block later input. The item for a search without result appears in both rounds, since
        // the criterion matters only on Return.
        foreach (string typed in (string[])["no", "violet"])
        {
            Click(dropdown.dropdownButton);
            Type(dropdown.inputField, typed);
            Frames(1);
            Assert.True(dropdown.searchNotFoundItem!.isVisible);
            Press(KeyCode.Return);
        }
        Assert.Equal(["violet"], chosen);
        Assert.Equal("violet", dropdown.itemValues[^1]);
    }

    [Fact]
    public void Removing_the_selected_item_clears_the_selection_and_removing_others_keeps_it()
    {
        dropdown.SelectValue("blue");
        Assert.True(dropdown.RemoveItem("red"));
        // Blue moves from index 3 to 2 because red stood before it, and the selection follows the
        // item and not the index.
        Assert.Equal(("blue", 2), (dropdown.selectedItem!.value, dropdown.selectedItem.index));
        Assert.False(dropdown.RemoveItem("red"));
        // One call removes blue and grey and still returns true, although "none" isn't in the
        // list. Since blue was selected, null is reported.
        Assert.True(dropdown.RemoveItems(["blue", "grey", "none"]));
        Assert.Null(dropdown.selectedItem);
        Assert.Null(chosen[^1]);
        Assert.Equal("red-hot green white black pink plum", Shown);
    }
}
