namespace Tessaroon;

public sealed partial class TextureManager
{
    /// <summary>A loaded picture as a sprite, with its variants.</summary>
    public sealed class CustomSprite
    {
        public Sprite? GetSprite(ImageOptions options) => null; // declared only
    }
}
