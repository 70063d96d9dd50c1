using System.Diagnostics;
using SDL;
using Tessaroon.Engine.OpenGL;
using static SDL.SDL3;

namespace Tessaroon.Engine;

/// <summary>Runs the game in a window, in real time.</summary>
public sealed unsafe class WindowHost : GameHost
{
    /// <summary>
    /// Default frame cap with vertical sync, and the highest one without the focus, as a multiple of the refresh rate. Drivers
    /// don't wait for the screen while a window is minimised or the screen is virtual, and frames would take up a whole core. Far
    /// enough above 1 not to interfere with a driver that waits.
    /// </summary>
    private const double MaxFramesPerRefresh = 1.25;

    private readonly SdlSurface surface;
    private readonly SdlEvents events;
    private readonly DisplayWatcher display;
    private readonly SdlDialogs dialogs;
    private readonly ShutdownSignals signals = new();
    private readonly OpenGLDevice device;
    private long frameStart = Stopwatch.GetTimestamp();
    private bool hasVerticalSync;
    private float lastMaxAspect;

    /// <param name="icon">A square PNG.</param>
    public WindowHost(string title, string version, Stream icon, int width = 1280, int height = 720)
    {
        SystemFonts.WarmUp();
        // Identifies the program in task bars, docks and volume mixers. On Linux, the last value is the name of its .desktop
        // file.
        SDL_SetAppMetadata(title, version, title.ToLowerInvariant());
        surface = SdlSurface.CreateWindow(title, width, height);
        surface.SetIcon(icon);
        events = new SdlEvents(surface);
        display = new DisplayWatcher(surface);
        dialogs = new SdlDialogs(surface);
        Drawing.Device = device = new OpenGLDevice(surface.LoadGL());
        Window.Resolutions = surface.FindResolutions();
        events.UpdateSize();
        hasVerticalSync = !Window.HasVerticalSync;
        Audio.OpenDevice();
    }

    /// <summary>Shows an error that keeps the program from starting.</summary>
    public static void ShowStartError(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    public override bool RunFrame()
    {
        signals.EndIfSignalled();
        WaitForFrameCap();
        events.HandleEvents();
        dialogs.ReportFailures();
        bool isSuspended = !Window.RunsInBackground && !Window.IsFocused;
        Audio.SetSuspended(isSuspended);
        if (isSuspended)
        {
            SDL_Delay(20);
            frameStart = Stopwatch.GetTimestamp();
            return !Application.IsQuitting;
        }
        ApplySettings();
        Window.IsMinimised = surface.IsMinimised;
        long now = Stopwatch.GetTimestamp();
        GameLoop.RunFrames(frameStart, now);
        frameStart = now;
        if (!Window.IsMinimised) device.Show(surface.Viewport);
        display.Present(surface);
        device.WaitForPreviousFrame();
        return !Application.IsQuitting;
    }

    public override void Dispose()
    {
        signals.Dispose();
        Audio.CloseDevice();
        Drawing.Device = null;
        dialogs.Dispose();
        events.Dispose();
        device.Dispose();
        surface.Dispose();
    }

    private void WaitForFrameCap()
    {
        double screenCap = surface.RefreshRate * MaxFramesPerRefresh;
        double frameCap = Window.FrameCap > 0 ? Window.FrameCap : Window.HasVerticalSync ? screenCap : double.PositiveInfinity;
        // Leave the processor to the programs in front.
        if (!Window.IsFocused) frameCap = Math.Min(frameCap, screenCap);
        double secondsLeft = 1 / frameCap - Stopwatch.GetElapsedTime(frameStart).TotalSeconds;
        if (secondsLeft > 0) SDL_DelayPrecise((ulong)(secondsLeft * 1e9));
    }

    private void ApplySettings()
    {
        if (hasVerticalSync != Window.HasVerticalSync)
        {
            hasVerticalSync = Window.HasVerticalSync;
            SDL_GL_SetSwapInterval(hasVerticalSync ? 1 : 0);
        }
        if (SDL_CursorVisible() != Window.ShowsCursor)
        {
            if (Window.ShowsCursor) SDL_ShowCursor();
            else SDL_HideCursor();
        }
        if (Window.RequestedSize == null && surface.IsFullScreen == Window.IsFullScreen && lastMaxAspect == Window.MaxAspect) return;
        lastMaxAspect = Window.MaxAspect;
        if (Window.RequestedSize is var (width, height)) surface.Resize(width, height);
        Window.RequestedSize = null;
        surface.SetFullScreen(Window.IsFullScreen);
        events.UpdateSize();
    }
}
