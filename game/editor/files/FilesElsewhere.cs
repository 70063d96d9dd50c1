namespace Tessaroon;

/// <summary>
/// What a level's files are called since it was saved elsewhere. Steps of undo from before ask here: a song or picture that only they
/// name comes along when they are taken back, or the level would find none, or another level's.
/// </summary>
/// <param name="taken">Names in the old place of what has come along.</param>
/// <param name="newNames">By those, where they differ.</param>
public sealed class FilesElsewhere(string oldPath, string newPath, IEnumerable<string> taken, Dictionary<string, string> newNames)
{
    private readonly HashSet<string> known = [.. taken];

    public void NameIn(LevelData level)
    {
        string[] others = [.. NamedFiles.In(level).Where(known.Add)];
        // Whatever cannot be written, the folder has logged.
        var folder = new LevelFolder(Path.GetDirectoryName(newPath)!);
        foreach ((string name, string here) in folder.BringFrom(oldPath, others, static (_, _) => { })) newNames[name] = here;
        NamedFiles.Rename(level, newNames);
    }
}
