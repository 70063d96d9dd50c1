using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Tessaroon.Engine;

/// <summary>
/// Ends the game when its display is gone, without asking about unsaved changes: nobody would see the question. On Wayland, SDL
/// never returns from presenting a frame on a lost display, so another thread watches the connection. On X11, Xlib ends the
/// program at the next call, but calls a handler first.
/// </summary>
internal sealed unsafe partial class DisplayWatch
{
    /// <summary>Held by the main thread, except while it presents a frame: no game code runs then.</summary>
    private static readonly Lock game = new();

    public DisplayWatch(SdlSurface surface)
    {
        game.Enter();
        if (SDL_GetCurrentVideoDriver() == "x11") SetEndHandler(&EndWithServer);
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

    private static void EndWith(int connection)
    {
        // Poll for no events, so that only the end of the connection, or a signal, wakes the call.
        var end = new PollRequest { File = connection };
        while (Poll(&end, 1, -1) <= 0) { }
        End();
    }

    /// <summary>Called by Xlib, on the thread that was using the connection.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int EndWithServer(nint display)
    {
        End();
        return 0;
    }

    private static void End()
    {
        lock (game)
        {
            Log.Warning("The display is gone, and so the game ends");
            Application.End();
            Environment.Exit(0);
        }
    }

    [LibraryImport("libwayland-client.so.0", EntryPoint = "wl_display_get_fd")]
    private static partial int ConnectionOf(nint display);

    [LibraryImport("libX11.so.6", EntryPoint = "XSetIOErrorHandler")]
    private static partial nint SetEndHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    [LibraryImport("libc", EntryPoint = "poll")]
    private static partial int Poll(PollRequest* requests, nuint count, int timeoutMs);

    private struct PollRequest
    {
        public int File;
        public short Wanted, Happened;
    }
}
