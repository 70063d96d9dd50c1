using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;
using static SDL.SDL3;

namespace Tessaroon.Engine;

/// <summary>Something OpenGL can draw on: a window, or a hidden one that needs no display.</summary>
internal sealed unsafe class SdlSurface : IDisposable
{
    private readonly SDL_GLContextState* context;
    private (int Width, int Height)? pendingSize;

    private SdlSurface(string title, int width, int height, SDL_WindowFlags flags)
    {
        SoundLibraryErrors.Suppress();
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw MakeException("No display can be opened");
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        Handle = SDL_CreateWindow(title, width, height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (Handle == null) throw MakeException("No window can be opened");
        context = SDL_GL_CreateContext(Handle);
        if (context == null) throw MakeException("OpenGL 3.3 is missing");
    }

    public SDL_Window* Handle { get; }

    public static SdlSurface CreateWindow(string title, int width, int height)
    {
        var surface = new SdlSurface(title, width, height,
            SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        SDL_SetWindowMinimumSize(surface.Handle, Engine.Window.MinWidth, Engine.Window.MinHeight);
        // Some systems measure windows in pixels, which are tiny on a high-density screen.
        float scale = SDL_GetWindowDisplayScale(surface.Handle) / SDL_GetWindowPixelDensity(surface.Handle);
        if (scale > 1)
        {
            surface.ResizeAndCentre((int)(width * scale), (int)(height * scale));
            SDL_SyncWindow(surface.Handle);
        }
        return surface;
    }

    /// <summary>All drawing goes to textures, so the surface itself can be tiny.</summary>
    public static SdlSurface CreateOffscreen()
    {
        // This driver needs EGL, which Windows doesn't have. A hidden window serves there as well.
        if (!OperatingSystem.IsWindows()) SDL_SetHint("SDL_VIDEO_DRIVER", "offscreen");
        return new SdlSurface("", 16, 16, SDL_WindowFlags.SDL_WINDOW_HIDDEN);
    }

    /// <summary>Sets the icon that the system's task bars and window lists show.</summary>
    public void SetIcon(Stream png)
    {
        using SKBitmap bitmap = SKBitmap.Decode(png, new SKImageInfo(128, 128, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        SDL_Surface* picture = SDL_CreateSurfaceFrom(
            bitmap.Width, bitmap.Height, SDL_PIXELFORMAT_RGBA32, bitmap.GetPixels(), bitmap.RowBytes);
        SDL_SetWindowIcon(Handle, picture);
        SDL_DestroySurface(picture);
    }

    public GL LoadGL() => GL.GetApi(static name => SDL_GL_GetProcAddress(name));

    /// <summary>The size last set by <see cref="Resize"/>: of the window or, in full screen, of the picture.</summary>
    public (int Width, int Height)? ChosenSize { get; private set; }
    public Viewport Viewport { get; set; }

    private bool IsMaximised => (SDL_GetWindowFlags(Handle) & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0;

    /// <summary>The state that the player or the system requested last.</summary>
    public bool IsFullScreen { get; set; }

    public bool IsMinimised => (SDL_GetWindowFlags(Handle) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0;

    /// <summary>Refresh rate of the display that the window is on, in Hz; 60 if unknown.</summary>
    public float RefreshRate
    {
        get
        {
            SDL_DisplayMode* mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(Handle));
            return mode != null && mode->refresh_rate > 0 ? mode->refresh_rate : 60;
        }
    }

    public IReadOnlyList<Resolution> FindResolutions()
    {
        using SDLPointerArray<SDL_DisplayMode>? modes = SDL_GetFullscreenDisplayModes(SDL_GetDisplayForWindow(Handle));
        var found = new List<Resolution>();
        for (int i = 0; i < (modes?.Count ?? 0); i++)
        {
            SDL_DisplayMode mode = modes![i];
            found.Add(new Resolution(mode.w, mode.h, mode.refresh_rate));
        }
        return found;
    }

    /// <summary>Full screen covers the window's screen and keeps its display mode.</summary>
    public void SetFullScreen(bool isFullScreen)
    {
        if (IsFullScreen == isFullScreen) return;
        IsFullScreen = isFullScreen;
        SDL_SetWindowFullscreen(Handle, isFullScreen);
    }

    /// <summary>
    /// Sets the size in pixels. In full screen, only the picture changes; the window follows when full screen ends.
    /// </summary>
    public void Resize(int width, int height)
    {
        ChosenSize = pendingSize = (width, height);
        if (!IsFullScreen) ApplyPendingSize();
    }

    /// <summary>
    /// Corrects the height of a maximised window after full screen. GNOME on Wayland lets programs draw their own title bars, and
    /// the library that does so leaves the title bar out of the height, so the window would extend below the screen.
    /// </summary>
    public void CorrectMaximisedHeight()
    {
        bool drawsTitleBar = SDL_GetCurrentVideoDriver() == "wayland"
            && Environment.GetEnvironmentVariable("XDG_CURRENT_DESKTOP")?.Contains("GNOME", StringComparison.Ordinal) == true;
        if (!drawsTitleBar || !IsMaximised || pendingSize != null) return;
        SDL_RestoreWindow(Handle);
        SDL_SyncWindow(Handle);
        SDL_MaximizeWindow(Handle);
    }

    /// <summary>
    /// Gives the window the chosen size once it is not in full screen. Done only once, so that a window that the player has
    /// resized since keeps its size.
    /// </summary>
    public void ApplyPendingSize()
    {
        if (pendingSize is not var (width, height)) return;
        pendingSize = null;
        // Wait for full screen to end, or the window manager would restore the earlier size after this one is set.
        SDL_SyncWindow(Handle);
        if (IsMaximised)
        {
            SDL_RestoreWindow(Handle);
            SDL_SyncWindow(Handle);
        }
        ResizeAndCentre(width, height);
    }

    /// <summary>
    /// Centres the window if its title bar or its middle is on no screen. After full screen, SDL restores the earlier position
    /// even if the screen there has been unplugged.
    /// </summary>
    public void ReturnToScreen()
    {
        SDL_SyncWindow(Handle);
        int left, top, width, height;
        SDL_GetWindowPosition(Handle, &left, &top);
        SDL_GetWindowSize(Handle, &width, &height);
        if (IsOnScreen(left + width / 2, top) && IsOnScreen(left + width / 2, top + height / 2)) return;
        SDL_GetWindowSizeInPixels(Handle, &width, &height);
        ResizeAndCentre(width, height);
    }

    /// <summary>Resizes the window; fits and centres it, with its frame, in the screen's usable area if that is known.</summary>
    private void ResizeAndCentre(int width, int height)
    {
        float density = SDL_GetWindowPixelDensity(Handle);
        (int windowWidth, int windowHeight) = ((int)(width / density), (int)(height / density));
        int top, left, bottom, right;
        SDL_Rect usableArea;
        // Some systems don't report the size of window frames or the usable area of the screen.
        if (!SDL_GetWindowBordersSize(Handle, &top, &left, &bottom, &right)) top = left = bottom = right = 0;
        if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(Handle), &usableArea))
        {
            SDL_SetWindowSize(Handle, windowWidth, windowHeight);
            return;
        }
        (int availableWidth, int availableHeight) = (usableArea.w - left - right, usableArea.h - top - bottom);
        (windowWidth, windowHeight) = (Math.Min(windowWidth, availableWidth), Math.Min(windowHeight, availableHeight));
        SDL_SetWindowSize(Handle, windowWidth, windowHeight);
        SDL_SetWindowPosition(Handle, usableArea.x + left + (availableWidth - windowWidth) / 2,
            usableArea.y + top + (availableHeight - windowHeight) / 2);
    }

    public void Dispose()
    {
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(Handle);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    private static bool IsOnScreen(int x, int y)
    {
        var point = new SDL_Point { x = x, y = y };
        SDL_Rect screen;
        return SDL_GetDisplayBounds(SDL_GetDisplayForPoint(&point), &screen) && SDL_PointInRect(&point, &screen);
    }

    private static InvalidOperationException MakeException(string message) => new($"{message}: {SDL_GetError()}");
}
