namespace Tessaroon;

public sealed partial class TextureManager
{
    /// <summary>A loaded picture with its variants.</summary>
    public sealed class CustomTexture
    {
        public Texture? GetTexture(ImageOptions options) => null; // declared only
    }
}
