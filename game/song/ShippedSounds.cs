using System.Collections.Concurrent;

namespace Tessaroon;

/// <summary>
/// The sounds that come with the game, found by name in the sounds folder and its subfolders. Most are small and needed again and
/// again, so they stay in memory.
/// </summary>
internal static class ShippedSounds
{
    private static readonly string[] extensions = [".ogg", ".wav", ".mp3"];
    private static readonly Lazy<Dictionary<string, string>> pathsByName = new(FindAllPaths);
    /// <summary>Null for missing or broken files, which are only logged once.</summary>
    private static readonly ConcurrentDictionary<string, Lazy<AudioClip?>> clips = new();

    public static AudioClip? Find(string name) =>
        clips.GetOrAdd(name, static name => new Lazy<AudioClip?>(() => ReadByName(name))).Value;

    /// <summary>Reads several sounds on a worker thread; missing ones are null.</summary>
    public static Task<AudioClip?[]> ReadInBackground(string[] names) => Task.Run(() => Array.ConvertAll(names, Find));

    /// <summary>The path of a song or sound in the folder of a world's built-in levels; null if there is none.</summary>
    public static string? FindPathInLevelFolder(string fileName, string levelName)
    {
        string pathWithoutExtension = Content.PathOf($"{GCNS.LevelFolder(levelName)}/{Path.GetFileNameWithoutExtension(fileName)}");
        return extensions.Select(extension => pathWithoutExtension + extension).FirstOrDefault(File.Exists);
    }

    public static AudioClip? ReadFromLevelFolder(string fileName, string levelName) =>
        FindPathInLevelFolder(fileName, levelName) is { } path ? Read(path, fileName) : null;

    private static Dictionary<string, string> FindAllPaths()
    {
        var paths = new Dictionary<string, string>();
        var folder = new DirectoryInfo(Content.PathOf("sounds"));
        if (!folder.Exists) return paths;
        foreach (FileInfo file in folder.EnumerateFiles("*", SearchOption.AllDirectories))
            if (extensions.Contains(file.Extension)) paths[Path.GetFileNameWithoutExtension(file.Name)] = file.FullName;
        return paths;
    }

    private static AudioClip? ReadByName(string name)
    {
        if (pathsByName.Value.TryGetValue(name, out string? path)) return Read(path, name);
        Log.Warning($"There is no sound called \"{name}\" below {Content.PathOf("sounds")}; it stays silent");
        return null;
    }

    private static AudioClip? Read(string path, string name)
    {
        try
        {
            return AudioFile.Read(path, name);
        }
        catch (InvalidDataException error)
        {
            Log.Error(error.Message);
            return null;
        }
    }
}
