namespace Tessaroon;

/// <summary>
/// The pictures a level uses, read once for each change of their file. Each owner has its own, marks what it still wants
/// while it loads anew, and then unloads the rest.
/// </summary>
public sealed partial class TextureManager
{
    private const float PixelsPerUnit = 100;

    public readonly Dictionary<string, CustomTexture> customTextures = [];
    public readonly Dictionary<string, CustomSprite> customSprites = [];

    /// <summary>The entry holds no picture when the file has none; the status says why.</summary>
    public CustomTexture? AddTexture(
        string key, out LoadResult status, string filePath, int maxSideSize = -1, bool isInternal = false) =>
        Add(customTextures, key, filePath, out status, (DateTime time, out LoadResult loaded) =>
        {
            Texture? shipped = isInternal ? Content.LoadTexture(key) : null;
            loaded = LoadResult.Successful;
            return new CustomTexture(shipped ?? LoadTexture(filePath, out loaded, maxSideSize), time, isInternal);
        });

    /// <summary>Takes over a picture that is in memory already.</summary>
    public CustomTexture AddTexture(string key, Texture picture)
    {
        UnloadTexture(key);
        return customTextures[key] = new CustomTexture(picture, DateTime.UtcNow, isInternal: false) { inUse = true };
    }

    public CustomSprite? AddSprite(string key, string filePath, out LoadResult status) =>
        Add(customSprites, key, filePath, out status, (DateTime time, out LoadResult loaded) =>
            new CustomSprite(LoadTexture(filePath, out loaded), time, QuorBase.isInternalLevel, PixelsPerUnit));

    public void UnloadTexture(string key) => Unload(customTextures, key);
    public void UnloadSprite(string key) => Unload(customSprites, key);

    public void MarkAllUnused()
    {
        foreach (CustomSprite sprite in customSprites.Values) sprite.inUse = false;
        foreach (CustomTexture texture in customTextures.Values) texture.inUse = false;
    }

    public void Unload(bool onlyIfUnused)
    {
        UnloadAllTextures(onlyIfUnused);
        UnloadAllSprites(onlyIfUnused);
    }

    public void UnloadAllTextures(bool onlyIfUnused) => UnloadAll(customTextures, onlyIfUnused);
    public void UnloadAllSprites(bool onlyIfUnused) => UnloadAll(customSprites, onlyIfUnused);

    public override string ToString() => "Textures:" + string.Concat(customTextures.Keys.Select(static key => "\n" + key));

    private delegate T Load<T>(DateTime lastWrite, out LoadResult status);

    private static T? Add<T>(Dictionary<string, T> cache, string key, string filePath, out LoadResult status, Load<T> load)
        where T : CustomImage
    {
        status = LoadResult.Error;
        if (string.IsNullOrEmpty(key) || string.IsNullOrEmpty(filePath)) return null;
        DateTime lastWrite = File.GetLastWriteTimeUtc(filePath);
        if (cache.TryGetValue(key, out T? known) && known.filePath == filePath && known.fileLastModified == lastWrite)
            status = known.status;
        else
        {
            Unload(cache, key);
            cache[key] = known = load(lastWrite, out status);
            (known.status, known.filePath) = (status, filePath);
        }
        known.inUse = true;
        return known;
    }

    private static void Unload<T>(Dictionary<string, T> cache, string key) where T : CustomImage
    {
        if (cache.Remove(key, out T? image)) image.Dispose();
    }

    private static void UnloadAll<T>(Dictionary<string, T> cache, bool onlyIfUnused) where T : CustomImage
    {
        List<string> keys = [.. cache.Where(entry => !onlyIfUnused || !entry.Value.inUse).Select(static entry => entry.Key)];
        foreach (string key in keys) Unload(cache, key);
    }
}
