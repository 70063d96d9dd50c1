namespace Tessaroon.Engine;

/// <summary>Draws the world. The loop calls <see cref="DrawFrame"/> in each frame that is shown, after the late steps.</summary>
internal interface IDrawingDevice
{
    void DrawFrame();
    void Render(Camera camera);
    void Upload(Texture texture);
    void Blit(Texture source, RenderTexture destination, Material? material, int pass);
    void CopyScreen(RenderTexture destination);
    RenderTexture Rent(int width, int height, bool isHalfFloat);
    void Return(RenderTexture texture);
    void Clear(RenderTexture texture, Color color);
    byte[]? ReadPixels(RenderTexture? texture);
}
