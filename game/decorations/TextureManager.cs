namespace Tessaroon;

/// <summary>The pictures a level uses, loaded once for each change of their file. Each owner has its own.</summary>
public sealed partial class TextureManager
{
    public readonly Dictionary<string, CustomTexture> customTextures = [];
    public readonly Dictionary<string, CustomSprite> customSprites = [];

    public CustomTexture? AddTexture(string key, out LoadResult status, string filePath, int maxSideSize = -1, bool isInternal = false)
    {
        status = LoadResult.Error; // declared only
        return null;
    }

    public CustomSprite? AddSprite(string key, string filePath, out LoadResult status)
    {
        status = LoadResult.Error; // declared only
        return null;
    }

    public void MarkAllUnused() { } // declared only
    public void Unload(bool onlyIfUnused) { } // declared only
}
