namespace Tessaroon.Engine;

/// <summary>
/// The system's dialogs for choosing files. Each call returns at once with a choice to wait for; the game runs on
/// behind the dialog. Without a folder a dialog begins where the last one ended.
/// </summary>
public static class FileDialogs
{
    private static volatile string lastFolder = "";
    private static FileChoice? latest;

    /// <summary>Asks the player where the system has no dialogs, as on some Linux desktops.</summary>
    public static Action<FileChoice>? Fallback { get; set; }

    /// <summary>
    /// Lays something over the game while a dialog of the system is open: where that does not hold the window back, the game would
    /// change under the answer.
    /// </summary>
    public static Action<FileChoice>? Cover { get; set; }

    /// <summary>Shows a dialog and sees to its answer; each host has its own.</summary>
    internal static Action<FileChoice>? Presenter { get; set; }

    public static FileChoice Open(string title, string? folder, params FileFilter[] filters) =>
        Show(FileDialogKind.Open, title, folder, "", filters);

    public static FileChoice OpenSeveral(string title, string? folder, params FileFilter[] filters) =>
        Show(FileDialogKind.OpenSeveral, title, folder, "", filters);

    /// <summary>The chosen file may exist: the system has asked then whether it may be replaced.</summary>
    public static FileChoice Save(string title, string? folder, string name, params FileFilter[] filters) =>
        Show(FileDialogKind.Save, title, folder, name, filters);

    /// <summary>Whatever is open counts as left.</summary>
    internal static void CallOff() => latest?.Answer([]);

    /// <summary>
    /// Called between frames when the system could not show a dialog. Without a <see cref="Fallback"/>, the dialog counts as
    /// cancelled.
    /// </summary>
    internal static void Fail(FileChoice choice)
    {
        if (choice.IsMade) return;
        choice.IsWithSystem = false;
        if (Fallback == null) choice.Answer([]);
        else Fallback(choice);
    }

    internal static void Remember(FileChoice choice, string[] paths)
    {
        if (paths.Length == 0) return;
        lastFolder = Path.GetDirectoryName(paths[0]) ?? "";
    }

    private static FileChoice Show(FileDialogKind kind, string title, string? folder, string name, FileFilter[] filters)
    {
        string begin = string.IsNullOrEmpty(folder) || !Directory.Exists(folder) ? lastFolder : folder;
        // The end tells some systems that this is a folder, not a file to mark.
        if (begin.Length > 0 && !Path.EndsInDirectorySeparator(begin)) begin += Path.DirectorySeparatorChar;
        FileChoice choice = latest = new FileChoice(kind, title, begin + name, filters);
        if (Presenter == null) choice.Answer([]);
        else Presenter(choice);
        if (choice is { IsMade: false, IsWithSystem: true }) Cover?.Invoke(choice);
        return choice;
    }
}
