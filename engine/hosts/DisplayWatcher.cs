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
internal sealed unsafe partial class DisplayWatcher
{
    /// <summary>Held by the main thread, except while it presents a frame: no game code runs then.</summary>
    private static readonly Lock gameLock = new();

    public DisplayWatcher(SdlSurface surface)
    {
        gameLock.Enter();
        if (SDL_GetCurrentVideoDriver() == "x11") SetErrorHandler(&OnX11ConnectionLost);
        nint display = SDL_GetPointerProperty(
            SDL_GetWindowProperties(surface.Handle), SDL_PROP_WINDOW_WAYLAND_DISPLAY_POINTER, 0);
        if (display == 0) return;
        int connection = GetFileDescriptor(display);
        new Thread(() => EndWhenDisconnected(connection)) { IsBackground = true, Name = "Display" }.Start();
    }

    public void Present(SdlSurface surface)
    {
        gameLock.Exit();
        if (!surface.IsMinimised) SDL_GL_SwapWindow(surface.Handle);
        gameLock.Enter();
    }

    private static void EndWhenDisconnected(int connection)
    {
        // Poll for no events, so that only the end of the connection, or a signal, wakes the call.
        var request = new PollRequest { File = connection };
        while (Poll(&request, 1, -1) <= 0) { }
        EndGame();
    }

    /// <summary>Called by Xlib, on the thread that was using the connection.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnX11ConnectionLost(nint display)
    {
        EndGame();
        return 0;
    }

    private static void EndGame()
    {
        lock (gameLock)
        {
            Log.Warning("The display is gone, and so the game ends");
            Application.End();
            Environment.Exit(0);
        }
    }

    [LibraryImport("libwayland-client.so.0", EntryPoint = "wl_display_get_fd")]
    private static partial int GetFileDescriptor(nint display);

    [LibraryImport("libX11.so.6", EntryPoint = "XSetIOErrorHandler")]
    private static partial nint SetErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    [LibraryImport("libc", EntryPoint = "poll")]
    private static partial int Poll(PollRequest* requests, nuint count, int timeoutMs);

    private struct PollRequest
    {
        public int File;
        public short RequestedEvents, ReturnedEvents;
    }
}
