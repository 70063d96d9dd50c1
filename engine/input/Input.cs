using System.Diagnostics;
using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// The keys, buttons and pointer of this frame. Every event since the last frame counts: a key that went down and up
/// between two frames has done both.
/// </summary>
public static class Input
{
    private const int KeyCount = 350;
    /// <summary>By parts of a notch. With less a short swipe on a touchpad runs past what one wants to see.</summary>
    private const double SecondsBetweenSteps = 0.1;
    /// <summary>
    /// Presses so close to each other are one double press, which the game punishes, and share a frame at any frame rate. More would
    /// make two quick taps one.
    /// </summary>
    private static readonly long DoublePressTicks = Stopwatch.Frequency * 8 / 1000;
    private static readonly bool[] held = new bool[KeyCount], wentDown = new bool[KeyCount], wentUp = new bool[KeyCount];
    private static readonly bool[] repeats = new bool[KeyCount], heldAtPress = new bool[KeyCount];
    private static readonly bool[] heldPlaces = new bool[KeyCount], wentDownPlaces = new bool[KeyCount];
    private static readonly List<KeyCode> pressed = [];
    private static readonly List<InputEvent> pending = [];
    private static readonly Touches touches = new();
    private static int padInUse = -1;
    private static bool hasClicked, hasPressedKey;
    private static float partOfNotch;
    private static double lastStepByParts = double.NegativeInfinity;

    /// <summary>The keys and mouse buttons that went down, in the order in which they did.</summary>
    public static IReadOnlyList<KeyCode> Pressed => pressed;
    public static bool IsAnyDown => pressed.Count > 0;
    /// <summary>A key or mouse button went down that does something by itself, unlike Shift.</summary>
    public static bool HasPress { get; private set; }
    /// <summary>The latest button to go down was a game pad's, so the player does not have the keyboard at hand.</summary>
    public static bool IsOnPad => padInUse >= 0;
    /// <summary>The game pad that made the latest press was unplugged, or its battery has ended.</summary>
    public static bool HasLostPad { get; private set; }
    /// <summary>
    /// Set anew in each frame by what has the keyboard for itself, such as a question: pads then press Return, Escape and the
    /// arrows, and nothing else hears them. Text fields need not ask.
    /// </summary>
    public static bool PadsAreKeys { get; set; }
    /// <summary>What was typed since the last frame.</summary>
    public static string Typed { get; private set; } = "";
    /// <summary>What an input method has of a word so far, such as the sounds of a Japanese one.</summary>
    public static string Unfinished { get; private set; } = "";
    /// <summary>Where letters appear, in pixels from the lower left corner: input methods open their windows beside it.</summary>
    public static Vector2 TextPlace { get; set; }
    /// <summary>
    /// On while a text field is edited: the system's own text input, with its candidate windows, then writes
    /// <see cref="Typed"/>.
    /// </summary>
    public static bool TakesText { get; set; }
    /// <summary>On while each key and click is a command, as in an editor, and no song runs by which they are judged.</summary>
    public static bool TakesCommands { get; set; }
    /// <summary>Since the start there were clicks or taps, and no key: who plays so has no keyboard at hand.</summary>
    public static bool IsByPointerAlone => hasClicked && !hasPressedKey;
    /// <summary>In pixels from the lower left corner.</summary>
    public static Vector2 MousePosition { get; private set; }
    public static Vector2 Wheel { get; private set; }
    /// <summary>
    /// 1 or -1 where the wheel has turned by a notch, for what goes on in steps. Touchpads and fine wheels report parts of one, which
    /// add up.
    /// </summary>
    public static int WheelStep { get; private set; }
    /// <summary>The fingers on the screen; where there are none, the mouse with its left button down is one.</summary>
    public static IReadOnlyList<Touch> Touches => touches.Now;
    public static bool IsMouseInWindow =>
        MousePosition is { X: >= 0, Y: >= 0 } && MousePosition.X <= Window.Width && MousePosition.Y <= Window.Height;

    public static bool IsHeld(KeyCode key) => IsKey(key) && held[(int)key];
    public static bool WentDown(KeyCode key) => IsKey(key) && wentDown[(int)key];
    public static bool WentUp(KeyCode key) => IsKey(key) && wentUp[(int)key];

    /// <summary>For keys whose place counts and not what they write: the one that lies where a US keyboard has this.</summary>
    public static bool IsPlaceHeld(KeyCode place) => IsKey(place) && heldPlaces[(int)place];
    public static bool WentDownAtPlace(KeyCode place) => IsKey(place) && wentDownPlaces[(int)place];

    /// <summary>What the key writes that lies where a US keyboard has the given one.</summary>
    public static Func<KeyCode, KeyCode> KeyAtPlace { get; internal set; } = static place => place;

    /// <summary>Went down, or is held so long that the system repeats it: for moving and deleting in texts.</summary>
    public static bool WentDownOrRepeats(KeyCode key) => IsKey(key) && (wentDown[(int)key] || repeats[(int)key]);

    public static bool IsShiftHeld => IsHeldWithPress(KeyCode.LeftShift, KeyCode.RightShift);
    public static bool IsControlHeld => IsHeldWithPress(KeyCode.LeftControl, KeyCode.RightControl);
    public static bool IsAltHeld => IsHeldWithPress(KeyCode.LeftAlt, KeyCode.RightAlt);
    public static bool IsCommandHeld => IsHeldWithPress(KeyCode.LeftCommand, KeyCode.RightCommand);

    /// <summary>Called by the hosts, and by scripted runs, for everything that happens between frames.</summary>
    internal static void Queue(InputEvent happened) => pending.Add(happened);

    /// <summary>When the first press or release that waits for its frame happened; null when none does.</summary>
    internal static long? NextMoment
    {
        get
        {
            foreach (InputEvent waiting in pending)
                if (waiting.Moment != 0) return waiting.Moment;
            return null;
        }
    }

    /// <param name="until">What happened later stays for the next frames.</param>
    internal static void BeginFrame(long until = long.MaxValue)
    {
        Array.Clear(wentDown);
        Array.Clear(wentUp);
        Array.Clear(wentDownPlaces);
        Array.Clear(repeats);
        foreach (GamePad pad in GamePad.Places) pad.BeginFrame();
        pressed.Clear();
        HasPress = false;
        if (Typed.Length > 0) Typed = "";
        Wheel = Vector2.Zero;
        touches.BeginFrame();
        HasLostPad = false;
        PadsAreKeys |= TakesText;
        int count = CountUntil(until);
        for (int i = 0; i < count; i++) Take(pending[i]);
        PadsAreKeys = false;
        pending.RemoveRange(0, count);
        WheelStep = StepOf(Wheel.Y);
        touches.FollowMouse(MousePosition, WentDown(KeyCode.Mouse0), IsHeld(KeyCode.Mouse0));
    }

    internal static void Reset()
    {
        pending.Clear();
        Array.Clear(held);
        Array.Clear(heldPlaces);
        foreach (GamePad pad in GamePad.Places) pad.Reset();
        TakesText = TakesCommands = false;
        hasClicked = hasPressedKey = false;
        padInUse = -1;
        Unfinished = "";
        MousePosition = default;
        touches.Clear();
        (partOfNotch, lastStepByParts) = (0, double.NegativeInfinity);
        BeginFrame();
    }

    internal static void TakeKey(KeyCode key, bool isDown)
    {
        if (!IsKey(key) || held[(int)key] == isDown) return;
        held[(int)key] = isDown;
        (isDown ? wentDown : wentUp)[(int)key] = true;
        if (!isDown) return;
        if (IsMouse(key)) hasClicked = true;
        // Tablets show a keyboard for texts alone.
        else if (!TakesText) hasPressedKey = true;
        pressed.Add(key);
        if (IsModifier(key)) return;
        held.CopyTo(heldAtPress, 0);
        HasPress = true;
    }

    private static int StepOf(float notches)
    {
        if (notches == MathF.Round(notches)) return Math.Sign(notches);
        float turned = partOfNotch + notches;
        partOfNotch = MathF.IEEERemainder(turned, 1);
        if (MathF.Abs(turned) <= 0.5f || Time.RealNow < lastStepByParts + SecondsBetweenSteps) return 0;
        lastStepByParts = Time.RealNow;
        return Math.Sign(turned);
    }

    private static int CountUntil(long until)
    {
        if (until == long.MaxValue) return pending.Count;
        if (TakesText || TakesCommands) return CountOne();
        int count = 0;
        bool hasPress = false;
        for (int i = 0; i < pending.Count; i++)
        {
            InputEvent next = pending[i];
            // The pointer has moved on only after the click.
            bool belongs = next.Moment == 0 ? i == count && next.Kind != InputEventKind.MouseMove
                : next.Moment <= until || (hasPress && next.IsPress && next.Moment - until <= DoublePressTicks);
            if (!belongs) continue;
            count = i + 1;
            hasPress |= next.IsPress;
        }
        return count;
    }

    /// <summary>
    /// While somebody writes, each key and click has a frame of its own, with the signs that it writes and at its place: the next one
    /// may take the keyboard from the field, which must have read them by then.
    /// </summary>
    private static int CountOne()
    {
        int count = 0;
        for (bool hasOne = false; count < pending.Count; count++)
        {
            InputEvent next = pending[count];
            if (hasOne && (next.Moment != 0 || next.Kind == InputEventKind.MouseMove)) break;
            hasOne |= next.Moment != 0 || next.Kind == InputEventKind.Text;
        }
        return count;
    }

    private static void TakePlace(KeyCode place, bool isDown)
    {
        if (!IsKey(place)) return;
        heldPlaces[(int)place] = isDown;
        wentDownPlaces[(int)place] |= isDown;
    }

    private static void Take(InputEvent happened)
    {
        switch (happened.Kind)
        {
            case InputEventKind.KeyDown or InputEventKind.KeyUp:
                bool isDown = happened.Kind == InputEventKind.KeyDown;
                if (isDown) padInUse = -1;
                TakeKey(happened.Key, isDown);
                TakePlace(happened.Place == KeyCode.None ? happened.Key : happened.Place, isDown);
                break;
            case InputEventKind.KeyRepeat when IsKey(happened.Key):
                repeats[(int)happened.Key] = true;
                break;
            case InputEventKind.Text:
                Typed += happened.Text;
                Unfinished = "";
                break;
            case InputEventKind.UnfinishedText:
                Unfinished = happened.Text!;
                break;
            case InputEventKind.MouseMove:
                MousePosition = happened.Amount;
                break;
            case InputEventKind.Wheel:
                Wheel += happened.Amount;
                break;
            case >= InputEventKind.TouchDown and <= InputEventKind.TouchCancelled:
                touches.Take(happened);
                break;
            case >= InputEventKind.PadConnected:
                GamePad.Places[happened.Pad].Take(happened);
                if (happened.Kind == InputEventKind.PadButtonDown) (padInUse, hasPressedKey) = (happened.Pad, true);
                HasLostPad |= happened.Kind == InputEventKind.PadDisconnected && happened.Pad == padInUse;
                break;
        }
    }

    /// <summary>
    /// What was held when this frame's last key or button went down: a quick Ctrl+S may be over before a slow frame begins, and
    /// would be a plain S.
    /// </summary>
    private static bool IsHeldWithPress(KeyCode left, KeyCode right)
    {
        bool[] then = HasPress ? heldAtPress : held;
        return then[(int)left] || then[(int)right];
    }

    private static bool IsMouse(KeyCode key) => key is >= KeyCode.Mouse0 and <= KeyCode.Mouse6;

    private static bool IsModifier(KeyCode key) => key is >= KeyCode.RightShift and <= KeyCode.RightCommand;

    private static bool IsKey(KeyCode key) => (int)key is > 0 and < KeyCount;
}
