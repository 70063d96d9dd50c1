using System.Diagnostics;
using System.Globalization;

namespace Tessaroon;

// Files, processes, the calendar.
public static partial class QelUtils
{
    public static int targetFrameRate { get; set; } // declared only

    /// <summary>32 hexadecimal digits; null when there is no such file.</summary>
    public static string? GenerateHash(string path) => null; // declared only

    /// <summary>The path itself or, when something has that name, the first free one with a number behind it.</summary>
    public static string GetAvailableDirectoryName(string path)
    {
        string candidate = path;
        for (int i = 0; Path.Exists(candidate); i++) candidate = path + i;
        return candidate;
    }

    /// <summary>Whether the other folder lies above the candidate; the folder itself does not count.</summary>
    public static bool IsSubDirectoryOf(string candidate, string other) => false; // declared only

    public static string SanitizeProtocolPath(string path) => path; // declared only
    public static string? ToFileUri(string path) => null; // declared only
    public static bool CheckForProcess(string name) => Process.GetProcessesByName(name).Length > 0;
    public static bool GameIsModded() => false; // declared only

    public static (int Year, int Month, int Day) GetDateOfChineseNewYear()
    {
        DateTime day = new ChineseLunisolarCalendar().ToDateTime(DateTime.UtcNow.Year, 1, 1, 0, 0, 0, 0);
        return (day.Year, day.Month, day.Day);
    }
}
