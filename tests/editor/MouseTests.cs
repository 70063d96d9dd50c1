/*
 * Plays mouse and keyboard input into the level editor frame by frame and checks what gets
 * selected, moved, resized or zoomed. A test opens the editor, prepares tiles, events or
 * decorations, and then acts through the helpers at the end of the class. Point, Click and Drag
 * take places in the level and turn them into pixels with the camera as it is at that moment, so
 * they need a view at rest; Settle runs frames for that. Input takes effect when a frame runs, so
 * the order of presses, movements and frames matters.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Editor;

/// <summary>Clicking, dragging and aiming with the mouse in the level view.</summary>
public class MouseTests : EditorTest
{
    [Fact]
    public void Clicks_select_tiles_and_a_click_on_empty_space_clears_the_selection()
    {
        OpenEditor();
        Click(PlaceOf(3));
        Assert.Equal(3, Selected);
        Hold(KeyCode.LeftShift, () => Click(PlaceOf(6)));
        Assert.Equal([3, 4, 5, 6], Editor.selectedFloors.Select(static floor => floor.seqID));
        Click(PlaceOf(3) + new Vector2(0, 3));
        Assert.True(Editor.SelectionIsEmpty());
    }

    [Fact]
    public void A_click_during_which_the_pointer_slips_selects_a_tile_and_leaves_an_event_indicator_in_place()
    {
        OpenEditor();
        LevelEvent flash = AddEvent(LevelEventType.Flash);
        flash["angleOffset"] = 22.5f;
        ClickWithSlip(PlaceOf(4));
        Assert.Equal(4, Selected);
        Vector2 mark = PlaceOfMark(flash);
        ClickWithSlip(mark);
        Assert.Equal((4, 22.5f, mark), (Selected, flash.GetFloat("angleOffset"), PlaceOfMark(flash)));

        // Moves the pointer by two pixels between press and release and runs a frame after each
        // step. The editor thus sees a small movement while the button is down and must still take
        // it for a click, not for a drag.
        void ClickWithSlip(Vector2 place)
        {
            Settle();
            Point(place);
            Host.Press(KeyCode.Mouse0);
            Host.RunFrame();
            MovePointer(Input.MousePosition + new Vector2(2, 0));
            Host.Release(KeyCode.Mouse0);
            Host.RunFrame();
        }
    }

    [Fact]
    public void A_mouse_button_that_is_held_when_a_playtest_ends_neither_selects_a_tile_nor_moves_the_view()
    {
        OpenEditor();
        Click(PlaceOf(2));
        Select(7);
        Settle();
        Tap();
        Frames(60);
        // The button goes down during the playtest and comes up after Escape has ended it, so edit
        // mode gets the release of a press that wasn't meant for it. Tile 7 must stay selected,
        // with the view within 3 units of it.
        Host.Press(KeyCode.Mouse0);
        MovePointer(Input.MousePosition + new Vector2(1, 0));
        Tap(KeyCode.Escape);
        Host.Release(KeyCode.Mouse0);
        Host.RunFrame();
        Assert.Equal((false, 7), (Editor.playMode, Selected));
        Assert.Equal(PlaceOf(7).X, Editor.camera.Transform.Position.X, 3f);
    }

    [Fact]
    public void Accepting_the_agreement_by_a_double_click_also_selects_the_first_tile()
    {
        OpenEditor();
        Editor.AcceptAgreement();
        // The first click has closed the agreement, so the second one hits the level.
        Point(PlaceOf(3) + new Vector2(0, 3));
        Tap(KeyCode.Mouse0);
        // The selection of tile 0 comes with a delay: it is absent right after the second click
        // and there 60 frames later. That click, which hits empty space, must not prevent it.
        Assert.True(Editor.SelectionIsEmpty());
        Frames(60);
        Assert.Equal(0, Selected);
    }

    [Fact]
    public void A_large_tile_can_be_clicked_anywhere()
    {
        OpenEditor();
        SelectTurnedTile(0, 400);
        // SelectTurnedTile leaves tile 4 selected, so without this the assertion would hold even
        // if the click missed.
        Editor.DeselectFloors();
        Click(PlaceOf(4) + new Vector2(2.2f, 1.3f));
        Assert.Equal(4, Selected);
    }

    [Fact]
    public void Dragging_moves_the_view_or_with_Alt_held_a_tile_in_half_tile_steps()
    {
        OpenEditor();
        Click(PlaceOf(4));
        Vector2 start = PlaceOf(4);
        // The drag covers 0.6 of a tile, which becomes 0.5, the nearest half. The offset is
        // counted in tiles, not in units of the level.
        Hold(KeyCode.LeftAlt, () => Drag(start, start + new Vector2(0, 0.6f * scrController.instance.tileSize)));
        LevelEvent move = Editor.events.Single();
        Assert.Equal((LevelEventType.PositionTrack, new Vector2(0, 0.5f)), (move.eventType, move.GetVector2("positionOffset")));
        Assert.True(move.GetBool("justThisTile"));
        Assert.Equal(move, Editor.levelEventsPanel.selectedEvent);
        AssertButtonsStandOn(4);
        Editor.Undo();
        Assert.Empty(Editor.events);

        // Dragging from empty space pulls the level along with the pointer, so one unit to the
        // right moves the camera one unit to the left.
        Vector3 view = Editor.camera.Transform.Position;
        Drag(PlaceOf(4) + new Vector2(0, 3), PlaceOf(4) + new Vector2(1, 3));
        Assert.Equal(view.X - 1, Editor.camera.Transform.Position.X, 0.05f);
        Assert.Equal(4, Selected);
    }

    [Fact]
    public void Dragging_an_event_indicator_sets_the_angle_offset_of_its_event()
    {
        OpenEditor();
        Select(4);
        Editor.AddEventAtSelected(LevelEventType.MoveCamera);
        Settle();
        // With offset 0 the indicator stands to the left of the tile. Straight above the middle is
        // a quarter turn further, hence 90.
        Vector2 middle = PlaceOf(4), way = new Vector2(0, scrController.instance.tileSize);
        Vector2 mark = World.FindAll<EventIndicator>().Single().circle.Transform.Position.xy();
        Click(mark);
        Assert.Equal(4, Selected);
        Drag(mark, middle + way);
        Assert.Equal(90, Editor.events.Single().GetFloat("angleOffset"));
        Editor.Undo();
        Assert.Equal(0, Editor.events.Single().GetFloat("angleOffset"));

        Host.RunFrame();
        Vector2 panel = ScreenInspector.FindVisibleCentre(Editor.settingsPanel.panels)!.Value;
        mark = World.FindAll<EventIndicator>().Single().circle.Transform.Position.xy();
        // Shifts the camera until the indicator lies under the panel: if the panel covers x = -6
        // and the indicator is at 2, the camera moves by 8. The Ctrl click must then stop at the
        // panel and leave the event active.
        Editor.camera.Transform.Position += mark.WithZ(0) - Editor.camera.ScreenToWorld(panel) with { Z = 0 };
        Host.MovePointer(panel);
        Host.RunFrame();
        Hold(KeyCode.LeftControl, () => Tap(KeyCode.Mouse0));
        Assert.True(Editor.events.Single().active);
    }

    /// <summary>New events usually begin at 0°, so their indicators overlap.</summary>
    [Fact]
    public void Dragging_overlapping_event_indicators_moves_only_the_one_in_front()
    {
        OpenEditor();
        LevelEvent camera = AddEvent(LevelEventType.MoveCamera), flash = AddEvent(LevelEventType.Flash);
        Select(4);
        // Both events start at 0, so their indicators lie on each other. Showing the panel of one
        // event brings its indicator to the front, and the drag must reach that one alone.
        Editor.levelEventsPanel.ShowPanelOfEvent(camera);
        Settle();
        Drag(PlaceOfMark(camera), PlaceOf(4) + new Vector2(0, scrController.instance.tileSize));
        Assert.Equal((90, 0), (camera.GetFloat("angleOffset"), flash.GetFloat("angleOffset")));
    }

    /// <summary>The buttons around a tile don't grow with it, so an indicator that did would cover them.</summary>
    [Fact]
    public void Event_indicators_of_a_large_tile_do_not_overlap_the_buttons_around_it()
    {
        OpenEditor();
        SelectTurnedTile(0, 130);
        LevelEvent flash = AddEvent(LevelEventType.Flash);
        Select(4);
        Settle();
        float tile = scrController.instance.tileSize;
        Vector2 mark = PlaceOfMark(flash);
        // The tile has 130 percent of its usual size, yet the indicator keeps a distance of 0.8
        // tiles, not 0.8 * 1.3 = 1.04.
        Assert.Equal(0.8f * tile, PlaceOf(4).X - mark.X, 0.01f);
        // This point is 0.98 tiles from the middle, still on the indicator. The count of 11 tiles
        // shows that no button took the click and added one.
        Click(mark - new Vector2(0.18f * tile, 0));
        Assert.Equal((11, flash), (Editor.floors.Count, Editor.levelEventsPanel.selectedEvent));
    }

    [Fact]
    public void Clicking_the_indicator_of_a_filter_shows_the_parameters_of_that_filter()
    {
        OpenEditor();
        // Both events have the same type, so the click has to refresh the properties although the
        // type of the panel stays the same. The offset of 90 keeps the two indicators apart.
        LevelEvent rain = AddEvent(LevelEventType.SetFilterAdvanced), blur = AddEvent(LevelEventType.SetFilterAdvanced);
        (rain["filter"], blur["filter"], blur["angleOffset"]) = ("ScreenFilter_Rain", "ScreenFilter_Blur", 90f);
        Select(4);
        Editor.levelEventsPanel.ShowPanelOfEvent(rain);
        Settle();
        Click(PlaceOfMark(blur));
        Assert.Equal(["filter_Amount"], Editor.levelEventsPanel.ShownPanel!.properties.Keys.Where(static key => key.StartsWith("filter_")));
    }

    /// <summary>Rounding errors, which depend on the direction of the path, could turn 0 into a full turn.</summary>
    [Fact]
    public void The_turn_on_a_midspin_is_0_degrees_in_every_direction()
    {
        OpenEditor();
        // Covers a full turn in 48 steps of 7.5°, up to 352.5°, with a midspin after each. The
        // list is replaced directly, so RemakePath has to build the tiles from it.
        Level.angleData = [.. Enumerable.Range(0, 48).SelectMany(static i => new[] { 7.5f * i, scrLevelMaker.midSpinAngle })];
        Editor.RemakePath();
        Assert.All(Editor.floors.Where(static floor => floor.midSpin),
            static floor => Assert.Equal(0, EventIndicator.PlanetTurnDeg(floor)));
    }

    [Fact]
    public void Clicking_a_question_mark_shows_the_help_for_its_property()
    {
        OpenEditor();
        Button help = Editor.settingsPanel.Object.GetAllInChildren<Button>().First(static button => button.Object.Name == "Help");
        Host.MovePointer(ScreenInspector.FindVisibleCentre(help.Object.RectTransform)!.Value);
        Host.RunFrame();
        Host.Press(KeyCode.Mouse0);
        Host.RunFrame();
        Host.Release(KeyCode.Mouse0);
        Host.RunFrame();
        Settle();
        Assert.True(Editor.propertyHelp.Object.IsActive);
    }

    [Fact]
    public void The_wheel_zooms_the_view_over_the_buttons_around_a_tile_but_not_over_panels()
    {
        OpenEditor();
        Click(PlaceOf(4));
        Settle();
        // One of the buttons lies 1.25 tiles to the right of the middle. The next assertion makes
        // sure that the pointer is on it, as zooming over empty space would prove nothing here.
        Point(PlaceOf(4) + new Vector2(1.25f * scrController.instance.tileSize, 0));
        Assert.True(Interface.IsPointerTaken);
        Assert.True(Turned() < 1);
        Host.MovePointer(ScreenInspector.FindVisibleCentre(Editor.settingsPanel.panels)!.Value);
        Host.RunFrame();
        Assert.Equal(1, Turned());

        // Returns the factor by which one turn of the wheel changes the size of the view. Below 1
        // the view shows less and so zooms in; exactly 1 means that the wheel was ignored.
        float Turned()
        {
            float before = Editor.camUserSizeMultiplier;
            Host.TurnWheel(1);
            Host.RunFrame();
            return Editor.camUserSizeMultiplier / before;
        }
    }

    [Fact]
    public void The_view_already_zooms_while_the_wheel_turns_in_each_frame()
    {
        OpenEditor();
        Point(PlaceOf(4) + new Vector2(0, 3));
        float size = Editor.camera.Size;
        for (int i = 0; i < 10; i++)
        {
            Host.TurnWheel(-0.2f);
            Host.RunFrame();
        }
        // Ten turns of -0.2 make -2 in total. No Settle comes before this check, so the view must
        // grow during the turning, not after it.
        Assert.InRange(Editor.camera.Size / size, 1.2f, 1.6f);
    }

    [Fact]
    public void Slow_movements_on_a_touchpad_zoom_the_view()
    {
        OpenEditor();
        // The single turns are tiny, but 150 of -0.04 add up to -6. The expected size depends on
        // their sum, so they mustn't be dropped or rounded to zero.
        for (int i = 0; i < 150; i++)
        {
            Host.TurnWheel(-0.04f);
            Host.RunFrame();
        }
        Settle();
        Assert.Equal(2.8f, Controller.camy.userSizeMultiplier, 0.01f);
    }

    [Fact]
    public void A_decoration_can_be_assigned_to_a_tile_by_clicking_the_tile()
    {
        OpenEditor();
        Select(2);
        Editor.SelectDecoration(Editor.AddDecoration(LevelEventType.AddText));
        // In this mode a click on a tile makes it the tile of the selected decoration. The click
        // also ends the mode, so the flag must be false afterwards.
        scnEditor.selectingFloorID = true;
        Settle();
        Assert.Contains(ScreenInspector.FindTexts(), static found => found.Text.Plain == QelString.Get("editor.selectingFloor"));
        Click(PlaceOf(4));
        Assert.Equal(4, Editor.decorations.Single().floor);
        Assert.False(scnEditor.selectingFloorID);
    }

    [Fact]
    public void The_buttons_around_a_tile_follow_when_it_is_rotated()
    {
        OpenEditor();
        Select(4);
        Editor.RotateFloor(Editor.floors[4], CW: false);
        // The buttons must catch up within this one frame; a Settle here would hide a lag.
        Host.RunFrame();
        AssertButtonsStandOn(4);
    }

    private static void AssertButtonsStandOn(int tile) =>
        Assert.Equal(Editor.floors[tile].Transform.Position.xy(), Editor.tileButtons.Transform.Position.xy());

    /// <summary>Drags single tiles and ranges. Tiles moved before and the rest of the path must stay where they are.</summary>
    [Fact]
    public void Dragged_tiles_stay_where_they_are_dropped_and_move_no_others()
    {
        OpenEditor();
        MoveUp(6, 6, 1);
        MoveUp(3, 5, -1);
        MoveUp(3, 3, 2);
        MoveUp(7, 7, 2);
        // Heights in tiles after the four moves: tile 6 goes up by 1, tiles 3 to 5 go down by 1,
        // tile 3 goes up by 2 from -1 to 1, and tile 7 goes up by 2. Tiles 8 to 10 stay at 0, so
        // no move may carry the rest of the path along.
        Assert.Equal([0, 0, 0, 1, -1, -1, 1, 2, 0, 0, 0],
            Editor.floors.Select(static floor => (int)MathF.Round(floor.Transform.Position.Y / scrController.instance.tileSize)));

        // Drags the last tile of the selected range with Alt held, and the whole range must
        // follow. The distance is in tile sizes, negative for down.
        void MoveUp(int first, int last, float tiles)
        {
            Editor.MultiSelectFloors(Editor.floors[first], Editor.floors[last], setSelectPoint: true);
            Settle();
            Vector2 start = PlaceOf(last), way = new(0, tiles * scrController.instance.tileSize);
            Hold(KeyCode.LeftAlt, () => Drag(start, start + way));
        }
    }

    [Fact]
    public void Escape_cancels_dragging_a_tile()
    {
        OpenEditor();
        Click(PlaceOf(4));
        Settle();
        Vector2 start = PlaceOf(4);
        Point(start);
        Host.Press(KeyCode.LeftAlt);
        Host.Press(KeyCode.Mouse0);
        Host.RunFrame();
        Point(start + new Vector2(0, 2));
        Assert.NotEqual(start, PlaceOf(4));
        // Alt goes up first while the mouse button stays down, so Escape meets a drag that is
        // still going on. The final release must not bring the movement back or leave an event
        // behind.
        Host.Release(KeyCode.LeftAlt);
        Tap(KeyCode.Escape);
        Host.Release(KeyCode.Mouse0);
        Host.RunFrame();
        Assert.Equal(start, PlaceOf(4));
        Assert.Empty(Editor.events);
    }

    [Fact]
    public void Aiming_without_a_click_leaves_the_path_as_it_was()
    {
        OpenEditor();
        Select(4);
        Vector2 end = PlaceOf(10);
        // While the right button is held, the path bends at tile 4 towards the pointer as a
        // preview, and the last tile moves with it. Without a left click, the release must restore
        // the path exactly.
        Host.Press(KeyCode.Mouse1);
        Point(PlaceOf(4) + new Vector2(0, 4));
        Assert.NotEqual(end, PlaceOf(10));
        Host.Release(KeyCode.Mouse1);
        Host.RunFrame();
        Assert.Equal(end, PlaceOf(10));
    }

    [Fact]
    public void Starting_to_play_while_aiming_a_tile_keeps_moved_tiles_in_place()
    {
        OpenEditor();
        Editor.events.Add(new LevelEvent(7, LevelEventType.PositionTrack) { ["positionOffset"] = new Vector2(0, 2) });
        Editor.RemakePath();
        Select(4);
        Vector2 end = PlaceOf(10);
        Host.Press(KeyCode.Mouse1);
        Point(PlaceOf(4) + new Vector2(0, 4));
        // Space starts the playtest while the right button is still down. The preview has to be
        // dropped without losing the offset from the event, so tile 10 must be back where it was
        // before aiming.
        Tap(KeyCode.Space);
        Host.Release(KeyCode.Mouse1);
        Assert.Equal((true, end), (Editor.playMode, PlaceOf(10)));
    }

    [Fact]
    public void Holding_the_right_button_aims_a_new_tile_and_a_left_click_adds_it_even_on_an_event_indicator()
    {
        OpenEditor();
        Editor.AddEvent(10, LevelEventType.Flash);
        Editor.events.Single()["angleOffset"] = 90f;
        Click(PlaceOf(10));
        Settle();
        Vector2 mark = PlaceOfMark(Editor.events.Single());
        Host.Press(KeyCode.Mouse1);
        Point(mark + new Vector2(-0.05f, 0));
        // The offset of 90 has put the indicator straight above the tile, and the pointer is 0.05
        // units to the left of it. The aim must still come out as straight up, (0, 1), and the
        // left click must add a tile at exactly 90° instead of taking hold of the indicator.
        Vector4 arms = Editor.floors[10].floorRenderer.Material.GetVector(Shader.PropertyId("_Arms"));
        Assert.Equal((0, 1), (arms.Z, arms.W), Near);
        Click(mark + new Vector2(-0.05f, 0));
        Host.Release(KeyCode.Mouse1);
        Host.RunFrame();
        Assert.Equal((11, 90), (Level.angleData.Count, Level.angleData[^1]));
    }

    [Fact]
    public void A_selected_decoration_can_be_dragged_and_undo_moves_it_back()
    {
        OpenEditor();
        Click(PlaceOf(2));
        LevelEvent text = Editor.AddDecoration(LevelEventType.AddText);
        Editor.SelectDecoration(text);
        Settle();
        Vector2 place = PlaceOf(2);
        Drag(place, place + new Vector2(scrController.instance.tileSize, 0));
        Assert.Equal(1, text.GetVector2("position").X, 0.02f);
        // Takes back the drag alone: the decoration itself must still be there for Single to find
        // it.
        Editor.Undo();
        Assert.Equal(Vector2.Zero, Editor.decorations.Single().GetVector2("position"));
    }

    /// <summary>After a slow frame, the last part of the movement and the release arrive together.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_saving_during_a_drag_only_further_movement_counts_as_unsaved(bool goesOn)
    {
        OpenEditor();
        Editor.SaveLevelAs(newLevel: false, Path.Combine(Folder, "level.korvex"));
        Select(2);
        LevelEvent text = Editor.AddDecoration(LevelEventType.AddText);
        Editor.SelectDecoration(text);
        Settle();
        Point(PlaceOf(2));
        Vector2 pixel = Input.MousePosition;
        Host.Press(KeyCode.Mouse0);
        Host.RunFrame();
        MovePointer(pixel + new Vector2(0, 60));
        Editor.SaveLevel();
        Assert.False(Editor.unsavedChanges);
        // No frame runs between this movement and the release, so the editor gets both in one
        // frame and must still apply the last 60 pixels before it ends the drag.
        if (goesOn) Host.MovePointer(pixel + new Vector2(0, 120));
        Host.Release(KeyCode.Mouse0);
        Host.RunFrame();
        Vector2 pointer = Editor.camera.ScreenToWorld(Input.MousePosition).xy();
        Assert.Equal(pointer.Y, scrDecorationManager.GetDecoration(text)!.Transform.Position.Y, 0.02f);
        // With goesOn false the drag ends where it was saved, so the release alone mustn't mark
        // the level as changed. In both cases Undo goes back to the start of the drag, past the
        // saved halfway point.
        Assert.Equal(goesOn, Editor.unsavedChanges);
        Editor.Undo();
        Assert.Equal(Vector2.Zero, Editor.decorations.Single().GetVector2("position"));
    }

    [Fact]
    public void A_drag_that_ends_within_one_frame_does_not_count_as_a_click()
    {
        OpenEditor();
        LevelEvent text = Editor.AddDecoration(LevelEventType.AddText);
        Editor.SelectDecoration(text);
        Settle();
        Point(scrDecorationManager.GetDecoration(text)!.Transform.Position.xy());
        Host.Press(KeyCode.Mouse0);
        Host.RunFrame();
        // The movement and the release arrive together in the frame after the press. The
        // decoration must have followed the 120 pixels and stayed selected, which shows that the
        // release was taken as the end of a drag.
        Host.MovePointer(Input.MousePosition + new Vector2(0, 120));
        Host.Release(KeyCode.Mouse0);
        Host.RunFrame();
        Vector2 pointer = Editor.camera.ScreenToWorld(Input.MousePosition).xy();
        Assert.Equal(pointer.Y, scrDecorationManager.GetDecoration(text)!.Transform.Position.Y, 0.02f);
        Assert.Equal(text, Editor.selectedDecorations.Single());
    }

    [Fact]
    public void A_click_selects_the_decoration_in_front()
    {
        OpenEditor();
        Select(2);
        Editor.AddDecoration(LevelEventType.AddText);
        LevelEvent front = Editor.AddDecoration(LevelEventType.AddText);
        Click(PlaceOf(2));
        Assert.Equal([front], Editor.selectedDecorations);
    }

    [Fact]
    public void With_Shift_held_a_decoration_is_dragged_along_one_axis_only()
    {
        OpenEditor();
        Click(PlaceOf(2));
        LevelEvent text = Editor.AddDecoration(LevelEventType.AddText);
        Editor.SelectDecoration(text);
        Settle();
        // 0.8 across is more than 0.1 up, so the drag keeps to the horizontal axis and Y must stay
        // exactly 0.
        Hold(KeyCode.LeftShift, () => Drag(PlaceOf(2), PlaceOf(2) + new Vector2(0.8f, 0.1f)));
        Vector2 position = text.GetVector2("position");
        Assert.Equal((true, 0), (position.X > 0, position.Y));

        Point(scrDecorationManager.GetDecoration(text)!.Transform.Position.xy());
        Host.Press(KeyCode.LeftShift);
        Host.Press(KeyCode.Mouse0);
        Host.RunFrame();
        // Adds 120 pixels across and 60 up in sum, so the horizontal axis must still win, even
        // with a zoom in between.
        MoveAndZoom();
        Host.Release(KeyCode.Mouse0);
        Assert.Equal((true, 0), (text.GetVector2("position").X > position.X + 0.5f, text.GetVector2("position").Y));
    }

    [Fact]
    public void Decorations_dragged_together_stay_there_when_another_value_is_edited()
    {
        OpenEditor();
        Click(PlaceOf(2));
        for (int i = 0; i < 2; i++) Editor.SelectDecoration(Editor.AddDecoration(LevelEventType.AddText), ignoreDeselection: true);
        Settle();
        Drag(PlaceOf(2), PlaceOf(2) + new Vector2(0, -2));
        // Remembers where the drag left both decorations. Editing another property mustn't write
        // older positions back.
        Vector2[] places = [.. Editor.decorations.Select(static text => text.GetVector2("position"))];
        Assert.True(places[0].Y < -1);
        ((PropertyControl_Bool)Editor.levelEventsPanel.ShownPanel!.properties["lockRotation"].control).SetValue(true);
        Assert.Equal(places, Editor.decorations.Select(static text => text.GetVector2("position")));
    }

    [Theory]
    [InlineData(DecPlacementType.Tile, 0, "")]
    [InlineData(DecPlacementType.Tile, 50, "")]
    [InlineData(DecPlacementType.Tile, 0, "[attachToTile]")]
    [InlineData(DecPlacementType.Global, -40, "")]
    [InlineData(DecPlacementType.RedPlanet, 0, "")]
    [InlineData(DecPlacementType.Camera, 0, "")]
    [InlineData(DecPlacementType.CameraAspect, 100, "")]
    public void A_dragged_decoration_stays_under_the_pointer(DecPlacementType placement, float parallax, string tag)
    {
        OpenEditor();
        // With the tile turned by 30° and at half its size, a drag that mixed up the axes or scale
        // of the tile with those of the level would miss the pointer.
        SelectTurnedTile(30, 50);
        LevelEvent text = Editor.AddDecoration(LevelEventType.AddText);
        (text["relativeTo"], text["parallax"], text["tag"]) = (placement, new Vector2(parallax), tag);
        text["position"] = new Vector2(-0.5f, 1);
        Editor.UpdateDecorationObject(text);
        Editor.SelectDecoration(text);
        Settle();
        Vector2 start = Place(), way = new(1.5f, -0.75f);
        Drag(start, start + way);
        Assert.Equal((way.X, way.Y), (Place().X - start.X, Place().Y - start.Y), Near);
        Vector2 dropped = Place();
        // Places the objects anew from the values in the events. If the drag had stored something
        // other than what it showed, the decoration would jump here.
        Editor.UpdateDecorationObjects();
        Host.RunFrame();
        Assert.Equal((dropped.X, dropped.Y), (Place().X, Place().Y), Near);

        Vector2 position = text.GetVector2("position");
        Point(Place());
        Host.Press(KeyCode.Mouse0);
        // The button is down but the pointer hasn't moved, so zooming alone mustn't change the
        // stored position.
        Zoom(1);
        Assert.Equal(position, text.GetVector2("position"));
        MoveAndZoom();
        Vector2 pointer = Editor.camera.ScreenToWorld(Input.MousePosition).xy();
        Assert.Equal((pointer.X, pointer.Y), (Place().X, Place().Y), Near);
        Host.Release(KeyCode.Mouse0);

        Vector2 Place() => scrDecorationManager.GetDecoration(text)!.childTransform.Position.xy();
    }

    [Theory]
    [InlineData(KeyCode.LeftAlt, true)]
    [InlineData(KeyCode.None, false)]
    public void A_dragged_tile_or_view_stays_under_the_pointer_while_zooming(KeyCode key, bool movesTile)
    {
        OpenEditor();
        Click(PlaceOf(4));
        Settle();
        Vector2 held = PlaceOf(4);
        Point(held);
        Host.Press(key);
        Host.Press(KeyCode.Mouse0);
        Zoom(-1);
        MoveAndZoom();
        Vector2 pointer = Editor.camera.ScreenToWorld(Input.MousePosition).xy(), tile = PlaceOf(4);
        // Tile 4 is under the pointer in both cases: with Alt because the tile has moved,
        // otherwise because the view has. The next line tells the two apart. The checks come
        // before the release, as a dropped tile goes to a half-tile step.
        Assert.Equal((pointer.X, pointer.Y), (tile.X, tile.Y), Near);
        Assert.Equal(movesTile, tile != held);
        Host.Release(KeyCode.Mouse0);
        Host.Release(key);
    }

    /// <summary>Drags corners and sides of a rotated picture whose pivot is not in its middle.</summary>
    [Theory]
    [InlineData(1, 1, KeyCode.None)]
    [InlineData(-1, 1, KeyCode.None)]
    [InlineData(-1, 0, KeyCode.None)]
    [InlineData(0, -1, KeyCode.None)]
    [InlineData(1, -1, KeyCode.LeftShift)]
    [InlineData(1, 0, KeyCode.LeftAlt)]
    [InlineData(1, -1, KeyCode.None, 50)]
    public void Resizing_by_a_handle_keeps_the_opposite_side_in_place_unless_Alt_is_held(int x, int y, KeyCode key, float tileTurnDeg = 0)
    {
        OpenEditor();
        // The turn of the tile and the picture's own rotation add up to 30° in each case, for
        // example 50 and -20, so the geometry below can use 30 throughout.
        SelectTurnedTile(tileTurnDeg, 100 + tileTurnDeg);
        LevelEvent picture = Editor.AddDecoration(LevelEventType.AddDecoration);
        (picture["rotation"], picture["stickToFloor"]) = (30 - tileTurnDeg, true);
        (picture["pivotOffset"], picture["scale"]) = (new Vector2(0.5f, 0.2f), new Vector2(150, 100));
        Editor.UpdateDecorationObject(picture);
        Editor.SelectDecoration(picture);
        Settle();
        var side = new Vector2(x, y);
        Vector2 before = OnBox(-side), size = BoxSize();
        Hold(key, () => Drag(OnBox(side), OnBox(side) + side.RotateDeg(30) * 0.5f));
        Vector2 grown = BoxSize() - size;
        // With Alt the opposite side moves out as well, so pulling the right side by 0.5 widens
        // the picture by 1.
        if (key == KeyCode.LeftAlt) Assert.Equal((1, 0), (grown.X, grown.Y), Near);
        else Assert.Equal((before.X, before.Y), (OnBox(-side).X, OnBox(-side).Y), Near);
        // Without a key the size grows by the pull itself: for the left side, (-1, 0), by 0.5 in
        // width and 0 in height.
        if (key == KeyCode.None) Assert.Equal((0.5f * Math.Abs(x), 0.5f * Math.Abs(y)), (grown.X, grown.Y), Near);
        if (key == KeyCode.LeftShift) Assert.Equal(size.X / size.Y, BoxSize().X / BoxSize().Y, 0.03f);
        Editor.Undo();
        Assert.Equal(new Vector2(150, 100), Editor.decorations.Single().GetVector2("scale"));

        static scrDecoration Box() => scrDecorationManager.GetDecoration(Editor.decorations.Single())!;
        static Vector2 BoxSize() => Box().GetDecorationWorldSize();
        // Gives a corner or the middle of a side: half the size times the signs in side, turned by
        // 30° about the middle. For a box 3 wide and 2 high, (1, -1) means (1.5, -1) before the
        // turn.
        static Vector2 OnBox(Vector2 side) => Box().childTransform.Position.xy() + (side * BoxSize() / 2).RotateDeg(30);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(50)]
    public void A_dragged_handle_stays_under_the_pointer_while_zooming(float parallax)
    {
        OpenEditor();
        Select(4);
        LevelEvent picture = Editor.AddDecoration(LevelEventType.AddDecoration);
        (picture["scale"], picture["parallax"]) = (new Vector2(200), new Vector2(parallax));
        Editor.UpdateDecorationObject(picture);
        Editor.SelectDecoration(picture);
        Settle();
        TransformGizmo corner = World.FindAll<TransformGizmo>().First(static handle => !handle.IsSideGizmo());
        Point(corner.Transform.Position.xy());
        // The pointer rests on the handle for two frames before the press, which a finger doesn't
        // do.
        Host.RunFrame();
        Host.Press(KeyCode.Mouse0);
        Host.RunFrame();
        MoveAndZoom();
        Vector2 pointer = Editor.camera.ScreenToWorld(Input.MousePosition).xy(), place = corner.Transform.Position.xy();
        Assert.Equal((pointer.X, pointer.Y), (place.X, place.Y), Near);
        Host.Release(KeyCode.Mouse0);
    }

    /// <summary>A finger doesn't hover: it moves the pointer and presses in the same frame.</summary>
    [Fact]
    public void A_finger_pulls_the_handle_that_it_touches_and_none_elsewhere()
    {
        OpenEditor();
        Select(4);
        LevelEvent picture = Editor.AddDecoration(LevelEventType.AddDecoration);
        Editor.SelectDecoration(picture);
        Settle();
        Vector2 corner = Editor.camera.WorldToScreen(
            World.FindAll<TransformGizmo>().First(static handle => !handle.IsSideGizmo()).Transform.Position);
        Swipe(corner);
        Vector2 scale = picture.GetVector2("scale");
        Assert.NotEqual(new Vector2(100), scale);
        // Touches a spot away from the corner right after its handle was used. A handle remembered
        // from the first swipe would be pulled again and change the scale.
        Swipe(corner + new Vector2(100, 150));
        Assert.Equal(scale, picture.GetVector2("scale"));

        // Moves and presses without a frame in between, so the handle must be found in the frame
        // of the press itself.
        void Swipe(Vector2 pixel)
        {
            Host.MovePointer(pixel);
            Host.Press(KeyCode.Mouse0);
            Host.RunFrame();
            MovePointer(pixel + new Vector2(40, 30));
            Host.Release(KeyCode.Mouse0);
            Host.RunFrame();
        }
    }

    [Fact]
    public void Modifier_keys_pressed_while_dragging_a_handle_take_effect_immediately()
    {
        OpenEditor();
        Select(2);
        LevelEvent picture = Editor.AddDecoration(LevelEventType.AddDecoration);
        picture["scale"] = new Vector2(200);
        Editor.UpdateDecorationObject(picture);
        Editor.SelectDecoration(picture);
        Settle();
        Point(World.FindAll<TransformGizmo>().First(static handle => !handle.IsSideGizmo()).Transform.Position.xy());
        Host.RunFrame();
        Vector2 pressed = Input.MousePosition;
        Host.Press(KeyCode.Mouse0);
        Host.RunFrame();
        MovePointer(pressed + new Vector2(40, 30));
        Assert.NotEqual(Vector2.Zero, picture.GetVector2("position"));
        Host.Press(KeyCode.LeftAlt);
        MovePointer(pressed + new Vector2(50, 30));
        // Without Alt the opposite corner stayed in place, which shifted the position. With Alt
        // the picture grows around its middle, so pressing the key in mid-drag must bring the
        // position back to exactly zero.
        Assert.Equal(Vector2.Zero, picture.GetVector2("position"));
        Assert.NotEqual(new Vector2(200), picture.GetVector2("scale"));
        // Returning to the pixel of the press must give exactly the first scale, so the size has
        // to be worked out from the start of the drag, not added up from frame to frame.
        MovePointer(pressed);
        Assert.Equal(new Vector2(200), picture.GetVector2("scale"));
        Host.Release(KeyCode.LeftAlt);

        Host.Press(KeyCode.LeftControl);
        MovePointer(pressed + new Vector2(40, 30));
        // Control has switched the handles to rotation. Releasing it while the mouse button is
        // down must not switch them back, as the next assertion checks.
        Host.Release(KeyCode.LeftControl);
        Host.RunFrame();
        Assert.True(Editor.decHandles.showRotateGizmos);
        // The playtest starts in the middle of the drag, and the button comes up during it. Back
        // in the editor, the handles must no longer be those for rotation.
        Editor.Play();
        Host.RunFrame();
        Host.Release(KeyCode.Mouse0);
        Host.RunFrame();
        Tap(KeyCode.Escape);
        Host.RunFrame();
        Assert.False(Editor.decHandles.showRotateGizmos);
    }

    [Fact]
    public void The_view_can_be_dragged_after_Escape_has_hidden_the_handle_under_the_pointer()
    {
        OpenEditor();
        Editor.SelectDecoration(Editor.AddDecoration(LevelEventType.AddDecoration));
        Settle();
        Point(World.FindAll<TransformGizmo>().First(static handle => !handle.IsSideGizmo()).Transform.Position.xy());
        // Escape hides the handle while the pointer is on it. If it still counted as touched, it
        // would swallow the next drag and the view would stay where it is.
        Tap(KeyCode.Escape);
        Vector3 view = Editor.camera.Transform.Position;
        Drag(PlaceOf(4) + new Vector2(0, 3), PlaceOf(4) + new Vector2(1, 3));
        Assert.Equal(view.X - 1, Editor.camera.Transform.Position.X, 0.05f);
    }

    [Fact]
    public void Handles_stay_at_the_edges_of_a_mirrored_decoration()
    {
        OpenEditor();
        LevelEvent picture = Editor.AddDecoration(LevelEventType.AddDecoration);
        Editor.SelectDecoration(picture);
        picture["scale"] = new Vector2(-150, 100);
        Editor.UpdateDecorationObject(picture);
        Settle();
        // The negative width mirrors the picture. The span between the higher and the lower handle
        // must equal its height, whichever of Top and Bottom is above.
        float[] heights = [.. World.FindAll<TransformGizmo>().Where(static handle => handle.Object.Name is "Top" or "Bottom")
            .Select(static handle => handle.Transform.Position.Y)];
        float height = scrDecorationManager.GetDecoration(picture)!.GetDecorationWorldSize().Y;
        Assert.Equal(height, heights.Max() - heights.Min(), 0.01f);
    }

    private static LevelEvent AddEvent(LevelEventType type)
    {
        Editor.AddEvent(4, type);
        return Editor.events[^1];
    }

    /// <summary>
    /// Finds the indicator by the event it belongs to and throws unless there is exactly one. The
    /// callers select the event's tile and let frames run first.
    /// </summary>
    private static Vector2 PlaceOfMark(LevelEvent evnt) =>
        World.FindAll<EventIndicator>().Single(mark => mark.evnt == evnt).circle.Transform.Position.xy();

    /// <summary>
    /// Turns and scales tile 4 through a PositionTrack event and leaves the tile selected. It has
    /// to come before other events are added, because Single throws if the list holds more than
    /// this one.
    /// </summary>
    private static void SelectTurnedTile(float angleDeg, float scalePercent)
    {
        Select(4);
        Editor.AddEventAtSelected(LevelEventType.PositionTrack);
        LevelEvent turn = Editor.events.Single();
        (turn["rotation"], turn["scale"]) = (angleDeg, scalePercent);
        // The two properties must be enabled for their values to count. ApplyEventsToFloors then
        // carries the values over to the tiles.
        turn.disabled["rotation"] = turn.disabled["scale"] = false;
        Editor.ApplyEventsToFloors();
    }

    /// <summary>
    /// Adds up the differences of both coordinates and allows less than 0.04 in total: differences
    /// of 0.02 and 0.01 pass, 0.03 and 0.02 don't.
    /// </summary>
    private static bool Near((float X, float Y) a, (float X, float Y) b) => Math.Abs(a.X - b.X) + Math.Abs(a.Y - b.Y) < 0.04f;

    private static Vector2 PlaceOf(int tile) => Editor.floors[tile].Transform.Position.xy();

    /// <summary>
    /// Runs 60 frames so that movements of the view and smooth zooming can come to rest before
    /// places are turned into pixels or compared.
    /// </summary>
    private void Settle()
    {
        Frames(60);
    }

    private void Zoom(float turns)
    {
        Host.TurnWheel(turns);
        Settle();
    }

    /// <summary>
    /// Expects a drag in progress and leaves the button down, so that callers can compare with the
    /// pointer before they release it. The zoom comes between the two movements, so the second has
    /// to be followed at a new scale.
    /// </summary>
    private void MoveAndZoom()
    {
        MovePointer(Input.MousePosition + new Vector2(150, 40));
        Zoom(-2);
        // The wheel is also a button. Clicking it must not disturb the drag.
        Tap(KeyCode.Mouse2);
        MovePointer(Input.MousePosition + new Vector2(-30, 20));
    }

    /// <summary>
    /// Takes a pixel and runs a frame, whereas Host.MovePointer by itself leaves the movement
    /// waiting for the next frame.
    /// </summary>
    private void MovePointer(Vector2 pixel)
    {
        Host.MovePointer(pixel);
        Host.RunFrame();
    }

    private void Hold(KeyCode key, Action action)
    {
        Host.Press(key);
        action();
        Host.Release(key);
        Host.RunFrame();
    }

    /// <summary>
    /// Uses the camera as it is now. If the view moves later, the pointer stays on the pixel and no
    /// longer on the place.
    /// </summary>
    private void Point(Vector2 place)
    {
        Vector2 pixel = Editor.camera.WorldToScreen(place.WithZ(0));
        Input.Queue(new InputEvent(InputEventKind.MouseMove, Value: pixel));
        Host.RunFrame();
    }

    /// <summary>
    /// Waits first, as an earlier selection may still be moving the view, which would carry the
    /// target away between aiming and pressing.
    /// </summary>
    private void Click(Vector2 place)
    {
        Settle();
        Point(place);
        Tap(KeyCode.Mouse0);
    }

    /// <summary>
    /// HalfView.Y is half the visible height in units of the level. A window 1000 pixels high with
    /// a HalfView.Y of 5 thus has 100 pixels per unit, and a travel of 2 becomes 200 pixels. The
    /// whole movement takes one frame, and the release gets the next.
    /// </summary>
    private void Drag(Vector2 from, Vector2 to)
    {
        Settle();
        Vector2 travel = to - from;
        Point(from);
        Host.Press(KeyCode.Mouse0);
        Host.RunFrame();
        // Measure in pixels from the press: the view moves with the pointer unless something in it is dragged.
        Vector2 pixel = Input.MousePosition + travel * (Window.Height / (2 * Editor.camera.HalfView.Y));
        Input.Queue(new InputEvent(InputEventKind.MouseMove, Value: pixel));
        Host.RunFrame();
        Host.Release(KeyCode.Mouse0);
        Host.RunFrame();
    }
}
