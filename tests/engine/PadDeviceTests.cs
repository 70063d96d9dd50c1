/*
 * Checks the way from an SDL device to the GamePad that the game reads. Plug attaches a virtual
 * device, a test then sets its buttons, hats or axes, and TakeAll has SDL report the changes,
 * passes them to SdlPads and runs a frame. Recognised game pads are expected at the start of
 * GamePad.All and other devices at its last place. Dispose detaches what was plugged in.
 */
using SDL;
using Tessaroon.Engine;
using static SDL.SDL3;

namespace Tessaroon.Tests.Engine;

/// <summary>Uses virtual game pads, which SDL reports like real ones.</summary>
public sealed unsafe class PadDeviceTests : EngineTest
{
    private readonly SdlPads pads = new();
    private readonly List<SDL_JoystickID> plugged = [];

    public override void Dispose()
    {
        // Virtual devices belong to the whole process and would still be there in the next test.
        foreach (SDL_JoystickID device in plugged) SDL_DetachVirtualJoystick(device);
        pads.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Each_press_counts_once_on_recognised_game_pads_and_on_other_devices()
    {
        SDL_Joystick* known = Plug(SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD, hats: 0);
        SDL_Joystick* mat = Plug(SDL_JoystickType.SDL_JOYSTICK_TYPE_DANCE_PAD, hats: 1);
        GamePad pad = GamePad.All[0], other = GamePad.All[^1];
        Assert.True(pad.IsConnected && other.IsConnected);

        SDL_SetJoystickVirtualButton(known, 0, true);
        SDL_SetJoystickVirtualButton(mat, 3, true);
        // A hat can point two ways at once and then presses two direction buttons. Button 3 of the
        // mat has no standard meaning and arrives as an extra button.
        SDL_SetJoystickVirtualHat(mat, 0, (byte)(SDL_HAT_UP | SDL_HAT_LEFT));
        TakeAll();
        Assert.Equal([PadButton.South], Pressed(pad));
        Assert.Equal([PadButton.Up, PadButton.Left, GamePad.ExtraButtons[3]], Pressed(other));
    }

    [Fact]
    public void Triggers_are_pressed_above_one_half_and_released_below_one_third()
    {
        SDL_Joystick* device = Plug(SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD, hats: 0);
        List<bool> held = [];
        // Between one third and one half the trigger keeps its state: 0.4 counts as released at
        // first, as held after 0.6, and as released again after 0.2. This keeps a trembling finger
        // from pressing repeatedly.
        foreach (float pull in new[] { 0.4f, 0.6f, 0.4f, 0.2f, 0.4f })
        {
            // Triggers rest at the lower end of their axis.
            SDL_SetJoystickVirtualAxis(device, (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFT_TRIGGER, (short)(65535 * pull - 32768));
            TakeAll();
            held.Add(GamePad.All[0].IsHeld(PadButton.LeftTrigger));
        }
        Assert.Equal([false, true, true, false, false], held);
    }

    [Fact]
    public void A_press_that_ends_before_the_next_frame_counts()
    {
        SDL_Joystick* device = Plug(SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD, hats: 0);
        foreach (bool isDown in new[] { true, false })
        {
            SDL_SetJoystickVirtualButton(device, 0, isDown);
            // Waits until SDL has noticed the change, because the release would otherwise
            // overwrite the press before SDL saw it. The loop does not update SDL's joysticks
            // itself, so this relies on their being updated elsewhere in the meantime.
            SpinWait.SpinUntil(() => SDL_GetJoystickButton(device, 0) == isDown, millisecondsTimeout: 5000);
        }
        TakeAll();
        Assert.True(GamePad.All[0].WentDown(PadButton.South) && GamePad.All[0].WentUp(PadButton.South));
    }

    [Theory]
    [InlineData(SDL_JoystickType.SDL_JOYSTICK_TYPE_UNKNOWN, true)]
    [InlineData(SDL_JoystickType.SDL_JOYSTICK_TYPE_WHEEL, false)]
    [InlineData(SDL_JoystickType.SDL_JOYSTICK_TYPE_THROTTLE, false)]
    public void Axes_press_direction_buttons_unless_they_are_pedals_or_levers(SDL_JoystickType type, bool isPressed)
    {
        // Axis 1 is the vertical one and its positive end is down. On a wheel or throttle the same
        // value must not press anything.
        SDL_SetJoystickVirtualAxis(Plug(type, hats: 0), 1, short.MaxValue);
        TakeAll();
        Assert.Equal(isPressed, GamePad.All[^1].IsHeld(PadButton.Down));
    }

    [Fact]
    public void A_game_pad_works_while_four_other_devices_are_plugged_in()
    {
        // The other devices come first, so the game pad would get no place if they used up the
        // regular ones.
        for (int i = 0; i < 4; i++) Plug(SDL_JoystickType.SDL_JOYSTICK_TYPE_THROTTLE, hats: 0);
        SDL_SetJoystickVirtualButton(Plug(SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD, hats: 0), 0, true);
        TakeAll();
        Assert.Equal([PadButton.South], Pressed(GamePad.All[0]));
    }

    /// <summary>
    /// Lists the extra buttons after the named ones, which fixes the order the tests compare with.
    /// Distinct drops buttons that occur in both.
    /// </summary>
    private static IEnumerable<PadButton> Pressed(GamePad pad) => Enum.GetValues<PadButton>().Concat(GamePad.ExtraButtons)
        .Distinct().Where(pad.WentDown);

    private SDL_Joystick* Plug(SDL_JoystickType type, ushort hats)
    {
        SDL_VirtualJoystickDesc device = default;
        // SDL recognises the layout of this structure by its size, so it must be set before the
        // device is attached.
        device.version = (uint)sizeof(SDL_VirtualJoystickDesc);
        (device.type, device.naxes, device.nbuttons, device.nhats) = ((ushort)type, 6, 12, hats);
        SDL_JoystickID id = SDL_AttachVirtualJoystick(&device);
        plugged.Add(id);
        // SDL_GetJoystickFromID finds only devices that have been opened. SdlPads must therefore
        // handle the connection event first.
        TakeAll();
        return SDL_GetJoystickFromID(id);
    }

    private void TakeAll()
    {
        // SDL queues events for changed states during this update; after it they can be polled,
        // and the frame then makes them visible in GamePad.
        SDL_UpdateJoysticks();
        SDL_Event happened;
        while (SDL_PollEvent(&happened)) pads.HandleEvent(happened);
        Frames(1);
    }
}
