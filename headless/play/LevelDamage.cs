/*
 * Parses a level's JSON into dictionaries and lists, changes them in place a random number of
 * times, and writes them back as text. Each change either overwrites a setting, an angle or a
 * value of an event, drops the leading angles, or appends a made-up event. The choices all come
 * from the Random given to the constructor, so the same seed, level and event definitions give the
 * same damage. GCS.levelEventsInfo must be filled beforehand, because new events are built from
 * its definitions.
 */
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>
/// Damages a level file as careless or malicious editing would: wrong types, absurd numbers, missing tiles and additional events.
/// </summary>
internal sealed class LevelDamage(Random random)
{
    private const int MaxChanges = 30;

    /// <summary>
    /// The lists in here are shared by the levels they are put into. That works because a change
    /// only replaces values of settings and events, and doesn't edit such a list in place.
    /// </summary>
    private static readonly object?[] absurdValues =
    [
        -1, 0, 1, 2, 99, int.MaxValue, int.MinValue, 1e9f, -1e9f, 1e30f, 1e-30f, 0.5f, null, true, "", "?", "NaN", "1e999",
        "../\ud800",
        "ffffff", "Enabled", "all tag1", new List<object?>(), new List<object?> { 1e9f, -1 }, new List<object?> { null, 0 },
        new List<object?> { int.MaxValue, "ThisTile" }, new List<object?> { int.MinValue, "End" },
    ];

    public string Damage(string original)
    {
        // The root has to be a JSON object; the cast fails for an array, for example.
        var level = (Dictionary<string, object?>)Json.Parse(original)!;
        for (int i = random.Next(1, MaxChanges); i > 0; i--) ApplyRandomChange(level);
        return Json.Write(level);
    }

    private void ApplyRandomChange(Dictionary<string, object?> level)
    {
        // A missing entry and one of the wrong type both become null, which the guards below treat
        // alike.
        List<object?>? angles = level.GetValueOrDefault("angleData") as List<object?>,
            events = level.GetValueOrDefault("actions") as List<object?>;
        // A value of the wrong type can keep the whole level from loading, so most changes are of another kind.
        switch (random.Next(40))
        {
            case 0 when level["settings"] is Dictionary<string, object?> { Count: > 0 } settings:
                settings[PickOne([.. settings.Keys])] = PickOne(absurdValues);
                break;
            case 1 or 2 or 3 when angles is { Count: > 0 }:
                angles[random.Next(angles.Count)] = PickOne<object?>([999, 0, 0.001f, 180, 359.9999f, -90, 1e9f, 1e30f]);
                break;
            case 4 when angles is { Count: > 0 }:
                // Removes 0 to Count - 1 angles, so at least one stays. Events keep their floor
                // numbers and may then point to other tiles or past the end.
                angles.RemoveRange(0, random.Next(angles.Count));
                break;
            case 5 when events is { Count: > 0 } && PickOne([.. events]) is Dictionary<string, object?> { Count: > 0 } existingEvent:
                existingEvent[PickOne([.. existingEvent.Keys])] = PickOne(absurdValues);
                break;
            default:
                // Reached for 34 of the 40 numbers, and also if the guard of a drawn case fails,
                // such as 2 for a level without angles. Without a list of events, nothing changes.
                events?.Add(MakeRandomEvent(angles?.Count ?? 10));
                break;
        }
    }

    /// <summary>A random event, some of whose values are at or beyond their limits.</summary>
    private Dictionary<string, object?> MakeRandomEvent(int tiles)
    {
        LevelEventInfo info = PickOne([.. GCS.levelEventsInfo.Values]);
        // With 3 angles, the floor is 0 to 3; with 8 or more, it is 0 to 8, so that events gather
        // near the start.
        var newEvent = new Dictionary<string, object?> { ["floor"] = random.Next(Math.Min(tiles, 8) + 1), ["eventType"] = info.name };
        foreach (PropertyInfo property in info.propertiesInfo.Values)
            if (!property.isFloor && (info.isDecoration || random.Next(3) == 0)) newEvent[property.name] = RandomValueFor(property);
        return newEvent;
    }

    /// <summary>
    /// One enum value in five is a number from -2 to 199 instead of a name. Types without a case of
    /// their own get their default if it is a simple value, otherwise null.
    /// </summary>
    private object? RandomValueFor(PropertyInfo property)
    {
        // These must stay float literals: they are boxed, and unboxing an int as a float would
        // throw.
        float number = (float)PickOne<object>([-1f, 0f, 0.01f, 1f, 7f, 1000f, 1e9f, -1e9f, 1e30f]);
        // 1e30f doesn't fit into an int, so whole numbers are clamped first. The upper limit is
        // 2e9f because int.MaxValue becomes 2147483648 as a float, which is one too large.
        return property.type switch
        {
            PropertyType.Int or PropertyType.Rating => (int)Math.Clamp(number, int.MinValue, 2e9f),
            PropertyType.Float => number,
            PropertyType.Bool => random.Next(2) == 0,
            PropertyType.Enum => random.Next(5) == 0 ? random.Next(-2, 200) : PickOne(Enum.GetNames(property.enumType!)),
            PropertyType.Vector2 or PropertyType.FloatPair =>
                new List<object?> { number, random.Next(4) == 0 ? null : random.Next(10) },
            PropertyType.Vector2Range => new List<object?> { new List<object?> { number, 0 }, new List<object?> { 1, number } },
            PropertyType.Tile =>
                new List<object?> { (int)Math.Clamp(number, -2e9f, 2e9f), PickOne(Enum.GetNames<TileRelativeTo>()) },
            PropertyType.Color or PropertyType.MinMaxGradient => "ff000080",
            PropertyType.File => PickOne(["moon.png", "dots.png", "arrow.png", "missing.png", "../moon.png"]),
            PropertyType.String or PropertyType.LongString => PickOne(["", "tag1", "tag1 tag2", "a", "scrFloor.x(1,2)"]),
            _ => property.value_default is float or int or string or bool ? property.value_default : null,
        };
    }

    /// <summary>
    /// The array must not be empty: Next(0) returns 0, which is then out of range.
    /// </summary>
    private T PickOne<T>(T[] choices) => choices[random.Next(choices.Length)];
}
