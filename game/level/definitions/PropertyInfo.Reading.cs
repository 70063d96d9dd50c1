namespace Tessaroon;

// From the member of a level file to the value that an event holds.
public sealed partial class PropertyInfo
{
    /// <summary>Holds for all numbers: sums and products of larger ones are no numbers any more.</summary>
    private const int LargestNumber = 1_000_000_000;

    /// <summary>
    /// The nearest value that the definition allows: files come from anywhere, and what they ask for steers loops, counts and
    /// sizes.
    /// </summary>
    /// <param name="isChanged">The file held something else.</param>
    public object? Decode(object? json, out bool isChanged)
    {
        object? value = Decode(json), held = value;
        if (type != PropertyType.Enum) held = Limit(value);
        else if (json is int && !Enum.IsDefined(enumType!, value!)) held = value_default;
        isChanged = !ReferenceEquals(value, held);
        return held;
    }

    /// <summary>The same object when nothing is wrong with it. Empty parts stay empty.</summary>
    public object? Limit(object? value) => value switch
    {
        _ when ignoreRange => value,
        int number => Keep(value, Limit(number)),
        float number => Keep(value, Limit(number, float_min, float_max)),
        Vector2 vector => Keep(value, Limit(vector)),
        ValueTuple<int, TileRelativeTo> tile => Keep(value, (Limit(tile.Item1), Enum.IsDefined(tile.Item2) ? tile.Item2 : default)),
        ValueTuple<float, float> pair =>
            Keep(value, (Limit(pair.Item1, floatPairMin, floatPairMax), Limit(pair.Item2, floatPairMin, floatPairMax))),
        ValueTuple<Vector2, Vector2> range => Keep(value, (Limit(range.Item1), Limit(range.Item2))),
        _ => value,
    };

    private object? Decode(object? json) => type switch
    {
        // Most values come as they are held: they stay the same objects, which halves the memory of reading.
        PropertyType.Bool when json is bool => json,
        PropertyType.Int when json is int => json,
        PropertyType.Float when json is float => json,
        PropertyType.Bool => LevelValues.ToBool(json),
        PropertyType.Int or PropertyType.Rating => LevelValues.ToInt(json),
        PropertyType.Float => LevelValues.ToFloat(json),
        PropertyType.String or PropertyType.LongString or PropertyType.Color or PropertyType.File => LevelValues.ToText(json),
        PropertyType.Enum => LevelValues.ToEnum(json, enumType!),
        PropertyType.Vector2 => LevelValues.ToVector2(json),
        PropertyType.Tile => LevelValues.ToTile(json),
        PropertyType.Array => LevelValues.ToArray(json),
        PropertyType.FloatPair => LevelValues.ToFloatPair(json),
        PropertyType.Vector2Range => LevelValues.ToVector2Range(json),
        PropertyType.MinMaxGradient => SerializedMinMaxGradient.Decode(json),
        PropertyType.FilterProperties => null,
        _ => json,
    };

    /// <summary>Spares the new object when nothing has changed.</summary>
    private static object Keep<T>(object value, T limited) where T : struct =>
        EqualityComparer<T>.Default.Equals((T)value, limited) ? value : limited;

    private int Limit(int value) =>
        Math.Clamp(value, Math.Max(int_min, -LargestNumber), Math.Min(int_max, LargestNumber));

    private Vector2 Limit(Vector2 value) => new(Limit(value.X, minVec.X, maxVec.X), Limit(value.Y, minVec.Y, maxVec.Y));

    private static float Limit(float value, float min, float max) =>
        Clamp(value, MathF.Max(min, -LargestNumber), MathF.Min(max, LargestNumber));
}
