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
    private const ulong MostNsAfterText = 300_000_000;
    private const int MouseButtons = 5;

    private readonly SdlSurface surface;
    private readonly SdlPads pads = new();
    private readonly Dictionary<SDL_Scancode, KeyCode> heldKeys = [];
    private bool takesText, takesFirstClick;
    private ulong? textEndedNs;
    private Vector2 textPlace;
    private SDL_MouseButtonEvent lastPress;

    public SdlEvents(SdlSurface surface)
    {
        this.surface = surface;
        SDL_StopTextInput(surface.Handle);
        // The timestamps of Windows messages are only as precise as a frame. With raw input, SDL gives each key a time of its
        // own.
        SDL_SetHint(SDL_HINT_WINDOWS_RAW_KEYBOARD, "1");
        X11PressTimes.Begin();
        Input.KeyAtPlace = SdlKeys.Now;
    }

    /// <summary>Converts an SDL timestamp to a <see cref="Stopwatch"/> timestamp.</summary>
    public static long MomentOf(ulong timestamp)
    {
        long ageNs = Math.Max(0, (long)(SDL_GetTicksNS() - timestamp));
        return Stopwatch.GetTimestamp() - (long)(ageNs * (Stopwatch.Frequency / 1e9));
    }

    public void TakeAll()
    {
        ChooseFirstClick();
        ChooseTextInput();
        if (takesText) ShowTextPlace();
        SDL_Event happened;
        while (SDL_PollEvent(&happened)) Take(happened);
    }

    public void ReadSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(surface.Handle, &width, &height);
        // A minimised window may report no size; the picture keeps its own then.
        if (width <= 0 || height <= 0) return;
        if (surface is { IsFullScreen: true, ChosenSize: var (chosenWidth, chosenHeight) }) Window.Fill(chosenWidth, chosenHeight);
        else Window.Fill(width, height);
        surface.Picture = PicturePlace.In(width, height);
    }

    public void Dispose()
    {
        X11PressTimes.End();
        Input.KeyAtPlace = static place => place;
        pads.Dispose();
    }

    /// <summary>
    /// The click that focuses the window is ignored, because it could count as a press. While the player types or edits a level,
    /// it works like any other.
    /// </summary>
    private void ChooseFirstClick()
    {
        bool isWanted = Input.TakesText || Input.TakesCommands;
        if (takesFirstClick == isWanted) return;
        takesFirstClick = isWanted;
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, isWanted ? "1" : "0");
    }

    /// <summary>
    /// Turns text input on or off. It usually stays on until the key that ended a text is released, because the input method
    /// passes that release back. If text input is off by then, the first letter of the next text bypasses the input method.
    /// </summary>
    private void ChooseTextInput()
    {
        textEndedNs = Input.TakesText ? null : textEndedNs ?? SDL_GetTicksNS();
        bool awaitsRelease = takesText && heldKeys.Count > 0 && SDL_GetTicksNS() - textEndedNs < MostNsAfterText;
        bool isWanted = Input.TakesText || awaitsRelease;
        if (takesText == isWanted) return;
        takesText = isWanted;
        if (takesText) SDL_StartTextInput(surface.Handle);
        else SDL_StopTextInput(surface.Handle);
    }

    private void Take(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                TakeKeyDown(happened.key);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                if (heldKeys.Remove(happened.key.scancode, out KeyCode released))
                    Queue(InputEventKind.KeyUp, released, happened.key.timestamp, SdlKeys.AtPlace(happened.key.scancode));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Input.Queue(new InputEvent(InputEventKind.Text, Text: happened.text.GetText()));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Input.Queue(new InputEvent(InputEventKind.UnfinishedText, Text: happened.edit.GetText() ?? ""));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                TakeMousePosition(happened.motion.x, happened.motion.y);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                TakeMouseButton(happened.button);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                // The values already follow the system's scroll direction, so ignore the event's direction field.
                Input.Queue(new InputEvent(InputEventKind.Wheel, Amount: new Vector2(happened.wheel.x, happened.wheel.y)));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                TakeFinger(InputEventKind.TouchDown, happened.tfinger, MomentOf(happened.tfinger.timestamp));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                TakeFinger(InputEventKind.TouchMove, happened.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                TakeFinger(InputEventKind.TouchUp, happened.tfinger, MomentOf(happened.tfinger.timestamp));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                TakeFinger(InputEventKind.TouchCancelled, happened.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                ReadSize();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN or SDL_EventType.SDL_EVENT_WINDOW_LEAVE_FULLSCREEN:
                // The system's own shortcuts and title bars also switch to full screen and back.
                Window.IsFullScreen = surface.IsFullScreen = happened.Type == SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN;
                if (!surface.IsFullScreen)
                {
                    surface.FitTitle();
                    surface.TakeChosenSize();
                }
                ReadSize();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                Application.ChangeFocus(true);
                LetGoOfButtons(happened.window.timestamp);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_ENTER:
                // Release the buttons before the pointer moves, or a drag that has ended would follow it here.
                LetGoOfButtons(happened.window.timestamp);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                Application.ChangeFocus(false);
                break;
            case SDL_EventType.SDL_EVENT_DID_ENTER_BACKGROUND:
                Application.ChangeSuspended(true);
                break;
            case SDL_EventType.SDL_EVENT_DID_ENTER_FOREGROUND:
                Application.ChangeSuspended(false);
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED:
                Audio.DeviceHasGone();
                break;
            case SDL_EventType.SDL_EVENT_QUIT:
                Application.Quit();
                break;
            default:
                pads.Take(happened);
                break;
        }
    }

    private void ShowTextPlace()
    {
        if (textPlace == Input.TextPlace) return;
        textPlace = Input.TextPlace;
        Vector2 place = surface.Picture.ToWindow(textPlace) / SDL_GetWindowPixelDensity(surface.Handle);
        const int height = 24;
        var area = new SDL_Rect { x = (int)place.X, y = (int)place.Y - height, w = 1, h = height };
        SDL_SetTextInputArea(surface.Handle, &area, 0);
    }

    private void TakeKeyDown(in SDL_KeyboardEvent happened)
    {
        if (!happened.repeat)
        {
            // The release must report the same key code, even if the keyboard layout changes in between.
            KeyCode key = SdlKeys.Beside(heldKeys, SdlKeys.Of(happened.scancode, happened.key));
            heldKeys[happened.scancode] = key;
            Queue(InputEventKind.KeyDown, key, happened.timestamp, SdlKeys.AtPlace(happened.scancode));
        }
        else if (heldKeys.TryGetValue(happened.scancode, out KeyCode held)) Input.Queue(new InputEvent(InputEventKind.KeyRepeat, held));
        if (!takesText && SdlKeys.TypedBy(happened) is { } typed) Input.Queue(new InputEvent(InputEventKind.Text, Text: typed));
    }

    private void TakeMouseButton(in SDL_MouseButtonEvent happened)
    {
        if (happened.down)
        {
            if (IsSamePress(happened, lastPress)) return;
            lastPress = happened;
        }
        TakeMousePosition(happened.x, happened.y);
        Queue(happened.down ? InputEventKind.KeyDown : InputEventKind.KeyUp, SdlKeys.OfMouse(happened.button), happened.timestamp);
    }

    /// <summary>
    /// Releases mouse buttons that are no longer held. X11 doesn't report a release while the window is hidden, and a drag would
    /// continue on its own.
    /// </summary>
    private void LetGoOfButtons(ulong timestamp)
    {
        // Touches are reported as mouse buttons, but the mouse's own state doesn't include them.
        if (lastPress.which == SDL_TOUCH_MOUSEID) return;
        var held = (uint)SDL_GetGlobalMouseState(null, null);
        for (int button = 1; button <= MouseButtons; button++)
            if (Input.IsHeld(SdlKeys.OfMouse(button)) && (held & (1u << (button - 1))) == 0)
                Queue(InputEventKind.KeyUp, SdlKeys.OfMouse(button), timestamp);
    }

    /// <summary>
    /// Whether a press repeats the last one. Some window managers report a tap twice, and the second press would click whatever
    /// the first one has uncovered.
    /// </summary>
    private static bool IsSamePress(in SDL_MouseButtonEvent press, in SDL_MouseButtonEvent last)
    {
        const long stepNs = 1_000_000;
        return press.button == last.button && (press.x, press.y) == (last.x, last.y)
            && Math.Abs((long)(press.timestamp - last.timestamp)) < stepNs;
    }

    private void TakeMousePosition(float x, float y) =>
        Input.Queue(new InputEvent(InputEventKind.MouseMove, Amount: PlaceOf(new Vector2(x, y))));

    /// <summary>Converts a position in the window to one in the picture.</summary>
    private Vector2 PlaceOf(Vector2 place) => surface.Picture.ToPicture(place * SDL_GetWindowPixelDensity(surface.Handle));

    /// <summary>SDL reports fingers as fractions of the window's size, from its upper left corner.</summary>
    private void TakeFinger(InputEventKind kind, in SDL_TouchFingerEvent finger, long moment = 0)
    {
        int width, height;
        SDL_GetWindowSize(surface.Handle, &width, &height);
        Input.Queue(new InputEvent(kind, Amount: PlaceOf(new Vector2(finger.x * width, finger.y * height)),
            Finger: (long)finger.fingerID, Moment: moment));
    }

    private static void Queue(InputEventKind kind, KeyCode key, ulong timestamp, KeyCode place = KeyCode.None) =>
        Input.Queue(new InputEvent(kind, key, place, Moment: MomentOf(timestamp)));
}
