/*
 * Turns the parsed object of a level file into the state of an event. Decode finds the definition
 * by type name, sets the head fields, lets FixDefaultValues rewrite older members and then has
 * ReadProperties build data, disabled and dormant. That order matters, since each step uses info
 * and the dictionary as the step before left them. The passed dictionary may therefore come back
 * changed.
 */
namespace Tessaroon;

// Reading from the objects of a level file, of any version.
public sealed partial class LevelEvent
{
    /// <summary>
    /// Inclusive: a level of version 12 is still converted, one of version 13 is not.
    /// </summary>
    private const int LastVersionWithLocksInComponents = 12;
    private const string ComponentsKey = "components";

    public enum DecodeResult
    {
        Success,
        /// <summary>
        /// Returned before a field is assigned, so the event keeps its earlier state.
        /// </summary>
        NoTypeFound,
    }

    /// <summary>Reads an event object of a level file.</summary>
    /// <param name="level">The level it belongs to, whose version decides what is upgraded.</param>
    public LevelEvent(Dictionary<string, object?> dict, LevelData? level = null)
    {
        // Placeholder only: Decode assigns info, or returns NoTypeFound and the constructor
        // throws.
        info = null!;
        data = new PropertyMap<object?>();
        disabled = new PropertyMap<bool>();
        if (Decode(dict, level: level) == DecodeResult.NoTypeFound)
            throw new FormatException($"no event is called {Json.Write(dict.GetValueOrDefault(EditorConstants.key_eventType))}");
    }

    /// <param name="explicitEventType">The type when the object does not name it: a settings block.</param>
    /// <param name="isGlobal">Looks among the settings instead of the events.</param>
    public DecodeResult Decode(
        Dictionary<string, object?> dict, string? explicitEventType = null, bool isGlobal = false, LevelData? level = null)
    {
        // The explicit type wins. An event type that is not a string counts as missing.
        string? typeName = explicitEventType ?? dict.GetValueOrDefault(EditorConstants.key_eventType) as string;
        IReadOnlyDictionary<string, LevelEventInfo> definitions = isGlobal ? LevelDefinitions.Settings : LevelDefinitions.Events;
        if (typeName == null || !definitions.TryGetValue(typeName, out LevelEventInfo? definition))
            return DecodeResult.NoTypeFound;

        // Needed before FixDefaultValues, which switches on eventType and looks members up in
        // info.
        info = definition;
        eventType = definition.type;
        // Without this member the floor stays as it was, which is NoFloor for a new event.
        if (dict.TryGetValue(EditorConstants.key_floor, out object? tile)) floor = LevelValues.ToInt(tile);
        isSwitchedOn = FlagOf(dict, EditorConstants.key_active, true);
        // Where it is a property, it says what the event does and not how the editor shows it.
        visible = info.propertiesInfo.ContainsKey(EditorConstants.key_visible) || FlagOf(dict, EditorConstants.key_visible, true);
        locked = FlagOf(dict, EditorConstants.key_locked, false);
        // Has to come before ReadProperties, which would give a missing member its default and
        // mark it as off.
        FixDefaultValues(dict);
        ReadProperties(dict, level);
        return DecodeResult.Success;
    }

    /// <summary>
    /// Leaves info and eventType alone, so the other event must have the same definition for its
    /// keys to fit.
    /// </summary>
    internal void TakeOver(LevelEvent other) =>
        (data, disabled, dormant, floor, isSwitchedOn, visible, locked) =
        (other.data, other.disabled, other.dormant, other.floor, other.isSwitchedOn, other.visible, other.locked);

    private void ReadProperties(Dictionary<string, object?> dict, LevelData? level)
    {
        EventLayout layout = info.Layout;
        var values = new object?[layout.Properties.Length];
        var isOff = new bool[values.Length];
        for (int i = 0; i < values.Length; i++)
        {
            PropertyInfo property = layout.Properties[i];
            // A missing member gets the default and counts as off; one that is present but null
            // still goes through Read.
            isOff[i] = !dict.TryGetValue(property.name, out object? json);
            values[i] = isOff[i] ? property.value_default : Read(property, json, level);
        }
        data = new PropertyMap<object?>(layout.Keys, values);
        disabled = new PropertyMap<bool>(layout.Keys, isOff);
        dormant = null;
        if (layout.FilterProperties is { } filter && dict.TryGetValue(filter.name, out object? parameters))
            ReadFilterProperties(parameters);
        // Runs once data and disabled are filled, because the conversion reads "scale" from them
        // and writes the lock properties into them.
        if (level is { version: <= LastVersionWithLocksInComponents } && info.propertiesInfo.ContainsKey(ComponentsKey)
            && dict.GetValueOrDefault(ComponentsKey) is string { Length: > 0 } text)
        {
            // Whoever saves the level next: its locks are for players without advanced events too.
            dict[ComponentsKey] = TakeLocksFromComponents(text, level);
            // The key can be absent from data while the definition has it; then only the
            // dictionary carries the shortened text, for ReadDormant to pick up.
            if (data.ContainsKey(ComponentsKey)) data[ComponentsKey] = dict[ComponentsKey];
        }
        // Comes last so that it reads the members as rewritten above.
        if (!LevelEventInfo.AreProEventsUsable) ReadDormant(dict, level);
    }

    private void ReadDormant(Dictionary<string, object?> dict, LevelData? level)
    {
        foreach (PropertyInfo property in info.propertiesInfo.Values)
        {
            // Only members present in the file are kept, so saving adds no defaults for them.
            // Without any, dormant stays null.
            if (!property.pro || !dict.TryGetValue(property.name, out object? json)) continue;
            (dormant ??= new PropertyMap<object?>()).Add(property.name, Read(property, json, level));
        }
    }

    private object? Read(PropertyInfo property, object? json, LevelData? level)
    {
        try
        {
            object? value = property.Decode(json, out bool isChanged);
            if (isChanged) level?.NoteChange($"\"{property.name}\" of {info.name}, {Json.Write(json)}, is now {value}");
            return value;
        }
        catch (FormatException error)
        {
            // Adds the property and event to the message and keeps the cause; other exception
            // types pass through unchanged.
            throw new FormatException($"\"{property.name}\" of {info.name}: {error.Message}", error);
        }
    }

    /// <summary>The text holds the members of an object without its braces; each becomes an entry of its own.</summary>
    private void ReadFilterProperties(object? json)
    {
        var members = (Dictionary<string, object?>)Json.Parse("{" + LevelValues.ToText(json) + "}")!;
        foreach ((string name, object? member) in members)
        {
            // Whole numbers become floats too, so 2 is stored as 2f. A bool, a null or a list of
            // three gives null and is skipped.
            object? value = member switch
            {
                int or float => LevelValues.ToFloat(member),
                string => member,
                List<object?> { Count: 2 } => LevelValues.ToVector2(member),
                _ => null,
            };
            if (value == null) continue;
            // Names within the parsed members are unique, so a clash is with a property that data
            // already holds.
            if (data.ContainsKey(name)) throw new FormatException($"{info.name} has \"{name}\" twice");
            data[name] = value;
            disabled[name] = false;
        }
    }

    private static bool FlagOf(Dictionary<string, object?> dict, string key, bool otherwise) =>
        dict.TryGetValue(key, out object? value) ? LevelValues.ToBool(value) : otherwise;
}
