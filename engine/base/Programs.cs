using System.ComponentModel;
using System.Diagnostics;

namespace Tessaroon.Engine;

/// <summary>
/// Starts other programs by their full paths. The system would search the current folder too, where someone else's level may
/// contain a program of that name.
/// </summary>
public static class Programs
{
    /// <summary>Programs that are started from the desktop on a Mac don't have these in their PATH.</summary>
    private static readonly string[] macFolders = ["/opt/homebrew/bin", "/usr/local/bin"];

    /// <summary>The path of a program; null if it isn't installed.</summary>
    /// <param name="name">The program's name without a file extension.</param>
    public static string? Find(string name)
    {
        string file = OperatingSystem.IsWindows() ? name + ".exe" : name;
        string[] pathFolders = Environment.GetEnvironmentVariable("PATH")?.Split(Path.PathSeparator) ?? [];
        return new[] { AppContext.BaseDirectory }.Concat(pathFolders).Concat(OperatingSystem.IsMacOS() ? macFolders : [])
            .Where(Path.IsPathFullyQualified).Select(folder => Path.Combine(folder, file)).FirstOrDefault(IsExecutable);
    }

    /// <summary>Null if the program is missing or the system refuses to start it.</summary>
    /// <param name="start">Everything except the program's path.</param>
    public static Process? Start(string name, ProcessStartInfo start)
    {
        if (Find(name) is not { } path) return null;
        start.FileName = path;
        // The game has no console, and a new console window would cover it.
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

    private static bool IsExecutable(string path)
    {
        const UnixFileMode anyone = UnixFileMode.UserExecute | UnixFileMode.GroupExecute | UnixFileMode.OtherExecute;
        return File.Exists(path) && (OperatingSystem.IsWindows() || (File.GetUnixFileMode(path) & anyone) != 0);
    }
}
