namespace Tessaroon.Engine;

/// <summary>Drawing functions for game code. Without a drawing device, in a run without pictures, they draw nothing.</summary>
public static class Drawing
{
    internal static IDrawingDevice? Device { get; set; }

    /// <summary>Whether there is a drawing device. Without one, work that only prepares pictures can be skipped.</summary>
    public static bool HasDevice => Device != null;

    /// <summary>Draw calls and state changes of the last drawn frame; all 0 in a run without pictures.</summary>
    public static DrawingCounts LastFrameCounts { get; internal set; }

    /// <summary>Uploads a texture to the device now, so that the first frame that shows it doesn't have to.</summary>
    public static void Upload(Texture texture) => Device?.Upload(texture);

    /// <summary>Draws a texture into another one through a material; without a material, copies it.</summary>
    public static void Blit(Texture source, RenderTexture destination, Material? material = null, int pass = 0) =>
        Device?.Blit(source, destination, material, pass);

    /// <summary>
    /// Copies the last frame as the player sees it, interface included; scaled if the texture has another size.
    /// </summary>
    public static void CopyScreen(RenderTexture destination) => Device?.CopyScreen(destination);

    /// <summary>Borrows a texture for a short time; give it back with <see cref="Return"/>.</summary>
    public static RenderTexture Rent(int width, int height, bool isHalfFloat = false) =>
        Device?.Rent(width, height, isHalfFloat) ?? new RenderTexture(width, height, isHalfFloat: isHalfFloat);

    public static void Return(RenderTexture texture) => Device?.Return(texture);

    public static void Clear(RenderTexture texture, Color color) => Device?.Clear(texture, color);

    /// <summary>Draws a camera now, whether or not it is enabled.</summary>
    public static void Render(Camera camera) => Device?.Render(camera);

    /// <summary>
    /// The pixels of a texture, or of the screen if none is given, from the bottom row up; null without a device.
    /// </summary>
    public static byte[]? ReadPixels(RenderTexture? texture = null) => Device?.ReadPixels(texture);
}
