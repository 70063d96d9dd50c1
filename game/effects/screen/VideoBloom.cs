namespace Tessaroon;

/// <summary>The glow around bright parts of the main camera's picture. The picture passes unchanged for now.</summary>
public sealed class VideoBloom : CameraEffect
{
    public float Threshold = 0.5f;
    public float MasterAmount = 0.5f;
    public Color Tint = Color.White;

    public override void Render(RenderTexture source, RenderTexture destination) => Drawing.Blit(source, destination);
}
