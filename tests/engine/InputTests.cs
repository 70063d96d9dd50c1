/*
 * Checks how SDL keys become key codes and how queued input events become the state that a frame
 * sees. A typical test passes events to Input.Queue, runs the inherited Frames so that they are
 * taken over, and then reads Input or a GamePad. The test of frame splitting calls
 * GameLoop.RunFrames instead, because it needs control over the timestamps, and has the nested
 * Diary component write down what Update saw. Input and GamePad are static, so the tests that plug
 * in a pad also unplug it.
 */
using System.Diagnostics;
using System.Numerics;
using SDL;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

public class InputTests : EngineTest
{
    /// <summary>
    /// The written character decides where it has a usable code: the key at A that types q gives Q,
    /// and Caps Lock remapped to Ctrl gives LeftControl. Otherwise the position decides: é at 2
    /// gives Alpha2. A plus at the right bracket yields to the position too, whereas "&lt;" and "("
    /// in the last two cases keep their character.
    /// </summary>
    [Theory]
    [InlineData(SDL_Scancode.SDL_SCANCODE_A, SDL_Keycode.SDLK_Q, KeyCode.Q)] // a French keyboard
    [InlineData(SDL_Scancode.SDL_SCANCODE_2, (SDL_Keycode)'é', KeyCode.Alpha2)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_SEMICOLON, (SDL_Keycode)'ж', KeyCode.Semicolon)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_SLASH, (SDL_Keycode)'ß', KeyCode.Slash)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_0, (SDL_Keycode)'à', KeyCode.Alpha0)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_RETURN, SDL_Keycode.SDLK_RETURN, KeyCode.Return)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_KP_ENTER, SDL_Keycode.SDLK_KP_ENTER, KeyCode.KeypadEnter)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_KP_0, SDL_Keycode.SDLK_KP_0, KeyCode.Keypad0)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_F12, SDL_Keycode.SDLK_F12, KeyCode.F12)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_DELETE, SDL_Keycode.SDLK_DELETE, KeyCode.Delete)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_RSHIFT, SDL_Keycode.SDLK_RSHIFT, KeyCode.RightShift)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_CAPSLOCK, SDL_Keycode.SDLK_LCTRL, KeyCode.LeftControl)] // remapped by the player
    [InlineData(SDL_Scancode.SDL_SCANCODE_RALT, SDL_Keycode.SDLK_MODE, KeyCode.RightAlt)] // a German keyboard
    [InlineData(SDL_Scancode.SDL_SCANCODE_RIGHTBRACKET, SDL_Keycode.SDLK_PLUS, KeyCode.RightBracket)] // German, too
    [InlineData(SDL_Scancode.SDL_SCANCODE_NONUSBACKSLASH, SDL_Keycode.SDLK_LESS, (KeyCode)'<')] // not on US keyboards
    [InlineData(SDL_Scancode.SDL_SCANCODE_KP_LEFTPAREN, SDL_Keycode.SDLK_LEFTPAREN, (KeyCode)'(')]
    public void Key_codes_follow_the_keyboard_layout_or_else_the_position_of_the_key(SDL_Scancode place, SDL_Keycode written, KeyCode expected) =>
        Assert.Equal(expected, SdlKeys.KeyCodeOf(place, written));

    [Fact]
    public void Held_keys_that_type_the_same_character_get_different_codes()
    {
        // WithUniqueCode compares the wanted code with those already held. The first key gets the
        // quote itself and the next ones 128 and 129, which lie beyond ASCII. Keys that shared a
        // code could not be told apart when one of them is released.
        var held = new Dictionary<SDL_Scancode, KeyCode>();
        foreach (SDL_Scancode place in new[] { SDL_Scancode.SDL_SCANCODE_Q, SDL_Scancode.SDL_SCANCODE_W, SDL_Scancode.SDL_SCANCODE_E })
            held[place] = SdlKeys.WithUniqueCode(held, KeyCode.Quote);
        // Nothing is removed from the dictionary, so Values lists the codes in the order in which
        // the keys were added.
        Assert.Equal([KeyCode.Quote, (KeyCode)128, (KeyCode)129], held.Values);
    }

    [Fact]
    public void All_key_events_since_the_last_frame_count()
    {
        foreach ((InputEventKind kind, KeyCode key) in new[]
                 {
                     (InputEventKind.KeyDown, KeyCode.A), (InputEventKind.KeyUp, KeyCode.A), (InputEventKind.KeyDown, KeyCode.B),
                     (InputEventKind.KeyDown, KeyCode.A), (InputEventKind.KeyRepeat, KeyCode.A),
                 })
            Input.Queue(new InputEvent(kind, key));
        Frames(1);
        // A appears twice because it was pressed twice, and the repeat adds no entry. The same
        // frame reports A as released and as held, since its last press has no release after it.
        Assert.Equal([KeyCode.A, KeyCode.B, KeyCode.A], Input.Pressed);
        Assert.True(Input.WentUp(KeyCode.A) && Input.IsHeld(KeyCode.A) && Input.WentDownOrRepeats(KeyCode.A));
        // A frame without new events keeps A held but forgets the presses and repeats of the frame
        // before.
        Frames(1);
        Assert.True(Input.IsHeld(KeyCode.A) && !Input.WentDown(KeyCode.A) && !Input.WentDownOrRepeats(KeyCode.A)
            && !Input.AnyWentDown);
    }

    /// <summary>
    /// "A+10" presses A after 10 ms, "A-12" releases it after 12 ms, "P+10" presses a game pad's button, and 'a' is typed text.
    /// Presses within 8 ms share a frame, except while the player types or edits a level.
    /// </summary>
    [Theory]
    [InlineData("A+10 'a' B+17 A-19 B-30", 40, "10: A+ B+ a|19: A-|30: B-|40:")]
    [InlineData("A+10 A-12 B+17 C+19", 40, "10: A+ A- B+|19: C+|40:")]
    [InlineData("A+10 A-12 B+30", 40, "10: A+|12: A-|30: B+|40:")]
    [InlineData("A+-5 B+30 C+25 A-60", 40, "0: A+|30: B+ C+|40: A-")] // two devices, and wrong timestamps
    [InlineData("P+20 P+30 A+10 'a' A-25", 40, "10: A+ a|20:|25: A-|30:|40:")] // game pads are read before keys
    [InlineData("A+10 A-900 B+1100", 1200, "1200: A+ A- B+")] // not split: the whole program stood still
    [InlineData("'b' A+10 'a' B+12 C+12", 40, "10: b|10: A+ a|12: B+|12: C+|40:", true)]
    public void Frames_up_to_a_second_are_split_at_presses_and_releases(string events, int pictureMs, string expected, bool isWriting = false)
    {
        Input.IsEditingText = isWriting;
        // Timestamps are in Stopwatch ticks. RunFrames gets the same start, so the diary's times
        // count from it in milliseconds.
        const long start = 1_000_000_000_000;
        long ticksPerMs = Stopwatch.Frequency / 1000;
        // The sign at index 1 selects press or release and the number begins at index 2, so "A+-5"
        // is a press 5 ms before the start. Text events carry no timestamp and stay with the event
        // queued before them: in the first case 'a' lands in the frame of A+10.
        foreach (string word in events.Split(' '))
            Input.Queue(word[0] == '\''
                ? new InputEvent(InputEventKind.Text, Text: word.Trim('\''))
                : new InputEvent(word[0] == 'P' ? InputEventKind.PadButtonDown
                    : word[1] == '+' ? InputEventKind.KeyDown : InputEventKind.KeyUp, KeyCode.A + (word[0] - 'A'),
                    Timestamp: start + int.Parse(word[2..]) * ticksPerMs));
        Diary diary = new SceneObject("diary").Add<Diary>();
        // In the first case B+17 joins the frame at 10 because it is 7 ms later, while A-19 gets
        // its own. A release joins too if a press after it does: A-12 shares the frame with B+17,
        // but not with B+30. Times outside the picture or out of order are moved: -5 to 0, 60 to
        // 40, and C+25 to 30 because it was queued after B+30.
        GameLoop.RunFrames(start, start + pictureMs * ticksPerMs);
        Assert.Equal(expected, string.Join("|", diary.Frames));
        // The delta covers the whole picture however many frames it was split into, and is capped
        // at a third of a second: 40 ms gives 0.04, and 1200 ms gives 1/3.
        Assert.Equal(Math.Min(pictureMs / 1000f, 1f / 3), Time.DrawnFrameDelta, 5);
    }

    [Fact]
    public void A_shortcut_works_even_if_its_modifier_is_released_before_the_frame()
    {
        Input.Queue(new InputEvent(InputEventKind.KeyDown, KeyCode.LeftControl));
        Input.Queue(new InputEvent(InputEventKind.KeyDown, KeyCode.S));
        Input.Queue(new InputEvent(InputEventKind.KeyUp, KeyCode.LeftControl));
        Input.Queue(new InputEvent(InputEventKind.KeyDown, KeyCode.LeftShift));
        Frames(1);
        // Modifiers are reported as they were when S went down: Ctrl counts although it was
        // released within the frame, and Shift does not because it came after S. The next frame
        // shows the real state again.
        Assert.True(Input.WentDown(KeyCode.S) && Input.IsControlHeld && !Input.IsShiftHeld);
        Frames(1);
        Assert.True(!Input.IsControlHeld && Input.IsShiftHeld);
    }

    /// <summary>
    /// No release event is queued for the two buttons, so the disconnection alone has to clear
    /// them. Up is positive in DPad, hence (-1, 1) for left and up.
    /// </summary>
    [Fact]
    public void Unplugging_a_game_pad_releases_its_buttons()
    {
        GamePad pad = GamePad.All[1];
        Input.Queue(new InputEvent(InputEventKind.PadConnected, Player: 1));
        Input.Queue(new InputEvent(InputEventKind.PadButtonDown, Player: 1, Button: PadButton.Left));
        Input.Queue(new InputEvent(InputEventKind.PadButtonDown, Player: 1, Button: PadButton.Up));
        Frames(1);
        Assert.True(pad.IsConnected && pad.WentDown(PadButton.Left) && !GamePad.All[0].IsConnected);
        Assert.Equal(new Vector2(-1, 1), pad.DPad);
        Input.Queue(new InputEvent(InputEventKind.PadDisconnected, Player: 1));
        Frames(1);
        Assert.Equal((false, Vector2.Zero), (pad.IsConnected, pad.DPad));
    }

    /// <summary>
    /// One key or pad button outside a text field is enough for false, whether it comes before or
    /// after the click. The 'a' is queued as an ordinary key press and is forgiven only because
    /// text is being edited at that moment.
    /// </summary>
    [Theory]
    [InlineData("Mouse0", true)]
    [InlineData("Mouse0 Space", false)]
    [InlineData("Space Mouse0", false)]
    [InlineData("Mouse0 South", false)]
    [InlineData("Mouse0 'a' Mouse0", true)] // tablets show a keyboard for text fields
    public void Players_who_only_click_or_type_in_text_fields_are_assumed_to_have_no_keyboard(string presses, bool isByPointerAlone)
    {
        foreach (string press in presses.Split(' '))
        {
            Input.IsEditingText = press[0] == '\'';
            Input.Queue(press == "South" ? new InputEvent(InputEventKind.PadButtonDown, Button: PadButton.South)
                : new InputEvent(InputEventKind.KeyDown, Input.IsEditingText ? KeyCode.A : Enum.Parse<KeyCode>(press)));
            // Each press needs a frame of its own, because IsEditingText may change with the next
            // one.
            Frames(1);
        }
        Assert.Equal(isByPointerAlone, Input.HasOnlyUsedPointer);
    }

    [Fact]
    public void A_stick_presses_one_direction_once_until_it_returns_to_the_centre()
    {
        GamePad pad = GamePad.All[1];
        Input.Queue(new InputEvent(InputEventKind.PadConnected, Player: 1));
        List<string> pushes = [];
        // The larger axis wins, so (0.9, 0.7) presses right alone. At (0.5, 0.5) the stick has not
        // returned far enough, so (0.8, 0) is no new press; (0.1, 0) frees it, and (0, -1) presses
        // down. The first push of 0.3 is too weak to count.
        foreach ((float x, float y) in new[] { (0.3f, 0f), (0.9f, 0.7f), (0.5f, 0.5f), (0.8f, 0f), (0.1f, 0f), (0f, -1f) })
        {
            Input.Queue(new InputEvent(InputEventKind.PadStick, Value: new Vector2(x, y), Player: 1));
            Frames(1);
            pushes.Add(string.Join(" ", Enum.GetValues<PadButton>().Where(pad.WentDown)));
        }
        // The pad is unplugged before the assertion, so that a failure does not leave it connected
        // for other tests.
        Input.Queue(new InputEvent(InputEventKind.PadDisconnected, Player: 1));
        Frames(1);
        Assert.Equal(["", "StickRight", "", "", "", "StickDown"], pushes);
    }

    [Fact]
    public void Short_taps_last_two_frames_and_the_mouse_counts_as_a_finger_if_there_is_no_other()
    {
        // The finger goes down and up before one frame runs. The touch still gets a frame as Began
        // and another as Ended, so code that looks once per frame can't miss it. The simultaneous
        // mouse click adds no touch while finger 7 is there.
        Input.Queue(new InputEvent(InputEventKind.TouchDown, Value: new Vector2(10, 20), Finger: 7));
        Input.Queue(new InputEvent(InputEventKind.KeyDown, KeyCode.Mouse0));
        Input.Queue(new InputEvent(InputEventKind.TouchUp, Finger: 7));
        Input.Queue(new InputEvent(InputEventKind.KeyUp, KeyCode.Mouse0));
        Frames(1);
        Assert.Equal([(7, TouchPhase.Began)], Input.Touches.Select(static touch => (touch.Finger, touch.Phase)));
        Frames(1);
        Assert.Equal([(7, TouchPhase.Ended)], Input.Touches.Select(static touch => (touch.Finger, touch.Phase)));
        Frames(1);
        Assert.Empty(Input.Touches);

        Mouse(640, InputEventKind.KeyDown);
        // The button is already held, so this second press continues the touch as Moved, by 720 -
        // 640 = 80, and does not begin another.
        Mouse(720, InputEventKind.KeyDown);
        var moved = new Touch(Touches.MouseFinger, new Vector2(720, 360), new Vector2(80, 0), TouchPhase.Moved);
        Assert.Equal(moved, Input.Touches[0]);
        Frames(1);
        Assert.Equal(TouchPhase.Still, Input.Touches[0].Phase);
        Mouse(720, InputEventKind.KeyUp);
        Assert.Equal(TouchPhase.Ended, Input.Touches[0].Phase);
    }

    private sealed class Diary : Component
    {
        public readonly List<string> Frames = [];

        public override void Update()
        {
            // Keys are listed in the order A, B, C with presses before releases, whatever the
            // order of the events. A frame in which nothing happened leaves just its time, such as
            // "40:".
            IEnumerable<string> moved = new[] { KeyCode.A, KeyCode.B, KeyCode.C }.SelectMany(static key =>
                new[] { Input.WentDown(key) ? $" {key}+" : "", Input.WentUp(key) ? $" {key}-" : "" });
            string typed = Input.TypedText.Length > 0 ? $" {Input.TypedText}" : "";
            Frames.Add($"{Time.RealNow * 1000:0}:{string.Concat(moved)}{typed}");
        }
    }

    /// <summary>
    /// Moves the pointer before it queues the button event, so that the touch begins or ends at the
    /// new place, then runs the frame that takes in both.
    /// </summary>
    private static void Mouse(float x, InputEventKind kind)
    {
        Input.Queue(new InputEvent(InputEventKind.MouseMove, Value: new Vector2(x, 360)));
        Input.Queue(new InputEvent(kind, KeyCode.Mouse0));
        Frames(1);
    }
}
