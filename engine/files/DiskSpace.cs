namespace Tessaroon.Engine;

/// <summary>What the player's disk has left, for files that the game could do without; his saves need the rest.</summary>
public static class DiskSpace
{
    /// <summary>What systems call a full disk or a user's used-up share of it: Linux, macOS, Windows.</summary>
    private static readonly int[] full = [28, 122, 69, unchecked((int)0x80070070), unchecked((int)0x80070027)];

    internal static long LeastBytes { get; set; } = 100_000_000;

    public static bool IsUsedUp(Exception error) => error is IOException && full.Contains(error.HResult);

    /// <summary>A user's share of the disk may end sooner: systems keep that to themselves.</summary>
    /// <param name="folder">One that exists.</param>
    public static bool IsAmple(string folder)
    {
        try
        {
            return new DriveInfo(folder).AvailableFreeSpace > LeastBytes;
        }
        catch (ArgumentException)
        {
            // Windows doesn't tell of shared folders.
            return true;
        }
    }
}
