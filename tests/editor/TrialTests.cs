/*
 * Drives the level editor with simulated frames, key taps and pointer moves, and checks what
 * starting, running and stopping a playtest does to the editor. The usual path is to open the
 * editor, select the tile to start from, call Editor.Play, step frames until the controller
 * reaches a tile or state, stop with Escape or SwitchToEditMode, and compare with values read
 * earlier. Settings that must hold while the editor opens are made before OpenEditor, and
 * QelC.auto is switched on before Play where the level has to play itself. Assertions placed
 * straight after a call, with no frame between, require that the call itself does the work.
 */
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Editor;

/// <summary>Playing a level from within the editor.</summary>
public class TrialTests : EditorTest
{
    [Fact]
    public void Autoplay_can_be_switched_on_during_a_playtest()
    {
        OpenEditor();
        Editor.ShowFileActionsPanel(true);
        Editor.Play();
        Assert.False(Editor.topBar.IsFilePanelOpen);
        Frames(30);
        // FindVisibleCentre can return null, so reading Value also fails the test if the mascot
        // can't be seen.
        Host.MovePointer(ScreenInspector.FindVisibleCentre(Editor.playSwitches.Mascot.Object.RectTransform)!.Value);
        // One frame runs with the pointer in its new place before the button goes down.
        Host.RunFrame();
        Tap(KeyCode.Mouse0);
        Assert.True(QelC.auto);
        // The same click must not end the playtest, and the editing canvas behind it must stay
        // disabled.
        Assert.True(Editor.playMode);
        Assert.False(Editor.levelEditorCanvas.Enabled);
    }

    /// <summary>After the first click, the difficulty selector slides in under the pointer.</summary>
    [Fact]
    public void A_double_click_on_Back_to_editing_does_not_change_the_difficulty()
    {
        OpenEditor();
        Difficulty before = GCS.difficulty;
        Select(3);
        Editor.Play();
        Frames(30);
        string words = QelString.Get("editor.backToEditing");
        // Single throws unless exactly one text on screen matches, so a missing or doubled label
        // fails here.
        Host.MovePointer(ScreenInspector.FindTexts().Single(shown => shown.Text.Plain == words).Pixel);
        Host.RunFrame();
        Tap(KeyCode.Mouse0);
        Assert.True(Editor.paused);
        // The pointer stays where it is. These frames let the selector arrive under it, so the
        // second click would hit the selector if it accepted clicks.
        Frames(16);
        Tap(KeyCode.Mouse0);
        Assert.Equal((3, before), (Selected, GCS.difficulty));
    }

    /// <summary>
    /// The song has just been scheduled when Escape is pressed. The remaining steps of the start must not run any more.
    /// </summary>
    [Fact]
    public void Ending_a_playtest_right_after_its_start_hides_the_planets()
    {
        OpenEditor();
        Select(4);
        Editor.Play();
        Frames(6);
        Tap(KeyCode.Escape);
        // Leftover steps of the start need time to show themselves. A check straight after Escape
        // would pass even if a later step made the planet visible again.
        Frames(30);
        Assert.True(Editor.paused);
        Assert.False(QuorBase.controller.planetRed.planetRenderer.sprite.visible);
    }

    /// <summary>
    /// F2 is tapped three times: while editing debug stays false, in the playtest it becomes true,
    /// and back in editing it becomes false.
    /// </summary>
    [Fact]
    public void Debug_mode_can_be_switched_off_but_not_on_while_editing()
    {
        OpenEditor();
        Tap(KeyCode.F2);
        Assert.False(QelC.debug);
        Editor.Play();
        Frames(2);
        Tap(KeyCode.F2);
        Assert.True(QelC.debug);
        Editor.SwitchToEditMode();
        Host.RunFrame();
        Tap(KeyCode.F2);
        Assert.False(QelC.debug);
    }

    [Fact]
    public void The_song_has_its_normal_pitch_again_after_a_slow_playtest()
    {
        OpenEditor();
        // The key has to be down, and a frame has to pass, before Play is called, because holding
        // it is what makes this playtest run at half speed.
        Host.Press(KeyCode.LeftControl);
        Host.RunFrame();
        Editor.Play();
        Host.Release(KeyCode.LeftControl);
        Host.RunFrame();
        // The pitch is read before Escape, since ending the playtest sets it back to 1.
        float slow = scrConductor.instance!.song.Pitch;
        Tap(KeyCode.Escape);
        Assert.Equal((0.5f, 1), (slow, scrConductor.instance.song.Pitch));
    }

    [Fact]
    public void The_setting_to_hide_the_cursor_only_applies_while_the_level_plays()
    {
        Persistence.SetHideCursorWhilePlaying(true);
        OpenEditor();
        // The setting is already on here, so this shows that it has no effect by itself while
        // editing.
        Assert.True(Window.ShowsCursor);
        Editor.Play();
        Host.RunFrame();
        Assert.False(Window.ShowsCursor);
        Tap(KeyCode.Escape);
        Assert.True(Window.ShowsCursor);
    }

    [Fact]
    public void Only_the_editor_and_its_playtests_fill_very_wide_windows()
    {
        Window.MaxAspect = 2;
        Window.SetSize(2500, 1000);
        OpenEditor();
        int editing = Window.Width;
        Editor.Play();
        Host.RunFrame();
        int playing = Window.Width;
        Scenes.Load(GCNS.sceneLevelSelect);
        Host.RunFrame();
        Host.RunFrame();
        // With a height of 1000, a largest aspect of 2 allows a width of 2000. The window keeps
        // its 2500 in the editor and in the playtest, and is cut to 2000 only in the level
        // selection.
        Assert.Equal((2500, 2500, 2000), (editing, playing, Window.Width));
        Window.MaxAspect = 0;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_playtest_does_not_change_the_undo_and_redo_history(bool hasDecoration)
    {
        OpenEditor();
        Select(3);
        Editor.CreateFloor(90f);
        if (hasDecoration) Editor.SelectDecoration(Editor.AddDecoration(LevelEventType.AddText));
        // This leaves a step to redo, so the test also notices a playtest that clears the redo
        // history.
        Editor.Undo();
        (int, int) steps = (Editor.undoStates.Count, Editor.redoStates.Count);
        Editor.Play();
        Host.RunFrame();
        Tap(KeyCode.Escape);
        Assert.False(Editor.playMode);
        Assert.Equal(steps, (Editor.undoStates.Count, Editor.redoStates.Count));
    }

    [Fact]
    public void The_event_shown_before_a_playtest_is_shown_again_afterwards()
    {
        OpenEditor();
        Editor.AddEvent(3, LevelEventType.SetSpeed);
        // The events now stand in this order: 0 is the speed change, 1 to 3 are the flashes on
        // tile 3, and 4 is the flash on tile 4.
        foreach (int tile in (int[])[3, 3, 3, 4]) Editor.AddEvent(tile, LevelEventType.Flash);
        Select(3);
        // Index 2 means the third flash of tile 3, which is events[3] in the assertion below.
        Editor.levelEventsPanel.ShowPanel(LevelEventType.Flash, 2);
        Editor.settingsPanel.ShowPanel(LevelEventType.TrackSettings);
        Editor.ShowShortcutsPanel(true);
        Editor.Play();
        Assert.False(Editor.shortcutsPanel.Side.IsOpen);
        Host.RunFrame();
        Tap(KeyCode.Escape);
        Assert.Same(Editor.events[3], Editor.levelEventsPanel.selectedEvent);
        QelC.auto = true;
        Editor.Play();
        RunUntil(static () => Controller.currentSeqID == 4);
        // Shift is held while Escape ends the playtest on tile 4, and the editor is then expected
        // to show that tile's event, not one of tile 3.
        Host.Press(KeyCode.LeftShift);
        Tap(KeyCode.Escape);
        Host.Release(KeyCode.LeftShift);
        // The third event was shown before, but this tile has only one.
        Assert.Same(Editor.events[4], Editor.levelEventsPanel.selectedEvent);
    }

    /// <summary>Outside the editor, these keys restart or leave the level.</summary>
    [Theory]
    [InlineData(KeyCode.N)]
    [InlineData(KeyCode.P)]
    [InlineData(KeyCode.R)]
    [InlineData(KeyCode.U)]
    public void Debug_keys_neither_leave_nor_change_the_edited_level(KeyCode key)
    {
        OpenEditor();
        Select(3);
        Editor.CreateFloor(90f);
        string made = File;
        Editor.Play();
        Frames(30);
        // Debug mode is set directly, so the test doesn't depend on F2.
        QelC.debug = true;
        Host.Press(KeyCode.LeftShift);
        Tap(key);
        Host.Release(KeyCode.LeftShift);
        // A restart or a change of scene may take a while to show, so many frames pass before the
        // level is compared with its earlier content.
        Frames(200);
        QelC.debug = false;
        Tap(KeyCode.Escape);
        Assert.Equal((false, made), (Editor.playMode, File));
    }

    [Fact]
    public void A_playtest_from_the_middle_starts_with_its_tile_in_view_and_a_countdown()
    {
        OpenEditor();
        Select(8);
        Editor.Play();
        RunUntil(static () => Controller.currentState == States.Checkpoint);
        Host.RunFrame();
        // Only x and y are compared, because the camera and the tile may differ in depth.
        Assert.InRange(Vector2.Distance(Editor.camera.Transform.Position.xy(), Editor.floors[8].Transform.Position.xy()), 0, 0.1f);
        Text countdown = scrUIController.instance!.txtCountdown;
        Assert.Equal(QelString.Get("status.getReady"), countdown.Content);
        // The same text object is read twice: it first asks the player to get ready and changes
        // once goShown is set.
        RunUntil(static () => Controller.goShown);
        Assert.Equal(QelString.Get("status.go"), countdown.Content);
    }

    /// <summary>A beat lasts 0.6 seconds.</summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(20, 13)]
    public void Playing_from_the_last_tile_starts_ten_seconds_earlier_or_at_the_first_tile(int laid, int start)
    {
        OpenEditor();
        Select(10);
        for (int i = 0; i < laid; i++) Editor.CreateFloor(0f);
        QelC.auto = true;
        Editor.Play();
        // Ten seconds are 16.7 beats, so 17 tiles of one beat each are needed. With 20 tiles laid
        // the last tile is 30, and 30 - 17 = 13. With 2 laid it is 12, and 12 - 17 falls below
        // zero, so the start is tile 0.
        Assert.Equal(start, GCS.checkpointNum);
        RunUntil(static () => Controller.currentState == States.Won);
        Tap(KeyCode.Escape);
        Assert.Equal(10 + laid, Selected);
    }

    [Fact]
    public void Failing_in_a_playtest_from_the_last_tile_does_not_count_as_using_a_checkpoint()
    {
        OpenEditor();
        Select(10);
        for (int i = 0; i < 20; i++) Editor.CreateFloor(0f);
        Editor.Play();
        // Autoplay isn't switched on and no key is pressed, so the playtest runs into a fail by
        // itself.
        RunUntil(static () => Controller.currentState == States.Fail);
        // The start at tile 13 uses checkpointNum, as a real checkpoint would, but the count of
        // used checkpoints must stay at 0.
        Assert.Equal((13, 0), (GCS.checkpointNum, scrController.checkpointsUsed));
    }

    [Fact]
    public void Hit_texts_disappear_when_a_playtest_ends()
    {
        OpenEditor();
        Select(0);
        QelC.auto = true;
        Editor.Play();
        RunUntil(static () => Controller.currentSeqID == 3);
        Host.RunFrame();
        // At least one text must be alive now, or the check after Escape would prove nothing.
        Assert.Contains(Words(), static word => !word.dead);
        Tap(KeyCode.Escape);
        Assert.DoesNotContain(Words(), static word => !word.dead || word.Object.ActiveSelf);

        // Joins the cached lists into one sequence. It is called again for each assertion, so each
        // sees the current texts.
        static IEnumerable<scrHitTextMesh> Words() => Controller.cachedHitTexts.Values.SelectMany(static words => words);
    }

    /// <summary>A pulse enlarges a star by less than a tenth. Each of these playtests ends during some pulses.</summary>
    [Fact]
    public void Stars_do_not_grow_from_playtest_to_playtest()
    {
        OpenEditor();
        Select(0);
        QelC.auto = true;
        Transform[] stars = [.. World.Find<ParallaxSky>()!.stars.Children];
        // The sizes are read once, before the first playtest, so growth left over from several
        // playtests would add up against them.
        float[] sizes = [.. stars.Select(static star => star.LocalScale.X)];
        for (int i = 0; i < 5; i++)
        {
            Editor.Play();
            RunUntil(static () => Controller.currentSeqID == 3);
            Frames(4);
            // The lower bound proves that a pulse is running when Escape is pressed. If each
            // playtest left 2 percent behind, the fifth would reach at least 1.02^5, about 1.104,
            // and break the upper bound.
            Assert.InRange(stars.Zip(sizes, static (star, size) => star.LocalScale.X / size).Max(), 1.02f, 1.1f);
            Tap(KeyCode.Escape);
        }
    }

    /// <summary>As after a fail, these events run while the song leads up to the checkpoint.</summary>
    [Fact]
    public void Playtests_from_a_checkpoint_also_run_the_events_for_starting_there()
    {
        OpenEditor();
        Editor.AddEvent(8, LevelEventType.Checkpoint);
        Editor.AddEvent(8, LevelEventType.RecolorTrack);
        // The new event is the last in the list only until the next AddEvent, so it is kept in a
        // variable here.
        LevelEvent recolour = Editor.events[^1];
        recolour["trackColor"] = "ff0000ff";
        recolour["eventTag"] = "again";
        Editor.AddEvent(8, LevelEventType.SetConditionalEvents);
        // The tag is the link: starting at the checkpoint runs the events tagged "again", here the
        // one that turns the track red.
        Editor.events[^1]["onCheckpointTag"] = "again";
        Select(8);
        Editor.Play();
        RunUntil(static () => Controller.currentState == States.Checkpoint);
        Host.RunFrame();
        Host.RunFrame();
        Assert.Equal(new Color(1, 0, 0), Editor.floors[8].floorRenderer.color);
    }

    [Fact]
    public void Closing_the_game_during_a_playtest_and_cancelling_returns_to_editing()
    {
        OpenEditor();
        Select(3);
        // The new tile is number 4 and leaves unsaved changes. Quitting therefore has something to
        // ask about, and tile 4 is the selection expected at the end.
        Editor.CreateFloor(90f);
        Editor.Play();
        Host.RunFrame();
        Application.Quit();
        Host.RunFrame();
        // A single Escape has to be enough: it cancels the question, and the editor must then be
        // out of the playtest with no button left to return from it.
        Tap(KeyCode.Escape);
        Assert.False(Editor.popups.IsShowing);
        Assert.Equal((false, 4), (Editor.playMode, Selected));
        Assert.DoesNotContain(ScreenInspector.FindTexts(), static shown => shown.Item1.Plain == QelString.Get("editor.backToEditing"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_playtest_waiting_for_its_song_starts_after_an_undo_but_not_behind_a_window(bool opensWindow)
    {
        OpenEditor();
        System.IO.File.Copy("fixtures/sound/tone.mp3", Path.Combine(Folder, "tone.mp3"));
        // The level is saved beside the copied sound, so the bare file name set below can be
        // found.
        Editor.SaveLevelAs(newLevel: false, Path.Combine(Folder, "level.korvex"));
        Select(3);
        Editor.CreateFloor(90f);
        Level.songFilename = "tone.mp3";
        scnGame.instance.ReloadSong(force: true);
        // Without this check the song might already be loaded, and Play would have nothing to wait
        // for.
        Assert.True(scnGame.instance.isWaitingForSong);
        Editor.Play();
        if (opensWindow) Editor.ShowPopup(true, PopupType.OpenURL);
        else Editor.Undo();
        RunUntil(static () => !scnGame.instance.isWaitingForSong);
        // The waiting start gets a few frames after the song is ready. It must then have happened
        // after the undo, but not while the window is open.
        Frames(3);
        Assert.Equal(!opensWindow, Editor.playMode);
    }

    [Fact]
    public void A_hold_added_on_the_tile_where_a_playtest_stopped_is_not_filled()
    {
        OpenEditor();
        Select(0);
        QelC.auto = true;
        Editor.Play();
        RunUntil(static () => Controller.currentSeqID == 3);
        // The playtest goes a little beyond reaching tile 3, so progress on that tile could be
        // left over when it stops.
        Frames(10);
        Editor.SwitchToEditMode();
        Select(3);
        Editor.AddEventAtSelected(LevelEventType.Hold);
        Host.RunFrame();
        Host.RunFrame();
        Assert.Equal(0, Editor.floors[3].holdCompletion);
    }

    [Fact]
    public void Tile_numbers_are_hidden_during_playtests()
    {
        OpenEditor();
        Editor.ToggleFloorNums();
        Assert.True(Editor.floors[3].editorNumText!.Object.IsActive);
        Editor.Play();
        // No frame has run since Play, so Play itself must hide the numbers, just as
        // SwitchToEditMode must bring them back.
        Assert.False(Editor.floors[3].editorNumText!.Object.IsActive);
        Editor.SwitchToEditMode();
        Assert.True(Editor.floors[3].editorNumText!.Object.IsActive);
    }

    [Fact]
    public void Stopping_a_playtest_in_a_free_roam_field_keeps_the_portal_at_the_end()
    {
        OpenEditor();
        Select(2);
        Editor.AddEventAtSelected(LevelEventType.FreeRoam);
        QelC.auto = true;
        Editor.Play();
        // gameworld turns false once play is inside the free roam field, so the playtest is
        // stopped there and not on an ordinary tile.
        RunUntil(static () => !Controller.gameworld);
        Editor.PauseIfUnpaused();
        Assert.True(Editor.floors[^1].isportal);
    }

    [Fact]
    public void Added_effects_change_nothing_in_the_editor_after_a_playtest()
    {
        Persistence.enableProEvents = true;
        OpenEditor();
        Add("ffxCamSetParams", "\"size\": 2.5");
        Add("ffxLightBridge", "\"tilesAhead\": 3, \"tileRange\": 2");
        Select(0);
        // The camera gets 60 frames to come to rest before its size is read, and the same again
        // after the playtest, because the two sizes must be exactly equal.
        Frames(60);
        float size = Editor.camera.Size;
        QelC.auto = true;
        Editor.Play();
        // Both effects sit on tile 2, so they have started by the time tile 4 is reached.
        RunUntil(static () => Controller.currentSeqID == 4);
        Tap(KeyCode.Escape);
        Frames(60);
        Assert.Equal(size, Editor.camera.Size);
        // The range leaves out its end, so it covers tiles 5, 6 and 7: three tiles ahead of tile
        // 2, and two more.
        Assert.All(Editor.floors[5..8], static tile => Assert.Equal(0, tile.floorRenderer.Material.GetFloat("_Flash")));

        static void Add(string component, string properties)
        {
            Editor.AddEvent(2, LevelEventType.AddComponent);
            (Editor.events[^1]["component"], Editor.events[^1]["properties"]) = (component, properties);
        }
    }

    [Fact]
    public void Decorations_that_are_only_for_editing_are_hidden_during_playtests()
    {
        Persistence.enableProEvents = true;
        OpenEditor();
        LevelEvent note = Editor.AddDecoration(LevelEventType.AddText);
        note["components"] = "\"scrDisableIfNotEditingLevel\": {}";
        // Looks the decoration up on each call, so the answer still holds if a playtest creates
        // its object anew.
        bool IsSeen() => scrDecorationManager.GetDecoration(note)!.childTransform.Object.IsActive;
        Frames(2);
        Assert.True(IsSeen());
        // The second round shows that stopping a playtest doesn't keep the next one from hiding
        // the decoration.
        for (int i = 0; i < 2; i++)
        {
            Editor.Play();
            Host.RunFrame();
            Host.RunFrame();
            Assert.False(IsSeen());
            Editor.SwitchToEditMode();
            Host.RunFrame();
            Host.RunFrame();
            Assert.True(IsSeen());
        }
    }
}
