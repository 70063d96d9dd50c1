using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Tessaroon.Engine;

/// <summary>
/// Assigns each game pad to the first free player until it is unplugged. Devices whose button layout SDL doesn't know, such as
/// dance mats, get the last free player instead, because some keyboards and mice pretend to be such devices.
/// </summary>
internal sealed unsafe class SdlPads : IDisposable
{
    /// <summary>Positions at which a trigger, or an axis used for direction buttons, counts as pressed and as released.</summary>
    private const float Press = 1 / 2f, Release = 1 / 3f;
    private static readonly PadButton[] hatButtons = [PadButton.Up, PadButton.Right, PadButton.Down, PadButton.Left];

    private readonly Device[] devices = new Device[GamePad.Places.Length];
    private readonly Vector2[] sticks = new Vector2[GamePad.Places.Length];
    /// <summary>Buttons that are pressed through axes and hats, which report positions instead of presses.</summary>
    private readonly HashSet<(int Place, PadButton Button)> pressed = [];
    /// <summary>Timestamp of the event that is being handled.</summary>
    private long moment;

    private readonly record struct Device(SDL_JoystickID Id, nint Pad, nint Other)
    {
        public bool IsThere => Pad != 0 || Other != 0;
    }

    public SdlPads()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD)) Log.Warning($"Game pads stay off: {SDL_GetError()}");
    }

    public void Take(in SDL_Event happened)
    {
        moment = SdlEvents.MomentOf(happened.common.timestamp);
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
                Connect(happened.gdevice.which, isKnown: true);
                break;
            case SDL_EventType.SDL_EVENT_JOYSTICK_ADDED:
                if (!SDL_IsGamepad(happened.jdevice.which)) Connect(happened.jdevice.which, isKnown: false);
                break;
            case SDL_EventType.SDL_EVENT_JOYSTICK_REMOVED:
                Disconnect(PlaceOf(happened.jdevice.which));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN or SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP:
                // SDL and PadButton use the same numbers, up to the last direction button.
                if (PlaceOf(happened.gbutton.which) is >= 0 and var pad && happened.gbutton.button <= (int)PadButton.Right)
                    Move(pad, (PadButton)happened.gbutton.button, happened.gbutton.down);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION:
                if (PlaceOf(happened.gaxis.which) is >= 0 and var moved) MoveAxis(moved, happened.gaxis);
                break;
            case >= SDL_EventType.SDL_EVENT_JOYSTICK_AXIS_MOTION and <= SDL_EventType.SDL_EVENT_JOYSTICK_BUTTON_UP:
                // Recognised game pads also send these events; with them, each press would count twice.
                int other = PlaceOf(happened.jdevice.which);
                if (other >= 0 && devices[other].Other != 0) TakeOther(other, happened);
                break;
        }
    }

    public void Dispose()
    {
        for (int i = 0; i < devices.Length; i++) Disconnect(i);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);
    }

    private void Connect(SDL_JoystickID id, bool isKnown)
    {
        int place = isKnown
            ? Array.FindIndex(devices, static device => !device.IsThere)
            : Array.FindLastIndex(devices, static device => !device.IsThere);
        if (place < 0) return;
        var device = new Device(id, isKnown ? (nint)SDL_OpenGamepad(id) : 0, isKnown ? 0 : (nint)SDL_OpenJoystick(id));
        if (!device.IsThere)
        {
            Log.Warning($"A game pad cannot be used: {SDL_GetError()}");
            return;
        }
        devices[place] = device;
        Input.Queue(new InputEvent(InputEventKind.PadConnected, Pad: place));
    }

    private void Disconnect(int place)
    {
        if (place < 0 || !devices[place].IsThere) return;
        if (devices[place].Pad != 0) SDL_CloseGamepad((SDL_Gamepad*)devices[place].Pad);
        else SDL_CloseJoystick((SDL_Joystick*)devices[place].Other);
        devices[place] = default;
        sticks[place] = Vector2.Zero;
        pressed.RemoveWhere(press => press.Place == place);
        Input.Queue(new InputEvent(InputEventKind.PadDisconnected, Pad: place));
    }

    private void MoveAxis(int place, in SDL_GamepadAxisEvent happened)
    {
        float value = ShareOf(happened.value);
        switch ((SDL_GamepadAxis)happened.axis)
        {
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX: sticks[place].X = value; break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY: sticks[place].Y = -value; break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFT_TRIGGER: Pull(place, PadButton.LeftTrigger, value); return;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHT_TRIGGER: Pull(place, PadButton.RightTrigger, value); return;
            default: return;
        }
        Input.Queue(new InputEvent(InputEventKind.PadStick, Amount: sticks[place], Pad: place));
    }

    /// <summary>
    /// Handles devices with an unknown button layout. They report direction buttons as a hat, as two axes or, most often, as
    /// ordinary buttons.
    /// </summary>
    private void TakeOther(int place, in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_JOYSTICK_BUTTON_DOWN or SDL_EventType.SDL_EVENT_JOYSTICK_BUTTON_UP:
                if (happened.jbutton.button < GamePad.ExtraButtons.Length)
                    Move(place, GamePad.ExtraButtons[happened.jbutton.button], happened.jbutton.down);
                break;
            case SDL_EventType.SDL_EVENT_JOYSTICK_HAT_MOTION:
                for (int i = 0; i < hatButtons.Length; i++)
                    Hold(place, hatButtons[i], (happened.jhat.value & (1 << i)) != 0);
                break;
            case SDL_EventType.SDL_EVENT_JOYSTICK_AXIS_MOTION when happened.jaxis.axis < 2:
                float value = ShareOf(happened.jaxis.value);
                bool isAcross = happened.jaxis.axis == 0;
                Pull(place, isAcross ? PadButton.Left : PadButton.Up, -value);
                Pull(place, isAcross ? PadButton.Right : PadButton.Down, value);
                break;
        }
    }

    private void Pull(int place, PadButton button, float share) =>
        Hold(place, button, share > (pressed.Contains((place, button)) ? Release : Press));

    private void Hold(int place, PadButton button, bool isDown)
    {
        if (isDown ? pressed.Add((place, button)) : pressed.Remove((place, button))) Move(place, button, isDown);
    }

    private void Move(int place, PadButton button, bool isDown) => Input.Queue(new InputEvent(
        isDown ? InputEventKind.PadButtonDown : InputEventKind.PadButtonUp, Pad: place, Button: button, Moment: moment));

    private static float ShareOf(short value) => Math.Clamp(value / 32767f, -1, 1);

    private int PlaceOf(SDL_JoystickID id)
    {
        for (int i = 0; i < devices.Length; i++)
            if (devices[i].IsThere && devices[i].Id == id) return i;
        return -1;
    }
}
