using System.Diagnostics;
using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Tessaroon.Engine;

/// <summary>Handles SDL's events, and turns those of input devices into <see cref="InputEvent"/>s, in their order.</summary>
internal sealed unsafe class SdlEvents : IDisposable
{
    /// <summary>
    /// How long text input may stay on after a text field closes, until the key that closed it is released. Such a key is rarely
    /// held longer. If the player types on without releasing all keys, letters may go to an input method until then instead of
    /// being commands.
    /// </summary>
    private const ulong MaxTextInputLingerNs = 300_000_000;
    private const int MouseButtonCount = 5;
    /// <summary>
    /// How long the screen stays on after a press. Systems don't notice game pads, and levels and cutscenes may run for minutes
    /// without a press.
    /// </summary>
    private const double ScreenOnSeconds = 600;

    private readonly SdlSurface surface;
    private readonly SdlPads pads = new();
    private readonly Dictionary<SDL_Scancode, KeyCode> heldKeys = [];
    private bool isTextInputOn, handlesFocusClick;
    private ulong? textEndedNs;
    private double lastPressTime;
    private Vector2 lastCaretPosition;
    private SDL_MouseButtonEvent lastPress;

    public SdlEvents(SdlSurface surface)
    {
        this.surface = surface;
        SDL_StopTextInput(surface.Handle);
        // The timestamps of Windows messages are only as precise as a frame. With raw input, SDL gives each key a time of its
        // own.
        SDL_SetHint(SDL_HINT_WINDOWS_RAW_KEYBOARD, "1");
        X11PressTimes.Begin();
        Input.FromPhysicalKey = SdlKeys.FromPhysicalKey;
        Input.LabelOf = SdlKeys.LabelOf;
    }

    /// <summary>Converts an SDL timestamp to a <see cref="Stopwatch"/> timestamp.</summary>
    public static long ToStopwatchTime(ulong timestamp)
    {
        long ageNs = Math.Max(0, (long)(SDL_GetTicksNS() - timestamp));
        return Stopwatch.GetTimestamp() - (long)(ageNs * (Stopwatch.Frequency / 1e9));
    }

    public void HandleEvents()
    {
        UpdateFocusClickHint();
        // Set the position first: on-screen keyboards open when text input begins, and leave that position visible.
        if (Input.IsEditingText) UpdateCaretPosition();
        UpdateTextInput();
        SDL_Event sdlEvent;
        while (SDL_PollEvent(&sdlEvent)) HandleEvent(sdlEvent);
        UpdateScreenSaver();
    }

    public void UpdateSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(surface.Handle, &width, &height);
        // A minimised window may report no size; the picture keeps its own then.
        if (width <= 0 || height <= 0) return;
        if (surface is { IsFullScreen: true, ChosenSize: var (chosenWidth, chosenHeight) }) Window.FitPicture(chosenWidth, chosenHeight);
        else Window.FitPicture(width, height);
        surface.Viewport = Viewport.FitInto(width, height);
    }

    public void Dispose()
    {
        X11PressTimes.End();
        Input.FromPhysicalKey = static key => key;
        Input.LabelOf = static _ => null;
        pads.Dispose();
    }

    /// <summary>
    /// The click that focuses the window is ignored, because it could count as a press. While the player types or edits a level,
    /// it works like any other.
    /// </summary>
    private void UpdateFocusClickHint()
    {
        bool isNeeded = Input.IsEditingText || Input.KeysAreCommands;
        if (handlesFocusClick == isNeeded) return;
        handlesFocusClick = isNeeded;
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, isNeeded ? "1" : "0");
    }

    /// <summary>
    /// Turns text input on or off. It usually stays on until the key that ended a text is released, because the input method
    /// passes that release back. If text input is off by then, the first letter of the next text bypasses the input method.
    /// </summary>
    private void UpdateTextInput()
    {
        textEndedNs = Input.IsEditingText ? null : textEndedNs ?? SDL_GetTicksNS();
        bool awaitsRelease = isTextInputOn && heldKeys.Count > 0 && SDL_GetTicksNS() - textEndedNs < MaxTextInputLingerNs;
        bool isNeeded = Input.IsEditingText || awaitsRelease;
        if (isTextInputOn == isNeeded) return;
        isTextInputOn = isNeeded;
        if (isTextInputOn) SDL_StartTextInput(surface.Handle);
        else SDL_StopTextInput(surface.Handle);
    }

    private void UpdateScreenSaver()
    {
        if (Input.NextTimestamp != null) lastPressTime = Time.RealNow;
        if (Time.RealNow - lastPressTime < ScreenOnSeconds) SDL_DisableScreenSaver();
        else SDL_EnableScreenSaver();
    }

    private void HandleEvent(in SDL_Event sdlEvent)
    {
        switch (sdlEvent.Type)
        {
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                HandleKeyDown(sdlEvent.key);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                if (heldKeys.Remove(sdlEvent.key.scancode, out KeyCode released))
                    Queue(InputEventKind.KeyUp, released, sdlEvent.key.timestamp, SdlKeys.PhysicalKeyOf(sdlEvent.key.scancode));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Input.Queue(new InputEvent(InputEventKind.Text, Text: sdlEvent.text.GetText()));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Input.Queue(new InputEvent(InputEventKind.UnfinishedText, Text: sdlEvent.edit.GetText() ?? ""));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                HandleMouseMove(sdlEvent.motion.x, sdlEvent.motion.y);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                HandleMouseButton(sdlEvent.button);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                // The values already follow the system's scroll direction, so ignore the event's direction field.
                Input.Queue(new InputEvent(InputEventKind.Wheel, Value: new Vector2(sdlEvent.wheel.x, sdlEvent.wheel.y)));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                HandleFinger(InputEventKind.TouchDown, sdlEvent.tfinger, ToStopwatchTime(sdlEvent.tfinger.timestamp));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                HandleFinger(InputEventKind.TouchMove, sdlEvent.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                HandleFinger(InputEventKind.TouchUp, sdlEvent.tfinger, ToStopwatchTime(sdlEvent.tfinger.timestamp));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                HandleFinger(InputEventKind.TouchCancelled, sdlEvent.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                UpdateSize();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN or SDL_EventType.SDL_EVENT_WINDOW_LEAVE_FULLSCREEN:
                // The system's own shortcuts and title bars also switch to full screen and back.
                Window.IsFullScreen = surface.IsFullScreen = sdlEvent.Type == SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN;
                if (!surface.IsFullScreen)
                {
                    surface.CorrectMaximisedHeight();
                    surface.ApplyPendingSize();
                    surface.ReturnToScreen();
                }
                UpdateSize();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED:
                Window.Resolutions = surface.FindResolutions();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                Application.SetFocused(true);
                ReleaseLostButtons(sdlEvent.window.timestamp);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_ENTER:
                // Release the buttons before the pointer moves, or a drag that has ended would follow it here.
                ReleaseLostButtons(sdlEvent.window.timestamp);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                Application.SetFocused(false);
                break;
            case SDL_EventType.SDL_EVENT_DID_ENTER_BACKGROUND:
                Application.RaiseSuspendedChanged(true);
                break;
            case SDL_EventType.SDL_EVENT_DID_ENTER_FOREGROUND:
                Application.RaiseSuspendedChanged(false);
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED:
                Audio.OnDeviceRemoved();
                break;
            case SDL_EventType.SDL_EVENT_QUIT:
                Application.Quit();
                break;
            default:
                pads.HandleEvent(sdlEvent);
                break;
        }
    }

    private void UpdateCaretPosition()
    {
        if (lastCaretPosition == Input.CaretPosition) return;
        lastCaretPosition = Input.CaretPosition;
        // A field may still be sliding into the window, and on-screen keyboards only read its position when they open.
        Vector2 visible = Vector2.Clamp(lastCaretPosition, Vector2.Zero, new Vector2(Window.Width, Window.Height));
        Vector2 position = surface.Viewport.ToWindow(visible) / SDL_GetWindowPixelDensity(surface.Handle);
        const int height = 24;
        var area = new SDL_Rect { x = (int)position.X, y = (int)position.Y - height, w = 1, h = height };
        SDL_SetTextInputArea(surface.Handle, &area, 0);
    }

    private void HandleKeyDown(in SDL_KeyboardEvent keyEvent)
    {
        if (!keyEvent.repeat)
        {
            // The release must report the same key code, even if the keyboard layout changes in between.
            KeyCode key = SdlKeys.WithUniqueCode(heldKeys, SdlKeys.KeyCodeOf(keyEvent.scancode, keyEvent.key));
            heldKeys[keyEvent.scancode] = key;
            Queue(InputEventKind.KeyDown, key, keyEvent.timestamp, SdlKeys.PhysicalKeyOf(keyEvent.scancode));
        }
        else if (heldKeys.TryGetValue(keyEvent.scancode, out KeyCode held)) Input.Queue(new InputEvent(InputEventKind.KeyRepeat, held));
        if (!isTextInputOn && SdlKeys.CharacterTypedBy(keyEvent) is { } typed) Input.Queue(new InputEvent(InputEventKind.Text, Text: typed));
    }

    private void HandleMouseButton(in SDL_MouseButtonEvent buttonEvent)
    {
        if (buttonEvent.down)
        {
            if (IsDuplicatePress(buttonEvent, lastPress)) return;
            lastPress = buttonEvent;
        }
        HandleMouseMove(buttonEvent.x, buttonEvent.y);
        Queue(buttonEvent.down ? InputEventKind.KeyDown : InputEventKind.KeyUp, SdlKeys.MouseKeyOf(buttonEvent.button), buttonEvent.timestamp);
    }

    /// <summary>
    /// Releases mouse buttons that are no longer held. X11 doesn't report a release while the window is hidden, and a drag would
    /// continue on its own.
    /// </summary>
    private void ReleaseLostButtons(ulong timestamp)
    {
        // Touches are reported as mouse buttons, but the mouse's own state doesn't include them.
        if (lastPress.which == SDL_TOUCH_MOUSEID) return;
        var held = (uint)SDL_GetGlobalMouseState(null, null);
        for (int button = 1; button <= MouseButtonCount; button++)
            if (Input.IsHeld(SdlKeys.MouseKeyOf(button)) && (held & (1u << (button - 1))) == 0)
                Queue(InputEventKind.KeyUp, SdlKeys.MouseKeyOf(button), timestamp);
    }

    /// <summary>
    /// Whether a press repeats the last one. Some window managers report a tap twice, and the second press would click whatever
    /// the first one has uncovered.
    /// </summary>
    private static bool IsDuplicatePress(in SDL_MouseButtonEvent press, in SDL_MouseButtonEvent last)
    {
        const long maxIntervalNs = 1_000_000;
        return press.button == last.button && (press.x, press.y) == (last.x, last.y)
            && Math.Abs((long)(press.timestamp - last.timestamp)) < maxIntervalNs;
    }

    private void HandleMouseMove(float x, float y) =>
        Input.Queue(new InputEvent(InputEventKind.MouseMove, Value: ToPicturePosition(new Vector2(x, y))));

    /// <summary>Converts a position in the window to one in the picture.</summary>
    private Vector2 ToPicturePosition(Vector2 position) => surface.Viewport.ToPicture(position * SDL_GetWindowPixelDensity(surface.Handle));

    /// <summary>SDL reports fingers as fractions of the window's size, from its upper left corner.</summary>
    private void HandleFinger(InputEventKind kind, in SDL_TouchFingerEvent finger, long timestamp = 0)
    {
        int width, height;
        SDL_GetWindowSize(surface.Handle, &width, &height);
        Input.Queue(new InputEvent(kind, Value: ToPicturePosition(new Vector2(finger.x * width, finger.y * height)),
            Finger: (long)finger.fingerID, Timestamp: timestamp));
    }

    private static void Queue(InputEventKind kind, KeyCode key, ulong timestamp, KeyCode physicalKey = KeyCode.None) =>
        Input.Queue(new InputEvent(kind, key, physicalKey, Timestamp: ToStopwatchTime(timestamp)));
}
