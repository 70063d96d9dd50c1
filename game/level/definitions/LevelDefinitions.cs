/*
 * Turns the JSON file of definitions into two dictionaries, Events and Settings, which are empty
 * until Load has run. Load passes both lists through DecodeLevelEventInfoList, which skips
 * disabled entries and has Decode build a LevelEventInfo with its PropertyInfo objects. Categories
 * come last, because they are added to definitions already in Events. Mistakes that the decoders
 * detect travel up as exceptions, and Load rethrows them with the file's name.
 */
namespace Tessaroon;

/// <summary>
/// The definitions of all events and settings, read once by start-up and tools. Most mistakes in the file end the start-up with
/// an error message.
/// </summary>
public static class LevelDefinitions
{
    private const string FileName = "data/LevelEditorProperties.json";

    /// <summary>Definitions by name, in the order of the file.</summary>
    public static IReadOnlyDictionary<string, LevelEventInfo> Events { get; private set; } =
        new Dictionary<string, LevelEventInfo>();
    /// <summary>
    /// Settings blocks have the same form as events, but get no categories: these are looked up in
    /// Events only.
    /// </summary>
    public static IReadOnlyDictionary<string, LevelEventInfo> Settings { get; private set; } =
        new Dictionary<string, LevelEventInfo>();
    /// <summary>
    /// Spares converting a type to text at each use. Two members of LevelEventType with the same
    /// value would be a duplicate key here and make the class fail to initialize.
    /// </summary>
    public static IReadOnlyDictionary<LevelEventType, string> TypeNames { get; } =
        Enum.GetValues<LevelEventType>().ToDictionary(static type => type, static type => $"{type}");

    public static void Load()
    {
        // Outside the try block, so a missing file is reported as such and not as invalid data.
        string text = Content.ReadText(FileName)
            ?? throw new FileNotFoundException($"There are no event definitions: {FileName}");
        try
        {
            var file = (Dictionary<string, object?>)Json.Parse(text)!;
            Events = DecodeLevelEventInfoList((List<object?>)file["levelEvents"]!);
            Settings = DecodeLevelEventInfoList((List<object?>)file["settings"]!);
            // Must follow the assignment of Events, or no name would be found and the categories
            // would stay empty without an error.
            DecodeLevelEventCategoryList((List<object?>)file["categories"]!);
        }
        catch (Exception error)
            when (error is FormatException or InvalidCastException or KeyNotFoundException or ArgumentException)
        {
            // A missing member, a value of the wrong type and a duplicate name all end here. The
            // first exception is kept as the inner one.
            throw new InvalidDataException($"{FileName}: {error.Message}", error);
        }
    }

    public static Dictionary<string, LevelEventInfo> DecodeLevelEventInfoList(List<object?> entries)
    {
        var definitions = new Dictionary<string, LevelEventInfo>();
        foreach (Dictionary<string, object?> entry in GetEnabled(entries))
        {
            LevelEventInfo definition = Decode(entry);
            // Disabled entries are gone by now, so a disabled definition may share its name with
            // an enabled one.
            if (!definitions.TryAdd(definition.name, definition))
                throw new FormatException($"\"{definition.name}\" is defined twice");
        }
        return definitions;
    }

    public static void DecodeLevelEventCategoryList(List<object?> entries)
    {
        foreach (Dictionary<string, object?> entry in entries.Cast<Dictionary<string, object?>>())
        {
            var category = QelUtils.ParseEnum((string?)entry["name"], LevelEventCategory.Gameplay);
            // Names without a definition are passed over, as a disabled event may still be listed
            // under a tab.
            foreach (string name in ((List<object?>)entry["events"]!).Cast<string>())
                if (Events.TryGetValue(name, out LevelEventInfo? definition)) definition.categories.Add(category);
        }
    }

    private static LevelEventInfo Decode(Dictionary<string, object?> entry)
    {
        var name = (string)entry["name"]!;
        // Only "name" and "properties" are required. A missing allowFirstFloor stays null instead
        // of false, so that allowFirstFloorCheck can decide by whether the event has an
        // "angleOffset" property.
        var definition = new LevelEventInfo
        {
            name = name,
            type = QelUtils.ParseEnum(name, LevelEventType.None),
            stretchViewport = Flag(entry, "stretchViewport"),
            pro = Flag(entry, "pro"),
            allowFirstFloor = entry.TryGetValue("allowFirstFloor", out object? allow) ? (bool)allow! : null,
            isDecoration = Flag(entry, "isDecoration"),
            executionTime = QelUtils.ToEnum(entry.GetValueOrDefault("executionTime") as string, LevelEventExecutionTime.OnBar),
        };
        // An empty list counts as no groups, and useGroups stays false.
        if (entry.GetValueOrDefault("groups") is List<object?> { Count: > 0 } groups)
        {
            definition.useGroups = true;
            definition.groups = groups.Cast<Dictionary<string, object?>>().Select(group => DecodeGroup(group, name)).ToList();
        }
        foreach (Dictionary<string, object?> property in GetEnabled((List<object?>)entry["properties"]!))
        {
            // The definition already has its name at this point, which the property needs for its
            // usual note key.
            var info = new PropertyInfo(property, definition);
            if (!definition.propertiesInfo.TryAdd(info.name, info))
                throw new FormatException($"{name} has \"{info.name}\" twice");
        }
        return definition;
    }

    private static LevelEventInfo.Group DecodeGroup(Dictionary<string, object?> group, string eventName)
    {
        var name = (string)group["name"]!;
        // Without an icon of its own, a group "Main" of the event "Twirl" gets "Twirl/Main".
        return new LevelEventInfo.Group
        {
            name = name,
            icon = group.GetValueOrDefault("icon") as string ?? $"{eventName}/{name}",
            isDefault = Flag(group, "isDefault"),
        };
    }

    private static IEnumerable<Dictionary<string, object?>> GetEnabled(List<object?> entries) =>
        entries.Cast<Dictionary<string, object?>>().Where(static entry => Flag(entry, "enabled", true));

    /// <summary>
    /// The fallback is only for a missing key. A text such as "true" isn't converted, but fails the
    /// cast.
    /// </summary>
    private static bool Flag(Dictionary<string, object?> entry, string key, bool fallback = false) =>
        entry.TryGetValue(key, out object? value) ? (bool)value! : fallback;
}
