/*
 * Keeps one sprite for each set of options, made on first request from the matching texture of the
 * base class; without a picture, GetSprite returns null.
 */
namespace Tessaroon;

public sealed partial class TextureManager
{
    public sealed class CustomSprite(PictureFile file, float pixelsPerUnit) : CustomImage(file)
    {
        private readonly Dictionary<ImageOptions, Sprite> sprites = [];

        public Sprite? GetSprite(ImageOptions options)
        {
            if (sprites.TryGetValue(options, out Sprite? known) || TextureFor(options) is not { } texture) return known;
            return sprites[options] = new Sprite(texture, pixelsPerUnit);
        }

        public override void Dispose()
        {
            base.Dispose();
            // These sprites use textures that were just destroyed.
            sprites.Clear();
        }
    }
}
