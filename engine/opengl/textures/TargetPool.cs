/*
 * Lends render textures and takes them back, matching size and format exactly. Rent prefers the
 * one returned last and doesn't clear it; Return notes the current frame. Each Sweep counts as one
 * frame, and textures on loan aren't on the list, so it can't destroy them.
 */
namespace Tessaroon.Engine.OpenGL;

/// <summary>Keeps temporary textures for reuse, and destroys those that haven't been used for a while.</summary>
internal sealed class TargetPool
{
    private const int MaxUnusedFrames = 120;
    private readonly List<(RenderTexture Texture, int LastUsed)> free = [];
    private int frame;

    public RenderTexture Rent(int width, int height, bool isHalfFloat)
    {
        for (int i = free.Count - 1; i >= 0; i--)
        {
            RenderTexture texture = free[i].Texture;
            if (texture.Width != width || texture.Height != height || texture.IsHalfFloat != isHalfFloat) continue;
            free.RemoveAt(i);
            return texture;
        }
        return new RenderTexture(width, height, "rented", isHalfFloat: isHalfFloat);
    }

    public void Return(RenderTexture texture) => free.Add((texture, frame));

    public void Sweep()
    {
        frame++;
        for (int i = free.Count - 1; i >= 0; i--)
        {
            // Returned in frame 10, a texture is destroyed by the sweep that reaches frame 130.
            if (frame - free[i].LastUsed < MaxUnusedFrames) continue;
            free[i].Texture.Destroy();
            free.RemoveAt(i);
        }
    }
}
