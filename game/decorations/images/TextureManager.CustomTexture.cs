/*
 * Hands out the base class's cached textures, or null without a picture.
 */
namespace Tessaroon;

public sealed partial class TextureManager
{
    public sealed class CustomTexture(PictureFile file) : CustomImage(file)
    {
        public Texture? GetTexture(ImageOptions options) => TextureFor(options);
    }
}
