namespace Tessaroon;

public sealed partial class TextureManager
{
    /// <summary>Beyond it a picture is read while no other one is: a list may show many, of which each takes hundreds of megabytes.</summary>
    private const int MostPixelsTogether = 16_000_000;
    /// <summary>Of a larger one that is then shrunk further.</summary>
    private const int MostPixelsToShrink = 4_000_000;
    private static readonly Lock readingLarge = new();

    /// <summary>Reads a picture file, or for a built-in level the picture of that name beside it.</summary>
    public static Texture? LoadTexture(string filePath, out LoadResult status, int maxSideSize = -1, long mostPixels = long.MaxValue)
    {
        Texture? texture = QuorBase.isInternalLevel
            ? LoadOfInternalLevel(filePath, out status) : LoadFile(filePath, out status, mostPixels);
        if (texture == null) return null;
        if (maxSideSize != -1) texture = ShrinkImage(texture, maxSideSize);
        texture.WrapX = texture.WrapY = WrapMode.Repeat;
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
}
