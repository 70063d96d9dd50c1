using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Security.Cryptography;

namespace Tessaroon;

// Files that the editor brings beside a level, and folders that it shows.
public static partial class QelEditorUtils
{
    private const string FilePrefix = "file:";

    private static readonly string[] logFileNames = ["output_log.txt", "Player.log"];
    private static string lastLogDirectory = "";

    public static string? ShowFileSelectorForAudio(string title, long maximumSize = -1) =>
        ShowFileSelector(title, QelString.Get("editor.dialog.audioFileFormat"), GCS.SupportedAudioFiles, null, maximumSize);

    public static string? ShowFileSelectorForImage(string title, long maximumSize = -1) =>
        ShowFileSelector(title, QelString.Get("editor.dialog.imageFileFormat"), GCS.SupportedImageFiles, null, maximumSize);

    public static string? ShowFileSelectorForVideo(string title, long maximumSize = -1) =>
        ShowFileSelector(title, QelString.Get("editor.dialog.videoFileFormat"), GCS.SupportedVideoFiles, null, maximumSize);

    /// <summary>
    /// The name of the chosen file, which then lies in the level's folder; null when the level was never saved or nothing was
    /// chosen. For a file that is too large, the allowed size as text.
    /// </summary>
    public static string? ShowFileSelector(
        string title, string extensionDescription, string[] extensions, string? levelNotSavedMessage = null,
        long maximumSize = -1)
    {
        string? levelPath = scnGame.instance.OrNull()?.levelPath;
        if (IsNullOrEmpty(levelPath)) return null;
        string? chosen = FileDialogs.Hold(
            FileDialogs.Open(title, Persistence.GetLastUsedFolder(), new FileFilter(extensionDescription, extensions)));
        return IsNullOrEmpty(chosen) ? null : BringIntoFolder(PathOf(chosen!), Path.GetDirectoryName(levelPath)!, maximumSize);
    }

    /// <summary>
    /// Gives the name under which the file lies in the folder, after copying it there if need be. Another file that already
    /// bears its name stays as it is.
    /// </summary>
    public static string BringIntoFolder(string path, string folder, long maximumSize = -1)
    {
        if (Path.GetFullPath(Path.GetDirectoryName(path)!) == Path.GetFullPath(folder)) return Path.GetFileName(path);
        if (maximumSize != -1 && new FileInfo(path).Length >= maximumSize)
            return maximumSize.ToString(CultureInfo.InvariantCulture);
        string stem = Path.GetFileNameWithoutExtension(path), extension = Path.GetExtension(path), name = stem + extension;
        for (int number = 2; File.Exists(Path.Combine(folder, name)); number++)
        {
            if (HaveSameContent(path, Path.Combine(folder, name))) return name;
            name = $"{stem} ({number}){extension}";
        }
        File.Copy(path, Path.Combine(folder, name));
        return name;
    }

    public static string? LogPath() => null;

    /// <summary>Shows a file or folder in the system's file browser.</summary>
    public static void RevealInExplorer(string? path)
    {
        if (IsNullOrEmpty(path)) return;
        path = Path.GetFullPath(path!);
        bool isFolder = Directory.Exists(path);
        if (OperatingSystem.IsMacOS()) Start("open", isFolder ? [path] : ["-R", path]);
        else if (OperatingSystem.IsWindows()) Start("explorer.exe", [(isFolder ? "/root," : "/select,") + path]);
        else if (!OperatingSystem.IsLinux())
            Log.Error($"RevealInExplorer not implemented for {QuorBase.platform} platform, path: {path}");
        else if (isFolder) Start("xdg-open", [UrlOf(path)]);
        else Start("dbus-send",
        [
            "--session", "--dest=org.freedesktop.FileManager1", "--type=method_call", "/org/freedesktop/FileManager1",
            "org.freedesktop.FileManager1.ShowItems", "array:string:" + UrlOf(path), "string:",
        ]);
    }

    /// <summary>Shows the folder with the game's log, or the folder where it would lie.</summary>
    public static void OpenLogDirectory()
    {
        if (!Directory.Exists(lastLogDirectory)) lastLogDirectory = FindLogDirectory() ?? "";
        RevealInExplorer(lastLogDirectory);
    }

    private static string? FindLogDirectory()
    {
        string[] folders = [Persistence.DataPath, AppContext.BaseDirectory];
        foreach (string folder in folders)
        {
            Log.Message($"trying to find dir: {folder}");
            if (Array.Exists(logFileNames, name => File.Exists(Path.Combine(folder, name)))) return folder;
        }
        return Array.Find(folders, Directory.Exists);
    }

    /// <summary>Some dialogs answer with a URL; in a plain path "%20" is part of the name.</summary>
    private static string PathOf(string chosen) =>
        chosen.StartsWith(FilePrefix, StringComparison.OrdinalIgnoreCase) ? new Uri(chosen).LocalPath : chosen;

    /// <summary>Encoded throughout: a comma would end the name for the file browser, "#" for everyone.</summary>
    private static string UrlOf(string path) => "file://" + string.Join('/', path.Split('/').Select(Uri.EscapeDataString));

    private static bool HaveSameContent(string pathA, string pathB)
    {
        if (new FileInfo(pathA).Length != new FileInfo(pathB).Length) return false;
        using FileStream a = File.OpenRead(pathA), b = File.OpenRead(pathB);
        return SHA256.HashData(a).AsSpan().SequenceEqual(SHA256.HashData(b));
    }

    private static void Start(string program, string[] arguments)
    {
        try
        {
            Process.Start(program, arguments)?.Dispose();
        }
        catch (Win32Exception error)
        {
            Log.Warning($"The file browser does not open: {error.Message}");
        }
    }
}
