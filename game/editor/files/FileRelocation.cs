namespace Tessaroon;

/// <summary>
/// The new names of a level's files after it was saved elsewhere, for undo steps from before. When such a step is restored, songs
/// and pictures that only it uses are copied too. Otherwise the level would find none, or another level's.
/// </summary>
/// <param name="alreadyCopied">Old names of the files that are already copied.</param>
/// <param name="newNames">New names by old ones, if they differ.</param>
public sealed class FileRelocation(string oldPath, string newPath, IEnumerable<string> alreadyCopied, Dictionary<string, string> newNames)
{
    private readonly HashSet<string> copiedNames = [.. alreadyCopied];

    public void ApplyTo(LevelData level)
    {
        string[] others = [.. FileReferences.In(level).Where(copiedNames.Add)];
        // Ignore errors, which LevelFolder has already logged.
        var folder = new LevelFolder(Path.GetDirectoryName(newPath)!);
        foreach ((string name, string newName) in folder.CopyFrom(oldPath, others, static (_, _) => { })) newNames[name] = newName;
        FileReferences.Rename(level, newNames);
    }
}
