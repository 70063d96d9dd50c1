using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Finds what can be read and clicked on the screen, mostly for runs that are controlled by a script instead of a player.
/// </summary>
public static class ScreenInspector
{
    private const float MinAlpha = 0.02f;

    /// <summary>All texts that a player can see now, from top to bottom, with the pixel in the middle of each.</summary>
    public static List<(Text Text, Vector2 Pixel)> FindTexts()
    {
        var found = new List<(Text Text, Vector2 Pixel)>();
        foreach (Text text in World.FindAll<Text>())
        {
            if (!text.IsAwake || string.IsNullOrWhiteSpace(text.Plain) || text.Color.A * text.Tint.A < MinAlpha) continue;
            // Check the letters, not the rectangle: they may reach beyond it, or be clipped while an edge of it is still visible.
            (Vector2 min, Vector2 max) = text.Extent;
            if (FindVisibleCentre(text.RectTransform, min, max, text.Line(0).Height / 2) is not { } lettersCentre) continue;
            Vector2 pixel = FindVisibleCentre(text.RectTransform) ?? lettersCentre;
            if (IsOnScreen(pixel)) found.Add((text, pixel));
        }
        found.Sort(static (a, b) => (b.Pixel.Y, a.Pixel.X).CompareTo((a.Pixel.Y, b.Pixel.X)));
        return found;
    }

    /// <summary>
    /// The centre of a rectangle's unclipped part, in pixels from the window's lower left corner, even if it is outside the
    /// window. Null if clips, transparency or a disabled canvas hide the rectangle.
    /// </summary>
    public static Vector2? FindVisibleCentre(RectTransform rect) => FindVisibleCentre(rect, rect.Min, rect.Max, minVisibleHeight: 0);

    private static Vector2? FindVisibleCentre(RectTransform rect, Vector2 min, Vector2 max, float minVisibleHeight)
    {
        Canvas? outermost = null;
        float alpha = 1;
        var seen = new ClipArea(rect, min, max);
        for (Transform? node = rect; node != null; node = node.Parent)
        {
            if (node.Object.Get<InterfaceGroup>() is { Enabled: true } group) alpha *= group.Alpha;
            // A canvas isn't clipped by the objects that contain it.
            if (outermost == null && node.Object.Get<Clip>() is { Enabled: true })
            {
                seen = seen.Intersect((RectTransform)node);
                if (seen.IsEmpty || seen.Max.Y - seen.Min.Y < minVisibleHeight) return null;
            }
            if (node.Object.Get<Canvas>() is not { } canvas) continue;
            if (!canvas.IsAwake) return null;
            outermost = canvas;
        }
        if (outermost == null || alpha < MinAlpha) return null;
        Vector3 middle = rect.ToWorld(new Vector3((seen.Min + seen.Max) / 2, 0));
        return outermost.IsOnScreen ? new Vector2(middle.X, middle.Y) : WorldToPixel(middle, outermost);
    }

    /// <summary>
    /// The pixel at which a position is shown by the frontmost camera that fills the window and, if a renderer is given, shows
    /// that renderer. Null if there is no such camera.
    /// </summary>
    public static Vector2? WorldToPixel(Vector3 position, Renderer? seen = null)
    {
        for (int i = Visibility.Views.Count - 1; i >= 0; i--)
        {
            Camera camera = Visibility.Views[i].Camera;
            if (!camera.FillsWindow || (seen != null && !Visibility.Views[i].Renderers.Contains(seen))) continue;
            return camera.WorldToScreen(position) * new Vector2(Window.Width, Window.Height) / camera.SizeInPixels;
        }
        return null;
    }

    private static bool IsOnScreen(Vector2 pixel) =>
        pixel is { X: >= 0, Y: >= 0 } && pixel.X <= Window.Width && pixel.Y <= Window.Height;
}
