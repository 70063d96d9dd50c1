namespace Tessaroon.Engine;

/// <summary>
/// The system's dialogs for choosing files. Each call returns at once with a choice to wait for, and the game keeps running
/// behind the dialog. Without an existing folder, a dialog opens in the folder of the last choice.
/// </summary>
public static class FileDialogs
{
    private static volatile string lastFolder = "";
    private static FileChoice? latestChoice;

    /// <summary>Shows the game's own dialog if the system has none, as on some Linux desktops.</summary>
    public static Action<FileChoice>? Fallback { get; set; }

    /// <summary>
    /// Covers the game while a system dialog is open. Not every system blocks the window meanwhile, and the game could change
    /// before the dialog is answered.
    /// </summary>
    public static Action<FileChoice>? CoverGame { get; set; }

    /// <summary>Shows a dialog and reports its answer; set by each host.</summary>
    internal static Action<FileChoice>? Presenter { get; set; }

    public static FileChoice Open(string title, string? folder, params FileFilter[] filters) =>
        Show(FileDialogKind.Open, title, folder, "", filters);

    public static FileChoice OpenSeveral(string title, string? folder, params FileFilter[] filters) =>
        Show(FileDialogKind.OpenSeveral, title, folder, "", filters);

    /// <summary>The chosen file may already exist; the dialog has then asked whether to replace it.</summary>
    public static FileChoice Save(string title, string? folder, string name, params FileFilter[] filters) =>
        Show(FileDialogKind.Save, title, folder, name, filters);

    internal static void CancelLatest() => latestChoice?.Answer([]);

    /// <summary>
    /// Called on the main thread when the system could not show a dialog. Without a <see cref="Fallback"/>, the dialog counts as
    /// cancelled.
    /// </summary>
    internal static void HandleFailure(FileChoice choice)
    {
        if (choice.IsMade) return;
        choice.IsSystemDialog = false;
        if (Fallback == null) choice.Answer([]);
        else Fallback(choice);
    }

    internal static void RememberFolder(FileChoice choice, string[] paths)
    {
        if (paths.Length == 0) return;
        lastFolder = Path.GetDirectoryName(paths[0]) ?? "";
    }

    private static FileChoice Show(FileDialogKind kind, string title, string? folder, string name, FileFilter[] filters)
    {
        string startFolder = string.IsNullOrEmpty(folder) || !Directory.Exists(folder) ? lastFolder : folder;
        // A trailing separator tells some systems that this is a folder to open, not a file to select.
        if (startFolder.Length > 0 && !Path.EndsInDirectorySeparator(startFolder)) startFolder += Path.DirectorySeparatorChar;
        FileChoice choice = latestChoice = new FileChoice(kind, title, startFolder + name, filters);
        if (Presenter == null) choice.Answer([]);
        else Presenter(choice);
        if (choice is { IsMade: false, IsSystemDialog: true }) CoverGame?.Invoke(choice);
        return choice;
    }
}
