using System.Diagnostics.CodeAnalysis;

namespace Tessaroon;

/// <summary>
/// The pictures a level uses, read once for each change of their file. Each owner has its own, marks what it still wants
/// while it loads anew, and then unloads the rest.
/// </summary>
public sealed class TextureManager
{
    private const float PixelsPerUnit = 100;

    public readonly Dictionary<string, CustomTexture> customTextures = [];
    public readonly Dictionary<string, CustomSprite> customSprites = [];
    /// <summary>By each way that led to them, and by their real path.</summary>
    private readonly Dictionary<string, PictureFile> files = [];

    /// <summary>Beyond it a picture is read while no other one is: a list may show many, of which each takes hundreds of megabytes.</summary>
    private const int MostPixelsTogether = 16_000_000;
    /// <summary>Of a larger one that is then shrunk further.</summary>
    private const int MostPixelsToShrink = 4_000_000;
    private static readonly Lock readingLarge = new();

    /// <summary>
    /// All pictures of a level together, thirty screens full. On a device each takes five bytes a pixel, and without a graphics card that
    /// is the player's own memory.
    /// </summary>
    private const long MostPixels = 64_000_000;

    private long mostPixelsOfOne = long.MaxValue;

    /// <summary>How often a file had changed since it was read, or came later: whoever asked for its picture before shows a wrong one.</summary>
    public int replacedCount { get; set; }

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

    /// <param name="besides">The keys of those that stay in use.</param>
    public void MarkAllUnused(IReadOnlySet<string?>? besides = null)
    {
        foreach ((string key, CustomSprite sprite) in customSprites) sprite.inUse = besides?.Contains(key) == true;
        foreach ((string key, CustomTexture texture) in customTextures) texture.inUse = besides?.Contains(key) == true;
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
            if (known != null) replacedCount++;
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

    /// <summary>Reads a picture file, or for a built-in level the picture of that name beside it.</summary>
    public static Texture? LoadTexture(string filePath, out LoadResult status, int maxSideSize = -1, long mostPixels = long.MaxValue)
    {
        Texture? texture = QuorBase.isInternalLevel
            ? LoadOfInternalLevel(filePath, out status) : LoadFile(filePath, out status, mostPixels);
        if (texture == null) return null;
        if (maxSideSize != -1) texture = ShrinkImage(texture, maxSideSize);
        return texture;
    }

    /// <summary>Reads a picture while frames go on: that of a stranger's level may be larger than any screen.</summary>
    public static Task<Texture?> LoadMeanwhile(string filePath, int maxSideSize) => Task.Run(() =>
    {
        if (Pictures.CountPixels(filePath) <= MostPixelsTogether) return LoadTexture(filePath, out _, maxSideSize);
        lock (readingLarge) return LoadTexture(filePath, out _, maxSideSize, MostPixelsToShrink);
    });

    /// <summary>The picture itself when no side is too long.</summary>
    public static Texture ShrinkImage(Texture texture, int maxSideSize)
    {
        int longest = Math.Max(texture.Width, texture.Height);
        if (longest <= maxSideSize) return texture;
        float factor = (float)maxSideSize / longest;
        // A long thin one would have no width left.
        return Pictures.Resize(texture, Shrink(texture.Width), Shrink(texture.Height));

        int Shrink(int side) => Math.Max(1, (int)MathF.Round(factor * side));
    }

    private static Texture? LoadFile(string filePath, out LoadResult status, long mostPixels)
    {
        status = LoadResult.MissingFile;
        if (!QelFile.Exists(filePath)) return null;
        if (QelFile.ReadAllBytes(filePath, out status) is not { } bytes) return null;
        Texture? texture = Pictures.Decode(bytes, filePath, mostPixels);
        if (texture == null) status = LoadResult.Error;
        return texture;
    }

    private static Texture? LoadOfInternalLevel(string filePath, out LoadResult status)
    {
        string picture = $"{GCNS.LevelFolder(GCS.internalLevelName!)}/{Path.GetFileNameWithoutExtension(filePath)}";
        Texture? texture = Content.LoadTexture(picture + ".png") ?? Content.LoadTexture(picture + ".jpg");
        status = texture == null ? LoadResult.MissingFile : LoadResult.Successful;
        return texture;
    }

    /// <summary>
    /// Finds out how large the largest pictures may be for all to fit: smaller ones keep every pixel, and those beyond are read smaller
    /// and shown as large as before.
    /// </summary>
    public void ShareRoom(IEnumerable<string> filePaths)
    {
        long left = MostPixels;
        long[] sizes = [.. filePaths.Select(static path => LevelFiles.RealPath(path)).Distinct().Select(Pictures.CountPixels).Order()];
        mostPixelsOfOne = long.MaxValue;
        for (int i = 0; i < sizes.Length; i++)
        {
            long share = left / (sizes.Length - i);
            if (sizes[i] > share)
            {
                mostPixelsOfOne = share;
                Log.Message($"The level's pictures have {sizes.Sum()} pixels: {sizes.Length - i} of them are read with {share}");
                return;
            }
            left -= sizes[i];
        }
    }

    /// <summary>What a level shows under one name, with a texture for each way of drawing it; all of them share the file's pixels.</summary>
    public abstract class CustomImage(PictureFile file)
    {
        private readonly Dictionary<ImageOptions, Texture> textures = [];

        public PictureFile file { get; } = file;
        /// <summary>Null when loading failed.</summary>
        public Texture? baseTexture { get; } = file.Take();
        public DateTime fileLastModified => file.lastModified;
        public bool isInternal => file.isInternal;
        public bool inUse;

        public virtual void Dispose()
        {
            foreach (Texture texture in textures.Values) texture.Destroy();
            baseTexture?.Destroy();
            textures.Clear();
            file.GiveBack();
        }

        protected Texture? TextureFor(ImageOptions options)
        {
            if (textures.TryGetValue(options, out Texture? known) || baseTexture == null) return known;
            Texture texture = textures.Count == 0 ? baseTexture : baseTexture.Alike();
            texture.IsSmooth = options.HasFlag(ImageOptions.Smooth);
            return textures[options] = texture;
        }
    }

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
            sprites.Clear();
        }
    }

    public sealed class CustomTexture(PictureFile file) : CustomImage(file)
    {
        public Texture? GetTexture(ImageOptions options) => TextureFor(options);
    }

    /// <summary>How a picture is drawn when it is enlarged.</summary>
    [Flags]
    public enum ImageOptions
    {
        None = 0,
        Smooth = 1,
    }

    /// <summary>
    /// A picture file as it was read once, for all entries that show it: a level may name it in many ways. It goes with the last of them.
    /// </summary>
    /// <param name="isInternal">Shared with the rest of the game: not ours to free.</param>
    public sealed class PictureFile(Texture? picture, DateTime lastModified, LoadResult status, bool isInternal)
    {
        private int users;

        public DateTime lastModified { get; } = lastModified;
        /// <summary>Why there is no picture; asked for again, the file is not read again.</summary>
        public LoadResult status { get; } = status;
        public bool isInternal { get; } = isInternal;
        public bool isGone { get; private set; }

        /// <summary>Null when there is no picture.</summary>
        public Texture? Take()
        {
            users++;
            return picture?.Alike();
        }

        public void GiveBack()
        {
            if (--users > 0) return;
            isGone = true;
            if (!isInternal) picture?.Destroy();
        }
    }
}
