namespace Tessaroon.Engine;

/// <summary>The player's choice in a file dialog. A routine yields it and then reads <see cref="Path"/>.</summary>
public sealed class FileChoice : Wait
{
    private volatile string[]? paths;

    internal FileChoice(FileDialogKind kind, string title, string initialPath, FileFilter[] filters)
    {
        Kind = kind;
        Title = title;
        InitialPath = initialPath;
        Filters = filters;
    }

    /// <summary>Whether the dialog was answered or cancelled.</summary>
    public bool IsMade => paths != null;
    /// <summary>The chosen paths; empty when the dialog was cancelled.</summary>
    public IReadOnlyList<string> Paths => paths ?? [];
    public string? Path => Paths.Count > 0 ? Paths[0] : null;

    public FileDialogKind Kind { get; }
    public string Title { get; }
    /// <summary>The folder in which the dialog opens; when saving, followed by the suggested file name.</summary>
    public string InitialPath { get; }
    public FileFilter[] Filters { get; }
    /// <summary>False once the system has failed to show the dialog; the game then shows its own.</summary>
    public bool IsSystemDialog { get; internal set; } = true;
    internal override bool IsOver => IsMade;

    /// <summary>
    /// Reports the chosen paths; none if the dialog was cancelled. Can be called on any thread. Only the first call counts: a
    /// dialog that the game has cancelled may stay open and be answered later.
    /// </summary>
    public void Answer(IEnumerable<string> chosen)
    {
        string[] chosenPaths = chosen.Where(static path => path.Length > 0).ToArray();
        if (Interlocked.CompareExchange(ref paths, chosenPaths, null) == null) FileDialogs.RememberFolder(this, chosenPaths);
    }
}
