namespace Tessaroon.Engine;

/// <summary>
/// The picture's size and how it is shown, the same for a real window and a headless run. Settings take effect with the next
/// frame, but <see cref="MinAspect"/> only when the picture is next fitted to the window.
/// </summary>
public static class Window
{
    public const int MinWidth = 640, MinHeight = 360;

    public static int Width { get; internal set; } = 1280;
    public static int Height { get; internal set; } = 720;
    public static float Aspect => (float)Width / Height;
    public static bool IsFocused { get; internal set; } = true;
    /// <summary>Frames aren't drawn while the window is minimised, even if the game keeps running.</summary>
    public static bool IsMinimised { get; internal set; }

    /// <summary>Maximum number of frames per second; 0 for no limit other than vertical sync.</summary>
    public static int FrameCap { get; set; }
    public static bool HasVerticalSync { get; set; } = true;
    /// <summary>Samples per pixel for anti-aliasing: 1, 2, 4 or 8.</summary>
    public static int SampleCount { get; set; } = 4;
    /// <summary>False pauses the whole game while another window has the focus.</summary>
    public static bool RunsInBackground { get; set; } = true;
    public static bool IsFullScreen { get; set; }
    /// <summary>False hides the mouse pointer over the window.</summary>
    public static bool ShowsCursor { get; set; } = true;

    /// <summary>What the display offers, largest first; empty without a window.</summary>
    public static IReadOnlyList<Resolution> Resolutions { get; internal set; } = [];

    /// <summary>Minimum aspect ratio of the picture; narrower windows get black bars. 0 for no limit.</summary>
    public static float MinAspect { get; set; }
    /// <summary>Maximum aspect ratio of the picture; wider windows get black bars. 0 for no limit.</summary>
    public static float MaxAspect { get; set; }

    /// <summary>
    /// The space available to the picture: the window's size or, in full screen, the chosen resolution if there is one.
    /// </summary>
    public static (int Width, int Height) AvailableSize { get; internal set; } = (Width, Height);

    internal static (int Width, int Height)? RequestedSize { get; set; }

    public static void SetSize(int width, int height) =>
        RequestedSize = (Math.Max(width, MinWidth), Math.Max(height, MinHeight));

    /// <summary>Fits the picture to a window of this size, within the limits for its aspect ratio.</summary>
    internal static void FitPicture(int width, int height)
    {
        AvailableSize = (Width, Height) = (Math.Max(width, MinWidth), Math.Max(height, MinHeight));
        if (MinAspect > 0) Height = Math.Min(Height, (int)(Width / MinAspect));
        if (MaxAspect > 0) Width = Math.Min(Width, (int)(Height * MaxAspect));
    }
}
