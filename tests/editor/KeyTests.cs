/*
 * Sends simulated key presses to a level editor and checks what they do to the level, the
 * selection and the open panels. A typical test calls OpenEditor, selects a tile, hands a string
 * of key combinations to PressAll and then compares Level, Editor.events, Editor.decorations or
 * Selected with fixed values. PressAll runs one frame with the keys down and one after their
 * release, so the editor has handled a combination before the next one starts. Tests that write
 * Level's path fields directly must call Editor.RemakePath before they use Editor.floors, and
 * tests that compare with an earlier state must record it after their own setup.
 */
using System.Diagnostics;
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Editor;

/// <summary>Presses the editor's keyboard shortcuts as players do, and checks the resulting level.</summary>
public class KeyTests : EditorTest
{
    [Fact]
    public void No_shortcut_runs_the_same_command_twice_and_every_listed_command_has_a_text()
    {
        OpenEditor();
        foreach ((EditorKeybind keys, IReadOnlyList<EditorAction> commands) in Editor.keybindManager)
        {
            // Two commands under one key combination count as the same if their descriptionKey is
            // equal, whatever else differs between them.
            Assert.True(commands.DistinctBy(static command => command.descriptionKey).Count() == commands.Count, $"{keys} runs a command twice");
            // Commands whose sectionKey is None are left out here, so they may lack a text, but
            // they still take part in the duplicate check above.
            Assert.All(commands.Where(static command => command.sectionKey != EditorTabKey.None), static command =>
                Assert.True(Localization.ExistsLocalizedString("editor.shortcuts." + command.descriptionKey), command.descriptionKey));
        }
    }

    [Fact]
    public void Enlarging_the_interface_in_a_narrow_window_does_not_shrink_it_permanently()
    {
        // The size is set before the editor opens, so the editor starts in the narrow window and
        // isn't resized later.
        Window.SetSize(1024, 768);
        OpenEditor();
        Editor.ZoomInUI();
        Assert.Equal(900, Persistence.editorScale);
    }

    [Theory]
    [InlineData(KeyCode.Minus, KeyCode.RightBracket, "+")] // a German keyboard
    [InlineData(KeyCode.Minus, KeyCode.LeftBracket, "+")] // Portuguese
    [InlineData(KeyCode.Minus, (KeyCode)'+', null)] // Swedish
    [InlineData(KeyCode.KeypadMinus, KeyCode.KeypadPlus, null)]
    public void Control_with_minus_and_plus_resizes_the_interface_on_different_keyboards(KeyCode minus, KeyCode plus, string? plusLabel)
    {
        // The label is what tells the cases apart: on the German and Portuguese layouts a bracket
        // key carries the plus sign, while the other two cases have no label and must be
        // recognised by key code.
        Input.LabelOf = key => key == plus ? plusLabel : null;
        OpenEditor();
        PressAll($"Control+{minus}");
        // The stored scale runs against the visible size: making the interface smaller gives 950,
        // and making it larger again brings the number down to 900.
        Assert.Equal(950, Persistence.editorScale);
        // An enum value is written as its name, or as its number if it has none, and Enum.Parse in
        // PressAll reads both. The Swedish case therefore never puts a bare plus sign into text
        // that is split at plus signs.
        PressAll($"Control+{plus}");
        Assert.Equal(900, Persistence.editorScale);
    }

    [Fact]
    public void Escape_closes_an_error_message()
    {
        OpenEditor();
        bool isHeard = false;
        Editor.ShowNotificationPopup("It failed", callback: () => isHeard = true);
        // The message gets a frame of its own before Escape arrives.
        Host.RunFrame();
        Tap(KeyCode.Escape);
        Assert.True(isHeard);
        Assert.False(Editor.notifications.IsWindowOpen);
    }

    [Fact]
    public void Escape_closes_an_open_panel_before_it_clears_the_selection()
    {
        OpenEditor();
        Editor.AddEvent(3, LevelEventType.Twirl);
        Select(3);
        // Control+H is pressed twice, to open the shortcuts panel and close it again, and the
        // selection grows from one tile to two in between. What appears afterwards must suit the
        // new selection and not the one from before.
        PressAll("Control+H Shift+RightArrow Control+H");
        // A range of tiles has no events to show.
        Assert.Equal((true, false), (Editor.settingsPanel.showInspector, Editor.levelEventsPanel.showInspector));
        Select(3);
        PressAll("Control+H Escape");
        // Escape was used up by the panel, so tile 3 is still selected.
        Assert.Equal((false, 3), (Editor.shortcutsPanel.Side.IsOpen, Selected));
        PressAll("Alt+Semicolon");
        Assert.True(Editor.findPanels.FloorPanel.IsOpen);
        PressAll("Alt+Semicolon");
        // No text field may keep the focus after the search panel closes, as the next Escape is
        // meant for the selection.
        Assert.Equal((false, false), (Editor.findPanels.FloorPanel.IsOpen, TextField.IsAnyEditing));
        // With no panel left open, the same key now clears the selection.
        PressAll("Escape");
        Assert.Empty(Editor.selectedFloors);
    }

    /// <summary>Keys that are pressed after Return belong to the next search.</summary>
    [Theory]
    [InlineData("Alt+Semicolon Alpha4 Return Alt+Semicolon Alpha7 Return", 7)]
    [InlineData("Alt+F V Return D D Return", 5)]
    [InlineData("Alt+E V Return D D Return", 1)]
    public void Searching_several_times_in_a_row_does_not_change_the_level(string keys, int tile)
    {
        OpenEditor();
        foreach ((int floor, string comment) in new[] { (3, "v"), (5, "dd") })
        {
            Editor.AddEvent(floor, LevelEventType.EditorComment);
            // The new event is expected at the end of the list, which is why the last element is
            // the one to change.
            Editor.events[^1]["comment"] = comment;
        }
        Select(1);
        // The snapshot is taken after the comments are added, so a later difference can come from
        // the typed keys alone. D is also a path key and would add a tile if it didn't reach the
        // search field.
        string before = File;
        PressAll(keys);
        // In the Alt+F case, V finds the comment on tile 3, and D D then has to be a fresh search
        // that finds "dd" on tile 5. In the Alt+E case the selection ends where it began, on tile
        // 1.
        Assert.Equal((tile, before), (Selected, File));
    }

    /// <summary>
    /// In old levels, whose path consists of letters, events that count tiles from the start are updated when single tiles are
    /// added or deleted, but not when several are replaced.
    /// </summary>
    [Theory]
    [InlineData(2, "D Backspace W S W", 6, 9)]
    [InlineData(3, "Shift+RightArrow Control+C Home Shift+RightArrow Control+V", 5, 8)]
    public void Only_edits_of_single_tiles_update_the_tile_numbers_in_events_of_old_levels(int tile, string keys, int start, int end)
    {
        OpenEditor();
        (Level.isOldLevel, Level.pathData, Level.angleData) = (true, "RRRRRRRRRR", []);
        // The path was replaced in the fields above, so the tiles must be rebuilt before an event
        // is put on tile 10.
        Editor.RemakePath();
        Editor.AddEvent(10, LevelEventType.RecolorTrack);
        LevelEvent colours = Editor.events[^1];
        (colours["startTile"], colours["endTile"]) = ((5, TileRelativeTo.Start), (8, TileRelativeTo.Start));
        Select(tile);
        // In the first case D adds a tile, Backspace deletes it, W adds one, S goes back over it
        // and W adds it again. That is a net gain of one, so 5 and 8 become 6 and 9. In the second
        // case two tiles replace two others and the numbers stay at 5 and 8.
        PressAll(keys);
        Assert.Equal(((start, TileRelativeTo.Start), (end, TileRelativeTo.Start)), (colours["startTile"], colours["endTile"]));
    }

    [Fact]
    public void Tiles_cannot_be_pasted_into_a_locked_path()
    {
        OpenEditor();
        Select(3);
        PressAll("Shift+RightArrow Control+C");
        // The lock comes after the copy, so there is something to paste and an unchanged count of
        // ten shows that the paste was refused.
        Editor.LockPathEditing(true);
        Select(6);
        PressAll("Control+V");
        Assert.Equal(10, Level.angleData.Count);
    }

    /// <summary>A new level has ten tiles after the start, all to the right.</summary>
    [Theory]
    [InlineData(10, "W D", "0 0 0 0 0 0 0 0 0 0 90 0")]
    [InlineData(3, "W", "0 0 0 90 0 0 0 0 0 0 0")]
    [InlineData(3, "A", "0 0 0 0 0 0 0 0 0")]
    [InlineData(10, "Tab", "0 0 0 0 0 0 0 0 0 0 999")]
    [InlineData(10, "Shift+Space LeftArrow A", "0 0 0 0 0 0 0 0 0 0 180 -180")]
    [InlineData(10, "BackQuote+Y Shift+Y", "0 0 0 0 0 0 0 0 0 0 75 60")]
    [InlineData(8, "Backspace", "0 0 0 0 0 0 0 0 0")]
    [InlineData(2, "Control+Delete", "0 0")]
    [InlineData(8, "Control+Backspace", "0 0")]
    [InlineData(10, "Control+Comma", "0 0 0 0 0 0 0 0 0 90")]
    [InlineData(10, "Control+Period", "0 0 0 0 0 0 0 0 0 -90")]
    [InlineData(10, "Control+Slash", "0 0 0 0 0 0 0 0 0 -180")]
    [InlineData(10, "Control+KeypadDivide", "0 0 0 0 0 0 0 0 0 -180")]
    [InlineData(9, "W Control+L Control+L Control+Shift+L", "0 0 0 0 0 0 0 0 0 -90 0")]
    [InlineData(10, "F5", "0 0 0 0 0 0 0 0 0 0 72 144 216 288 360")]
    [InlineData(0, "F5 Control+Delete", "72 144 216 288 360")]
    [InlineData(0, "W Control+Delete Q F5 F5 F5", "90 135 207 279 351 423 135 207 279 351 423 135 207 279 351 423 135")]
    [InlineData(10, "W D Shift+LeftArrow Control+C RightArrow End Control+V", "0 0 0 0 0 0 0 0 0 0 90 0 90 0")]
    [InlineData(9, "Shift+RightArrow Control+X", "0 0 0 0 0 0 0 0")]
    [InlineData(10, "W Control+Z", "0 0 0 0 0 0 0 0 0 0")]
    [InlineData(10, "W E Control+Z Control+Z Control+Shift+Z", "0 0 0 0 0 0 0 0 0 0 90")]
    public void Keys_change_the_path(int tile, string keys, string angles)
    {
        // Tile 0 is the start and has no angle, so tile n is reached by angleData[n - 1]. W at
        // tile 3 therefore puts 90 at index 3, and Control+Comma at tile 10 turns the value at
        // index 9. A at tile 3 points back along the path and removes a tile instead of adding
        // one.
        OpenEditor();
        Select(tile);
        // F5 adds five tiles, each turned 72 degrees further. After Q, at 135, they are 207, 279,
        // 351, 423 and 495, and the last is stored as 135, so each further F5 repeats the same
        // five numbers.
        PressAll(keys);
        // Angles are floating-point numbers, so they are rounded before they are compared with
        // whole degrees.
        Assert.Equal(angles.Split(' ').Select(int.Parse), Level.angleData.Select(static angle => (int)MathF.Round(angle)));
        // There is one more tile than there are angles because of the start. This catches an edit
        // that changes the angles without rebuilding the tiles.
        Assert.Equal(Level.angleData.Count + 1, Editor.floors.Count);
    }

    [Theory]
    [InlineData(false, "0 90")]
    [InlineData(true, "RU")]
    public void Buttons_around_a_tile_add_tiles_in_both_path_formats(bool isOld, string path)
    {
        OpenEditor();
        (Level.isOldLevel, Level.pathData, Level.angleData) = (isOld, isOld ? "R" : "", isOld ? [] : [0]);
        Editor.RemakePath();
        // The event ends at offset 0 from the last tile. Adding a tile moves the end of the path,
        // but the offset has to stay 0.
        Editor.events.Add(new LevelEvent(0, LevelEventType.RecolorTrack) { ["endTile"] = (0, TileRelativeTo.End) });
        Select(1);
        // The new tile goes up: 90 in a level made of angles, the letter U in one made of letters.
        // Find gives null if no button has exactly this angle, and the test then fails with an
        // exception.
        World.FindAll<FloorDirectionButton>().Find(static button => button.angleDeg == 90)!.button.Click();
        Assert.Equal(path, isOld ? Level.pathData : string.Join(' ', Level.angleData));
        Assert.Equal((0, TileRelativeTo.End), Editor.events.Single()["endTile"]);
    }

    [Theory]
    [InlineData("RUp!E5", "0", "0 90 15 999 45 117")]
    [InlineData("0 90 17 999 45", "R", "RUp!E")]
    public void Copied_tiles_are_converted_for_levels_with_the_other_path_format(string path, string other, string pasted)
    {
        OpenEditor();
        Lay(path);
        // The selection leaves out the start and the first tile, so the pasted result is the other
        // level's single tile followed by the copied ones.
        Editor.MultiSelectFloors(Editor.floors[2], Editor.floors[^1]);
        Editor.MultiCopyFloors();
        // The level is replaced between copying and pasting, so the conversion has to happen with
        // the copied tiles alone.
        Lay(other);
        Select(1);
        Editor.Paste();
        // Letters become angles: U is 90, p is 15, the exclamation mark is 999 and E is 45, while
        // 5 gives 117, which is 72 more than the tile before it. In the other direction 17 becomes
        // p, although p stands for 15, so an angle between letters loses precision.
        Assert.Equal(pasted, Level.isOldLevel ? Level.pathData : string.Join(' ', Level.angleData.Select(static angle => MathF.Round(angle))));

        static void Lay(string path)
        {
            // The first character decides the format: a digit means a list of angles, anything
            // else means letters. A list passed here must therefore not begin with a negative
            // angle.
            Level.isOldLevel = !char.IsDigit(path[0]);
            Level.pathData = Level.isOldLevel ? path : "";
            Level.angleData = Level.isOldLevel ? [] : [.. path.Split(' ').Select(float.Parse)];
            Editor.RemakePath();
        }
    }

    /// <summary>A colour or hit sound can be pasted for a single tile: the next tile then gets the previous one back.</summary>
    [Theory]
    [InlineData("Control+Shift+C", "Control+Shift+V", "", "4a")]
    [InlineData("Control+Shift+X", "Control+Shift+V", "2a", "4a")]
    [InlineData("Control+Alt+X", "Control+Shift+V", "2a 2b", "4a 4b")]
    [InlineData("Control+Shift+E", "Control+Shift+R", "4Glow", "4Rainbow")]
    [InlineData("Control+Shift+E", "Control+Shift+T", "4Glow", "4Rainbow 5Glow")]
    [InlineData("Control+Shift+Alpha1", "Control+Shift+Alpha2", "4Hat", "4Kick 5Hat")]
    [InlineData("Control+C", "Shift+RightArrow Control+V", "4Glow 4Hat", "4Rainbow 4Kick 4a 4b 5Rainbow 5Kick 5a 5b")]
    [InlineData("Control+C", "Shift+RightArrow Control+Shift+V", "", "4a 4b 5Rainbow 5Kick 5a 5b")]
    public void Keys_copy_cut_and_paste_events_colours_and_hit_sounds(string copy, string paste, string removed, string added)
    {
        OpenEditor();
        Add(2, LevelEventType.ColorTrack, "trackColorType", TrackColorType.Rainbow);
        Add(4, LevelEventType.ColorTrack, "trackColorType", TrackColorType.Glow);
        Add(2, LevelEventType.SetHitsound, "hitsound", HitSound.Kick);
        Add(4, LevelEventType.SetHitsound, "hitsound", HitSound.Hat);
        Add(2, LevelEventType.Flash, "eventTag", "a");
        Add(2, LevelEventType.Flash, "eventTag", "b");
        Select(2);
        // The visible panel decides what Control+Shift+C and Control+Shift+X take: with Flash
        // shown, it is the event tagged "a", and neither "b" nor the colour or hit sound of the
        // tile.
        Editor.levelEventsPanel.ShowPanel(LevelEventType.Flash);
        string[] before = Events();
        // Two steps to the right lead from tile 2 to tile 4, which has a colour and a hit sound of
        // its own.
        PressAll($"{copy} RightArrow RightArrow {paste}");
        // Except compares in both directions: what vanished and what is new. Control+Shift+T, for
        // example, removes 4Glow and adds 4Rainbow and 5Glow, as tile 5 must return to the colour
        // that tile 4 had. In the last case tile 4 keeps its own colour and sound, while tile 5,
        // which has neither, receives both.
        Assert.Equal((removed, added), (string.Join(' ', before.Except(Events())), string.Join(' ', Events().Except(before))));

        static void Add(int tile, LevelEventType type, string property, object value) =>
            Editor.events.Add(new LevelEvent(tile, type) { [property] = value });
        // An event is written as its tile number and the first of the three values that isn't
        // null, such as 2Rainbow, 4Hat or 2a.
        static string[] Events() =>
            [.. Editor.events.Select(static each => $"{each.floor}{each["trackColorType"] ?? each["hitsound"] ?? each["eventTag"]}")];
    }

    /// <summary>
    /// The colour of tile 4 is for that tile only, and the hit sound of tile 5 is for midspins, so neither ends the pasted one.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(6)]
    public void A_colour_and_a_hit_sound_pasted_for_single_tiles_change_no_other_tile(int tile)
    {
        OpenEditor();
        foreach ((int floor, string color) in new[] { (2, "ff0000"), (4, "00ff00"), (9, "0000ff") })
            Editor.events.Add(new LevelEvent(floor, LevelEventType.ColorTrack) { ["trackColor"] = color, ["justThisTile"] = floor == 4 });
        foreach ((int floor, HitSound sound) in new[] { (2, HitSound.Kick), (5, HitSound.Stick), (9, HitSound.Hat) })
            Editor.events.Add(new LevelEvent(floor, LevelEventType.SetHitsound)
            {
                ["hitsound"] = sound, ["gameSound"] = floor == 5 ? GameSound.Midspin : GameSound.Hitsound,
            });
        // The events went straight into the list, so they must be applied before the colours of
        // the tiles can be read.
        Editor.ApplyEventsToFloors();
        Editor.CopyTrackColor(9);
        Editor.CopyHitSound(9);
        (string[] colors, object?[] sounds) = (Colors(), Sounds());
        // Two neighbouring tiles are pasted in turn, so the second paste lands on the tile where
        // the first one had to restore the earlier colour and sound. The expected arrays change at
        // the pasted tiles alone, and a difference anywhere else fails the test.
        foreach (int pasted in new[] { tile - 1, tile })
        {
            Editor.PasteTrackColorSingleTile(pasted);
            Editor.PasteHitsoundSingleTile(pasted);
            (colors[pasted], sounds[pasted]) = ("0000FF", HitSound.Hat);
        }
        Editor.DeselectFloors();
        Assert.Equal(colors, Colors());
        Assert.Equal(sounds, Sounds());

        static string[] Colors() => [.. Editor.floors.Select(static floor => floor.floorRenderer.color.ToHex())];
        // Gives the hit sound in force at each tile: that of the nearest event at or before it,
        // with midspin sounds ignored. Tiles 0 and 1 have no such event, and MaxBy then returns
        // null.
        static object?[] Sounds() => [.. Editor.floors.Select(static floor => Editor.events
            .Where(each => each.floor <= floor.seqID && each["gameSound"] is GameSound.Hitsound)
            .MaxBy(static each => each.floor)?["hitsound"])];
    }

    [Fact]
    public void Pasting_one_tile_onto_several_gives_each_of_them_its_events_and_decorations()
    {
        OpenEditor();
        Select(3);
        Editor.AddEventAtSelected(LevelEventType.Flash);
        Editor.AddDecoration(LevelEventType.AddText);
        // The tile is selected again so that Control+C copies from the tile, whatever adding a
        // decoration did to the selection.
        Select(3);
        PressAll("Control+C RightArrow Shift+RightArrow Control+V");
        Assert.Equal([3, 4, 5], Editor.events.ConvertAll(static evnt => evnt.floor));
        Assert.Equal([3, 4, 5], Editor.decorations.ConvertAll(static decoration => decoration.floor));
    }

    [Fact]
    public void Several_tiles_pasted_onto_others_keep_the_order_of_their_decorations()
    {
        OpenEditor();
        for (int tile = 2; tile < 5; tile++)
        {
            Select(tile);
            Editor.AddDecoration(LevelEventType.AddText);
        }
        // Tiles 2 to 4 hold one text each. Pasted from tile 6 on, the copies belong to 6, 7 and 8
        // and follow the originals in the list.
        Editor.MultiSelectFloors(Editor.floors[2], Editor.floors[4]);
        PressAll("Control+C");
        Select(6);
        PressAll("Control+Shift+V");
        Assert.Equal([2, 3, 4, 6, 7, 8], Editor.decorations.ConvertAll(static decoration => decoration.floor));
        Assert.Equal(6, Selected);
    }

    [Fact]
    public void On_a_French_keyboard_path_keys_go_by_position_and_commands_by_letter()
    {
        OpenEditor();
        Select(10);
        // A French keyboard has Z at the position of W, and A at that of Q. As a command, A would switch autoplay on.
        foreach ((KeyCode written, KeyCode place) in new[] { (KeyCode.Z, KeyCode.W), (KeyCode.A, KeyCode.Q) })
        {
            // The event carries both the written key and its position. Path keys have to use the
            // position, which gives 90 for W and 135 for Q.
            Input.Queue(new InputEvent(InputEventKind.KeyDown, written, place));
            Input.Queue(new InputEvent(InputEventKind.KeyUp, written, place));
            Host.RunFrame();
        }
        Assert.Equal([90, 135], Level.angleData[^2..]);
        Assert.False(QelC.auto);
        // As a command, Z counts by its letter: it undoes the 135 and leaves 90 as the last angle.
        PressAll("Control+Z");
        Assert.Equal(90, Level.angleData[^1]);
    }

    /// <summary>The path turns down only at the tile that has the events and decorations.</summary>
    [Theory]
    [InlineData(3, "W")]
    [InlineData(3, "Tab")]
    [InlineData(3, "F5")]
    [InlineData(3, "Control+C Control+V")]
    [InlineData(3, "A")]
    [InlineData(3, "Delete")]
    [InlineData(3, "Shift+LeftArrow Control+X")]
    [InlineData(4, "Control+Backspace")]
    [InlineData(3, "Control+Comma")]
    [InlineData(3, "W Control+L")]
    [InlineData(3, "W Control+Z")]
    [InlineData(3, "A Control+Z Control+Shift+Z")]
    public void Events_and_decorations_stay_on_their_tile_when_earlier_tiles_change(int tile, string keys)
    {
        OpenEditor();
        // The angle at index 6 is the one that leads away from tile 6, so the path turns down at
        // that tile.
        Level.angleData[6] = -90;
        Editor.RemakePath();
        Select(6);
        Editor.AddEventAtSelected(LevelEventType.Flash);
        Editor.AddDecoration(LevelEventType.AddText)["position"] = new Vector2(0, 1);
        Editor.refreshDecSprites = true;
        // A frame passes before the edit, while the decoration still belongs to tile 6, so the
        // position check at the end needs it to move along with its tile.
        Host.RunFrame();
        Select(tile);
        PressAll(keys);
        // The index of the downward angle equals the number of the tile where the path turns.
        // After W at tile 3 it is 7, and the event and decoration must say 7 too. Taking the last
        // match ignores an equal angle earlier in the path.
        int home = Level.angleData.LastIndexOf(-90);
        Assert.Equal((home, home), (Editor.events.Single().floor, Editor.decorations.Single().floor));
        Vector3 place = Editor.floors[home].Transform.Position, drawn = Editor.allDecorations.Single().Transform.Position;
        // The decoration's position is (0, 1), so it must be drawn one tile size above its tile.
        Assert.Equal((place.X, place.Y + scrController.instance.tileSize), (drawn.X, drawn.Y));
    }

    [Fact]
    public void A_new_last_tile_takes_over_the_decorations_of_a_deleted_one()
    {
        OpenEditor();
        Select(10);
        LevelEvent text = Editor.AddDecoration(LevelEventType.AddText);
        Editor.CopyDecoration(text);
        // Backspace deletes tile 10 and W creates a new tile 10, which takes the text over. The
        // two D keys add tiles 11 and 12 and must not drag it along.
        PressAll("Backspace W D D");
        Assert.Equal(10, text.floor);
        Select(4);
        Editor.DeleteSubsequentFloors();
        // Escape clears the selection, then the copied decoration is pasted and End leads to tile
        // 4, now the last. The first D creates tile 5, which takes over the decoration left behind
        // by the deletion, and the second D leaves it there. The other one stays on tile 4.
        PressAll("Escape Control+V End D D");
        Assert.Equal([5, 4], Editor.decorations.Select(static decoration => decoration.floor));
    }

    [Fact]
    public void The_A_key_adds_a_tile_or_switches_autoplay_on_if_no_tile_is_selected()
    {
        OpenEditor();
        Select(10);
        // After W the path goes up, so A isn't a step back and adds a tile: ten angles become
        // twelve.
        PressAll("W A");
        Assert.False(QelC.auto);
        Assert.Equal(12, Level.angleData.Count);
        PressAll("Escape A");
        Assert.True(QelC.auto);
        Assert.Equal(12, Level.angleData.Count);
    }

    /// <summary>The typed angle is between the path before and after the tile. A midspin reverses the path before it.</summary>
    [Theory]
    [InlineData(10, "End", "60 120 90")]
    [InlineData(10, "Tab", "999 240 300 90")]
    [InlineData(0, "Home", "60 120 90")]
    public void Return_adds_tiles_at_the_typed_angle_and_path_keys_work_again_afterwards(int tile, string before, string angles)
    {
        OpenEditor();
        Select(tile);
        PressAll(before);
        Editor.ToggleAngleInputMode();
        Host.TypeText("120");
        Host.RunFrame();
        // Each Return adds a tile at 180 - 120 = 60 degrees from the path before it, so a path at
        // 0 goes on to 60 and then 120. After a midspin the path counts as reversed, which gives
        // 240 and 300. W must then reach the path and not the text field.
        PressAll("Return Return W");
        Assert.Equal(angles, string.Join(' ', Level.angleData.Skip(tile).Take(angles.Split(' ').Length)
            .Select(static angle => MathF.Round(angle))));
    }

    /// <summary>
    /// Each press and release of a key gets a frame of its own, up to the one that starts play. The rest of the freeze isn't
    /// split into frames, because the song would already play during it.
    /// </summary>
    [Fact]
    public void Keys_pressed_during_a_freeze_are_all_handled_up_to_the_one_that_starts_play()
    {
        OpenEditor();
        Select(10);
        Host.RunFrame();
        long start = Stopwatch.GetTimestamp(), moment = start;
        foreach (KeyCode key in new[] { KeyCode.D, KeyCode.W, KeyCode.D, KeyCode.W, KeyCode.D, KeyCode.D, KeyCode.Space, KeyCode.B })
            foreach (InputEventKind kind in new[] { InputEventKind.KeyDown, InputEventKind.KeyUp })
                Input.Queue(new InputEvent(kind, key, Timestamp: moment += Stopwatch.Frequency / 20));
        int frame = Time.Frame;
        GameLoop.RunFrames(start, start + 2 * Stopwatch.Frequency);
        Assert.Equal([0, 90, 0, 90, 0, 0], Level.angleData.Skip(10));
        // Six path keys take twelve frames and the press of Space takes the thirteenth. The rest
        // of the freeze, with the release of Space and the B key, is the fourteenth.
        Assert.Equal((true, 14), (Editor.playMode, Time.Frame - frame));
    }

    [Fact]
    public void Sums_of_typed_angles_are_not_mistaken_for_midspins()
    {
        OpenEditor();
        Select(10);
        Editor.ToggleAngleInputMode();
        Host.TypeText("69");
        Host.RunFrame();
        // With 69 typed, each turn is 180 - 69 = 111 degrees, and nine of them add up to 999, the
        // number that marks a midspin. If such a sum were stored as it is, it would be counted as
        // a tenth one.
        for (int i = 0; i < 9; i++) Editor.CreateArbitraryMidspin();
        Assert.Equal(9, Level.angleData.Count(static angle => angle == scrLevelMaker.midSpinAngle));
    }

    [Theory]
    [InlineData("90+45", "135")]
    [InlineData("abc", "")]
    public void Leaving_the_angle_field_shows_the_result_of_a_calculation_and_clears_invalid_text(string typed, string shown)
    {
        OpenEditor();
        Select(10);
        Editor.ToggleAngleInputMode();
        Host.TypeText(typed);
        Host.RunFrame();
        // Taking the focus away is what makes the field evaluate its text.
        scnEditor.DeselectAnyUIObject();
        Assert.Equal(shown, Editor.tileButtons.TypedAngle);
    }

    /// <summary>Closing is animated, so a closed window may still be visible.</summary>
    [Fact]
    public void Closed_windows_ignore_keys()
    {
        OpenEditor();
        // A second decoration exists so that the later Delete can be seen to remove the selected
        // one and leave the other.
        Editor.SelectDecoration(Editor.AddDecoration(LevelEventType.AddText));
        LevelEvent particles = Editor.AddDecoration(LevelEventType.AddParticle);
        Editor.SelectDecoration(particles);
        Editor.ShowParticleEditor(particles);
        Editor.particleEditor.SelectCategory(ParticleEditorTabType.Shape);
        PropertiesPanel shapes = Editor.particleEditor.Tabs[ParticleEditorTabType.Shape];
        Host.RunFrame();
        ((PropertyControl_MinMaxGradient)shapes.properties["color"].control).color1.colorButton.Click();
        Host.RunFrame();
        Assert.True(Editor.colorPickerPopup.WasOpenThisFrame);
        PressAll("Escape");
        Host.RunFrame();
        // One Escape closes just the topmost window: the colour picker is gone, the particle
        // editor below it is still open.
        Assert.Equal((false, true), (Editor.colorPickerPopup.WasOpenThisFrame, Editor.particleEditor.IsOpen));
        // Escape closes the particle editor, and Delete in the very next combination must already
        // act on the selected decoration.
        PressAll("Escape Delete");
        Assert.Single(Editor.decorations);
        PressAll("Control+Z");
        Assert.Equal(2, Editor.decorations.Count);

        Select(10);
        // Control+Q asks a question and Escape dismisses it. Tab then has to add a midspin after
        // tile 10, and not move the focus within the closing window.
        PressAll("Control+Q Escape Tab");
        Assert.Equal(scrLevelMaker.midSpinAngle, Level.angleData[10]);
    }

    [Fact]
    public void Questions_can_be_answered_with_the_keyboard()
    {
        OpenEditor();
        Select(10);
        // W makes an unsaved change, which gives Control+Q a reason to ask.
        PressAll("W Control+Q");
        Assert.True(Editor.popups.IsShowing);
        PressAll("RightArrow Tab Return");
        Assert.False(Editor.popups.IsShowing);
        // The change is still unsaved, so the chosen answer closed the question without saving.
        Assert.True(Editor.unsavedChanges);
        PressAll("Control+U RightArrow Return");
        Assert.True(TextField.IsAnyEditing);
    }

    [Fact]
    public void Play_starts_at_the_selected_tile_and_comes_back_to_it()
    {
        OpenEditor();
        Select(4);
        string before = File;
        PressAll("Space");
        // Waits until play has reached the selected tile. The frames after it let play go on for a
        // while, so that coming back to tile 4 means something.
        RunUntil(static () => Editor.playMode && Controller.currentSeqID >= 4);
        Frames(60);
        PressAll("Escape");
        Assert.True(Editor.paused);
        Assert.Equal((4, before), (Selected, File));
    }

    [Fact]
    public void After_playing_to_the_end_the_editor_selects_the_starting_tile_again()
    {
        OpenEditor();
        // Autoplay lets the level reach its last tile, number 10, without any key presses.
        QelC.auto = true;
        Select(4);
        PressAll("Space");
        RunUntil(static () => Controller.currentSeqID == 10);
        PressAll("Escape");
        Assert.Equal(4, Selected);
    }

    /// <summary>Presses combinations such as "Control+Shift+Z", separated by spaces, with the keys in written order.</summary>
    private void PressAll(string keys)
    {
        foreach (string combination in keys.Split(' '))
        {
            // A combination is a list of keys held together, so ordinary keys can act as modifiers
            // too, as in BackQuote+Y. Names other than the three short ones must be those of
            // KeyCode, or Enum.Parse throws and the test fails.
            KeyCode[] held = [.. combination.Split('+').Select(static name => name switch
            {
                "Control" => KeyCode.LeftControl,
                "Shift" => KeyCode.LeftShift,
                "Alt" => KeyCode.LeftAlt,
                _ => Enum.Parse<KeyCode>(name),
            })];
            // Modifiers are written first and so are already down when the main key follows.
            foreach (KeyCode key in held) Host.Press(key);
            Host.RunFrame();
            foreach (KeyCode key in held) Host.Release(key);
            // The frame after the release lets the editor see the keys up. Without it, a key that
            // occurs twice in a row, as in "D D", would have no frame between its two presses.
            Host.RunFrame();
        }
    }
}
