using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Finds what can be read and clicked on the screen, mostly for runs that are controlled by a script instead of a player.
/// </summary>
public static class ScreenReader
{
    private const float LeastAlpha = 0.02f;

    /// <summary>All texts that a player can see now, from top to bottom, with the pixel in the middle of each.</summary>
    public static List<(Text Text, Vector2 Pixel)> Texts()
    {
        var found = new List<(Text Text, Vector2 Pixel)>();
        foreach (Text text in World.FindAll<Text>())
        {
            if (!text.IsAwake || string.IsNullOrWhiteSpace(text.Plain) || text.Color.A * text.Tint.A < LeastAlpha) continue;
            // Check the letters, not the rectangle: they may reach beyond it, or be clipped while an edge of it is still visible.
            (Vector2 min, Vector2 max) = text.Extent;
            if (PixelOf(text.RectTransform, min, max, text.Line(0).Height / 2) is not { } letters) continue;
            Vector2 pixel = PixelOf(text.RectTransform) ?? letters;
            if (IsOnScreen(pixel)) found.Add((text, pixel));
        }
        found.Sort(static (a, b) => (b.Pixel.Y, a.Pixel.X).CompareTo((a.Pixel.Y, b.Pixel.X)));
        return found;
    }

    /// <summary>
    /// The centre of a rectangle's unclipped part, in pixels from the window's lower left corner, even if it is outside the
    /// window. Null if clips, transparency or a disabled canvas hide the rectangle.
    /// </summary>
    public static Vector2? PixelOf(RectTransform rect) => PixelOf(rect, rect.Min, rect.Max, leastHeight: 0);

    private static Vector2? PixelOf(RectTransform rect, Vector2 min, Vector2 max, float leastHeight)
    {
        Canvas? outermost = null;
        float alpha = 1;
        var seen = new ClipArea(rect, min, max);
        for (Transform? at = rect; at != null; at = at.Parent)
        {
            if (at.Object.Get<InterfaceGroup>() is { Enabled: true } group) alpha *= group.Alpha;
            // A canvas isn't clipped by the objects that contain it.
            if (outermost == null && at.Object.Get<Clip>() is { Enabled: true })
            {
                seen = seen.Within((RectTransform)at);
                if (seen.IsEmpty || seen.Max.Y - seen.Min.Y < leastHeight) return null;
            }
            if (at.Object.Get<Canvas>() is not { } canvas) continue;
            if (!canvas.IsAwake) return null;
            outermost = canvas;
        }
        if (outermost == null || alpha < LeastAlpha) return null;
        Vector3 middle = rect.ToWorld(new Vector3((seen.Min + seen.Max) / 2, 0));
        return outermost.IsOnScreen ? new Vector2(middle.X, middle.Y) : PixelInWorld(middle, outermost);
    }

    /// <summary>
    /// The pixel at which a position is shown by the frontmost camera that fills the window and, if a renderer is given, shows
    /// that renderer. Null if there is no such camera.
    /// </summary>
    public static Vector2? PixelInWorld(Vector3 place, Renderer? seen = null)
    {
        for (int i = Sight.Views.Count - 1; i >= 0; i--)
        {
            Camera camera = Sight.Views[i].Camera;
            if (!camera.FillsWindow || (seen != null && !Sight.Views[i].Renderers.Contains(seen))) continue;
            return camera.WorldToScreen(place) * new Vector2(Window.Width, Window.Height) / camera.PixelSize;
        }
        return null;
    }

    private static bool IsOnScreen(Vector2 pixel) =>
        pixel is { X: >= 0, Y: >= 0 } && pixel.X <= Window.Width && pixel.Y <= Window.Height;
}
