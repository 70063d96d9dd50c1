namespace Tessaroon;

public sealed partial class TextureManager
{
    public sealed class CustomTexture(Texture? baseTexture, DateTime fileLastModified, bool isInternal)
        : CustomImage(baseTexture, fileLastModified, isInternal)
    {
        public Texture? GetTexture(ImageOptions options) => TextureFor(options);
    }
}
