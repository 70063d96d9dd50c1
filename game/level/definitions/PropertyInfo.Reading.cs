namespace Tessaroon;

public sealed partial class PropertyInfo
{
    /// <summary>The member of a level file as the value that an event holds.</summary>
    public object? Decode(object? json) => type switch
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
}
