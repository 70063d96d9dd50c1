/*
 * Collects the parts of a level and writes them as indented JSON. Callers fill Directions,
 * Settings and the events, and Save turns them into angleData, settings and actions, beside a list
 * of decorations that is left empty.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tessaroon.Studio;

/// <summary>A level on its way to a file: directions, settings and events, as level files name them.</summary>
public sealed class LevelSheet
{
    private static readonly JsonSerializerOptions readable = new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    /// <summary>
    /// Sorted by tile, so the actions come out in the order of the road, whatever the order of the
    /// Add calls; events on the same tile keep theirs.
    /// </summary>
    private readonly SortedDictionary<int, List<JsonObject>> events = [];

    public List<double> Directions { get; } = [];
    public Dictionary<string, object> Settings { get; } = [];

    public void Add(int tile, string type, params (string Name, object Value)[] properties)
    {
        if (!events.TryGetValue(tile, out List<JsonObject>? onTile)) events[tile] = onTile = [];
        var entry = new JsonObject { ["floor"] = tile, ["eventType"] = type };
        foreach ((string name, object value) in properties) entry[name] = JsonSerializer.SerializeToNode(value);
        onTile.Add(entry);
    }

    /// <summary>
    /// The folder must exist already; an older file at the path is overwritten.
    /// </summary>
    public void Save(string path)
    {
        var settings = new JsonObject { ["version"] = 15 };
        foreach ((string name, object value) in Settings) settings[name] = JsonSerializer.SerializeToNode(value);
        var level = new JsonObject
        {
            ["angleData"] = new JsonArray(Directions.Select(direction => (JsonNode)JsonValue.Create(direction)).ToArray()),
            ["settings"] = settings,
            ["actions"] = new JsonArray(events.Values.SelectMany(onTile => onTile).ToArray<JsonNode>()),
            ["decorations"] = new JsonArray(),
        };
        File.WriteAllText(path, level.ToJsonString(readable));
    }
}
