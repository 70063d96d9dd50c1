using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Position and size of the picture in the window, in pixels from the upper left corner. The picture is as large as its aspect
/// ratio allows, and the rest of the window stays black.
/// </summary>
internal readonly record struct Viewport(Vector2 TopLeft, Vector2 Size)
{
    public static Viewport FitInto(int windowWidth, int windowHeight)
    {
        var window = new Vector2(windowWidth, windowHeight);
        var picture = new Vector2(Window.Width, Window.Height);
        Vector2 scales = window / picture, size = picture * Math.Min(scales.X, scales.Y);
        size = new Vector2(MathF.Round(size.X), MathF.Round(size.Y));
        return new Viewport(Vector2.Truncate((window - size) / 2), size);
    }

    private Vector2 Scale => Size / new Vector2(Window.Width, Window.Height);

    /// <summary>Converts a pixel of the window to one of the picture, counted from the picture's lower left corner.</summary>
    public Vector2 ToPicture(Vector2 pixel)
    {
        Vector2 position = (pixel - TopLeft) / Scale;
        return position with { Y = Window.Height - position.Y };
    }

    public Vector2 ToWindow(Vector2 position) => TopLeft + (position with { Y = Window.Height - position.Y }) * Scale;
}
