using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Tessaroon.Engine;

/// <summary>Gives each game pad the first free player's place and keeps it there until it is unplugged.</summary>
internal sealed unsafe class SdlPads : IDisposable
{
    private readonly SDL_JoystickID[] owners = new SDL_JoystickID[GamePad.Places.Length];
    private readonly nint[] handles = new nint[GamePad.Places.Length];
    private readonly Vector2[] sticks = new Vector2[GamePad.Places.Length];

    public SdlPads()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD)) Log.Warning($"Game pads stay off: {SDL_GetError()}");
    }

    public void Take(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
                Connect(happened.gdevice.which);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED:
                Disconnect(PlaceOf(happened.gdevice.which));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN or SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP:
                // Both number the buttons alike, up to the last one of PadButton.
                if (PlaceOf(happened.gbutton.which) is >= 0 and var pad && happened.gbutton.button <= (int)PadButton.Right)
                    Input.Queue(new InputEvent(
                        happened.gbutton.down ? InputEventKind.PadButtonDown : InputEventKind.PadButtonUp,
                        Pad: pad, Button: (PadButton)happened.gbutton.button));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION:
                if (PlaceOf(happened.gaxis.which) is >= 0 and var moved) MoveStick(moved, happened.gaxis);
                break;
        }
    }

    public void Dispose()
    {
        for (int i = 0; i < handles.Length; i++) Disconnect(i);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);
    }

    private void Connect(SDL_JoystickID id)
    {
        int place = Array.IndexOf(handles, 0);
        if (place < 0) return;
        SDL_Gamepad* handle = SDL_OpenGamepad(id);
        if (handle == null)
        {
            Log.Warning($"A game pad cannot be used: {SDL_GetError()}");
            return;
        }
        handles[place] = (nint)handle;
        owners[place] = id;
        Input.Queue(new InputEvent(InputEventKind.PadConnected, Pad: place));
    }

    private void Disconnect(int place)
    {
        if (place < 0 || handles[place] == 0) return;
        SDL_CloseGamepad((SDL_Gamepad*)handles[place]);
        handles[place] = 0;
        sticks[place] = Vector2.Zero;
        Input.Queue(new InputEvent(InputEventKind.PadDisconnected, Pad: place));
    }

    private void MoveStick(int place, in SDL_GamepadAxisEvent happened)
    {
        float value = Math.Clamp(happened.value / 32767f, -1, 1);
        if (happened.axis == (byte)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX) sticks[place].X = value;
        else if (happened.axis == (byte)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY) sticks[place].Y = -value;
        else return;
        Input.Queue(new InputEvent(InputEventKind.PadStick, Amount: sticks[place], Pad: place));
    }

    private int PlaceOf(SDL_JoystickID id)
    {
        for (int i = 0; i < owners.Length; i++)
            if (handles[i] != 0 && owners[i] == id) return i;
        return -1;
    }
}
