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
    private const double MinWheelStepSeconds = 0.1;
    /// <summary>
    /// Presses within 8 ms are one double press, which the game may punish, and share a frame at any frame rate. With a longer
    /// time, two quick taps would be merged.
    /// </summary>
    private static readonly long DoublePressTicks = Stopwatch.Frequency * 8 / 1000;
    private static readonly bool[] held = new bool[KeyCount], wentDown = new bool[KeyCount], wentUp = new bool[KeyCount];
    private static readonly bool[] repeated = new bool[KeyCount], heldAtPress = new bool[KeyCount];
    private static readonly bool[] heldPhysicalKeys = new bool[KeyCount], wentDownPhysicalKeys = new bool[KeyCount];
    private static readonly List<KeyCode> pressed = [];
    private static readonly List<InputEvent> pendingEvents = [];
    private static readonly Touches touches = new();
    private static int activePadPlayer = -1;
    private static bool hasClicked, hasPressedKey;
    private static float wheelFraction;
    private static double lastFractionalStepTime = double.NegativeInfinity;

    /// <summary>The keys and mouse buttons that went down, in the order in which they did.</summary>
    public static IReadOnlyList<KeyCode> Pressed => pressed;
    public static bool AnyWentDown => pressed.Count > 0;
    /// <summary>Whether a key or mouse button went down. Most modifiers, such as Shift, don't count.</summary>
    public static bool HasNonModifierPress { get; private set; }
    /// <summary>Whether the last button pressed was a game pad's: the player then doesn't have the keyboard at hand.</summary>
    public static bool IsUsingPad => activePadPlayer >= 0;
    /// <summary>Whether the game pad that made the last press has just been disconnected, or its battery has run out.</summary>
    public static bool HasLostPad { get; private set; }
    /// <summary>
    /// Set in each frame by whatever uses the keyboard exclusively, such as a question. Game pads then press Return, Escape and
    /// the arrow keys instead of their own buttons. Text fields don't need to set it.
    /// </summary>
    public static bool PadsActAsKeys { get; set; }
    /// <summary>Text typed since the last frame.</summary>
    public static string TypedText { get; private set; } = "";
    /// <summary>The unfinished word in an input method, such as the syllables of a Japanese one.</summary>
    public static string UnfinishedText { get; private set; } = "";
    /// <summary>Position of the text cursor, in pixels from the lower left corner. Input methods open windows there.</summary>
    public static Vector2 CaretPosition { get; set; }
    /// <summary>
    /// True while a text field is edited. The system's own text input, with its candidate windows, then provides
    /// <see cref="TypedText"/>.
    /// </summary>
    public static bool IsEditingText { get; set; }
    /// <summary>True while keys and clicks are commands, as in an editor, and aren't judged by the beat of a song.</summary>
    public static bool KeysAreCommands { get; set; }
    /// <summary>
    /// Whether the player has only clicked or tapped since the start, apart from typing text, and so probably has no keyboard.
    /// </summary>
    public static bool HasOnlyUsedPointer => hasClicked && !hasPressedKey;
    /// <summary>In pixels from the lower left corner.</summary>
    public static Vector2 MousePosition { get; private set; }
    public static Vector2 Wheel { get; private set; }
    /// <summary>
    /// 1 or -1 if the wheel was turned by a notch, otherwise 0; for controls that move in steps. Touchpads and high-resolution
    /// wheels report fractions of a notch, which are added up.
    /// </summary>
    public static int WheelStep { get; private set; }
    /// <summary>The fingers on the screen. Without any, the mouse counts as a finger while its left button is down.</summary>
    public static IReadOnlyList<Touch> Touches => touches.Current;
    public static bool IsMouseInWindow =>
        MousePosition is { X: >= 0, Y: >= 0 } && MousePosition.X <= Window.Width && MousePosition.Y <= Window.Height;

    public static bool IsHeld(KeyCode key) => IsKey(key) && held[(int)key];
    public static bool WentDown(KeyCode key) => IsKey(key) && wentDown[(int)key];
    public static bool WentUp(KeyCode key) => IsKey(key) && wentUp[(int)key];

    /// <summary>Whether the key at this position on a US keyboard is held, whatever character it types.</summary>
    public static bool IsPhysicalKeyHeld(KeyCode physicalKey) => IsKey(physicalKey) && heldPhysicalKeys[(int)physicalKey];
    public static bool PhysicalKeyWentDown(KeyCode physicalKey) => IsKey(physicalKey) && wentDownPhysicalKeys[(int)physicalKey];

    /// <summary>Converts a position, given as a key of a US keyboard, to the key that the player's keyboard has there.</summary>
    public static Func<KeyCode, KeyCode> FromPhysicalKey { get; internal set; } = static physicalKey => physicalKey;

    /// <summary>
    /// The character that the player's keyboard has on a key that counts by its position: "ö" for the semicolon on a German one.
    /// Null for all other keys.
    /// </summary>
    public static Func<KeyCode, string?> LabelOf { get; internal set; } = static _ => null;

    /// <summary>Whether the key went down, or is held so long that the system repeats it; for editing text.</summary>
    public static bool WentDownOrRepeats(KeyCode key) => IsKey(key) && (wentDown[(int)key] || repeated[(int)key]);

    public static bool IsShiftHeld => IsModifierHeld(KeyCode.LeftShift, KeyCode.RightShift);
    public static bool IsControlHeld => IsModifierHeld(KeyCode.LeftControl, KeyCode.RightControl);
    public static bool IsAltHeld => IsModifierHeld(KeyCode.LeftAlt, KeyCode.RightAlt);
    public static bool IsCommandHeld => IsModifierHeld(KeyCode.LeftCommand, KeyCode.RightCommand);

    /// <summary>Queues an event that happened between frames. Called by the hosts, and by tests.</summary>
    internal static void Queue(InputEvent inputEvent)
    {
        int index = pendingEvents.Count;
        // Game pads are read during the frame and keys after it, so a later press of a pad may already be queued.
        for (int i = index - 1; i >= 0 && !inputEvent.IsFromPad && pendingEvents[i].IsFromPad; i--)
            if (pendingEvents[i].Timestamp > inputEvent.Timestamp) index = i;
        pendingEvents.Insert(index, inputEvent);
    }

    /// <summary>Time of the first queued press or release; null if there is none.</summary>
    internal static long? NextTimestamp
    {
        get
        {
            foreach (InputEvent pendingEvent in pendingEvents)
                if (pendingEvent.Timestamp != 0) return pendingEvent.Timestamp;
            return null;
        }
    }

    /// <param name="untilTimestamp">
    /// Later events stay queued for the next frames, except presses that belong to a double press.
    /// </param>
    internal static void BeginFrame(long untilTimestamp = long.MaxValue)
    {
        Array.Clear(wentDown);
        Array.Clear(wentUp);
        Array.Clear(wentDownPhysicalKeys);
        Array.Clear(repeated);
        foreach (GamePad pad in GamePad.ByPlayer) pad.BeginFrame();
        pressed.Clear();
        HasNonModifierPress = false;
        if (TypedText.Length > 0) TypedText = "";
        Wheel = Vector2.Zero;
        touches.BeginFrame();
        HasLostPad = false;
        PadsActAsKeys |= IsEditingText;
        int count = CountEventsUntil(untilTimestamp);
        for (int i = 0; i < count; i++) HandleEvent(pendingEvents[i]);
        PadsActAsKeys = false;
        pendingEvents.RemoveRange(0, count);
        WheelStep = AccumulateWheelStep(Wheel.Y);
        touches.UpdateMouse(MousePosition, WentDown(KeyCode.Mouse0), IsHeld(KeyCode.Mouse0));
    }

    internal static void Reset()
    {
        pendingEvents.Clear();
        Array.Clear(held);
        Array.Clear(heldPhysicalKeys);
        foreach (GamePad pad in GamePad.ByPlayer) pad.Reset();
        IsEditingText = KeysAreCommands = false;
        hasClicked = hasPressedKey = false;
        activePadPlayer = -1;
        UnfinishedText = "";
        MousePosition = default;
        touches.Clear();
        (wheelFraction, lastFractionalStepTime) = (0, double.NegativeInfinity);
        BeginFrame();
    }

    internal static void SetKey(KeyCode key, bool isDown)
    {
        if (!IsKey(key) || held[(int)key] == isDown) return;
        held[(int)key] = isDown;
        (isDown ? wentDown : wentUp)[(int)key] = true;
        if (!isDown) return;
        if (IsMouse(key)) hasClicked = true;
        // Keys typed into text fields don't count, because tablets show an on-screen keyboard for them.
        else if (!IsEditingText) hasPressedKey = true;
        pressed.Add(key);
        if (IsModifier(key)) return;
        held.CopyTo(heldAtPress, 0);
        HasNonModifierPress = true;
    }

    private static int AccumulateWheelStep(float notches)
    {
        if (notches == MathF.Round(notches)) return Math.Sign(notches);
        float total = wheelFraction + notches;
        wheelFraction = MathF.IEEERemainder(total, 1);
        if (MathF.Abs(total) <= 0.5f || Time.RealNow < lastFractionalStepTime + MinWheelStepSeconds) return 0;
        lastFractionalStepTime = Time.RealNow;
        return Math.Sign(total);
    }

    private static int CountEventsUntil(long untilTimestamp)
    {
        if (untilTimestamp == long.MaxValue) return pendingEvents.Count;
        if (IsEditingText || KeysAreCommands) return CountEventsOfNextPress();
        int count = 0;
        bool hasPress = false;
        for (int i = 0; i < pendingEvents.Count; i++)
        {
            InputEvent next = pendingEvents[i];
            // Events without a time, such as typed text, belong to the press before them. Pointer movements don't, because they
            // happened after the click.
            bool belongs = next.Timestamp == 0 ? i == count && next.Kind != InputEventKind.MouseMove
                : next.Timestamp <= untilTimestamp || (hasPress && next.IsPress && next.Timestamp - untilTimestamp <= DoublePressTicks);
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
    private static int CountEventsOfNextPress()
    {
        int count = 0;
        for (bool hasOne = false; count < pendingEvents.Count; count++)
        {
            InputEvent next = pendingEvents[count];
            if (hasOne && (next.Timestamp != 0 || next.Kind == InputEventKind.MouseMove)) break;
            hasOne |= next.Timestamp != 0 || next.Kind == InputEventKind.Text;
        }
        return count;
    }

    private static void SetPhysicalKey(KeyCode physicalKey, bool isDown)
    {
        if (!IsKey(physicalKey)) return;
        heldPhysicalKeys[(int)physicalKey] = isDown;
        wentDownPhysicalKeys[(int)physicalKey] |= isDown;
    }

    private static void HandleEvent(InputEvent inputEvent)
    {
        switch (inputEvent.Kind)
        {
            case InputEventKind.KeyDown or InputEventKind.KeyUp:
                bool isDown = inputEvent.Kind == InputEventKind.KeyDown;
                if (isDown) activePadPlayer = -1;
                SetKey(inputEvent.Key, isDown);
                SetPhysicalKey(inputEvent.PhysicalKey == KeyCode.None ? inputEvent.Key : inputEvent.PhysicalKey, isDown);
                break;
            case InputEventKind.KeyRepeat when IsKey(inputEvent.Key):
                repeated[(int)inputEvent.Key] = true;
                break;
            case InputEventKind.Text:
                TypedText += inputEvent.Text;
                UnfinishedText = "";
                break;
            case InputEventKind.UnfinishedText:
                UnfinishedText = inputEvent.Text!;
                break;
            case InputEventKind.MouseMove:
                MousePosition = inputEvent.Value;
                break;
            case InputEventKind.Wheel:
                Wheel += inputEvent.Value;
                break;
            case >= InputEventKind.TouchDown and <= InputEventKind.TouchCancelled:
                touches.HandleEvent(inputEvent);
                break;
            case >= InputEventKind.PadConnected:
                GamePad.ByPlayer[inputEvent.Player].HandleEvent(inputEvent);
                if (inputEvent.Kind == InputEventKind.PadButtonDown) (activePadPlayer, hasPressedKey) = (inputEvent.Player, true);
                HasLostPad |= inputEvent.Kind == InputEventKind.PadDisconnected && inputEvent.Player == activePadPlayer;
                break;
        }
    }

    /// <summary>
    /// Whether a modifier was held when this frame's last other key or button went down; if none did, whether it is held now. A
    /// quick Ctrl+S may be over before a slow frame begins, and would count as a plain S.
    /// </summary>
    private static bool IsModifierHeld(KeyCode left, KeyCode right)
    {
        bool[] heldKeys = HasNonModifierPress ? heldAtPress : held;
        return heldKeys[(int)left] || heldKeys[(int)right];
    }

    private static bool IsMouse(KeyCode key) => key is >= KeyCode.Mouse0 and <= KeyCode.Mouse6;

    private static bool IsModifier(KeyCode key) => key is >= KeyCode.RightShift and <= KeyCode.RightCommand;

    private static bool IsKey(KeyCode key) => (int)key is > 0 and < KeyCount;
}
