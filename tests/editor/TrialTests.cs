using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Editor;

/// <summary>A level is tried where it is made.</summary>
public class TrialTests : EditorTest
{
    [Fact]
    public void Autoplay_is_switched_while_the_level_plays()
    {
        OpenEditor();
        Editor.ShowFileActionsPanel(true);
        Editor.Play();
        Assert.False(Editor.topBar.IsFilePanelOpen);
        Frames(30);
        Host.MovePointer(ScreenReader.PixelOf(Editor.playSwitches.Mascot.Object.RectTransform)!.Value);
        Host.RunFrame();
        Tap(KeyCode.Mouse0);
        Assert.True(QelC.auto);
        Assert.True(Editor.playMode);
        Assert.False(Editor.levelEditorCanvas.Enabled);
    }

    /// <summary>A quick hand clicks twice, while the difficulty slides in below the pointer.</summary>
    [Fact]
    public void A_click_on_the_way_back_leads_there_and_a_second_one_changes_nothing()
    {
        OpenEditor();
        Difficulty before = GCS.difficulty;
        Select(3);
        Editor.Play();
        Frames(30);
        string words = QelString.Get("editor.backToEditing");
        Host.MovePointer(ScreenReader.Texts().Single(shown => shown.Text.Plain == words).Pixel);
        Host.RunFrame();
        Tap(KeyCode.Mouse0);
        Assert.True(Editor.paused);
        Frames(16);
        Tap(KeyCode.Mouse0);
        Assert.Equal((3, before), (Selected, GCS.difficulty));
    }

    /// <summary>The song has just been scheduled, and what follows that must not happen any more.</summary>
    [Fact]
    public void Whoever_leaves_a_trial_at_once_edits_without_its_planets()
    {
        OpenEditor();
        Select(4);
        Editor.Play();
        Frames(6);
        Tap(KeyCode.Escape);
        Frames(30);
        Assert.True(Editor.paused);
        Assert.False(QuorBase.controller.planetRed.planetRenderer.sprite.visible);
    }

    [Fact]
    public void The_notes_of_a_trial_can_be_taken_away_while_one_edits_but_not_called()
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
    public void After_a_slow_trial_the_song_has_its_own_pitch()
    {
        OpenEditor();
        Host.Press(KeyCode.LeftControl);
        Host.RunFrame();
        Editor.Play();
        Host.Release(KeyCode.LeftControl);
        Host.RunFrame();
        float slow = scrConductor.instance!.song.Pitch;
        Tap(KeyCode.Escape);
        Assert.Equal((0.5f, 1), (slow, scrConductor.instance.song.Pitch));
    }

    [Fact]
    public void The_cursor_hides_only_while_the_level_plays()
    {
        Persistence.SetHideCursorWhilePlaying(true);
        OpenEditor();
        Assert.True(Window.ShowsCursor);
        Editor.Play();
        Host.RunFrame();
        Assert.False(Window.ShowsCursor);
        Tap(KeyCode.Escape);
        Assert.True(Window.ShowsCursor);
    }

    [Fact]
    public void Only_the_editor_fills_very_wide_windows_also_while_the_level_plays()
    {
        Window.WidestAspect = 2;
        Window.SetSize(2500, 1000);
        OpenEditor();
        int editing = Window.Width;
        Editor.Play();
        Host.RunFrame();
        int playing = Window.Width;
        Scenes.Load(GCNS.sceneLevelSelect);
        Host.RunFrame();
        Host.RunFrame();
        Assert.Equal((2500, 2500, 2000), (editing, playing, Window.Width));
        Window.WidestAspect = 0;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Trying_a_level_leaves_the_way_back_and_forth_as_it_was(bool hasDecoration)
    {
        OpenEditor();
        Select(3);
        Editor.CreateFloor(90f);
        if (hasDecoration) Editor.SelectDecoration(Editor.AddDecoration(LevelEventType.AddText));
        Editor.Undo();
        (int, int) steps = (Editor.undoStates.Count, Editor.redoStates.Count);
        Editor.Play();
        Host.RunFrame();
        Tap(KeyCode.Escape);
        Assert.False(Editor.playMode);
        Assert.Equal(steps, (Editor.undoStates.Count, Editor.redoStates.Count));
    }

    [Fact]
    public void The_event_that_was_open_before_a_trial_is_open_after_it()
    {
        OpenEditor();
        Editor.AddEvent(3, LevelEventType.SetSpeed);
        foreach (int tile in (int[])[3, 3, 3, 4]) Editor.AddEvent(tile, LevelEventType.Flash);
        Select(3);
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
        Host.Press(KeyCode.LeftShift);
        Tap(KeyCode.Escape);
        Host.Release(KeyCode.LeftShift);
        // This tile has only one.
        Assert.Same(Editor.events[4], Editor.levelEventsPanel.selectedEvent);
    }

    /// <summary>Elsewhere they lead into another scene.</summary>
    [Theory]
    [InlineData(KeyCode.N)]
    [InlineData(KeyCode.P)]
    [InlineData(KeyCode.R)]
    [InlineData(KeyCode.U)]
    public void Keys_for_testing_do_not_leave_the_level_that_is_made(KeyCode key)
    {
        OpenEditor();
        Select(3);
        Editor.CreateFloor(90f);
        string made = File;
        Editor.Play();
        Frames(30);
        QelC.debug = true;
        Host.Press(KeyCode.LeftShift);
        Tap(key);
        Host.Release(KeyCode.LeftShift);
        Frames(200);
        QelC.debug = false;
        Tap(KeyCode.Escape);
        Assert.Equal((false, made), (Editor.playMode, File));
    }

    [Fact]
    public void A_trial_from_the_middle_is_seen_at_once_and_counted_in()
    {
        OpenEditor();
        Select(8);
        Editor.Play();
        RunUntil(static () => Controller.currentState == States.Checkpoint);
        Host.RunFrame();
        Assert.InRange(Vector2.Distance(Editor.camera.Transform.Position.xy(), Editor.floors[8].Transform.Position.xy()), 0, 0.1f);
        Text countdown = scrUIController.instance!.txtCountdown;
        Assert.Equal(QelString.Get("status.getReady"), countdown.Content);
        RunUntil(static () => Controller.goShown);
        Assert.Equal(QelString.Get("status.go"), countdown.Content);
    }

    /// <summary>A beat lasts 0.6 seconds.</summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(20, 13)]
    public void Who_plays_from_the_tile_laid_last_hears_what_leads_to_it(int laid, int start)
    {
        OpenEditor();
        Select(10);
        for (int i = 0; i < laid; i++) Editor.CreateFloor(0f);
        QelC.auto = true;
        Editor.Play();
        Assert.Equal(start, GCS.checkpointNum);
        RunUntil(static () => Controller.currentState == States.Won);
        Tap(KeyCode.Escape);
        Assert.Equal(10 + laid, Selected);
    }

    [Fact]
    public void Who_fails_on_the_way_to_the_last_tile_has_used_no_checkpoint()
    {
        OpenEditor();
        Select(10);
        for (int i = 0; i < 20; i++) Editor.CreateFloor(0f);
        Editor.Play();
        RunUntil(static () => Controller.currentState == States.Fail);
        Assert.Equal((13, 0), (GCS.checkpointNum, scrController.checkpointsUsed));
    }

    [Fact]
    public void No_word_of_a_trial_is_left_in_the_next_one()
    {
        OpenEditor();
        Select(0);
        QelC.auto = true;
        Editor.Play();
        RunUntil(static () => Controller.currentSeqID == 3);
        Host.RunFrame();
        Assert.Contains(Words(), static word => !word.dead);
        Tap(KeyCode.Escape);
        Assert.DoesNotContain(Words(), static word => !word.dead || word.Object.ActiveSelf);

        static IEnumerable<scrHitTextMesh> Words() => Controller.cachedHitTexts.Values.SelectMany(static words => words);
    }

    /// <summary>While the song leads up to the tile, as after a fail in play.</summary>
    [Fact]
    public void What_waits_for_a_checkpoint_happens_before_a_trial_from_there_begins()
    {
        OpenEditor();
        Editor.AddEvent(8, LevelEventType.Checkpoint);
        Editor.AddEvent(8, LevelEventType.RecolorTrack);
        LevelEvent recolour = Editor.events[^1];
        recolour["trackColor"] = "ff0000ff";
        recolour["eventTag"] = "again";
        Editor.AddEvent(8, LevelEventType.SetConditionalEvents);
        Editor.events[^1]["onCheckpointTag"] = "again";
        Select(8);
        Editor.Play();
        RunUntil(static () => Controller.currentState == States.Checkpoint);
        Host.RunFrame();
        Host.RunFrame();
        Assert.Equal(new Color(1, 0, 0), Editor.floors[8].floorRenderer.color);
    }

    [Fact]
    public void Who_closes_the_game_during_a_trial_and_thinks_better_of_it_edits_on()
    {
        OpenEditor();
        Select(3);
        Editor.CreateFloor(90f);
        Editor.Play();
        Host.RunFrame();
        Application.Quit();
        Host.RunFrame();
        Tap(KeyCode.Escape);
        Assert.False(Editor.popups.IsShowing);
        Assert.Equal((false, 4), (Editor.playMode, Selected));
        Assert.DoesNotContain(ScreenReader.Texts(), static shown => shown.Item1.Plain == QelString.Get("editor.backToEditing"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_trial_that_waits_for_its_song_outlasts_an_undo_but_does_not_begin_under_a_window(bool opensWindow)
    {
        OpenEditor();
        System.IO.File.Copy("fixtures/sound/tone.mp3", Path.Combine(Folder, "tone.mp3"));
        Editor.SaveLevelAs(newLevel: false, Path.Combine(Folder, "level.korvex"));
        Select(3);
        Editor.CreateFloor(90f);
        Level.songFilename = "tone.mp3";
        scnGame.instance.ReloadSong(force: true);
        Assert.True(scnGame.instance.isLoadingSong);
        Editor.Play();
        if (opensWindow) Editor.ShowPopup(true, PopupType.OpenURL);
        else Editor.Undo();
        RunUntil(static () => !scnGame.instance.isLoadingSong);
        Frames(3);
        Assert.Equal(!opensWindow, Editor.playMode);
    }

    [Fact]
    public void A_hold_added_where_a_trial_stopped_is_not_held_yet()
    {
        OpenEditor();
        Select(0);
        QelC.auto = true;
        Editor.Play();
        RunUntil(static () => Controller.currentSeqID == 3);
        Frames(10);
        Editor.SwitchToEditMode();
        Select(3);
        Editor.AddEventAtSelected(LevelEventType.Hold);
        Host.RunFrame();
        Host.RunFrame();
        Assert.Equal(0, Editor.floors[3].holdCompletion);
    }

    [Fact]
    public void Numbers_of_tiles_are_for_editing_only()
    {
        OpenEditor();
        Editor.ToggleFloorNums();
        Assert.True(Editor.floors[3].editorNumText!.Object.IsActive);
        Editor.Play();
        Assert.False(Editor.floors[3].editorNumText!.Object.IsActive);
        Editor.SwitchToEditMode();
        Assert.True(Editor.floors[3].editorNumText!.Object.IsActive);
    }

    [Fact]
    public void A_level_stopped_within_a_field_to_roam_keeps_its_end()
    {
        OpenEditor();
        Select(2);
        Editor.AddEventAtSelected(LevelEventType.FreeRoam);
        QelC.auto = true;
        Editor.Play();
        RunUntil(static () => !Controller.gameworld);
        Editor.PauseIfUnpaused();
        Assert.True(Editor.floors[^1].isportal);
    }

    [Fact]
    public void What_a_maker_notes_beside_the_road_is_not_there_in_play()
    {
        Persistence.enableProEvents = true;
        OpenEditor();
        LevelEvent note = Editor.AddDecoration(LevelEventType.AddText);
        note["components"] = "\"scrDisableIfNotEditingLevel\": {}";
        bool IsSeen() => scrDecorationManager.GetDecoration(note)!.childTransform.Object.IsActive;
        Frames(2);
        Assert.True(IsSeen());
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
