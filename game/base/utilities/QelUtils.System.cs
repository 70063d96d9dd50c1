using System.Diagnostics;
using System.Globalization;

namespace Tessaroon;

// Files, processes, the calendar.
public static partial class QelUtils
{
    private static readonly char[] separators =
        [Path.PathSeparator, Path.DirectorySeparatorChar, Path.AltDirectorySeparatorChar, Path.VolumeSeparatorChar];

    public static int targetFrameRate { get => Window.FrameCap; set => Window.FrameCap = value; }

    /// <summary>32 hexadecimal digits; null when there is no such file.</summary>
    public static string? GenerateHash(string path)
    {
        if (!File.Exists(path)) return null;
        using FileStream file = File.OpenRead(path);
        return file.Length == 0 ? new string('0', 32) : Md5.Hex(file);
    }

    /// <summary>The path itself or, when something has that name, the first free one with a number behind it.</summary>
    public static string GetAvailableDirectoryName(string path)
    {
        string candidate = path;
        for (int i = 0; Path.Exists(candidate); i++) candidate = path + i;
        return candidate;
    }

    /// <summary>Whether a folder lies somewhere in another one. Capital letters do not count, as on most desktops.</summary>
    public static bool IsSubDirectoryOf(string candidate, string other)
    {
        string wanted = Path.TrimEndingDirectorySeparator(Path.GetFullPath(other));
        for (DirectoryInfo? parent = new DirectoryInfo(candidate).Parent; parent != null; parent = parent.Parent)
            if (parent.FullName.Equals(wanted, StringComparison.OrdinalIgnoreCase)) return true;
        return false;
    }

    public static bool CheckForProcess(string name) => Process.GetProcessesByName(name).Length > 0;

    /// <summary>Escapes a path for an address and leaves what separates its folders.</summary>
    public static string SanitizeProtocolPath(string path) =>
        separators.Aggregate(Uri.EscapeDataString(path),
            static (escaped, separator) => escaped.Replace(Uri.HexEscape(separator), separator.ToString()));

    /// <summary>Null for an address that is no file's.</summary>
    public static string? ToFileUri(string path)
    {
        if (Path.IsPathFullyQualified(path))
            return "file://" + (path[0] == '/' ? "" : "/") + SanitizeProtocolPath(path.Replace('\\', '/'));
        var uri = new Uri(path);
        return uri.IsFile ? uri.AbsoluteUri : null;
    }

    /// <summary>Mods bring a library that rewrites running code.</summary>
    public static bool GameIsModded()
    {
        try
        {
            return AppDomain.CurrentDomain.GetAssemblies()
                .Any(static assembly => assembly.FullName?.Contains("0Harmony", StringComparison.Ordinal) == true);
        }
        catch (Exception error)
        {
            Log.Warning($"The loaded libraries cannot be listed, so the game counts as modded: {error.Message}");
            return true;
        }
    }

    public static (int Year, int Month, int Day) GetDateOfChineseNewYear()
    {
        DateTime day = new ChineseLunisolarCalendar().ToDateTime(DateTime.UtcNow.Year, 1, 1, 0, 0, 0, 0);
        return (day.Year, day.Month, day.Day);
    }
}
