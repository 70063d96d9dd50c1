namespace Tessaroon.Engine;

/// <summary>What game code may ask of the drawing device. Without one (a run without pictures) the calls do nothing.</summary>
public static class Drawing
{
    internal static IDrawingDevice? Device { get; set; }

    /// <summary>False in a run without pictures, which may spare itself what only prepares them.</summary>
    public static bool IsPossible => Device != null;

    /// <summary>What the last frame cost the device; all 0 without one.</summary>
    public static DrawingCounts LastFrame { get; internal set; }

    /// <summary>Sends a picture to the device now, so that the first frame that shows it need not.</summary>
    public static void Prepare(Texture texture) => Device?.Take(texture);

    /// <summary>Draws one picture through a material into another; without a material it is copied.</summary>
    public static void Blit(Texture source, RenderTexture destination, Material? material = null, int pass = 0) =>
        Device?.Blit(source, destination, material, pass);

    /// <summary>What the player sees, interface included, as of the last frame; the texture may be smaller.</summary>
    public static void CopyScreen(RenderTexture destination) => Device?.CopyScreen(destination);

    /// <summary>A texture for a moment; give it back with <see cref="Return"/>.</summary>
    public static RenderTexture Rent(int width, int height, bool isHalfFloat = false) =>
        Device?.Rent(width, height, isHalfFloat) ?? new RenderTexture(width, height, isHalfFloat: isHalfFloat);

    public static void Return(RenderTexture texture) => Device?.Return(texture);

    public static void Clear(RenderTexture texture, Color color) => Device?.Clear(texture, color);

    /// <summary>Draws a camera now, whether or not it is enabled.</summary>
    public static void Render(Camera camera) => Device?.Render(camera);

    /// <summary>The pixels of a drawn texture, or of the screen, rows from the bottom; null without a device.</summary>
    public static byte[]? ReadPixels(RenderTexture? texture = null) => Device?.ReadPixels(texture);
}
