using System.Diagnostics.CodeAnalysis;

namespace Tessaroon;

/// <summary>
/// Caches the pictures of levels, and reads a cached file again only if it has changed. Each owner has its own cache, and unloads
/// the pictures that it no longer needs.
/// </summary>
public sealed class TextureManager
{
    private const float PixelsPerUnit = 100;

    public readonly Dictionary<string, CustomTexture> customTextures = [];
    public readonly Dictionary<string, CustomSprite> customSprites = [];
    /// <summary>The files that were read, by resolved path and by every other path that led to them.</summary>
    private readonly Dictionary<string, PictureFile> files = [];

    /// <summary>
    /// Above this number of pixels, <see cref="LoadInBackground"/> reads one picture at a time, because each may take hundreds of
    /// megabytes.
    /// </summary>
    private const int MaxPixelsInParallel = 16_000_000;
    /// <summary>
    /// Pictures above <see cref="MaxPixelsInParallel"/> are read with at most this many pixels before they are shrunk further.
    /// </summary>
    private const int MaxDecodedPixelsOfLarge = 4_000_000;
    private static readonly Lock largeReadLock = new();

    /// <summary>
    /// Limit for all pictures of a level together: thirty full screens. Each pixel takes five bytes on the graphics device, which
    /// is main memory if there is no graphics card.
    /// </summary>
    private const long MaxTotalPixels = 64_000_000;

    private long maxPixelsEach = long.MaxValue;

    /// <summary>
    /// Increases when a picture's file may have changed since it was read, or was missing then. Whatever shows the level's
    /// pictures must then be updated.
    /// </summary>
    public int replacedPictureCount { get; set; }

    /// <summary>If the file can't be read, the entry has no picture, and the status tells whether the file is missing.</summary>
    public CustomTexture? AddTexture(string key, out LoadResult status, string filePath) =>
        Add(customTextures, key, filePath, out status, static file => new CustomTexture(file));

    /// <summary>Adds a picture that is already in memory.</summary>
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

    /// <param name="except">Keys of the pictures that stay in use.</param>
    public void MarkAllUnused(IReadOnlySet<string?>? except = null)
    {
        foreach ((string key, CustomSprite sprite) in customSprites) sprite.inUse = except?.Contains(key) == true;
        foreach ((string key, CustomTexture texture) in customTextures) texture.inUse = except?.Contains(key) == true;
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
        PictureFile file = GetFile(filePath);
        if (!cache.TryGetValue(key, out T? cached) || cached.file != file)
        {
            if (cached != null) replacedPictureCount++;
            Unload(cache, key);
            cache[key] = cached = make(file);
        }
        status = file.status;
        cached.inUse = true;
        return cached;
    }

    private PictureFile GetFile(string filePath)
    {
        DateTime lastWrite = LastWriteOf(filePath);
        if (IsCurrent(filePath, out PictureFile? file)) return file;
        string realPath = LevelFiles.RealPath(filePath);
        if (!IsCurrent(realPath, out file))
        {
            Texture? picture = LoadTexture(filePath, out LoadResult status, maxPixels: maxPixelsEach);
            file = new PictureFile(picture, lastWrite, status, QuorBase.isInternalLevel);
            if (picture != null && !file.isInternal) UploadNow(picture);
        }
        return files[filePath] = files[realPath] = file;

        bool IsCurrent(string path, [NotNullWhen(true)] out PictureFile? cached) =>
            files.TryGetValue(path, out cached) && !cached.isReleased && cached.lastModified == lastWrite;
    }

    /// <summary>Follows symbolic links, whose own timestamps say nothing about the picture.</summary>
    private static DateTime LastWriteOf(string filePath)
    {
        var file = new FileInfo(filePath);
        return (file.LinkTarget == null ? file : file.ResolveLinkTarget(returnFinalTarget: true) ?? file).LastWriteTimeUtc;
    }

    /// <summary>Uploads the picture at once, so that hundreds of pictures don't stay in main memory as well.</summary>
    private static void UploadNow(Texture picture)
    {
        if (!Drawing.HasDevice) return;
        picture.ReleasesPixels = true;
        Drawing.Upload(picture);
        Garbage.ReportReleased(4L * picture.Width * picture.Height);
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

    /// <summary>Reads a picture file or, for a built-in level, the picture of that name in the level's folder.</summary>
    public static Texture? LoadTexture(string filePath, out LoadResult status, int maxSideSize = -1, long maxPixels = long.MaxValue)
    {
        Texture? texture = QuorBase.isInternalLevel
            ? LoadFromInternalLevel(filePath, out status) : LoadFile(filePath, out status, maxPixels);
        if (texture == null) return null;
        if (maxSideSize != -1) texture = ShrinkImage(texture, maxSideSize);
        return texture;
    }

    /// <summary>Reads a picture on another thread, because pictures of downloaded levels may be very large.</summary>
    public static Task<Texture?> LoadInBackground(string filePath, int maxSideSize) => Task.Run(() =>
    {
        if (Pictures.CountPixels(filePath) <= MaxPixelsInParallel) return LoadTexture(filePath, out _, maxSideSize);
        lock (largeReadLock) return LoadTexture(filePath, out _, maxSideSize, MaxDecodedPixelsOfLarge);
    });

    /// <summary>Returns a smaller copy, or the picture itself if no side is too long.</summary>
    public static Texture ShrinkImage(Texture texture, int maxSideSize)
    {
        int longestSide = Math.Max(texture.Width, texture.Height);
        if (longestSide <= maxSideSize) return texture;
        float factor = (float)maxSideSize / longestSide;
        // A long thin picture would otherwise have no width left.
        return Pictures.Resize(texture, Shrink(texture.Width), Shrink(texture.Height));

        int Shrink(int side) => Math.Max(1, (int)MathF.Round(factor * side));
    }

    private static Texture? LoadFile(string filePath, out LoadResult status, long maxPixels)
    {
        status = LoadResult.MissingFile;
        if (!QelFile.Exists(filePath)) return null;
        if (QelFile.ReadAllBytes(filePath, out status) is not { } bytes) return null;
        Texture? texture = Pictures.Decode(bytes, filePath, maxPixels);
        if (texture == null) status = LoadResult.Error;
        return texture;
    }

    private static Texture? LoadFromInternalLevel(string filePath, out LoadResult status)
    {
        string picture = $"{GCNS.LevelFolder(GCS.internalLevelName!)}/{Path.GetFileNameWithoutExtension(filePath)}";
        Texture? texture = Content.LoadTexture(picture + ".png") ?? Content.LoadTexture(picture + ".jpg");
        status = texture == null ? LoadResult.MissingFile : LoadResult.Successful;
        return texture;
    }

    /// <summary>
    /// Calculates how many pixels a picture may have for all to fit into memory. Smaller pictures keep every pixel; larger ones
    /// are read with fewer, but shown at the same size.
    /// </summary>
    public void CalculatePixelLimit(IEnumerable<string> filePaths)
    {
        long remaining = MaxTotalPixels;
        long[] sizes = [.. filePaths.Select(static path => LevelFiles.RealPath(path)).Distinct().Select(Pictures.CountPixels).Order()];
        maxPixelsEach = long.MaxValue;
        for (int i = 0; i < sizes.Length; i++)
        {
            long limit = remaining / (sizes.Length - i);
            if (sizes[i] > limit)
            {
                maxPixelsEach = limit;
                Log.Message($"The level's pictures have {sizes.Sum()} pixels: {sizes.Length - i} of them are read with {limit}");
                return;
            }
            remaining -= sizes[i];
        }
    }

    /// <summary>
    /// A picture by the name that the level uses, with a texture for each set of options. They share the file's pixels.
    /// </summary>
    public abstract class CustomImage(PictureFile file)
    {
        private readonly Dictionary<ImageOptions, Texture> textures = [];

        public PictureFile file { get; } = file;
        /// <summary>Null when loading failed.</summary>
        public Texture? baseTexture { get; } = file.Acquire();
        public DateTime fileLastModified => file.lastModified;
        public bool isInternal => file.isInternal;
        public bool inUse;

        public virtual void Dispose()
        {
            foreach (Texture texture in textures.Values) texture.Destroy();
            baseTexture?.Destroy();
            textures.Clear();
            file.Release();
        }

        protected Texture? TextureFor(ImageOptions options)
        {
            if (textures.TryGetValue(options, out Texture? cached) || baseTexture == null) return cached;
            Texture texture = textures.Count == 0 ? baseTexture : baseTexture.CreateSharedCopy();
            texture.IsSmooth = options.HasFlag(ImageOptions.Smooth);
            return textures[options] = texture;
        }
    }

    public sealed class CustomSprite(PictureFile file, float pixelsPerUnit) : CustomImage(file)
    {
        private readonly Dictionary<ImageOptions, Sprite> sprites = [];

        public Sprite? GetSprite(ImageOptions options)
        {
            if (sprites.TryGetValue(options, out Sprite? cached) || TextureFor(options) is not { } texture) return cached;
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
    /// A picture file, read once for all entries that show it: a level may refer to it by several names. Freed with the last
    /// entry.
    /// </summary>
    /// <param name="isInternal">Whether the picture is shared with the rest of the game, and must not be freed here.</param>
    public sealed class PictureFile(Texture? picture, DateTime lastModified, LoadResult status, bool isInternal)
    {
        private int userCount;

        public DateTime lastModified { get; } = lastModified;
        /// <summary>Whether the picture could be read. The result is kept, so that a broken file isn't read again.</summary>
        public LoadResult status { get; } = status;
        public bool isInternal { get; } = isInternal;
        public bool isReleased { get; private set; }

        /// <summary>Null when there is no picture.</summary>
        public Texture? Acquire()
        {
            userCount++;
            return picture?.CreateSharedCopy();
        }

        public void Release()
        {
            if (--userCount > 0) return;
            isReleased = true;
            if (!isInternal) picture?.Destroy();
        }
    }
}
