using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Tessaroon.Tests.Level;

/// <summary>
/// Code reads the properties of events by name, so a typo would only show in play. These tests search the game's source code for
/// such names, and check that each is defined and read as its own type.
/// </summary>
public partial class PropertyReadTests : LevelTest
{
    private static readonly string gameFolder = Path.GetFullPath(Path.Combine(SourceFolder(), "..", "..", "game"));
    private static readonly Dictionary<string, string> sources = Directory.GetFiles(gameFolder, "*.cs",
        SearchOption.AllDirectories)
        .Where(static path => !path.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}"))
        .ToDictionary(static path => Path.GetRelativePath(gameFolder, path), File.ReadAllText);

    [Fact]
    public void Effects_only_read_properties_that_their_events_have()
    {
        Match[] bindings = sources.Values.SelectMany(static text => Binding().Matches(text)).ToArray();
        Assert.True(bindings.Length > 25, $"{bindings.Length} effects found");
        List<string> faults = [];
        foreach (Match binding in bindings)
        {
            LevelEventInfo info = GCS.levelEventsInfo[binding.Groups["type"].Value];
            var declaration = new Regex($@"class {binding.Groups["effect"].Value}\b");
            foreach ((string path, string text) in sources.Where(source => declaration.IsMatch(source.Value)))
                faults.AddRange(Read().Matches(text).Where(read => !Fits(read, info))
                    .Select(read => $"{path}: {read.Value} of {info.name}"));
        }
        Assert.Empty(faults);
    }

    [Fact]
    public void Every_property_that_is_read_is_defined_somewhere()
    {
        LevelEventInfo[] all = [.. GCS.levelEventsInfo.Values, .. GCS.settingsInfo.Values];
        Match[] reads = sources.Values.SelectMany(static text => Read().Matches(text)).ToArray();
        Assert.True(reads.Length > 100, $"{reads.Length} reads found");
        Assert.Empty(reads.Where(read => !Array.Exists(all, info => Fits(read, info))).Select(static read => read.Value)
            .Distinct());
    }

    private static bool Fits(Match read, LevelEventInfo info)
    {
        if (!info.propertiesInfo.TryGetValue(read.Groups["key"].Value, out PropertyInfo? property)) return false;
        string kind = read.Groups["kind"].Value;
        return kind switch
        {
            "" => true,
            "Int" or "<int>" => property.type is PropertyType.Int or PropertyType.Rating,
            "String" or "<string>" =>
                property.type is PropertyType.String or PropertyType.LongString or PropertyType.Color or PropertyType.File,
            "<(int, TileRelativeTo)>" => property.type == PropertyType.Tile,
            "<(Vector2, Vector2)>" => property.type == PropertyType.Vector2Range,
            _ when property.type == PropertyType.Enum => kind == $"<{property.enumTypeString}>",
            _ => kind.Trim('<', '>').Equals(property.type.ToString(), StringComparison.OrdinalIgnoreCase),
        };
    }

    private static string SourceFolder([CallerFilePath] string path = "") => Path.GetDirectoryName(path)!;

    [GeneratedRegex(@"\[LevelEventType\.(?<type>\w+)\] =\s+(?:Effect|new\(static tile => .*?(?:Add|Get))<(?<effect>ffx\w+)>")]
    private static partial Regex Binding();

    /// <summary>
    /// Finds code that reads a property of an event, or whether it is enabled, through one of the usual variable names. The
    /// "kind" is the type that it is read as, if the code says so.
    /// </summary>
    [GeneratedRegex("""\b(?:evnt|ev|levelEvent|sourceLevelEvent|\w+Settings)(?:\.Get(?:IfUsed)?(?<kind>\w*(?:<[^"]+?>)?)\(|\.data\.\w+\(|(?:\.data|\.disabled)?\[)"(?<key>\w+)"[\])]""")]
    private static partial Regex Read();
}
