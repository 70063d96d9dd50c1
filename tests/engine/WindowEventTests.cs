/*
 * Checks how SDL events and the state of Input act on each other. Each test makes an offscreen
 * surface with its own SdlEvents and calls HandleEvents, mostly after pushing events to SDL's
 * queue. Where a test reads the resulting input, Frames must run after HandleEvents. In the other
 * direction, HandleEvents passes on settings such as IsEditingText to SDL, and the tests ask SDL
 * about them.
 */
using System.Numerics;
using SDL;
using Tessaroon.Engine;
using static SDL.SDL3;

namespace Tessaroon.Tests.Engine;

/// <summary>Sends SDL events to an invisible window.</summary>
public sealed unsafe class WindowEventTests : EngineTest
{
    /// <summary>
    /// Both directions expect the same result: y is taken as SDL reports it, and the flag for
    /// flipped scrolling must not turn it round.
    /// </summary>
    [Theory]
    [InlineData(SDL_MouseWheelDirection.SDL_MOUSEWHEEL_NORMAL)]
    [InlineData(SDL_MouseWheelDirection.SDL_MOUSEWHEEL_FLIPPED)]
    public void The_wheel_follows_the_scroll_direction_of_the_system(SDL_MouseWheelDirection direction)
    {
        using var surface = SdlSurface.CreateOffscreen();
        using var events = new SdlEvents(surface);
        SDL_Event turn = default;
        turn.wheel = new SDL_MouseWheelEvent { type = SDL_EventType.SDL_EVENT_MOUSE_WHEEL, y = 2, direction = direction };
        SDL_PushEvent(&turn);
        events.HandleEvents();
        Frames(1);
        Assert.Equal(new Vector2(0, 2), Input.Wheel);
    }

    /// <summary>
    /// The press comes without a release, as if the release had been lost. SDL marks mouse events
    /// made from touches with SDL_TOUCH_MOUSEID, and such a press must survive the focus event.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Focusing_the_window_releases_stuck_mouse_buttons_unless_a_finger_holds_them(bool isFinger)
    {
        using var surface = SdlSurface.CreateOffscreen();
        using var events = new SdlEvents(surface);
        SDL_Event press = default, focus = default;
        // SDL's button 3 is the right one, which is Mouse1 here.
        press.button = new SDL_MouseButtonEvent
        {
            type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button = 3, down = true, which = isFinger ? SDL_TOUCH_MOUSEID : 0,
        };
        focus.window = new SDL_WindowEvent { type = SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED };
        SDL_PushEvent(&press);
        events.HandleEvents();
        Frames(1);
        Assert.True(Input.IsHeld(KeyCode.Mouse1));
        SDL_PushEvent(&focus);
        events.HandleEvents();
        Frames(1);
        Assert.Equal(isFinger, Input.IsHeld(KeyCode.Mouse1));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Text_input_stays_on_until_the_key_that_ended_a_text_is_released_but_only_briefly(bool isReleased)
    {
        using var surface = SdlSurface.CreateOffscreen();
        using var events = new SdlEvents(surface);
        SDL_Event key = default;
        key.key = new SDL_KeyboardEvent { type = SDL_EventType.SDL_EVENT_KEY_DOWN, scancode = SDL_Scancode.SDL_SCANCODE_RETURN, down = true };
        SDL_PushEvent(&key);
        Input.IsEditingText = true;
        events.HandleEvents();
        // Return is still down when editing ends, so the next HandleEvents must leave text input
        // on.
        Input.IsEditingText = false;
        events.HandleEvents();
        Assert.True(SDL_TextInputActive(surface.Handle));
        // SDL_PushEvent copies the event, so the same struct can be changed and sent again.
        key.key.type = SDL_EventType.SDL_EVENT_KEY_UP;
        // Either the release ends the wait, or time does: after 310 ms text input must go off even
        // if no release arrives.
        if (isReleased) SDL_PushEvent(&key);
        else Thread.Sleep(310);
        events.HandleEvents();
        events.HandleEvents();
        Assert.False(SDL_TextInputActive(surface.Handle));
    }

    [Fact]
    public void The_click_that_focuses_the_window_is_ignored_except_while_editing()
    {
        using var surface = SdlSurface.CreateOffscreen();
        using var events = new SdlEvents(surface);
        foreach (bool edits in new[] { true, false })
        {
            Input.KeysAreCommands = edits;
            events.HandleEvents();
            // The hint changes only through HandleEvents. True lets the focusing click through,
            // which is wanted while keys are commands. The second round checks that it is taken
            // back.
            Assert.Equal(edits, (bool)SDL_GetHintBoolean(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, false));
        }
    }

    [Fact]
    public void The_screen_stays_on_for_ten_minutes_after_a_press()
    {
        using var surface = SdlSurface.CreateOffscreen();
        using var events = new SdlEvents(surface);
        SDL_Event touch = default;
        touch.tfinger = new SDL_TouchFingerEvent { type = SDL_EventType.SDL_EVENT_FINGER_DOWN };
        // The first round has no press: the ten minutes also run from the start. The second begins
        // with the screen saver allowed, so the press has to block it anew.
        foreach (bool isPressed in new[] { false, true })
        {
            if (isPressed) SDL_PushEvent(&touch);
            events.HandleEvents();
            Assert.False(SDL_ScreenSaverEnabled());
            // 590 s are just inside the limit of 600 s, and the 20 s below lead to 610 s, just
            // past it. The time is simulated, so nothing waits.
            Frames(1, seconds: 590);
            events.HandleEvents();
            Assert.False(SDL_ScreenSaverEnabled());
            Frames(1, seconds: 20);
            events.HandleEvents();
            Assert.True(SDL_ScreenSaverEnabled());
        }
    }
}
