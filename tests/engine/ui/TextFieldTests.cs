/*
 * Drives a focused text field through the same input queue that real keys and pointer moves use.
 * The constructor builds a canvas with a field in the middle of the screen and focuses it. Write
 * enters text and Press plays key combinations, both running frames, while Point merely queues a
 * move that takes effect with the next Press. Tests often write "|" at the end to make the caret's
 * place visible in the value. The ended list records completed changes, and in some tests clicks
 * too, so that their order can be compared.
 */
using System.Diagnostics;
using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

/// <summary>Edits a text field with keys, pointer and input method.</summary>
public class TextFieldTests : EngineTest
{
    private readonly TextField field;
    private readonly List<string> ended = [];

    public TextFieldTests()
    {
        (Window.Width, Window.Height) = (1280, 720);
        RectTransform root = SceneObject.MakeRect("Canvas").RectTransform;
        root.Add<Canvas>();
        RectTransform area = SceneObject.MakeRect("Field", root).RectTransform;
        // The field is 200 x 40 around the centre of the screen: X from 540 to 740 and Y from 340
        // to 380. Later tests click at a Y of 360 for this reason.
        area.Pin(new Vector2(0.5f), default, new Vector2(200, 40));
        area.Add<Image>();
        field = TextField.Make(area, Font.Regular, 20);
        field.ChangeCompleted += ended.Add;
        Frames(1);
        // The tests begin in a field that is being edited, so they can write without clicking
        // first.
        field.Focus();
    }

    /// <summary>
    /// Value is what was entered and Plain what is displayed. They have to match even for text that
    /// looks like markup, and for signs made of several characters.
    /// </summary>
    [Theory]
    [InlineData("a<b>c</b> &amp;")]
    [InlineData("Grüße, 世界 안녕 привет 👩‍🚀 e\u0301")]
    public void Typed_text_is_shown_exactly_as_entered(string text)
    {
        Write(text);
        Assert.Equal((text, text), (field.Value, field.TextComponent.Plain));
    }

    /// <summary>
    /// Spaces separate combinations pressed one after another, and plus signs join keys held
    /// together. In the row with two Backspaces, both are undone one by one and the first is
    /// redone, which leaves one letter missing.
    /// </summary>
    [Theory]
    [InlineData("Backspace", "Hello my worl")]
    [InlineData("Control+Backspace", "Hello my ")]
    [InlineData("Home Delete", "ello my world")]
    [InlineData("Control+LeftArrow Control+LeftArrow Control+Delete", "Hello world")]
    [InlineData("Shift+Home Delete", "")]
    [InlineData("Control+A Control+X Control+V Control+V", "Hello my worldHello my world")]
    [InlineData("Control+LeftArrow Shift+End Control+X Home Control+V", "worldHello my ")]
    [InlineData("Control+A Delete Control+Z", "Hello my world")]
    [InlineData("Backspace Backspace Control+Z Control+Z Control+Shift+Z", "Hello my worl")]
    [InlineData("Control+Z", "")]
    [InlineData("Command+LeftArrow Delete Command+RightArrow Backspace", "ello my worl")]
    [InlineData("Command+Shift+LeftArrow Delete", "")]
    public void The_usual_keys_edit_the_text_including_cut_paste_undo_and_redo(string keys, string result)
    {
        // The letters arrive one per frame as if typed, so the undo steps come from how the field
        // groups them and not from a single insertion.
        foreach (char letter in "Hello my world") Write(letter.ToString());
        Press(keys);
        // Undo removes one word at a time, because a space ends an undo step.
        if (keys == "Control+Z") Press("Control+Z Control+Z Control+Z Control+Z");
        Assert.Equal(result, field.Value);
    }

    [Fact]
    public void Backspace_deletes_a_whole_emoji_or_accented_letter()
    {
        // The emoji has five UTF-16 characters and the accented letter two, yet one key press has
        // to remove each of them.
        Write("x👩‍🚀e\u0301");
        Press("Backspace Backspace");
        Assert.Equal("x", field.Value);
    }

    /// <summary>Each emoji consists of several characters.</summary>
    [Theory]
    [InlineData("x 👨‍👩‍👧", "x ")]
    [InlineData("x ❤️", "x ")]
    [InlineData("x ✌🏽", "x ")]
    public void Deleting_the_previous_word_removes_a_whole_emoji(string text, string left)
    {
        Write(text);
        Press("Control+Backspace");
        Assert.Equal(left, field.Value);
    }

    /// <summary>
    /// In Thai, Hindi, Hebrew and Arabic, each sign of a letter has its own key. The Delete key still removes whole letters, and
    /// Korean is deleted by syllables.
    /// </summary>
    [Theory]
    [InlineData("x\u0E17\u0E35\u0E48", "Backspace", "x\u0E17\u0E35")]
    [InlineData("x\u0E17\u0E35\u0E48", "LeftArrow Delete", "x")]
    [InlineData("x\u0E17\u0E35\u0E48", "Control+A Backspace", "")]
    [InlineData("x\u1112\u1161\u11AB", "Backspace", "x")]
    [InlineData("x\u06CC\u200C", "Backspace", "x\u06CC")]
    public void In_some_scripts_Backspace_can_delete_part_of_a_letter_but_Delete_removes_all_of_it(string text, string keys, string left)
    {
        Write(text);
        Press(keys);
        Assert.Equal(left, field.Value);
    }

    /// <summary>
    /// The end of Hebrew text is on the left, where the caret is after typing. RightArrow therefore
    /// moves it back by one letter, while from Home, on the right, LeftArrow moves it forward.
    /// </summary>
    [Theory]
    [InlineData("שלום", "RightArrow", "שלו|ם")]
    [InlineData("שלום", "Home LeftArrow", "ש|לום")]
    [InlineData("שלום", "Home Command+LeftArrow", "שלום|")]
    public void Arrow_keys_move_the_caret_in_their_direction_in_right_to_left_text(string text, string keys, string result)
    {
        Write(text);
        Press(keys);
        Write("|");
        Assert.Equal(result, field.Value);
    }

    /// <summary>
    /// X is measured from the left edge of the text's rectangle, so -4 is outside and 180 far right
    /// of the letters. Hebrew has its end on the left. In the mixed text the right side counts as
    /// the end, although the Hebrew word begins there.
    /// </summary>
    [Theory]
    [InlineData("שלום", 3, "שלום|")]
    [InlineData("שלום", -4, "שלום|")]
    [InlineData("שלום", 180, "|שלום")]
    [InlineData("abc", 180, "abc|")]
    [InlineData("abc", -4, "|abc")]
    [InlineData("abc שלום", 180, "abc שלום|")]
    [InlineData("x\u0301", 8, "x\u0301|")]
    public void Clicking_beside_the_text_or_on_its_edge_puts_the_caret_at_its_start_or_end(string text, float x, string result)
    {
        // The field is already being edited, so the click below places the caret.
        Write(text);
        RectTransform letters = field.TextComponent.RectTransform;
        Vector3 place = letters.ToWorld(new Vector3(letters.Min.X + x, 0, 0));
        Input.Queue(new InputEvent(InputEventKind.MouseMove, Value: new Vector2(place.X, place.Y)));
        Press("Mouse0");
        Write("|");
        Assert.Equal(result, field.Value);
    }

    /// <summary>Outside text fields, "ffi" is drawn as one glyph.</summary>
    [Fact]
    public void The_caret_is_shown_between_any_two_letters()
    {
        Write("office");
        // Six letters have seven caret positions, including both ends.
        float[] positions = [.. Enumerable.Range(0, 7).Select(index => field.TextComponent.CaretPositionAt(index).X)];
        // Distinct drops repeated positions and Order sorts them, so the comparison holds only if
        // every position is further right than the one before.
        Assert.Equal(positions.Distinct().Order(), positions);
    }

    /// <summary>
    /// In "take 2.5" the point separates words, so the double click selects just the 5. A text that
    /// is a number as a whole is replaced with its sign and point.
    /// </summary>
    [Theory]
    [InlineData("120.5", "90")]
    [InlineData("-0.25", "90")]
    [InlineData("take 2.5", "take 2.90")]
    public void A_double_click_selects_the_whole_text_if_it_is_a_number_otherwise_a_word(string text, string result)
    {
        field.Value = text;
        // One unit left of the last caret position, which is on the last character.
        Vector3 last = field.TextComponent.RectTransform.ToWorld(new Vector3(field.TextComponent.CaretPositionAt(text.Length) - Vector2.UnitX, 0));
        Input.Queue(new InputEvent(InputEventKind.MouseMove, Value: new Vector2(last.X, 360)));
        // Two clicks in quick succession at the same place make the double click.
        Press("Mouse0 Mouse0");
        Write("90");
        Assert.Equal(result, field.Value);
    }

    [Fact]
    public void Pasting_an_empty_clipboard_keeps_the_selected_text()
    {
        Write("abc");
        Clipboard.Text = "";
        Press("Control+A Control+V");
        Assert.Equal("abc", field.Value);
    }

    [Fact]
    public void Pasted_tabs_become_spaces_and_very_long_texts_are_cut_off()
    {
        // Uses the text model alone, without a field or frames.
        var text = new EditedText();
        text.Insert("Artist\tSong");
        Assert.Equal("Artist Song", text.Text);
        text.Replace(new string('a', 150_000));
        // Together the texts would have 3,750,000 characters, but the length stops at 250,000.
        text.Insert(new string('b', 3_600_000));
        Assert.Equal(250_000, text.Text.Length);
    }

    [Fact]
    public void Unfinished_text_of_an_input_method_is_shown_at_the_caret_but_not_yet_entered()
    {
        Write("私はで");
        // Puts the caret before the last character, so that the inserted text must appear in the
        // middle.
        Press("LeftArrow");
        Input.Queue(new InputEvent(InputEventKind.UnfinishedText, Text: "にほ"));
        Frames(1);
        Assert.Equal(("私はで", "私はにほで"), (field.Value, field.TextComponent.Plain));
        // The finished text takes the place of the unfinished one, which must leave nothing
        // behind.
        Write("日本");
        Assert.Equal("私は日本で", field.Value);
    }

    [Fact]
    public void Ended_is_raised_once_per_edit_and_only_if_the_text_has_changed()
    {
        Write("5");
        Press("Return");
        Assert.Equal(["5"], ended);
        Assert.False(TextField.IsAnyEditing);
        field.Focus();
        // Return ends this edit without a change, so nothing is added to the list.
        Press("Return");
        field.Focus();
        Write("7");
        // Escape brings back the 5 from before the edit. As the value is the same again, no change
        // is reported.
        Press("Escape");
        Assert.Equal(("5", 1), (field.Value, ended.Count));
    }

    /// <summary>A note may be much work, so neither a single key nor a single letter should delete it.</summary>
    [Fact]
    public void A_multi_line_text_is_not_selected_by_the_first_click_nor_reverted_by_Escape()
    {
        RectTransform area = SceneObject.MakeRect("Note", field.Object.RectTransform.Parent!).RectTransform;
        area.Pin(new Vector2(0.5f), new Vector2(0, 200), new Vector2(300, 120));
        area.Add<Image>();
        TextField note = TextField.Make(area, Font.Regular, 20, isMultiline: true);
        note.ChangeCompleted += ended.Add;
        note.Value = "first\nsecond";
        Frames(1);
        // Aims just right of the caret position after "fi" and a little higher, so that the click
        // hits the first line.
        Vector3 place = note.TextComponent.RectTransform.ToWorld(new Vector3(note.TextComponent.CaretPositionAt(2) + new Vector2(0, 5), 0));
        Input.Queue(new InputEvent(InputEventKind.MouseMove, Value: new Vector2(place.X + 1, place.Y)));
        Press("Mouse0");
        Write("|");
        Press("Escape");
        Assert.Equal("fi|rst\nsecond", note.Value);
        // Escape ends the edit but keeps the text, and reports it as a change. The first field
        // lost the focus unchanged and adds nothing.
        Assert.Equal([note.Value], ended);
        Assert.False(TextField.IsAnyEditing);
    }

    /// <summary>A letter typed there would split the emoji, and its halves couldn't be saved.</summary>
    [Fact]
    public void The_End_key_does_not_put_the_caret_inside_an_emoji()
    {
        RectTransform area = Place(200);
        // Makes the area so narrow that the 20 emoji wrap onto several lines.
        area.SizeDelta = new Vector2(120, 200);
        TextField note = TextField.Make(area, Font.Regular, 20, isMultiline: true);
        note.Value = string.Concat(Enumerable.Repeat("🌊", 20));
        Frames(1);
        note.Focus();
        // End goes to the end of the first wrapped line, which is in the middle of the text.
        Press("Control+Home End");
        Write("|");
        // Each emoji is a pair of UTF-16 characters. A caret within a pair would leave halves that
        // don't match, and the pattern also demands whole emoji on both sides.
        Assert.Matches("^(🌊)+\\|(🌊)+$", note.Value);
    }

    [Fact]
    public void Clicking_most_controls_that_take_no_focus_applies_the_typed_text_first()
    {
        Button tool = Place(200).Add<Button>();
        tool.TakesFocus = false;
        tool.Clicked += () => ended.Add("click");
        Scrollbar bar = (Scrollbar)Place(-200).Object.Add(new Scrollbar { Handle = SceneObject.MakeRect("Handle").RectTransform });
        RectTransform list = Place(100);
        list.Add<Button>();
        RectTransform row = SceneObject.MakeRect("Row", list).RectTransform;
        row.Stretch();
        row.Add<Image>();
        // The row refuses the focus, but the list that contains it is a button that takes it.
        row.Add<Button>().TakesFocus = false;
        Write("7");
        // Pressing a scrollbar, or a row in a list that takes the focus, doesn't end the edit.
        foreach (Component other in (Component[])[bar, row])
        {
            Point(other);
            Press("Mouse0");
            Assert.True(field.IsEditing);
        }
        Point(tool);
        Press("Mouse0");
        // The typed text has to be reported before the button's handler runs, so that the handler
        // can use the new value.
        Assert.Equal(["7", "click"], ended);
        // Scrollbars also leave the focus to controls that aren't text fields.
        tool.TakesFocus = true;
        tool.Focus();
        Point(bar);
        Press("Mouse0");
        Assert.True(tool.IsFocused);
    }

    [Fact]
    public void Keys_and_clicks_during_a_long_frame_reach_the_right_fields()
    {
        TextField next = TextField.Make(Place(200), Font.Regular, 20);
        next.ChangeCompleted += ended.Add;
        Button last = Place(-200).Add<Button>();
        last.Clicked += () => ended.Add("click");
        Frames(1);
        // Timestamps rise by one tick per key event, which puts the whole sequence at the very
        // start of the simulated time.
        long start = Stopwatch.GetTimestamp(), now = start;
        Press(KeyCode.Alpha7, "7");
        Point(next);
        Press(KeyCode.Mouse0);
        Press(KeyCode.Alpha4, "4");
        Press(KeyCode.Alpha2, "2");
        Point(last);
        Press(KeyCode.Mouse0);
        // Moves the pointer away after the last click. The click must still go to the button, so
        // the position at the time of the press counts and not the latest one.
        Point(next);
        // Runs two seconds of game time with the whole queue waiting, as after a long frame.
        GameLoop.RunFrames(start, start + 2 * Stopwatch.Frequency);
        Assert.Equal(["7", "42", "click"], ended);

        // Unlike the method of the same name in the class, this one queues events without running
        // frames.
        void Press(KeyCode key, string? written = null)
        {
            Input.Queue(new InputEvent(InputEventKind.KeyDown, key, Timestamp: ++now));
            if (written != null) Input.Queue(new InputEvent(InputEventKind.Text, Text: written));
            Input.Queue(new InputEvent(InputEventKind.KeyUp, key, Timestamp: ++now));
        }
    }

    [Fact]
    public void WasAnyEdited_tells_commands_that_Return_belonged_to_a_text_field()
    {
        // Both start with the opposite of the expected values, so the test also fails if the
        // handler isn't called.
        bool wasEdited = false, isEdited = true;
        // When the handler runs, Return has already ended the edit. Only the state from the start
        // of the frame still tells that the key was meant for the field.
        field.Submitted += () => (wasEdited, isEdited) = (TextField.WasEditingAtFrameStart, TextField.IsAnyEditing);
        Press("Return");
        Assert.Equal((true, false), (wasEdited, isEdited));
    }

    [Fact]
    public void Clicking_moves_the_caret_and_the_text_scrolls_to_keep_it_in_view()
    {
        Write("A long text that does not fit into the field at all");
        Vector3 place = field.TextComponent.RectTransform.ToWorld(new Vector3(field.TextComponent.CaretPositionAt(field.Value.Length), 0));
        // The text is wider than the field, but the caret at its end has to be within the field's
        // area, from 540 to 740, with one unit of tolerance.
        Assert.InRange(place.X, 540, 741);
        Vector3 third = field.TextComponent.RectTransform.ToWorld(new Vector3(field.TextComponent.CaretPositionAt(field.Value.Length - 3), 0));
        // One unit right of the caret position before "all", so the click is nearest to that
        // position.
        Input.Queue(new InputEvent(InputEventKind.MouseMove, Value: new Vector2(third.X + 1, 360)));
        Press("Mouse0");
        Write("|");
        Assert.EndsWith("|all", field.Value);
        // Scripted runs find the text too, although most of it is out of view.
        Assert.Contains(ScreenInspector.FindTexts(), found => found.Text == field.TextComponent);
    }

    [Fact]
    public void The_selection_is_visible()
    {
        int VisibleQuads()
        {
            var quads = new QuadList();
            Interface.WriteQuads(quads);
            // A quad has four corners. Transparent ones are left out, because they are written but
            // can't be seen.
            return quads.Vertices.ToArray().Count(static corner => corner.Color.A > 0) / 4;
        }
        Write("abc");
        Press("Home");
        int withCaret = VisibleQuads();
        Press("Shift+End");
        // The selection is drawn instead of the caret.
        Assert.Equal(withCaret, VisibleQuads());
    }

    [Fact]
    public void Unwanted_characters_and_those_beyond_the_limit_are_ignored()
    {
        field.Accepts = char.IsAsciiDigit;
        field.CharacterLimit = 4;
        // The letters are dropped without using up the limit, so four digits fit, and 5 and 6 are
        // beyond it.
        Write("12a34b56");
        Assert.Equal("1234", field.Value);
    }

    [Fact]
    public void Typed_text_is_applied_before_its_scene_is_replaced()
    {
        Scenes.Register("form", static () => new SceneObject("listener"));
        Scenes.Register("next", static () => { });
        Scenes.Load("form");
        Frames(1);
        SceneObject? listener = null;
        // Looks for an object of the old scene when the change is reported. If the report came
        // after the scene was replaced, or not at all, the variable would stay null.
        field.ChangeCompleted += _ => listener = World.FindObject("listener");
        field.Focus();
        Write("abc");
        Scenes.Load("next");
        Frames(1);
        Assert.NotNull(listener);
    }

    /// <summary>Creates an area to click, above or below the field.</summary>
    private RectTransform Place(float y)
    {
        RectTransform area = SceneObject.MakeRect("Place", field.Object.RectTransform.Parent!).RectTransform;
        area.Pin(new Vector2(0.5f), new Vector2(0, y), new Vector2(200, 40));
        area.Add<Image>();
        return area;
    }

    /// <summary>
    /// Aims at the object's position, which is its centre for areas made by Place.
    /// </summary>
    private static void Point(Component thing) =>
        Input.Queue(new InputEvent(InputEventKind.MouseMove, Value: new Vector2(thing.Transform.Position.X, thing.Transform.Position.Y)));

    private static void Write(string text)
    {
        Input.Queue(new InputEvent(InputEventKind.Text, Text: text));
        Frames(1);
    }

    private static void Press(string keys)
    {
        foreach (string combination in keys.Split(' '))
        {
            // The keys keep their written order, so modifiers go down before the key they modify.
            // Other names must be members of KeyCode, as Enum.Parse throws for unknown ones.
            KeyCode[] held = [.. combination.Split('+').Select(static name => name switch
            {
                "Control" => KeyCode.LeftControl,
                "Shift" => KeyCode.LeftShift,
                "Command" => KeyCode.LeftCommand,
                _ => Enum.Parse<KeyCode>(name),
            })];
            foreach (KeyCode key in held) Input.Queue(new InputEvent(InputEventKind.KeyDown, key));
            // A frame runs while the keys are held and another after their release, so successive
            // combinations count as separate presses.
            Frames(1);
            foreach (KeyCode key in held) Input.Queue(new InputEvent(InputEventKind.KeyUp, key));
            Frames(1);
        }
    }
}
