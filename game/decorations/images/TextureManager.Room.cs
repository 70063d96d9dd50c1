namespace Tessaroon;

public sealed partial class TextureManager
{
    /// <summary>
    /// All pictures of a level together, thirty screens full. On a device each takes five bytes a pixel, and without a graphics card that
    /// is the player's own memory.
    /// </summary>
    private const long MostPixels = 64_000_000;

    private long mostPixelsOfOne = long.MaxValue;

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
}
