using System.Diagnostics.CodeAnalysis;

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
    /// <summary>By each way that led to them, and by their real path.</summary>
    private readonly Dictionary<string, PictureFile> files = [];

    /// <summary>The entry holds no picture when the file has none; the status says why.</summary>
    public CustomTexture? AddTexture(string key, out LoadResult status, string filePath) =>
        Add(customTextures, key, filePath, out status, static file => new CustomTexture(file));

    /// <summary>Takes over a picture that is in memory already.</summary>
    public CustomTexture AddTexture(string key, Texture picture)
    {
        UnloadTexture(key);
        var file = new PictureFile(picture, DateTime.UtcNow, LoadResult.Successful, isInternal: false);
        return customTextures[key] = new CustomTexture(file) { inUse = true };
    }

    public CustomSprite? AddSprite(string key, string filePath, out LoadResult status) =>
        Add(customSprites, key, filePath, out status, static file => new CustomSprite(file, PixelsPerUnit));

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

    private T? Add<T>(Dictionary<string, T> cache, string key, string filePath, out LoadResult status, Func<PictureFile, T> make)
        where T : CustomImage
    {
        status = LoadResult.Error;
        if (string.IsNullOrEmpty(key) || string.IsNullOrEmpty(filePath)) return null;
        PictureFile file = FileAt(filePath);
        if (!cache.TryGetValue(key, out T? known) || known.file != file)
        {
            Unload(cache, key);
            cache[key] = known = make(file);
        }
        status = file.status;
        known.inUse = true;
        return known;
    }

    private PictureFile FileAt(string filePath)
    {
        DateTime lastWrite = LastWriteOf(filePath);
        if (IsCurrent(filePath, out PictureFile? file)) return file;
        string realPath = LevelFiles.RealPath(filePath);
        if (!IsCurrent(realPath, out file))
        {
            Texture? picture = LoadTexture(filePath, out LoadResult status, mostPixels: mostPixelsOfOne);
            file = new PictureFile(picture, lastWrite, status, QuorBase.isInternalLevel);
            if (picture != null && !file.isInternal) HandOver(picture);
        }
        return files[filePath] = files[realPath] = file;

        bool IsCurrent(string path, [NotNullWhen(true)] out PictureFile? known) =>
            files.TryGetValue(path, out known) && !known.isGone && known.lastModified == lastWrite;
    }

    /// <summary>A link has a time of its own, which tells nothing of the picture.</summary>
    private static DateTime LastWriteOf(string filePath)
    {
        var file = new FileInfo(filePath);
        return (file.LinkTarget == null ? file : file.ResolveLinkTarget(returnFinalTarget: true) ?? file).LastWriteTimeUtc;
    }

    /// <summary>At once: a level may show hundreds, and each would wait twice in memory.</summary>
    private static void HandOver(Texture picture)
    {
        if (!Drawing.IsPossible) return;
        picture.IsOnlyShown = true;
        Drawing.Prepare(picture);
        Garbage.LetGo(4L * picture.Width * picture.Height);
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
