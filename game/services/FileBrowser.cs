using System.Diagnostics;

namespace Tessaroon;

/// <summary>Shows files and folders in the system's own file browser.</summary>
public static class FileBrowser
{
    private static readonly string[] logFileNames = ["output_log.txt", "Player.log"];
    private static string lastLogDirectory = "";

    extension(QelEditorUtils)
    {
        /// <summary>Path of this run's log; null on phones and consoles, where players couldn't open it.</summary>
        public static string? LogPath() => DeviceInfo.IsDesktop ? Path.Combine(AppFolders.Data, LogFile.Name) : null;

        /// <summary>Shows a file or folder in the system's file browser.</summary>
        public static void RevealInExplorer(string? path)
        {
            if (string.IsNullOrEmpty(path)) return;
            path = Path.GetFullPath(path!);
            bool isFolder = Directory.Exists(path);
            if (OperatingSystem.IsMacOS()) StartProgram("open", isFolder ? [path] : ["-R", path]);
            // Put quotes around the path only, or the wrong folder opens. File names can't contain quotes on Windows.
            else if (OperatingSystem.IsWindows()) StartProgram("explorer", $"{(isFolder ? "/root" : "/select")},\"{path}\"");
            else if (!OperatingSystem.IsLinux())
                Log.Error($"RevealInExplorer not implemented for {DeviceInfo.Platform} platform, path: {path}");
            else if (isFolder) StartProgram("xdg-open", [ToFileUrl(path)]);
            else StartProgram("dbus-send",
            [
                "--session", "--dest=org.freedesktop.FileManager1", "--type=method_call", "/org/freedesktop/FileManager1",
                "org.freedesktop.FileManager1.ShowItems", "array:string:" + ToFileUrl(path), "string:",
            ]);
        }

        /// <summary>Shows the folder with the game's log or, if there is none, where it would be.</summary>
        public static void OpenLogDirectory()
        {
            if (!Directory.Exists(lastLogDirectory)) lastLogDirectory = FindLogDirectory() ?? "";
            RevealInExplorer(lastLogDirectory);
        }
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

    /// <summary>Escapes all special characters: a comma would end the name for dbus-send, and "#" for any program.</summary>
    private static string ToFileUrl(string path) => "file://" + string.Join('/', path.Split('/').Select(Uri.EscapeDataString));

    private static void StartProgram(string program, string[] arguments) => StartProgram(program, new ProcessStartInfo("", arguments));
    private static void StartProgram(string program, string commandLine) => StartProgram(program, new ProcessStartInfo("", commandLine));

    private static void StartProgram(string program, ProcessStartInfo start)
    {
        if (Programs.Start(program, start) is { } started) started.Dispose();
        else Log.Warning($"The file browser does not open: there is no program {program}");
    }
}
