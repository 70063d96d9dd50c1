namespace Tessaroon.Engine;

/// <summary>What the player chooses in a dialog of the system. A routine yields it and then reads <see cref="Path"/>.</summary>
public sealed class FileChoice : Wait
{
    private volatile string[]? paths;

    internal FileChoice(FileDialogKind kind, string title, string location, FileFilter[] filters)
    {
        (Kind, Title, Location, Filters) = (kind, title, location, filters);
    }

    /// <summary>The player has answered.</summary>
    public bool IsMade => paths != null;
    /// <summary>None when the player left it.</summary>
    public IReadOnlyList<string> Paths => paths ?? [];
    public string? Path => Paths.Count > 0 ? Paths[0] : null;

    public FileDialogKind Kind { get; }
    public string Title { get; }
    /// <summary>The folder in which the dialog opens; when saving, followed by the suggested file name.</summary>
    public string Location { get; }
    public FileFilter[] Filters { get; }
    /// <summary>Off once the system has failed to show it, and the game asks by itself.</summary>
    public bool IsWithSystem { get; internal set; } = true;
    internal override bool IsOver => IsMade;

    /// <summary>
    /// Called by what shows the dialog, on any thread. Nothing is chosen when the player leaves it. Only the first answer counts: a
    /// dialog that was called off may stay open.
    /// </summary>
    public void Answer(IEnumerable<string> chosen)
    {
        string[] made = chosen.Where(static path => path.Length > 0).ToArray();
        if (Interlocked.CompareExchange(ref paths, made, null) == null) FileDialogs.Remember(this, made);
    }
}
