using System.Text;

namespace Tessaroon;

/// <summary>What comes from links and goes into packages lies here until the program ends.</summary>
public static class TemporaryFiles
{
    private const int LongestName = 80;

    static TemporaryFiles() => Application.Quitting += DeleteAll;

    public static string Folder => Directory.CreateDirectory(Path.Combine(Persistence.DataPath, "Temp")).FullName;

    public static bool Contains(string path) =>
        path.Length > 0 && Path.GetFullPath(path).StartsWith(Folder + Path.DirectorySeparatorChar, StringComparison.Ordinal);

    /// <summary>Named by the last piece of an address, with nothing in it that could lead elsewhere.</summary>
    public static string PathFor(string address)
    {
        string path = Uri.TryCreate(address, UriKind.Absolute, out Uri? link) ? link.AbsolutePath : address;
        var name = new StringBuilder();
        foreach (char letter in Uri.UnescapeDataString(path[(path.LastIndexOf('/') + 1)..]))
            if (char.IsLetterOrDigit(letter) || letter is '.' or '-' or '_' or ' ') name.Append(letter);
        string safe = name.ToString(0, Math.Min(name.Length, LongestName)).Trim('.', ' ');
        return Path.Combine(Folder, safe.Length > 0 ? safe : "level");
    }

    /// <summary>A new folder's path for one export.</summary>
    public static string NewFolderPath() =>
        QelUtils.GetAvailableDirectoryName(Path.Combine(Folder, Path.GetFileNameWithoutExtension(Path.GetRandomFileName())));

    private static void DeleteAll()
    {
        try
        {
            Directory.Delete(Folder, recursive: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Temporary files stay behind: {error.Message}");
        }
    }
}
