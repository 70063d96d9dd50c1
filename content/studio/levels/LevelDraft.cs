using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tessaroon.Studio;

/// <summary>A level before it is saved: directions, settings and events, with the names that level files use.</summary>
public sealed class LevelDraft
{
    private readonly SortedDictionary<int, List<JsonObject>> events = [];
    private readonly List<JsonObject> decorations = [];

    public List<double> Directions { get; } = [];
    public Dictionary<string, object> Settings { get; } = [];
    /// <summary>Warnings for the author, printed when the level is saved: its file name isn't known before that.</summary>
    public List<string> Warnings { get; } = [];

    public void Add(int tile, string type, params (string Name, object Value)[] properties)
    {
        if (!events.TryGetValue(tile, out List<JsonObject>? onTile)) events[tile] = onTile = [];
        onTile.Add(MakeEntry(tile, type, properties));
    }

    public bool Has(int tile, string type) =>
        events.TryGetValue(tile, out List<JsonObject>? onTile) && onTile.Exists(entry => (string?)entry["eventType"] == type);

    /// <returns>The decoration's JSON object, which can still be changed before the level is saved.</returns>
    public JsonObject AddDecoration(int tile, params (string Name, object Value)[] properties)
    {
        JsonObject entry = MakeEntry(tile, "AddDecoration", properties);
        decorations.Add(entry);
        return entry;
    }

    /// <summary>Adds a decoration of any type, such as a text, a tile or a planet.</summary>
    public void AddDecoration(int tile, string type, params (string Name, object Value)[] properties) =>
        decorations.Add(MakeEntry(tile, type, properties));

    public void AddParticles(params (string Name, object Value)[] properties) =>
        decorations.Add(MakeEntry(0, "AddParticle", properties));

    /// <summary>Saves the level as the editor would write it, with its calculated difficulty, and prints the warnings.</summary>
    public void Save(string path)
    {
        foreach (string warning in Warnings) Console.Error.WriteLine($"{path}: {warning}");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, ToJson());
        if (GCS.levelEventsInfo.Count == 0) LevelDefinitions.Load();
        // Load the level with pro events, whatever the user's own setting is.
        Func<bool> previous = LevelEventInfo.CheckProEvents;
        LevelEventInfo.CheckProEvents = static () => true;
        try
        {
            var level = new LevelData();
            if (!level.LoadLevel(path, out LoadResult status)) throw new InvalidDataException($"{path} can't be read again: {status}");
            level.levelSettings["difficulty"] = Difficulty.Of(level);
            QelFile.WriteAllText(path, level.Encode());
        }
        finally
        {
            LevelEventInfo.CheckProEvents = previous;
        }
    }

    private string ToJson()
    {
        var settings = new JsonObject { ["version"] = 15 };
        foreach ((string name, object value) in Settings) settings[name] = JsonSerializer.SerializeToNode(value);
        return new JsonObject
        {
            ["angleData"] = new JsonArray(Directions.Select(direction => (JsonNode)JsonValue.Create(direction)).ToArray()),
            ["settings"] = settings,
            ["actions"] = new JsonArray(events.Values.SelectMany(onTile => onTile).ToArray<JsonNode>()),
            ["decorations"] = new JsonArray(decorations.ToArray<JsonNode>()),
        }.ToJsonString();
    }

    private static JsonObject MakeEntry(int tile, string type, (string Name, object Value)[] properties)
    {
        var entry = new JsonObject { ["floor"] = tile, ["eventType"] = type };
        foreach ((string name, object value) in properties) entry[name] = JsonSerializer.SerializeToNode(value);
        return entry;
    }
}
