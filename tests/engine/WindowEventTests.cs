using System.Numerics;
using SDL;
using Tessaroon.Engine;
using static SDL.SDL3;

namespace Tessaroon.Tests.Engine;

/// <summary>What the window library reports, without a window that anybody sees.</summary>
public sealed unsafe class WindowEventTests : EngineTest
{
    [Theory]
    [InlineData(SDL_MouseWheelDirection.SDL_MOUSEWHEEL_NORMAL)]
    [InlineData(SDL_MouseWheelDirection.SDL_MOUSEWHEEL_FLIPPED)]
    public void The_wheel_turns_the_way_that_the_system_has_it(SDL_MouseWheelDirection direction)
    {
        using var surface = SdlSurface.Offscreen();
        using var events = new SdlEvents(surface);
        SDL_Event turn = default;
        turn.wheel = new SDL_MouseWheelEvent { type = SDL_EventType.SDL_EVENT_MOUSE_WHEEL, y = 2, direction = direction };
        SDL_PushEvent(&turn);
        events.TakeAll();
        Frames(1);
        Assert.Equal(new Vector2(0, 2), Input.Wheel);
    }
}
