namespace Tessaroon;

// Reading from the objects of a level file, of any version.
public sealed partial class LevelEvent
{
    public enum DecodeResult
    {
        Success,
        NoTypeFound,
    }

    /// <summary>Reads an event object of a level file.</summary>
    /// <param name="level">The level it belongs to, whose version decides what is upgraded.</param>
    public LevelEvent(Dictionary<string, object?> dict, LevelData? level = null)
    {
        info = null!;
        if (Decode(dict, level: level) == DecodeResult.NoTypeFound)
            throw new FormatException($"no event is called {Json.Write(dict.GetValueOrDefault(EditorConstants.key_eventType))}");
    }

    /// <param name="explicitEventType">The type when the object does not name it: a settings block.</param>
    /// <param name="isGlobal">Looks among the settings instead of the events.</param>
    public DecodeResult Decode(
        Dictionary<string, object?> dict, string? explicitEventType = null, bool isGlobal = false, LevelData? level = null)
    {
        string? typeName = explicitEventType ?? dict.GetValueOrDefault(EditorConstants.key_eventType) as string;
        IReadOnlyDictionary<string, LevelEventInfo> definitions = isGlobal ? GCS.settingsInfo : GCS.levelEventsInfo;
        if (typeName == null || !definitions.TryGetValue(typeName, out LevelEventInfo? definition)) return DecodeResult.NoTypeFound;

        info = definition;
        eventType = definition.type;
        if (dict.TryGetValue(EditorConstants.key_floor, out object? tile)) floor = LevelValues.ToInt(tile);
        isSwitchedOn = FlagOf(dict, EditorConstants.key_active, true);
        visible = FlagOf(dict, EditorConstants.key_visible, true);
        locked = FlagOf(dict, EditorConstants.key_locked, false);
        FixDefaultValues(dict);
        ReadProperties(dict, level);
        return DecodeResult.Success;
    }

    internal void TakeOver(LevelEvent other) =>
        (data, disabled, dormant, floor, isSwitchedOn, visible, locked) =
        (other.data, other.disabled, other.dormant, other.floor, other.isSwitchedOn, other.visible, other.locked);

    private void ReadProperties(Dictionary<string, object?> dict, LevelData? level)
    {
        data = new PropertyMap<object?>(info.propertiesInfo.Count);
        disabled = new PropertyMap<bool>(info.propertiesInfo.Count);
        dormant = null;
        bool proIsUsable = LevelEventInfo.AreProEventsUsable;
        foreach ((string key, PropertyInfo property) in info.propertiesInfo)
        {
            if (property.isFloor || !property.encode) continue;
            bool isPresent = dict.TryGetValue(key, out object? json);
            try
            {
                if (property.pro && !proIsUsable)
                {
                    if (isPresent) ReadDormant(property, json, level);
                    continue;
                }
                disabled[key] = !isPresent;
                if (!isPresent) data[key] = property.value_default;
                else if (property.type == PropertyType.FilterProperties) ReadFilterProperties(key, json);
                else data[key] = property.Decode(json);
            }
            catch (FormatException error)
            {
                throw new FormatException($"\"{key}\" of {info.name}: {error.Message}", error);
            }
        }
    }

    private void ReadDormant(PropertyInfo property, object? json, LevelData? level)
    {
        if (property.name == "components" && level is { version: <= 12 } && json is string { Length: > 0 } components)
            json = TakeLocksFromComponents(components, level);
        (dormant ??= new PropertyMap<object?>()).Add(property.name, property.Decode(json));
    }

    /// <summary>The text holds the members of an object without its braces; each becomes an entry of its own.</summary>
    private void ReadFilterProperties(string key, object? json)
    {
        data[key] = null;
        var members = Json.Parse("{" + LevelValues.ToText(json) + "}") as Dictionary<string, object?>;
        foreach ((string name, object? member) in members!)
        {
            object? value = member switch
            {
                int or float => LevelValues.ToFloat(member),
                string => member,
                List<object?> { Count: 2 } => LevelValues.ToVector2(member),
                _ => null,
            };
            if (value == null) continue;
            if (info.propertiesInfo.ContainsKey(name)) throw new FormatException($"\"{name}\" is no parameter of a filter");
            data[name] = value;
            disabled[name] = false;
        }
    }

    private static bool FlagOf(Dictionary<string, object?> dict, string key, bool otherwise) =>
        dict.TryGetValue(key, out object? value) ? LevelValues.ToBool(value) : otherwise;
}
