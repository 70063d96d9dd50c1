using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Tessaroon.Engine;

/// <summary>
/// Assigns each game pad to the first free player until it is unplugged. Devices whose button layout SDL doesn't know, such as
/// dance mats, get the last free player instead, because some keyboards and mice pretend to be such devices. If no player is
/// free, a game pad replaces such a device.
/// </summary>
internal sealed unsafe class SdlPads : IDisposable
{
    /// <summary>Positions at which a trigger, or an axis used for direction buttons, counts as pressed and as released.</summary>
    private const float PressThreshold = 1 / 2f, ReleaseThreshold = 1 / 3f;
    private static readonly PadButton[] hatButtons = [PadButton.Up, PadButton.Right, PadButton.Down, PadButton.Left];

    private readonly Device[] devices = new Device[GamePad.ByPlayer.Length];
    private readonly Vector2[] sticks = new Vector2[GamePad.ByPlayer.Length];
    /// <summary>Buttons that are pressed through axes and hats, which report positions instead of presses.</summary>
    private readonly HashSet<(int Player, PadButton Button)> pressed = [];
    private readonly Thread? readingThread;
    /// <summary>Timestamp of the event that is being handled.</summary>
    private long timestamp;
    private volatile bool isDisposed;

    private readonly record struct Device(SDL_JoystickID Id, nint Gamepad, nint Joystick)
    {
        public bool IsConnected => Gamepad != 0 || Joystick != 0;
    }

    public SdlPads()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD)) Log.Warning($"Game pads stay off: {SDL_GetError()}");
        // On macOS, SDL only notices on the main thread that devices come and go.
        if (OperatingSystem.IsMacOS()) return;
        readingThread = new Thread(ReadOften) { IsBackground = true, Name = "Game pads" };
        readingThread.Start();
    }

    public void HandleEvent(in SDL_Event sdlEvent)
    {
        timestamp = SdlEvents.ToStopwatchTime(sdlEvent.common.timestamp);
        switch (sdlEvent.Type)
        {
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
                Connect(sdlEvent.gdevice.which, hasKnownLayout: true);
                break;
            case SDL_EventType.SDL_EVENT_JOYSTICK_ADDED:
                if (!SDL_IsGamepad(sdlEvent.jdevice.which)) Connect(sdlEvent.jdevice.which, hasKnownLayout: false);
                break;
            case SDL_EventType.SDL_EVENT_JOYSTICK_REMOVED:
                Disconnect(PlayerOf(sdlEvent.jdevice.which));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN or SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP:
                // SDL and PadButton use the same numbers, up to the last direction button.
                if (PlayerOf(sdlEvent.gbutton.which) is >= 0 and var player && sdlEvent.gbutton.button <= (int)PadButton.Right)
                    QueueButton(player, (PadButton)sdlEvent.gbutton.button, sdlEvent.gbutton.down);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION:
                if (PlayerOf(sdlEvent.gaxis.which) is >= 0 and var axisPlayer) MoveAxis(axisPlayer, sdlEvent.gaxis);
                break;
            case >= SDL_EventType.SDL_EVENT_JOYSTICK_AXIS_MOTION and <= SDL_EventType.SDL_EVENT_JOYSTICK_BUTTON_UP:
                // Recognised game pads also send these events; with them, each press would count twice.
                int joystickPlayer = PlayerOf(sdlEvent.jdevice.which);
                if (joystickPlayer >= 0 && devices[joystickPlayer].Joystick != 0) HandleUnknownLayout(joystickPlayer, sdlEvent);
                break;
        }
    }

    public void Dispose()
    {
        isDisposed = true;
        readingThread?.Join();
        for (int i = 0; i < devices.Length; i++) Disconnect(i);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);
    }

    /// <summary>
    /// Reads the devices more often than once a frame. SDL takes the time of reading for the time of a press, and of some game
    /// pads it only sees the buttons that are held at that moment.
    /// </summary>
    private void ReadOften()
    {
        const uint readIntervalMs = 2, idleIntervalMs = 50;
        while (!isDisposed)
        {
            bool isNeeded = Window.IsFocused && Array.Exists(devices, static device => device.IsConnected);
            if (isNeeded) SDL_UpdateJoysticks();
            SDL_Delay(isNeeded ? readIntervalMs : idleIntervalMs);
        }
    }

    private void Connect(SDL_JoystickID id, bool hasKnownLayout)
    {
        int player = hasKnownLayout
            ? Array.FindIndex(devices, static device => !device.IsConnected)
            : Array.FindLastIndex(devices, static device => !device.IsConnected);
        if (player < 0 && hasKnownLayout) player = Array.FindIndex(devices, static device => device.Gamepad == 0);
        if (player < 0) return;
        var device = new Device(id, hasKnownLayout ? (nint)SDL_OpenGamepad(id) : 0, hasKnownLayout ? 0 : (nint)SDL_OpenJoystick(id));
        if (!device.IsConnected)
        {
            Log.Warning($"A game pad cannot be used: {SDL_GetError()}");
            return;
        }
        Disconnect(player);
        devices[player] = device;
        Input.Queue(new InputEvent(InputEventKind.PadConnected, Player: player));
    }

    private void Disconnect(int player)
    {
        if (player < 0 || !devices[player].IsConnected) return;
        if (devices[player].Gamepad != 0) SDL_CloseGamepad((SDL_Gamepad*)devices[player].Gamepad);
        else SDL_CloseJoystick((SDL_Joystick*)devices[player].Joystick);
        devices[player] = default;
        sticks[player] = Vector2.Zero;
        pressed.RemoveWhere(press => press.Player == player);
        Input.Queue(new InputEvent(InputEventKind.PadDisconnected, Player: player));
    }

    private void MoveAxis(int player, in SDL_GamepadAxisEvent axisEvent)
    {
        float value = ToAxisValue(axisEvent.value);
        switch ((SDL_GamepadAxis)axisEvent.axis)
        {
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX: sticks[player].X = value; break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY: sticks[player].Y = -value; break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFT_TRIGGER: SetButtonByAxis(player, PadButton.LeftTrigger, value); return;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHT_TRIGGER: SetButtonByAxis(player, PadButton.RightTrigger, value); return;
            default: return;
        }
        Input.Queue(new InputEvent(InputEventKind.PadStick, Value: sticks[player], Player: player));
    }

    /// <summary>
    /// Handles devices with an unknown button layout. They report direction buttons as a hat, as two axes or, most often, as
    /// ordinary buttons.
    /// </summary>
    private void HandleUnknownLayout(int player, in SDL_Event sdlEvent)
    {
        switch (sdlEvent.Type)
        {
            case SDL_EventType.SDL_EVENT_JOYSTICK_BUTTON_DOWN or SDL_EventType.SDL_EVENT_JOYSTICK_BUTTON_UP:
                if (sdlEvent.jbutton.button < GamePad.ExtraButtons.Length)
                    QueueButton(player, GamePad.ExtraButtons[sdlEvent.jbutton.button], sdlEvent.jbutton.down);
                break;
            case SDL_EventType.SDL_EVENT_JOYSTICK_HAT_MOTION:
                for (int i = 0; i < hatButtons.Length; i++)
                    SetButton(player, hatButtons[i], (sdlEvent.jhat.value & (1 << i)) != 0);
                break;
            case SDL_EventType.SDL_EVENT_JOYSTICK_AXIS_MOTION when sdlEvent.jaxis.axis < 2 && !HasPedalsOrLevers(player):
                float value = ToAxisValue(sdlEvent.jaxis.value);
                bool isHorizontal = sdlEvent.jaxis.axis == 0;
                SetButtonByAxis(player, isHorizontal ? PadButton.Left : PadButton.Up, -value);
                SetButtonByAxis(player, isHorizontal ? PadButton.Right : PadButton.Down, value);
                break;
        }
    }

    /// <summary>Pedals and levers rest at an end of their axis, which would hold a direction button.</summary>
    private bool HasPedalsOrLevers(int player) => SDL_GetJoystickType((SDL_Joystick*)devices[player].Joystick)
        is SDL_JoystickType.SDL_JOYSTICK_TYPE_WHEEL or SDL_JoystickType.SDL_JOYSTICK_TYPE_THROTTLE;

    private void SetButtonByAxis(int player, PadButton button, float axisValue) =>
        SetButton(player, button, axisValue > (pressed.Contains((player, button)) ? ReleaseThreshold : PressThreshold));

    private void SetButton(int player, PadButton button, bool isDown)
    {
        if (isDown ? pressed.Add((player, button)) : pressed.Remove((player, button))) QueueButton(player, button, isDown);
    }

    private void QueueButton(int player, PadButton button, bool isDown) => Input.Queue(new InputEvent(
        isDown ? InputEventKind.PadButtonDown : InputEventKind.PadButtonUp, Player: player, Button: button, Timestamp: timestamp));

    private static float ToAxisValue(short value) => Math.Clamp(value / 32767f, -1, 1);

    private int PlayerOf(SDL_JoystickID id)
    {
        for (int i = 0; i < devices.Length; i++)
            if (devices[i].IsConnected && devices[i].Id == id) return i;
        return -1;
    }
}
