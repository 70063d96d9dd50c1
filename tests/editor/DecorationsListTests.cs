/*
 * Operates the editor's list of decorations: its rows, search, selection, keys and dragging, along
 * with undo and the drawing order. The constructor opens the editor and builds a separate list,
 * which all tests but those that open the editor again work on. Rows exist only while they are in
 * view, so Row and MiddleOf need an index that is currently visible. Input goes through Host, and
 * frames must run in between, since the list reacts to input and changes only as frames pass.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Editor;

public class DecorationsListTests : EditorTest
{
    /// <summary>
    /// Belongs to the scene that the constructor opened. A test that calls OpenEditor again must
    /// not use it afterwards.
    /// </summary>
    private readonly PropertyControl_DecorationsList list;

    /// <summary>Adds 40 decorations, t0 to t39: texts, and every fourth a picture. The list shows about ten of them.</summary>
    public DecorationsListTests()
    {
        OpenEditor();
        for (int i = 0; i < 40; i++)
        {
            // The remainder is 3 for t3, t7 and so on up to t39, which makes ten pictures.
            LevelEvent text = Editor.AddDecoration(i % 4 == 3 ? LevelEventType.AddDecoration : LevelEventType.AddText);
            text["tag"] = "t" + i;
        }
        RectTransform area = SceneObject.MakeRect("list", Editor.levelEditorCanvas.Transform).RectTransform;
        (area.AnchorMin, area.AnchorMax, area.SizeDelta) = (Vector2.Zero, Vector2.UnitY, new Vector2(340, 0));
        (area.OffsetMin, area.OffsetMax) = (new Vector2(0, 154), new Vector2(340, 0));
        // The editor must know this list before the frames run, because its keys and selection
        // work through this property.
        Editor.propertyControlDecorationsList = list = PropertyControl_DecorationsList.Make(area);
        Frames(3);
    }

    /// <summary>
    /// Follows the list's current filter and order, not the whole level.
    /// </summary>
    private string Tags => string.Join(" ", list.filteredEvents.Select(static each => each["tag"]));
    /// <summary>
    /// The index counts filtered events. The result is null for a row out of view, despite the
    /// exclamation mark, and one test relies on that.
    /// </summary>
    private ListItem Row(int index) => list.SearchForVisibleItem(list.filteredEvents[index])!;

    /// <summary>
    /// A row's position is its upper edge and Y grows upwards, so half a height is subtracted.
    /// </summary>
    private Vector2 MiddleOf(ListItem row) =>
        new(row.rt.Position.X + 60, row.rt.Position.Y - PropertyControl_List.itemHeight / 2);

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_End_key_selects_the_last_row_of_a_visible_list_or_else_the_last_tile(bool isSeen)
    {
        Editor.SelectDecoration(5);
        // The same key serves tiles and decorations, and whether the panel is seen decides between
        // them.
        Editor.settingsPanel.ShowInspector(isSeen, forceAction: true);
        Tap(KeyCode.End);
        Assert.Equal(isSeen, Editor.selectedDecorations.Contains(Level.decorations[^1]));
        Assert.Equal(!isSeen, Editor.selectedFloors.Contains(Editor.floors[^1]));
    }

    [Fact]
    public void Duplicated_decorations_directly_follow_their_originals()
    {
        OpenEditor();
        foreach (string text in new[] { "a", "b", "c", "d" }) Editor.AddDecoration(LevelEventType.AddText)["decText"] = text;
        // Selected in reverse order, to show that the copies follow the level's order and not that
        // of the selection.
        Editor.AddDecorationsToSelection([Level.decorations[2], Level.decorations[0]]);
        Editor.DuplicateDecorations();
        Assert.Equal(["a", "a", "b", "c", "c", "d"], Level.decorations.Select(static each => each["decText"]));
        AssertDrawnInOrder();
    }

    /// <summary>
    /// At the same depth, objects that were created later are drawn in front, so they must have the order of the list.
    /// </summary>
    private void AssertDrawnInOrder()
    {
        Frames(1);
        // Ids rise with creation, so sorting by them gives the drawing order. The next line checks
        // the order of the editor's own collection, which could differ from it.
        Assert.Equal(Level.decorations, Editor.allDecorations.OrderBy(static each => each.Id).Select(static each => each.sourceLevelEvent));
        Assert.Equal(Level.decorations, Editor.allDecorations.Select(static each => each.sourceLevelEvent));
    }

    [Fact]
    public void Only_rows_in_view_exist_and_scrolling_reuses_them()
    {
        // Counts the rows that fit completely. One more may be cut off at the lower edge, and
        // after scrolling one at each edge, hence room + 1 and room + 2.
        int room = (int)(list.viewportRect.Size.Y / PropertyControl_List.itemHeight);
        Assert.InRange(list.ShownItems.Count, room, room + 1);
        int made = list.listItemPool.pooledItems.Count;
        list.RefreshScrollRectPosition(list.filteredEvents[30]);
        // Scrolling is smooth and needs these frames to reach its target.
        Frames(30);
        Assert.NotNull(Row(30));
        Assert.Null(Row(0));
        Assert.InRange(list.ShownItems.Count, room, room + 2);
        // If scrolling made new rows instead of reusing them, the pool would grow by far more than
        // two.
        Assert.InRange(list.listItemPool.pooledItems.Count, made, made + 2);
    }

    [Fact]
    public void Refreshing_the_list_keeps_its_row_objects_so_that_presses_continue()
    {
        ListItem row = Row(2);
        list.OnDecorationUpdate();
        Frames(2);
        Assert.Same(row, Row(2));
        Assert.True(row.Object.IsActive);
    }

    /// <summary>
    /// Words match regardless of case, as "T39" shows. "no" must find nothing, although labels such
    /// as "(no tag)" contain it, and a floor that isn't a number matches nothing rather than
    /// everything.
    /// </summary>
    [Theory]
    [InlineData("tag:t7", "t7")]
    [InlineData("T39", "t39")]
    [InlineData("no", "")]
    [InlineData("type:image", "t3 t7 t11 t15 t19 t23 t27 t31 t35 t39")]
    [InlineData("floor:x", "")]
    public void Search_finds_decorations_by_word_tag_and_type(string search, string tags)
    {
        list.searchField.Value = search;
        list.FilterSearchResults(search, adjustRect: true);
        Frames(2);
        Assert.Equal(tags, Tags);
        // Splitting an empty string gives one element, so no result has to be counted separately.
        // No more than ten rows fit into view.
        Assert.Equal(Math.Min(10, tags.Length == 0 ? 0 : tags.Split(' ').Length), list.ShownItems.Count);
    }

    [Fact]
    public void Keys_move_through_a_visible_list_and_a_range_skips_decorations_that_the_search_hides()
    {
        Editor.SelectDecoration(0);
        Frames(1);
        // Going up from the first row wraps around to the last.
        Press(KeyCode.UpArrow);
        Assert.Equal("t39", Editor.selectedDecorations.Single()["tag"]);
        Press(KeyCode.Home);
        Assert.Equal("t0", Editor.selectedDecorations.Single()["tag"]);
        Press(KeyCode.End);
        Assert.Equal("t39", Editor.selectedDecorations.Single()["tag"]);
        list.searchField.Value = "type:image";
        list.FilterSearchResults("type:image", adjustRect: false);
        Editor.SelectDecoration(list.filteredEvents[0]);
        Editor.unsavedChanges = false;
        list.SelectItemsInRange(list.filteredEvents[2]);
        // A selection isn't an edit, so it must not mark the level as changed.
        Assert.False(Editor.unsavedChanges);
        // The range runs from t3 to t11 among the filtered rows, so t4 to t6 and t8 to t10 stay
        // unselected.
        Assert.Equal(["t3", "t7", "t11"], Editor.selectedDecorations.Select(static each => each["tag"]));
        list.Object.SetActive(false);
        Press(KeyCode.End);
        // With the list hidden, End goes to the last tile, which has the number 10 here.
        Assert.Equal(10, Selected);
    }

    [Fact]
    public void Selecting_a_range_does_not_scroll_and_arrow_keys_continue_after_its_last_row()
    {
        Editor.SelectDecoration(30);
        Frames(30);
        // Scrolls back to the top, away from row 30, so that any scrolling by the next selection
        // would show.
        list.smoothScrollRect.scrollRect.Offset = Vector2.Zero;
        Frames(2);
        list.SelectItemsInRange(list.filteredEvents[1]);
        Frames(30);
        Assert.Equal((30, Vector2.Zero), (Editor.selectedDecorations.Count, list.smoothScrollRect.scrollRect.Offset));
        // The range is 1 to 30, selected upwards. Down continues from its lower end and gives t31,
        // not t2.
        Press(KeyCode.DownArrow);
        Assert.Equal("t31", Editor.selectedDecorations.Single()["tag"]);
    }

    [Fact]
    public void Hiding_a_decoration_in_its_panel_shows_the_closed_eye_in_its_row()
    {
        Editor.SelectDecoration(0);
        Frames(30);
        var row = (ListItem_Decoration)Row(0);
        Assert.False(row.eyeButton.IsAwake);
        Editor.levelEventsPanel.disableEventButton.Click();
        Frames(1);
        Assert.True(row.eyeButton.IsAwake);
    }

    [Fact]
    public void Clicking_a_row_shows_its_buttons_for_hiding_and_locking()
    {
        Host.MovePointer(MiddleOf(Row(1)));
        // The pointer needs a frame over the row before the press.
        Frames(1);
        Press(KeyCode.Mouse0);
        Frames(2);
        var row = (ListItem_Decoration)Row(1);
        Assert.Equal((true, true, true), (row.IsSelected(), row.eyeButton.IsAwake, row.lockButton.IsAwake));
    }

    /// <summary>Drags the second row to just after the fourth, without releasing the button.</summary>
    private void DragSecondRow()
    {
        Editor.SelectDecoration(1, showPanel: false);
        Frames(2);
        Host.MovePointer(MiddleOf(Row(1)));
        Frames(1);
        Host.Press(KeyCode.Mouse0);
        Frames(1);
        Host.MovePointer(MiddleOf(Row(3)));
        Frames(2);
        // One unit below the upper edge of row 4, so the nearest gap is the one between t3 and t4.
        Host.MovePointer(new Vector2(MiddleOf(Row(4)).X, Row(4).rt.Position.Y - 1));
        Frames(2);
        // Guards the callers: without a drag in progress, their checks of a cancelled drag would
        // pass for nothing.
        Assert.True(PropertyControl_List.isDraggingItems);
    }

    [Theory]
    [InlineData(false, "t0 t2 t3 t4")]
    [InlineData(true, "t0 t1 t2 t3 t4")]
    public void Deleting_a_dragged_row_cancels_the_drag_even_if_the_deletion_is_undone(bool isUndone, string left)
    {
        DragSecondRow();
        Editor.DeleteMultiSelectionDecorations();
        Frames(2);
        // Undo brings the dragged decoration back while the button is still down. Even so, the
        // release must not move it.
        if (isUndone) Editor.Undo();
        Frames(2);
        Host.Release(KeyCode.Mouse0);
        Frames(2);
        // Another selection after the release must not complete the old drag either.
        Editor.SelectDecoration(5);
        Frames(2);
        Assert.StartsWith(left, Tags);
        Assert.Equal((isUndone ? 40 : 39, false), (Level.decorations.Count, PropertyControl_List.isDraggingItems));
    }

    [Fact]
    public void Escape_cancels_a_drag_without_changing_the_level()
    {
        DragSecondRow();
        Tap(KeyCode.Escape);
        // Taken while the button is still held, so that a step added by the release would be
        // noticed.
        int steps = Editor.undoStates.Count;
        Host.Release(KeyCode.Mouse0);
        Frames(3);
        Assert.StartsWith("t0 t1 t2 t3 t4", Tags);
        Assert.Equal((steps, false), (Editor.undoStates.Count, PropertyControl_List.isDraggingItems));
    }

    [Fact]
    public void Dragging_a_selected_row_moves_it_in_one_undo_step()
    {
        DragSecondRow();
        int steps = Editor.undoStates.Count;
        Host.Release(KeyCode.Mouse0);
        Frames(3);
        Assert.StartsWith("t0 t2 t3 t1 t4", Tags);
        AssertDrawnInOrder();
        // Moving a row removes and inserts it, but one undo must revert both.
        Assert.Equal(steps + 1, Editor.undoStates.Count);
    }

    /// <param name="edges">Rows whose upper edges the pointer visits. At the last, the button is released immediately.</param>
    [Theory]
    [InlineData("1", 1, "3", "t0 t2 t1 t3 t4 t5")]
    [InlineData("1", 1, "2", "t0 t1 t2 t3 t4 t5")]
    [InlineData("1", 1, "5 1", "t0 t1 t2 t3 t4 t5")]
    [InlineData("4", 4, "2 0", "t4 t0 t1 t2 t3 t5")]
    [InlineData("1 3", 1, "5", "t0 t2 t4 t1 t3 t5")]
    [InlineData("1 3", 1, "3", "t0 t2 t1 t3 t4 t5")]
    public void Dragged_rows_land_at_the_line(string selected, int pressed, string edges, string order)
    {
        // Selected rows land together, in level order, at the last edge visited. With t1 and t3
        // dropped at the upper edge of row 5, the others are t0 t2 t4 t5 and the two go in before
        // t5: t0 t2 t4 t1 t3 t5. Dropping a row at its own upper or lower edge changes nothing.
        Editor.AddDecorationsToSelection([.. selected.Split(' ').Select(static each => Level.decorations[int.Parse(each)])]);
        Frames(2);
        Host.MovePointer(MiddleOf(Row(pressed)));
        Host.Press(KeyCode.Mouse0);
        Frames(1);
        foreach (string row in edges.Split(' '))
        {
            // The frame runs before each move, so none follows the last one and the release must
            // use the newest pointer position.
            Frames(1);
            Host.MovePointer(MiddleOf(Row(int.Parse(row))) + new Vector2(0, PropertyControl_List.itemHeight / 2 - 1));
        }
        Host.Release(KeyCode.Mouse0);
        Frames(3);
        Assert.StartsWith(order, Tags);
    }

    /// <summary>Exactly between two rows, the pointer may be over neither of them.</summary>
    [Fact]
    public void The_drop_line_is_between_two_rows_even_if_the_pointer_is_exactly_there()
    {
        Editor.SelectDecoration(2);
        Frames(2);
        Vector2 place = MiddleOf(Row(2));
        Host.MovePointer(place);
        Host.Press(KeyCode.Mouse0);
        Frames(1);
        for (int row = 0; row < 10; row++)
        {
            float edge = Row(row).rt.Position.Y;
            Host.MovePointer(place with { Y = edge });
            Frames(1);
            // The dragged row keeps its place in the list during the drag, so its own edges are
            // tested as well.
            Assert.Equal(edge, list.draggingIndicatorBar.Position.Y, 0.01f);
        }
    }

    [Fact]
    public void Dragging_a_row_below_the_last_one_moves_it_to_the_end()
    {
        // Leaves t9, t19, t29 and t39, so row 0 is t9.
        list.FilterSearchResults("9", adjustRect: false);
        Editor.SelectDecoration(9, ignoreAdjustRect: true);
        Frames(2);
        Vector2 place = MiddleOf(Row(0));
        Host.MovePointer(place);
        Host.Press(KeyCode.Mouse0);
        Frames(1);
        // One row down starts the drag, and seven rows down is well below the last of the four.
        foreach (int rows in new[] { 1, 7 })
        {
            Host.MovePointer(place - new Vector2(0, rows * PropertyControl_List.itemHeight));
            Frames(1);
        }
        Host.Release(KeyCode.Mouse0);
        Frames(1);
        Assert.Equal(["t39", "t9"], Level.decorations.TakeLast(2).Select(static each => each["tag"]));
    }

    [Fact]
    public void The_drop_line_stays_between_rows_when_the_list_scrolls_during_a_drag()
    {
        Editor.SelectDecoration(1);
        Frames(2);
        Host.MovePointer(MiddleOf(Row(1)));
        Host.Press(KeyCode.Mouse0);
        Frames(1);
        Host.MovePointer(MiddleOf(Row(5)));
        Frames(1);
        // Scrolls while the pointer rests, so the rows move beneath it and the line must be worked
        // out anew.
        list.smoothScrollRect.scrollRect.Offset = new Vector2(0, 100);
        Frames(3);
        Host.MovePointer(MiddleOf(Row(8)) + new Vector2(0, PropertyControl_List.itemHeight / 2 - 4));
        Frames(2);
        Assert.Equal(Row(8).rt.Position.Y, list.draggingIndicatorBar.Position.Y, 0.01f);
        Host.Release(KeyCode.Mouse0);
        Frames(3);
        Assert.StartsWith("t0 t2 t3 t4 t5 t6 t7 t1 t8", Tags);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(100)]
    public void Selecting_a_decoration_moves_the_camera_to_it_even_if_it_is_transparent(float opacity)
    {
        LevelEvent far = Editor.AddDecoration(LevelEventType.AddText);
        (far["position"], far["parallax"], far["opacity"]) = (new Vector2(20, 10), new Vector2(90, 90), opacity);
        Editor.UpdateDecorationObject(far);
        // The camera starts from two different tiles, since a parallax of 90 makes the shown place
        // depend on where the camera is.
        foreach (int tile in new[] { 10, 0 })
        {
            Select(tile);
            Frames(60);
            Editor.SelectDecoration(far);
            Frames(60);
            // Positions of decorations are given in tiles, so they are scaled to the units of the
            // scene.
            Vector2 place = new Vector2(20, 10) * scrController.instance!.tileSize;
            Assert.InRange(Vector2.Distance(Editor.camera.Transform.Position.xy(), place), 0, 0.01f);
        }
    }

    [Fact]
    public void Deleted_decorations_leave_the_list_and_undo_brings_them_back()
    {
        Editor.SelectDecoration(1, showPanel: false);
        Frames(2);
        Editor.DeleteMultiSelectionDecorations();
        Frames(2);
        Assert.StartsWith("t0 t2", Tags);
        Editor.Undo();
        Frames(2);
        Assert.StartsWith("t0 t1 t2", Tags);
        // The row must hold the very event that is in the level now. With an equal one from before
        // the undo, edits through the row would miss the level.
        Assert.Same(Editor.decorations[0], Row(0).sourceLevelEvent);
    }

    [Fact]
    public void Hide_all_and_lock_all_still_apply_after_an_edit_has_recreated_the_decorations()
    {
        list.ToggleHideAll();
        list.ToggleLockAll();
        // Tested with the list open and hidden, because the two settings must not depend on the
        // list being active.
        foreach (bool isOpen in new[] { true, false })
        {
            list.Object.SetActive(isOpen);
            Select(3);
            Editor.CreateFloor(90f);
            Frames(3);
            Assert.All(Editor.allDecorations, static each => Assert.Equal((false, true), (each.GetVisible(), each.forceLock)));
        }
    }

    [Fact]
    public void A_selected_picture_has_handles_unless_all_decorations_are_locked()
    {
        // Number 3 is the first picture; the ones before it are texts.
        Editor.SelectDecoration(3);
        Frames(3);
        Assert.NotEmpty(World.FindAll<TransformGizmo>());
        list.ToggleLockAll();
        Frames(3);
        Assert.Empty(World.FindAll<TransformGizmo>());
    }

    /// <summary>
    /// Press and release get a frame each, so the key is seen as held before it is let go.
    /// </summary>
    private void Press(KeyCode key)
    {
        Host.Press(key);
        Host.RunFrame();
        Host.Release(key);
        Host.RunFrame();
    }
}
