namespace Tessaroon.Engine;

public static partial class Content
{
    private static readonly Dictionary<string, Texture?> textures = [];
    private static readonly Dictionary<(string, float), Sprite> sprites = [];

    /// <summary>
    /// Read once and shared. Null when there is no such file; a broken one gives <see cref="Pictures.StandIn"/>.
    /// </summary>
    public static Texture? LoadTexture(string name)
    {
        if (textures.TryGetValue(name, out Texture? known) && (known == null || known.Exists())) return known;
        return textures[name] = Exists(name) ? Pictures.LoadMeanwhile(PathOf(name)) : null;
    }

    /// <summary>The whole picture as a sprite; null when there is no such file.</summary>
    public static Sprite? LoadSprite(string name, float pixelsPerUnit = 100)
    {
        if (LoadTexture(name) is not { } texture) return null;
        if (sprites.TryGetValue((name, pixelsPerUnit), out Sprite? known) && known.Texture == texture) return known;
        return sprites[(name, pixelsPerUnit)] = new Sprite(texture, pixelsPerUnit);
    }
}
