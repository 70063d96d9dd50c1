using System.Text.Json;
using System.Text.RegularExpressions;

namespace Tessaroon.Studio;

/// <summary>
/// Creates a story level for "./studio new T9 Lake": copies the small example level in this folder to its places in the game,
/// under new names, and adds it to each list that needs it.
/// </summary>
public static partial class NewLevel
{
    public const string Usage = "give a world in capital letters and a class name, as in ./studio new T9 Lake";
    private const string ExampleWorld = "T9", ExampleName = "Pond";

    private static readonly (string File, string Folder)[] files =
    [
        ("PondScore.cs", "game/level/scores"), ("Pond.cs", "content/studio/songs"), ("PondRoad.cs", "content/studio/levels"),
        ("PondLevel.cs", "game/scripted/pond"), ("PondFigure.cs", "game/scripted/pond"), ("pond.txt", "content/scenes"),
    ];

    /// <summary>
    /// The lists that need an entry for the new level. It is inserted after the last line that begins with <c>LinePrefix</c>.
    /// </summary>
    private static readonly (string File, string LinePrefix, string Line)[] lists =
    [
        ("game/level/scores/StoryScores.cs", "        [\"", """        ["T9-X"] = PondScore.Normal,"""),
        ("content/studio/levels/StoryWorlds.cs", "        (\"", """        ("T9/main", Pond.Write, PondRoad.Make),"""),
        ("game/scripted/story/StoryLevels.cs", "        [\"", """        ["T9-X"] = WithScript(static () => new PondLevel()),"""),
        ("content/localization/English/levels.txt", "T", "T9-X.title = Pond"),
        ("content/data/LevelMetadata.json", "\t},", """
            	"T9": {
            		"index": INDEX, "levelCount": 1, "speedTrial": 1.1, "hasCheckpoints": true, "internalLevel": true, "medalCount": 2,
            		"isDLC": true, "island": "Pemmel"
            	},
            """),
    ];

    /// <param name="root">Path of the repository.</param>
    /// <param name="world">Key of the new world, such as "T9".</param>
    /// <param name="name">What the names of files and classes begin with, such as "Lake".</param>
    /// <returns>Why no level could be created; null if it was created.</returns>
    public static string? Create(string root, string world, string name)
    {
        if (!WorldPattern.IsMatch(world) || !NamePattern.IsMatch(name)) return Usage;
        Dictionary<string, int> indices = IndicesOfWorlds(root);
        if (indices.ContainsKey(world)) return $"the world \"{world}\" already exists, see content/data/LevelMetadata.json";
        string[] newFiles = [.. files.Select(file => Path.Combine(root, Renamed(file.Folder), Renamed(file.File)))];
        if (FindExistingFile(root, newFiles) is { } existingFile)
            return $"{Path.GetRelativePath(root, existingFile)} already exists; choose another name than {name}";

        foreach ((string file, string folder) in files)
        {
            string text = File.ReadAllText(Path.Combine(root, "content/studio/first", file));
            // Remove the using directives from files for the game, which has global ones.
            if (folder.StartsWith("game/")) text = Usings.Replace(text, "");
            Directory.CreateDirectory(Path.Combine(root, Renamed(folder)));
            File.WriteAllText(Path.Combine(root, Renamed(folder), Renamed(file)), Renamed(text));
        }
        foreach ((string file, string linePrefix, string line) in lists)
            Insert(Path.Combine(root, file), linePrefix, Renamed(line).Replace("INDEX", $"{indices.Values.Max() + 1}"));
        return null;

        string Renamed(string text) =>
            text.Replace(ExampleWorld, world).Replace(ExampleName, name).Replace(ExampleName.ToLowerInvariant(), name.ToLowerInvariant());
    }

    private static Dictionary<string, int> IndicesOfWorlds(string root)
    {
        using JsonDocument data = JsonDocument.Parse(File.ReadAllText(Path.Combine(root, "content/data/LevelMetadata.json")));
        return data.RootElement.EnumerateObject()
            .ToDictionary(static world => world.Name, static world => world.Value.GetProperty("index").GetInt32());
    }

    /// <summary>
    /// Finds a file that is in the way: one of the new files, or a C# file of the same name anywhere in the repository.
    /// </summary>
    private static string? FindExistingFile(string root, string[] newFiles)
    {
        string[] classes = Directory.GetFiles(root, "*.cs", SearchOption.AllDirectories);
        return newFiles.FirstOrDefault(File.Exists)
            ?? classes.FirstOrDefault(path => newFiles.Any(file => Path.GetFileName(file) == Path.GetFileName(path)));
    }

    private static void Insert(string path, string linePrefix, string line)
    {
        List<string> lines = [.. File.ReadAllLines(path)];
        lines.Insert(lines.FindLastIndex(text => text.StartsWith(linePrefix)) + 1, line);
        File.WriteAllText(path, string.Join('\n', lines) + '\n');
    }

    [GeneratedRegex("^[A-Z][A-Z0-9]{0,3}$")]
    private static partial Regex WorldPattern { get; }

    [GeneratedRegex("^[A-Z][A-Za-z]+$")]
    private static partial Regex NamePattern { get; }

    [GeneratedRegex(@"^using .*\n+", RegexOptions.Multiline)]
    private static partial Regex Usings { get; }
}
