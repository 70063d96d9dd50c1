namespace Tessaroon;

/// <summary>
/// The new names of a level's files after it was saved elsewhere, for undo steps from before. When such a step is restored, songs
/// and pictures that only it uses are copied too. Otherwise the level would find none, or another level's.
/// </summary>
/// <param name="taken">Old names of the files that are already copied.</param>
/// <param name="newNames">New names by old ones, if they differ.</param>
public sealed class FilesElsewhere(string oldPath, string newPath, IEnumerable<string> taken, Dictionary<string, string> newNames)
{
    private readonly HashSet<string> known = [.. taken];

    public void NameIn(LevelData level)
    {
        string[] others = [.. NamedFiles.In(level).Where(known.Add)];
        // Ignore errors, which LevelFolder has already logged.
        var folder = new LevelFolder(Path.GetDirectoryName(newPath)!);
        foreach ((string name, string here) in folder.BringFrom(oldPath, others, static (_, _) => { })) newNames[name] = here;
        NamedFiles.Rename(level, newNames);
    }
}
