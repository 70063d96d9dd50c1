/*
 * Checks that undo and redo bring back the level, its selection and its look, both in short fixed
 * cases and in long random runs. The random tests call EditSomething, which picks one editor
 * action and sometimes goes on to ChangeProperty to use the inspector. Both draw from the Random
 * they are given, so a seed fixes the sequence of draws. Levels are compared through File, and the
 * tile count is checked against the angle data after a frame has run.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Editor;

public class UndoTests : EditorTest
{
    private const int MostSteps = 99;

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Random_edits_can_all_be_undone_and_redone(int seed)
    {
        OpenEditor();
        Select(3);
        // Selecting a tile also records a step. Clearing the history here makes the level saved in
        // "first" the point that the undos must return to.
        Editor.ClearUndoHistory();
        var random = new Random(seed);
        string first = File;
        // The loop watches the history and not its own passes, because some random picks change
        // nothing.
        while (Editor.undoStates.Count < MostSteps)
        {
            EditSomething(random);
            if (random.Next(10) == 0) Host.RunFrame();
        }

        // Each state is pushed just before it is undone, so popping gives them in the order of
        // redoing. For edits A to B to C, the pushes are C and B, and the redos must give B and
        // then C.
        var states = new Stack<string>();
        for (int left = Math.Min(Editor.undoStates.Count, MostSteps); left > 0; left--)
        {
            states.Push(File);
            Editor.Undo();
        }
        Assert.Equal(first, File);
        while (states.TryPop(out string? later))
        {
            Editor.Redo();
            Assert.Equal(later, File);
        }
        Host.RunFrame();
        // The first tile has no angle of its own, so there is one tile more than there are angles.
        Assert.Equal(Level.angleData.Count + 1, Editor.floors.Count);
    }

    /// <summary>
    /// Fixed seeds from 1 to 12 let a failing run be repeated.
    /// </summary>
    public static TheoryData<int> Seeds => [.. Enumerable.Range(1, 12)];

    [Fact]
    public void Undo_and_redo_restore_the_selection()
    {
        OpenEditor();
        Select(3);
        Select(5);
        Editor.Undo();
        Assert.Equal(3, Selected);
        Editor.Redo();
        Assert.Equal(5, Selected);
    }

    [Fact]
    public void A_range_restored_by_undo_can_still_be_extended()
    {
        OpenEditor();
        Select(7);
        Editor.MoveSelection(1);
        Editor.MoveSelection(1);
        Select(2);
        Editor.MoveSelection(1);
        // Each extension is a step of its own: this undo shrinks 2 to 3 back to tile 2, and the
        // next brings back 7 to 9. Extending that range must add 10 at its end and not start again
        // from a single tile.
        Editor.Undo();
        Assert.Equal(2, Selected);
        Editor.Undo();
        Editor.MoveSelection(1);
        Assert.Equal([7, 8, 9, 10], Editor.selectedFloors.ConvertAll(static floor => floor.seqID));
    }

    [Fact]
    public void Selecting_another_tile_clears_the_redo_history()
    {
        OpenEditor();
        Select(3);
        Editor.AddEventAtSelected(LevelEventType.Twirl);
        Editor.Undo();
        // Makes sure that there is something to clear before the next selection.
        Assert.NotEmpty(Editor.redoStates);
        Select(5);
        Assert.Empty(Editor.redoStates);
    }

    [Fact]
    public void Undo_and_redo_still_work_after_redoing_a_selection_of_missing_tiles()
    {
        OpenEditor();
        Editor.MultiSelectFloors(Editor.floors[2], Editor.floors[3]);
        Select(5);
        Select(9);
        Editor.Undo();
        Editor.DeleteSubsequentFloors();
        // This redo wants to select tile 9, which was deleted after the undo. It must still use up
        // its step, so that the two undos below take back first the redo and then the deletion,
        // giving 11 tiles with 5 selected.
        Editor.Redo();
        Assert.Empty(Editor.redoStates);
        Editor.Undo();
        Editor.Undo();
        Assert.Equal((11, 5), (Editor.floors.Count, Selected));
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Random_edits_mixed_with_undo_and_redo_cause_no_errors(int seed)
    {
        OpenEditor();
        Select(3);
        var random = new Random(seed);
        for (int i = 0; i < 400; i++)
        {
            int kind = random.Next(8);
            // Of the eight values, 0 redoes, 1 undoes and the other six edit. Either history may
            // be empty at that moment, which must not cause an error.
            if (kind < 2) Editor.UndoOrRedo(redo: kind == 0);
            else EditSomething(random);
            // Frames run after only about a quarter of the steps, so several edits often meet
            // within one frame.
            if (random.Next(4) == 0) Host.RunFrame();
            // The counter has to be back at 0 after each step; a leftover would mean that a change
            // was begun and not ended.
            Assert.Equal(0, Editor.changingState);
        }
        Host.RunFrame();
        Assert.Equal(Level.angleData.Count + 1, Editor.floors.Count);
        // Errors that were caught and only logged would not fail the test by themselves.
        Assert.DoesNotContain(Logged, static text => text.Contains("Exception"));
    }

    [Fact]
    public void Undoing_an_edit_keeps_changes_made_directly_before_it()
    {
        OpenEditor();
        Select(3);
        Editor.AddEventAtSelected(LevelEventType.PositionTrack);
        Level.decorations.Add(new LevelEvent(2, LevelEventType.AddDecoration));
        // Each action finds its event when it is called, because an undo may have replaced the
        // objects in these lists.
        Action[] changes =
        [
            static () => Level.levelEvents[^1].disabled["rotation"] = false,
            static () => Level.levelEvents[^1]["rotation"] = 77f,
            static () => Editor.EnableEvent(Level.levelEvents[^1], false),
            static () => Editor.ShowEvent(Level.decorations[^1], false),
            static () => Editor.LockEvent(Level.decorations[^1], true),
        ];
        foreach (Action change in changes)
        {
            string before = File;
            // This first edit and undo leave history from before the change. The second undo must
            // return to the changed level and not to that older one.
            Editor.CreateFloor(90f);
            Editor.Undo();
            change();
            string changed = File;
            Editor.CreateFloor(90f);
            Editor.Undo();
            // Proves that the change shows in File at all; otherwise the next comparison would
            // pass without testing anything.
            Assert.NotEqual(before, changed);
            Assert.Equal(changed, File);
        }
    }

    /// <summary>
    /// The sky depends on the level's hash, which is only calculated once, so editing the song's title doesn't change it.
    /// </summary>
    [Fact]
    public void Undo_and_redo_restore_the_background_colour_and_keep_the_sky()
    {
        OpenEditor();
        // Reading the hash here has it calculated before the title changes.
        string sky = Level.Hash;
        Color before = Shown();
        Level.levelSettings["song"] = "Vega";
        // The state is saved between the two changes, so the undo takes back the colour but not
        // the title.
        Editor.SaveState();
        Level.backgroundSettings["backgroundColor"] = "ff0000";
        scnGame.instance.SetBackground();
        Color changed = Shown();
        Assert.NotEqual(before, changed);
        Editor.Undo();
        Assert.Equal((before, sky), (Shown(), Level.Hash));
        Editor.Redo();
        Assert.Equal((changed, sky), (Shown(), Level.Hash));

        // Reads the colour from the camera and not from the settings, so undo and redo must also
        // apply what they restore.
        static Color Shown() => Controller.camy.Bgcamstatic.ClearColor;
    }

    [Fact]
    public void Only_changes_to_the_level_count_as_unsaved()
    {
        OpenEditor();
        Select(3);
        // Selecting a tile adds an undo step, but must not mark the level as changed.
        Assert.False(Editor.unsavedChanges);
        Editor.CreateFloor(90f);
        Assert.True(Editor.unsavedChanges);
    }

    /// <summary>Changes a random property that the inspector shows, as a player would by typing or clicking.</summary>
    private static void ChangeProperty(Random random)
    {
        // With no panel or no properties there is nothing to pick, and ElementAt would throw on an
        // empty collection.
        if (Editor.levelEventsPanel.ShownPanel is not { properties.Count: > 0 } panel) return;
        Property row = panel.properties.Values.ElementAt(random.Next(panel.properties.Count));
        // A visible tick is clicked half of the time. Otherwise the row's text field gets a
        // number, or its first button is clicked, and a row with neither stays as it is.
        if (row.enabledButton is { IsAwake: true } tick && random.Next(2) == 0) tick.Click();
        else if (row.control is PropertyControl_Text { IsAwake: true } field)
        {
            field.text = random.Next(-50, 500).ToString();
            field.Commit();
        }
        else if (row.control.selectables.OfType<Button>().FirstOrDefault() is { } button) button.Click();
    }

    /// <summary>
    /// Makes one random edit. Actions with several numbers are drawn more often, such as laying a
    /// tile with 3 of 23. Numbers 16 and 19 do nothing if their condition fails, so callers can't
    /// count on a change.
    /// </summary>
    private static void EditSomething(Random random)
    {
        List<scrFloor> tiles = Editor.floors;
        scrFloor any = tiles[random.Next(tiles.Count)];
        LevelEventType[] types =
        [
            LevelEventType.SetSpeed, LevelEventType.Twirl, LevelEventType.Checkpoint, LevelEventType.PositionTrack,
            LevelEventType.ColorTrack, LevelEventType.Hold, LevelEventType.Pause, LevelEventType.Flash, LevelEventType.FreeRoam,
        ];
        switch (random.Next(23))
        {
            case 0: Editor.SelectFloor(any); break;
            case 1: Editor.MultiSelectFloors(any, tiles[random.Next(tiles.Count)], true); break;
            case 2 or 3 or 4: Editor.CreateFloorWithCharOrAngle(0, "RUDLEQZCJHT!"[random.Next(12)]); break;
            case 5: Editor.CreateFloor(random.Next(-360, 360), false, random.Next(2) == 0); break;
            case 6: Editor.DeleteSingleSelection(random.Next(2) == 0); break;
            case 7: Editor.DeleteMultiSelection(random.Next(2) == 0); break;
            case 8: Editor.FlipSelection(random.Next(2) == 0); break;
            case 9: Editor.RotateSelection(random.Next(2) == 0); break;
            case 10: Editor.MultiCopyFloors(); break;
            case 11: Editor.Paste(random.Next(2) == 0); break;
            case 12 or 13: Editor.AddEventAtSelected(types[random.Next(types.Length)]); break;
            case 14: Editor.RemoveEventAtSelected(types[random.Next(types.Length)]); break;
            case 15: Editor.AddDecoration(LevelEventType.AddText); break;
            case 16 when Editor.decorations.Count > 0:
                Editor.SelectDecoration(Editor.decorations[random.Next(Editor.decorations.Count)], false);
                break;
            case 17: Editor.DuplicateDecorations(); break;
            case 18: Editor.MultiCutDecorations(); break;
            case 19 when Editor.SelectionIsSingle(): Editor.CutFloor(Editor.selectedFloors[0]); break;
            case >= 20: ChangeProperty(random); break;
        }
    }
}
