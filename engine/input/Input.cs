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
    /// <summary>
    /// Minimum time between two steps of <see cref="WheelStep"/> by fractions of a notch. With less, a short swipe on a touchpad
    /// scrolls past what the player wants to see.
    /// </summary>
    private const double SecondsBetweenSteps = 0.1;
    /// <summary>
    /// Presses within 8 ms are one double press, which the game may punish, and share a frame at any frame rate. With a longer
    /// time, two quick taps would be merged.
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
    /// <summary>Whether a key or mouse button went down. Most modifiers, such as Shift, don't count.</summary>
    public static bool HasPress { get; private set; }
    /// <summary>Whether the last button pressed was a game pad's: the player then doesn't have the keyboard at hand.</summary>
    public static bool IsOnPad => padInUse >= 0;
    /// <summary>Whether the game pad that made the last press has just been disconnected, or its battery has run out.</summary>
    public static bool HasLostPad { get; private set; }
    /// <summary>
    /// Set in each frame by whatever uses the keyboard exclusively, such as a question. Game pads then press Return, Escape and
    /// the arrow keys instead of their own buttons. Text fields don't need to set it.
    /// </summary>
    public static bool PadsAreKeys { get; set; }
    /// <summary>Text typed since the last frame.</summary>
    public static string Typed { get; private set; } = "";
    /// <summary>The unfinished word in an input method, such as the syllables of a Japanese one.</summary>
    public static string Unfinished { get; private set; } = "";
    /// <summary>Position of the text cursor, in pixels from the lower left corner. Input methods open windows there.</summary>
    public static Vector2 TextPlace { get; set; }
    /// <summary>
    /// True while a text field is edited. The system's own text input, with its candidate windows, then provides
    /// <see cref="Typed"/>.
    /// </summary>
    public static bool TakesText { get; set; }
    /// <summary>True while keys and clicks are commands, as in an editor, and aren't judged by the beat of a song.</summary>
    public static bool TakesCommands { get; set; }
    /// <summary>
    /// Whether the player has only clicked or tapped since the start, apart from typing text, and so probably has no keyboard.
    /// </summary>
    public static bool IsByPointerAlone => hasClicked && !hasPressedKey;
    /// <summary>In pixels from the lower left corner.</summary>
    public static Vector2 MousePosition { get; private set; }
    public static Vector2 Wheel { get; private set; }
    /// <summary>
    /// 1 or -1 if the wheel was turned by a notch, otherwise 0; for controls that move in steps. Touchpads and high-resolution
    /// wheels report fractions of a notch, which are added up.
    /// </summary>
    public static int WheelStep { get; private set; }
    /// <summary>The fingers on the screen. Without any, the mouse counts as a finger while its left button is down.</summary>
    public static IReadOnlyList<Touch> Touches => touches.Now;
    public static bool IsMouseInWindow =>
        MousePosition is { X: >= 0, Y: >= 0 } && MousePosition.X <= Window.Width && MousePosition.Y <= Window.Height;

    public static bool IsHeld(KeyCode key) => IsKey(key) && held[(int)key];
    public static bool WentDown(KeyCode key) => IsKey(key) && wentDown[(int)key];
    public static bool WentUp(KeyCode key) => IsKey(key) && wentUp[(int)key];

    /// <summary>Whether the key at this position on a US keyboard is held, whatever character it types.</summary>
    public static bool IsPlaceHeld(KeyCode place) => IsKey(place) && heldPlaces[(int)place];
    public static bool WentDownAtPlace(KeyCode place) => IsKey(place) && wentDownPlaces[(int)place];

    /// <summary>Converts a position, given as a key of a US keyboard, to the key that the player's keyboard has there.</summary>
    public static Func<KeyCode, KeyCode> KeyAtPlace { get; internal set; } = static place => place;

    /// <summary>Whether the key went down, or is held so long that the system repeats it; for editing text.</summary>
    public static bool WentDownOrRepeats(KeyCode key) => IsKey(key) && (wentDown[(int)key] || repeats[(int)key]);

    public static bool IsShiftHeld => IsHeldWithPress(KeyCode.LeftShift, KeyCode.RightShift);
    public static bool IsControlHeld => IsHeldWithPress(KeyCode.LeftControl, KeyCode.RightControl);
    public static bool IsAltHeld => IsHeldWithPress(KeyCode.LeftAlt, KeyCode.RightAlt);
    public static bool IsCommandHeld => IsHeldWithPress(KeyCode.LeftCommand, KeyCode.RightCommand);

    /// <summary>Queues an event that happened between frames. Called by the hosts, and by tests.</summary>
    internal static void Queue(InputEvent happened) => pending.Add(happened);

    /// <summary>Time of the first queued press or release; null if there is none.</summary>
    internal static long? NextMoment
    {
        get
        {
            foreach (InputEvent waiting in pending)
                if (waiting.Moment != 0) return waiting.Moment;
            return null;
        }
    }

    /// <param name="until">Later events stay queued for the next frames, except presses that belong to a double press.</param>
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
        // Keys typed into text fields don't count, because tablets show an on-screen keyboard for them.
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
            // Events without a time, such as typed text, belong to the press before them. Pointer movements don't, because they
            // happened after the click.
            bool belongs = next.Moment == 0 ? i == count && next.Kind != InputEventKind.MouseMove
                : next.Moment <= until || (hasPress && next.IsPress && next.Moment - until <= DoublePressTicks);
            if (!belongs) continue;
            count = i + 1;
            hasPress |= next.IsPress;
        }
        return count;
    }

    /// <summary>
    /// While the player types or edits a level, each key and click gets its own frame, together with the text that it types and
    /// its pointer position. The next one may take the focus from a text field, which must have read its text by then.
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
    /// Whether a modifier was held when this frame's last other key or button went down; if none did, whether it is held now. A
    /// quick Ctrl+S may be over before a slow frame begins, and would count as a plain S.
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
