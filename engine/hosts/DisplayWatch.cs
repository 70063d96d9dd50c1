using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tessaroon.Engine;

/// <summary>
/// Ends the game with its Wayland display, and asks nobody: nobody would see the question. The window library never comes back
/// from showing a picture on a display that is gone, so another thread has to do it.
/// </summary>
internal sealed unsafe partial class DisplayWatch
{
    /// <summary>The main thread has it, but not while it shows a picture: no game code runs then.</summary>
    private readonly Lock game = new();

    public DisplayWatch(SdlSurface surface)
    {
        game.Enter();
        nint display = SDL_GetPointerProperty(
            SDL_GetWindowProperties(surface.Handle), SDL_PROP_WINDOW_WAYLAND_DISPLAY_POINTER, 0);
        if (display == 0) return;
        int connection = ConnectionOf(display);
        new Thread(() => EndWith(connection)) { IsBackground = true, Name = "Display" }.Start();
    }

    public void Show(SdlSurface surface)
    {
        game.Exit();
        if (!surface.IsMinimised) SDL_GL_SwapWindow(surface.Handle);
        game.Enter();
    }

    private void EndWith(int connection)
    {
        // It asks for nothing, so only the end of the connection wakes it, or a signal.
        var end = new PollRequest { File = connection };
        while (Poll(&end, 1, -1) <= 0) { }
        lock (game)
        {
            Log.Warning("The display is gone, and so the game ends");
            Application.End();
            Environment.Exit(0);
        }
    }

    [LibraryImport("libwayland-client.so.0", EntryPoint = "wl_display_get_fd")]
    private static partial int ConnectionOf(nint display);

    [LibraryImport("libc", EntryPoint = "poll")]
    private static partial int Poll(PollRequest* requests, nuint count, int timeoutMs);

    private struct PollRequest
    {
        public int File;
        public short Wanted, Happened;
    }
}
