/*
 * Interprets the kind that a definition gives for a property, such as "Int" or "Enum:Ease", and
 * sets the property's type, default, control and limits from it. ReadKind is the entry: it has
 * ReadRules fill in the limits and flags, then picks type, default and control in one switch. The
 * defaults come from the "default" member through small readers, with a fallback for each kind
 * that can have one. The limits set here are those that Limit later applies to values from level
 * files.
 */
namespace Tessaroon;

// What each kind of property has of its own: limits, default and usual control.
public sealed partial class PropertyInfo
{
    /// <summary>
    /// The rest of the kind is the type's name: "Enum:Ease" gives "Ease".
    /// </summary>
    private const string EnumPrefix = "Enum:";

    /// <summary>
    /// Needs dict, name, levelEventInfo and stringDropdown to be set already, as the readers below
    /// use them and nothing here sets them.
    /// </summary>
    private void ReadKind(string kind)
    {
        // Has to come first, because defaults depend on it: a Color without a default becomes
        // "ffffffff" if usesAlpha is true and "ffffff" if not.
        ReadRules(kind);
        (PropertyType, object?, ControlType) own = kind switch
        {
            "Bool" => (PropertyType.Bool, Flag("default"), ControlType.ToggleGroup),
            "Int" => (PropertyType.Int, Whole("default", 0), ControlType.InputField),
            "Float" => (PropertyType.Float, Number("default", 0), ControlType.InputField),
            "String" => (PropertyType.String, stringDropdown ? Text("default") ?? "" : DefaultText(), ControlType.InputField),
            "Text" => (PropertyType.LongString, DefaultText(), ControlType.LongInputField),
            "Color" =>
                (PropertyType.Color, Text("default") ?? (color_usesAlpha ? "ffffffff" : "ffffff"), ControlType.ColorPicker),
            "File" => (PropertyType.File, Text("default") ?? "", ControlType.File),
            "Vector2" => (PropertyType.Vector2, Vector("default", Vector2.Zero), ControlType.NotAssigned),
            "Tile" => (PropertyType.Tile, ReadTile(), ControlType.NotAssigned),
            "Rating" => (PropertyType.Rating, Whole("default", 0), ControlType.NotAssigned),
            "Array" => (PropertyType.Array, Default(LevelValues.ToArray, []), ControlType.NotAssigned),
            "FloatPair" => (PropertyType.FloatPair, Default<object?>(static json => LevelValues.ToFloatPair(json), null),
                ControlType.FloatPair),
            "Vector2Range" => (PropertyType.Vector2Range, Default<object?>(static json => LevelValues.ToVector2Range(json), null),
                ControlType.NotAssigned),
            "MinMaxGradient" => (PropertyType.MinMaxGradient,
                Default(SerializedMinMaxGradient.Decode, SerializedMinMaxGradient.Default), ControlType.MinMaxGradient),
            "ParticlePlayback" => (PropertyType.ParticlePlayback, null, ControlType.ParticlePlayback),
            "Note" or "Export" or "List" or "FilterProperties" => (Enum.Parse<PropertyType>(kind), null, ControlType.NotAssigned),
            _ when kind.StartsWith(EnumPrefix, StringComparison.Ordinal) =>
                (PropertyType.Enum, ReadEnum(kind[EnumPrefix.Length..]), ControlType.Dropdown),
            _ => default,
        };
        (type, value_default, controlType) = own;
        // An unknown kind only causes a warning: the property stays without type, default or
        // control, and Decode hands its JSON values on as they are. An unknown enumeration, by
        // contrast, throws in ReadEnum.
        if (type == PropertyType.NotAssigned) Log.Warning($"didn't recognize type: {kind}");
    }

    /// <summary>What only some kinds have stays at its usual value for the others.</summary>
    private void ReadRules(string kind)
    {
        (string_minLength, string_maxLength) = (Whole("minLength", string_minLength), Whole("maxLength", string_maxLength));
        string_needsUnicode = Flag("needsUnicode", true);
        string_localizable = Flag("localizable");
        color_usesAlpha = Flag("usesAlpha", true);
        fileType = QelUtils.ToEnum(Text("fileType"), FileType.Audio);
        vector2_allowEmpty = Flag("allowEmpty");
        floatPairIsRange = Flag("isRange", true);
        floatPairStep = Number("step", floatPairStep);
        // The names "min" and "max" are shared, but hold whole numbers, fractions or vectors
        // depending on the kind, so they can't be read before the kind is known.
        switch (kind)
        {
            case "Int" or "Tile":
                (int_min, int_max) = (Whole("min", int_min), Whole("max", int_max));
                break;
            case "Float":
                (float_min, float_max) = (Number("min", float_min), Number("max", float_max));
                break;
            case "Vector2":
                (minVec, maxVec) = (Vector("min", minVec), Vector("max", maxVec));
                break;
            case "FloatPair":
                (floatPairMin, floatPairMax) = (Number("min", floatPairMin), Number("max", floatPairMax));
                break;
            case "Note":
                // A note "hint" of the event "Twirl" without a key of its own gets
                // "editor.Twirl.hint.note".
                noteKey = Text("noteKey") ?? $"editor.{levelEventInfo?.name}.{name}.note";
                break;
        }
    }

    /// <summary>
    /// The enumeration is fixed for tiles, so the definition doesn't name it. Without a default,
    /// the value is offset 0 from ThisTile.
    /// </summary>
    private object ReadTile()
    {
        (enumType, enumTypeString) = (typeof(TileRelativeTo), nameof(TileRelativeTo));
        return Default(LevelValues.ToTile, (0, TileRelativeTo.ThisTile));
    }

    private object ReadEnum(string typeName)
    {
        enumTypeString = typeName;
        // Must precede the call of Default below, whose reader uses enumType to convert the name.
        enumType = LevelEnumerations.Find(typeName);
        // A missing default is only worth a warning; reading goes on with 0.
        if (!dict.ContainsKey("default"))
            Log.Warning($"Default value for type: {typeName} doesn't exist; it should for enums.");
        return Default(json => LevelValues.ToEnum(json, enumType), 0);
    }

    /// <summary>
    /// FloatPair and Vector2Range state object? as T, because their fallback is null, which a value
    /// type can't hold.
    /// </summary>
    private T Default<T>(Func<object?, T> read, T otherwise) => Member("default", read, otherwise);

    /// <summary>Defaults of texts are localization keys, so that a new level speaks the player's language.</summary>
    private string DefaultText() => Text("default") is { } key ? QelString.Get(key) : "";
}
