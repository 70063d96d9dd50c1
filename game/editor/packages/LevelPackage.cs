namespace Tessaroon;

/// <summary>
/// What a level needs elsewhere: its own file, those played before it, and everything they name. A package is flat, so files
/// from sub-folders lose their folder and equal names get a number; the packed levels name them as they are packed.
/// </summary>
public sealed class LevelPackage
{
    /// <summary>Levels first, the main one at the top.</summary>
    public List<string> Files { get; } = [];
    /// <summary>Named by a level and not there, not in its folder, or nothing that a level shows or plays.</summary>
    public List<string> Missing { get; } = [];
    /// <summary>False for levels that need a modified game.</summary>
    public bool IsUploadable { get; }

    /// <param name="workFolder">Takes copies of what cannot be packed as it is; made when it is not there.</param>
    public LevelPackage(string levelPath, string workFolder)
    {
        var world = new LevelWorld(levelPath);
        var folder = new LevelFolder(Directory.CreateDirectory(workFolder).FullName, "-{0}");
        var newNames = new Dictionary<string, string>();
        var packed = new Dictionary<string, string>();
        foreach (IGrouping<string?, string> names in world.Files.GroupBy(name => NamedFiles.Find(levelPath, name)))
        {
            if (names.Key is not { } file)
            {
                Missing.AddRange(names.Select(static name => Path.GetFileName(name.Replace('\\', '/'))));
                continue;
            }
            string ownName = Path.GetFileName(file), newName = folder.NameFor(file, ownName), copy = Path.Combine(workFolder, newName);
            foreach (string name in names.Where(name => name != newName)) newNames.Add(name, newName);
            if (packed.TryAdd(newName, newName == ownName ? file : copy) && newName != ownName) File.Copy(file, copy);
        }
        for (int i = 0; i < world.Levels.Length; i++)
        {
            world.Copy(i, Path.Combine(workFolder, LevelFiles.MainLevel), newNames, out string copy);
            Files.Add(copy);
        }
        Files.AddRange(packed.Values);
        IsUploadable = !world.NeedsMod;
    }
}
