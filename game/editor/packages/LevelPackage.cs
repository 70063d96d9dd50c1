namespace Tessaroon;

/// <summary>
/// Collects the files of a package: the level, those played before it, and everything that they use. A package has no folders, so
/// files from subfolders are moved up and numbered if names are equal. The packed levels use the new names.
/// </summary>
public sealed class LevelPackage
{
    /// <summary>Levels first, the main one at the top.</summary>
    public List<string> Files { get; } = [];
    /// <summary>
    /// Names of files that can't be packed: missing, outside the level's folder, or not a picture, video or sound.
    /// </summary>
    public List<string> Missing { get; } = [];
    /// <summary>False for levels that need a modified game.</summary>
    public bool IsUploadable { get; }

    /// <param name="workFolder">
    /// For copies of the levels, and of files that are packed under new names. Created if necessary.
    /// </param>
    public LevelPackage(string levelPath, string workFolder)
    {
        var world = new LevelWorld(levelPath);
        var folder = new LevelFolder(Directory.CreateDirectory(workFolder).FullName, "-{0}");
        var newNames = new Dictionary<string, string>();
        var packed = new Dictionary<string, string>();
        foreach (IGrouping<string?, string> names in world.Files.GroupBy(name => FileReferences.Find(levelPath, name)))
        {
            if (names.Key is not { } file)
            {
                Missing.AddRange(names.Select(static name => Path.GetFileName(name.Replace('\\', '/'))));
                continue;
            }
            string ownName = Path.GetFileName(file), newName = folder.ReserveName(file, ownName), copy = Path.Combine(workFolder, newName);
            foreach (string name in names.Where(name => name != newName)) newNames.Add(name, newName);
            if (packed.TryAdd(newName, newName == ownName ? file : copy) && newName != ownName) File.Copy(file, copy);
        }
        for (int i = 0; i < world.Levels.Length; i++)
        {
            world.Copy(i, Path.Combine(workFolder, LevelFiles.MainFileName), newNames, out string copy);
            Files.Add(copy);
        }
        Files.AddRange(packed.Values);
        IsUploadable = !world.NeedsMod;
    }
}
