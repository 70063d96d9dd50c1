using System.ComponentModel;
using System.Diagnostics;

namespace Tessaroon.Engine;

/// <summary>
/// Starts other programs, by their full paths. The system itself would look in the current folder too, where a stranger's level
/// may have brought a program of that name.
/// </summary>
public static class Programs
{
    /// <summary>Programs that are started from the desktop on a Mac don't have these in their PATH.</summary>
    private static readonly string[] macFolders = ["/opt/homebrew/bin", "/usr/local/bin"];

    /// <summary>Where a program lies; null when it is not installed.</summary>
    /// <param name="name">Without an ending.</param>
    public static string? Find(string name)
    {
        string file = OperatingSystem.IsWindows() ? name + ".exe" : name;
        string[] known = Environment.GetEnvironmentVariable("PATH")?.Split(Path.PathSeparator) ?? [];
        return new[] { AppContext.BaseDirectory }.Concat(known).Concat(OperatingSystem.IsMacOS() ? macFolders : [])
            .Where(Path.IsPathFullyQualified).Select(folder => Path.Combine(folder, file)).FirstOrDefault(CanRun);
    }

    /// <summary>Null when it is missing or the system refuses it.</summary>
    /// <param name="start">All but the program's path.</param>
    public static Process? Start(string name, ProcessStartInfo start)
    {
        if (Find(name) is not { } path) return null;
        start.FileName = path;
        // The game has no console, and one that opens by itself would cover it.
        start.CreateNoWindow = true;
        try
        {
            return Process.Start(start);
        }
        catch (Win32Exception error)
        {
            Log.Warning($"{path} does not start: {error.Message}");
            return null;
        }
    }

    private static bool CanRun(string path)
    {
        const UnixFileMode anyone = UnixFileMode.UserExecute | UnixFileMode.GroupExecute | UnixFileMode.OtherExecute;
        return File.Exists(path) && (OperatingSystem.IsWindows() || (File.GetUnixFileMode(path) & anyone) != 0);
    }
}
