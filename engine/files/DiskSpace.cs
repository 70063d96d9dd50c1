namespace Tessaroon.Engine;

/// <summary>Checks the free disk space, so that files that the game could do without leave enough for saves.</summary>
public static class DiskSpace
{
    /// <summary>Error codes for a full disk or an exhausted quota on Linux, macOS and Windows.</summary>
    private static readonly int[] diskFullCodes = [28, 122, 69, unchecked((int)0x80070070), unchecked((int)0x80070027)];

    internal static long MinFreeBytes { get; set; } = 100_000_000;

    public static bool IsDiskFullError(Exception error) => error is IOException && diskFullCodes.Contains(error.HResult);

    /// <summary>
    /// Whether the disk has enough free space. A user's quota may be exhausted sooner, which some systems don't report.
    /// </summary>
    /// <param name="folder">Must exist.</param>
    public static bool IsAmple(string folder)
    {
        try
        {
            return new DriveInfo(folder).AvailableFreeSpace > MinFreeBytes;
        }
        catch (ArgumentException)
        {
            // On Windows, DriveInfo doesn't accept network folders without a drive letter.
            return true;
        }
    }
}
