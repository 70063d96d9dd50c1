namespace Tessaroon;

// What each kind of property has of its own: limits, default and usual control.
public sealed partial class PropertyInfo
{
    private const string EnumPrefix = "Enum:";

    private void ReadKind(string kind)
    {
        switch (kind)
        {
            case "Bool":
                Be(PropertyType.Bool, Flag("default"), ControlType.ToggleGroup);
                break;
            case "Int":
                (int_min, int_max) = (Whole("min", int_min), Whole("max", int_max));
                Be(PropertyType.Int, Whole("default", 0), ControlType.InputField);
                break;
            case "Float":
                (float_min, float_max) = (Number("min", float_min), Number("max", float_max));
                Be(PropertyType.Float, Number("default", 0), ControlType.InputField);
                break;
            case "String":
                ReadTextRules();
                Be(PropertyType.String, stringDropdown ? Text("default") ?? "" : DefaultText(), ControlType.InputField);
                break;
            case "Text":
                Be(PropertyType.LongString, DefaultText(), ControlType.LongInputField);
                break;
            case "Color":
                color_usesAlpha = Flag("usesAlpha", true);
                Be(PropertyType.Color, Text("default") ?? (color_usesAlpha ? "ffffffff" : "ffffff"), ControlType.ColorPicker);
                break;
            case "File":
                fileType = QelUtils.ToEnum(Text("fileType"), FileType.Audio);
                Be(PropertyType.File, Text("default") ?? "", ControlType.File);
                break;
            case "Vector2":
                vector2_allowEmpty = Flag("allowEmpty");
                (minVec, maxVec) = (Vector("min", minVec), Vector("max", maxVec));
                Be(PropertyType.Vector2, Vector("default", Vector2.Zero));
                break;
            case "Tile":
                (enumType, enumTypeString) = (typeof(TileRelativeTo), nameof(TileRelativeTo));
                (int_min, int_max) = (Whole("min", int_min), Whole("max", int_max));
                Be(PropertyType.Tile, Default(LevelValues.ToTile, (0, TileRelativeTo.ThisTile)));
                break;
            case "Rating":
                Be(PropertyType.Rating, Whole("default", 0));
                break;
            case "Array":
                Be(PropertyType.Array, Default(LevelValues.ToArray, []));
                break;
            case "FloatPair":
                floatPairIsRange = Flag("isRange", true);
                (floatPairMin, floatPairMax) = (Number("min", floatPairMin), Number("max", floatPairMax));
                floatPairStep = Number("step", floatPairStep);
                Be(PropertyType.FloatPair, Default<object?>(static pair => LevelValues.ToFloatPair(pair), null),
                    ControlType.FloatPair);
                break;
            case "Vector2Range":
                floatPairIsRange = Flag("isRange", true);
                Be(PropertyType.Vector2Range, Default<object?>(static json => LevelValues.ToVector2Range(json), null));
                break;
            case "MinMaxGradient":
                Be(PropertyType.MinMaxGradient, Default(SerializedMinMaxGradient.Decode, SerializedMinMaxGradient.Default),
                    ControlType.MinMaxGradient);
                break;
            case "ParticlePlayback":
                Be(PropertyType.ParticlePlayback, null, ControlType.ParticlePlayback);
                break;
            case "Note":
                noteKey = Text("noteKey") ?? $"editor.{levelEventInfo?.name}.{name}.note";
                Be(PropertyType.Note, null);
                break;
            case "Export" or "List" or "FilterProperties":
                Be(Enum.Parse<PropertyType>(kind), null);
                break;
            default:
                if (kind.StartsWith(EnumPrefix, StringComparison.Ordinal)) ReadEnum(kind[EnumPrefix.Length..]);
                else Log.Warning($"didn't recognize type: {kind}");
                break;
        }
    }

    private void Be(PropertyType kind, object? defaultValue, ControlType usualControl = ControlType.NotAssigned)
    {
        type = kind;
        value_default = defaultValue;
        controlType = usualControl;
    }

    private void ReadTextRules()
    {
        (string_minLength, string_maxLength) = (Whole("minLength", string_minLength), Whole("maxLength", string_maxLength));
        string_needsUnicode = Flag("needsUnicode", true);
        string_localizable = Flag("localizable");
    }

    private void ReadEnum(string typeName)
    {
        enumTypeString = typeName;
        enumType = LevelEnumerations.Find(typeName);
        if (!dict.ContainsKey("default"))
            Log.Warning($"Default value for type: {typeName} doesn't exist; it should for enums.");
        Be(PropertyType.Enum, Default(json => LevelValues.ToEnum(json, enumType), 0), ControlType.Dropdown);
    }

    private T Default<T>(Func<object?, T> read, T otherwise) => Member("default", read, otherwise);

    /// <summary>Defaults of texts are localization keys, so that a new level speaks the player's language.</summary>
    private string DefaultText() => Text("default") is { } key ? QelString.Get(key) : "";
}
