using System.Globalization;

namespace Tessaroon;

/// <summary>The definition of one property: its kind, default, limits, and when the editor shows it.</summary>
public sealed class PropertyInfo
{
    /// <summary>The key under which events and files hold the value.</summary>
    public string name;
    public string? groupName;
    public PropertyType type;
    /// <summary>All events with the default value share this object, so it must never be modified, only replaced.</summary>
    public object? value_default;
    public string? unit;
    public string? customLocalizationKey;
    public string? customLabel;
    /// <summary>
    /// Whether this is a pro property, which only works while <see cref="LevelEventInfo.AreProEventsUsable"/> is true.
    /// </summary>
    public bool pro;
    /// <summary>Whether the property can be switched off. While it is off, it has no effect and isn't saved.</summary>
    public bool canBeDisabled;
    public bool startEnabled = true;
    public string? placeholderKey;
    public string? placeholder;
    public bool stringDropdown;
    public bool invisible;
    public bool slider;
    public bool ignoreRange;
    public List<(string key, string value)> enableIfVals;
    public List<(string key, string value)> disableIfVals;
    public List<(string key, string value)> showIfVals;
    public List<(string key, string value)> hideIfVals;
    public bool required;
    /// <summary>False if the property isn't stored in files.</summary>
    public bool encode;
    /// <summary>Whether an edit requires applying the events to the tiles again, or rebuilding the whole path.</summary>
    public bool affectsFloors, affectsPath;
    public ControlType controlType;
    public bool isFloor;
    public LevelEventInfo? levelEventInfo;
    /// <summary>The definition as it was read.</summary>
    public Dictionary<string, object?> dict;

    public int int_min = int.MinValue, int_max = int.MaxValue;
    public float float_min = float.NegativeInfinity, float_max = float.PositiveInfinity;
    public int string_minLength = int.MinValue, string_maxLength = int.MaxValue;
    public bool string_needsUnicode = true, string_localizable;
    public bool color_usesAlpha = true;
    public FileType fileType;
    public Type? enumType;
    public string? enumTypeString;
    /// <summary>Values that the editor does not offer.</summary>
    public List<object> enumExceptions = [];
    public bool vector2_allowEmpty;
    public Vector2 minVec = new(float.NegativeInfinity), maxVec = new(float.PositiveInfinity);
    public bool floatPairIsRange = true;
    public float floatPairMin = int.MinValue, floatPairMax = 2147483648f, floatPairStep = 0.1f;
    public string? noteKey;
    /// <summary>The keys of a random property's <see cref="RandomMode"/> and of its second value.</summary>
    public string? randModeKey, randValueKey;

    // Reserved for the editor, which at present only sets isEnabled.
    public int order;
    /// <summary>The editor's control for the property.</summary>
    public Component? control;
    public bool isEnabled = true;

    private const string EnumPrefix = "Enum:";

    /// <summary>Limit for most numbers in files. Calculations with larger ones could overflow.</summary>
    private const int MaxNumber = 1_000_000_000;

    public PropertyInfo(Dictionary<string, object?> dict, LevelEventInfo? levelEventInfo)
    {
        this.dict = dict;
        this.levelEventInfo = levelEventInfo;
        name = ReadText("name") ?? "";
        isFloor = name == EditorConstants.key_floor;
        groupName = ReadText("group");
        unit = ReadText("unit");
        customLocalizationKey = ReadText("key");
        customLabel = ReadText("customLabel");
        pro = ReadFlag("pro");
        canBeDisabled = ReadFlag("canBeDisabled");
        startEnabled = !canBeDisabled || ReadFlag("startEnabled");
        placeholder = placeholderKey = ReadText("placeholder");
        stringDropdown = ReadFlag("stringDropdown");
        invisible = ReadFlag("invisible");
        slider = ReadFlag("slider");
        ignoreRange = ReadFlag("ignoreRange");
        enableIfVals = ReadConditions("enableIf");
        disableIfVals = ReadConditions("disableIf");
        showIfVals = ReadConditions("showIf");
        hideIfVals = ReadConditions("hideIf");
        required = ReadFlag("required");
        encode = ReadFlag("encode", true);
        affectsFloors = ReadFlag("affectsFloors");
        affectsPath = ReadFlag("affectsPath");
        randModeKey = ReadText("randModeKey");
        randValueKey = ReadText("randValueKey");

        ReadKind(ReadText("type") ?? "");
        if (enumType != null && dict.TryGetValue("except", out object? exceptions))
            enumExceptions = LevelValues.ToList(exceptions).ConvertAll(value => LevelValues.ToEnum(value, enumType));
        if (ReadText("control") is { } control) controlType = QelUtils.ParseEnum(control, ControlType.NotAssigned);
    }

    private string? ReadText(string key) => dict.GetValueOrDefault(key) as string;

    private bool ReadFlag(string key, bool fallback = false) => ReadMember(key, LevelValues.ToBool, fallback);
    private int ReadInt(string key, int fallback) => ReadMember(key, LevelValues.ToInt, fallback);
    private float ReadFloat(string key, float fallback) => ReadMember(key, LevelValues.ToFloat, fallback);
    private Vector2 ReadVector(string key, Vector2 fallback) => ReadMember(key, LevelValues.ToVector2, fallback);

    private T ReadMember<T>(string key, Func<object?, T> read, T fallback) =>
        dict.TryGetValue(key, out object? json) ? read(json) : fallback;

    /// <summary>Reads a flat list in which property keys and values alternate.</summary>
    private List<(string key, string value)> ReadConditions(string key)
    {
        if (dict.GetValueOrDefault(key) is not List<object?> texts) return [];
        if (texts.Count % 2 == 1)
        {
            Log.Warning("Not all keys have values");
            return [];
        }
        return texts.Chunk(2).Select(static pair => ((string)pair[0]!, (string)pair[1]!)).ToList();
    }

    private void ReadKind(string kind)
    {
        ReadLimitsAndOptions(kind);
        (PropertyType, object?, ControlType) own = kind switch
        {
            "Bool" => (PropertyType.Bool, ReadFlag("default"), ControlType.ToggleGroup),
            "Int" => (PropertyType.Int, ReadInt("default", 0), ControlType.InputField),
            "Float" => (PropertyType.Float, ReadFloat("default", 0), ControlType.InputField),
            "String" => (PropertyType.String, stringDropdown ? ReadText("default") ?? "" : ReadDefaultText(), ControlType.InputField),
            "Text" => (PropertyType.LongString, ReadDefaultText(), ControlType.LongInputField),
            "Color" =>
                (PropertyType.Color, ReadText("default") ?? (color_usesAlpha ? "ffffffff" : "ffffff"), ControlType.ColorPicker),
            "File" => (PropertyType.File, ReadText("default") ?? "", ControlType.File),
            "Vector2" => (PropertyType.Vector2, ReadVector("default", Vector2.Zero), ControlType.NotAssigned),
            "Tile" => (PropertyType.Tile, ReadDefaultTile(), ControlType.NotAssigned),
            "Rating" => (PropertyType.Rating, ReadInt("default", 0), ControlType.NotAssigned),
            "Array" => (PropertyType.Array, ReadDefault(LevelValues.ToArray, []), ControlType.NotAssigned),
            "FloatPair" => (PropertyType.FloatPair, ReadDefault<object?>(static json => LevelValues.ToFloatPair(json), null),
                ControlType.FloatPair),
            "Vector2Range" => (PropertyType.Vector2Range, ReadDefault<object?>(static json => LevelValues.ToVector2Range(json), null),
                ControlType.NotAssigned),
            "MinMaxGradient" => (PropertyType.MinMaxGradient,
                ReadDefault(SerializedMinMaxGradient.Decode, SerializedMinMaxGradient.Default), ControlType.MinMaxGradient),
            "ParticlePlayback" => (PropertyType.ParticlePlayback, null, ControlType.ParticlePlayback),
            "Note" or "Export" or "List" or "FilterProperties" => (Enum.Parse<PropertyType>(kind), null, ControlType.NotAssigned),
            _ when kind.StartsWith(EnumPrefix, StringComparison.Ordinal) =>
                (PropertyType.Enum, ReadDefaultEnumValue(kind[EnumPrefix.Length..]), ControlType.Dropdown),
            _ => default,
        };
        (type, value_default, controlType) = own;
        if (type == PropertyType.NotAssigned) Log.Warning($"didn't recognize type: {kind}");
    }

    /// <summary>Reads limits and options. Those that don't apply to this kind of property keep their usual values.</summary>
    private void ReadLimitsAndOptions(string kind)
    {
        (string_minLength, string_maxLength) = (ReadInt("minLength", string_minLength), ReadInt("maxLength", string_maxLength));
        string_needsUnicode = ReadFlag("needsUnicode", true);
        string_localizable = ReadFlag("localizable");
        color_usesAlpha = ReadFlag("usesAlpha", true);
        fileType = QelUtils.ToEnum(ReadText("fileType"), FileType.Audio);
        vector2_allowEmpty = ReadFlag("allowEmpty");
        floatPairIsRange = ReadFlag("isRange", true);
        floatPairStep = ReadFloat("step", floatPairStep);
        switch (kind)
        {
            case "Int" or "Tile":
                (int_min, int_max) = (ReadInt("min", int_min), ReadInt("max", int_max));
                break;
            case "Float":
                (float_min, float_max) = (ReadFloat("min", float_min), ReadFloat("max", float_max));
                break;
            case "Vector2":
                (minVec, maxVec) = (ReadVector("min", minVec), ReadVector("max", maxVec));
                break;
            case "FloatPair":
                (floatPairMin, floatPairMax) = (ReadFloat("min", floatPairMin), ReadFloat("max", floatPairMax));
                break;
            case "Note":
                noteKey = ReadText("noteKey") ?? $"editor.{levelEventInfo?.name}.{name}.note";
                break;
        }
    }

    private object ReadDefaultTile()
    {
        (enumType, enumTypeString) = (typeof(TileRelativeTo), nameof(TileRelativeTo));
        return ReadDefault(LevelValues.ToTile, (0, TileRelativeTo.ThisTile));
    }

    private object ReadDefaultEnumValue(string typeName)
    {
        enumTypeString = typeName;
        enumType = LevelEnumerations.Find(typeName);
        if (!dict.ContainsKey("default"))
            Log.Warning($"Default value for type: {typeName} doesn't exist; it should for enums.");
        return ReadDefault(json => LevelValues.ToEnum(json, enumType), 0);
    }

    private T ReadDefault<T>(Func<object?, T> read, T fallback) => ReadMember("default", read, fallback);

    /// <summary>Default texts are localization keys, translated when the definitions are read.</summary>
    private string ReadDefaultText() => ReadText("default") is { } key ? QelString.Get(key) : "";

    /// <summary>
    /// Converts a JSON value and clamps it to the definition's limits. Files come from anywhere, and their values control loops,
    /// counts and sizes.
    /// </summary>
    /// <param name="isCorrected">Whether the file contained a value that isn't allowed.</param>
    public object? Decode(object? json, out bool isCorrected)
    {
        object? value = Decode(json), corrected = value;
        if (type != PropertyType.Enum) corrected = Limit(value);
        else if (IsUndefinedEnumNumber(json)) corrected = value_default;
        isCorrected = !ReferenceEquals(value, corrected);
        return corrected;
    }

    public bool IsUndefinedEnumNumber(object? json) =>
        type == PropertyType.Enum && json is int && !Enum.IsDefined(enumType!, LevelValues.ToEnum(json, enumType!));

    /// <summary>
    /// Clamps a value to the limits, and returns the same object if nothing changes. Empty parts (NaN) become the default unless
    /// the definition allows them, because they would make positions invalid.
    /// </summary>
    public object? Limit(object? value) => value switch
    {
        _ when ignoreRange => value,
        int number => ReuseIfEqual(value, Limit(number)),
        float number => ReuseIfEqual(value, Limit(Validate(number))),
        Vector2 vector => ReuseIfEqual(value, Limit(Validate(vector))),
        ValueTuple<int, TileRelativeTo> tile => ReuseIfEqual(value, (Limit(tile.Item1), Enum.IsDefined(tile.Item2) ? tile.Item2 : default)),
        ValueTuple<float, float> pair => ReuseIfEqual(value, Limit(Validate(pair))),
        ValueTuple<Vector2, Vector2> range => ReuseIfEqual(value, Limit(range)),
        _ => value,
    };

    private object? Decode(object? json) => type switch
    {
        // Most values already have the right type. Keeping the same objects halves the memory needed for reading.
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

    /// <summary>Returns the same object if the value hasn't changed, which saves an allocation.</summary>
    private static object ReuseIfEqual<T>(object value, T limited) where T : struct =>
        EqualityComparer<T>.Default.Equals((T)value, limited) ? value : limited;

    private int Limit(int value) =>
        Math.Clamp(value, Math.Max(int_min, -MaxNumber), Math.Min(int_max, MaxNumber));

    private (Vector2, Vector2) Limit((Vector2, Vector2) range)
    {
        (Vector2 first, Vector2 second) = value_default is (Vector2 a, Vector2 b) ? (a, b) : default;
        return (Limit(QelUtils.SetIfNaN(range.Item1, first)), Limit(QelUtils.SetIfNaN(range.Item2, second)));
    }

    private static (float, float) Limit((float, float) pair) => (Limit(pair.Item1), Limit(pair.Item2));
    private static Vector2 Limit(Vector2 value) => new(Limit(value.X), Limit(value.Y));
    private static float Limit(float value) => Clamp(value, -MaxNumber, MaxNumber);

    public float Validate(float value) => ignoreRange ? value : Clamp(value, float_min, float_max);

    /// <param name="lastTile">Number of the open level's last tile.</param>
    public int Validate(int value, int lastTile = int.MaxValue)
    {
        if (ignoreRange) return value;
        return isFloor ? Math.Clamp(value, 0, lastTile) : Math.Clamp(value, int_min, int_max);
    }

    /// <param name="forceAllowEmpty">Allows empty parts, which leave values unchanged when several events are edited.</param>
    public Vector2 Validate(Vector2 value, bool forceAllowEmpty = false)
    {
        if (!vector2_allowEmpty && !forceAllowEmpty)
        {
            var usual = (Vector2)value_default!;
            value = QelUtils.SetIfNaN(value, usual);
        }
        return new Vector2(Clamp(value.X, minVec.X, maxVec.X), Clamp(value.Y, minVec.Y, maxVec.Y));
    }

    public (float, float) Validate((float, float) pair)
    {
        (float first, float second) = value_default is (float a, float b) ? (a, b) : (0f, 0f);
        return (LimitPart(pair.Item1, first), LimitPart(pair.Item2, second));

        float LimitPart(float part, float defaultValue) => Clamp(QelUtils.SetIfNaN(part, defaultValue), floatPairMin, floatPairMax);
    }

    /// <summary>Whether the editor shows the property for this event under the open group.</summary>
    public bool CheckIfShown(LevelEvent? currentEvent, string? group = null)
    {
        if (invisible || (levelEventInfo is { useGroups: true } && groupName != group)) return false;
        return (showIfVals.Count == 0 || ValueMatch(showIfVals, currentEvent))
            && (hideIfVals.Count == 0 || !ValueMatch(hideIfVals, currentEvent));
    }

    /// <summary>Whether the property is shown and can be edited.</summary>
    public bool CheckIfEnabled(LevelEvent? currentEvent, string? group = null) =>
        CheckIfShown(currentEvent, group)
        && (enableIfVals.Count == 0 || ValueMatch(enableIfVals, currentEvent))
        && (disableIfVals.Count == 0 || !ValueMatch(disableIfVals, currentEvent));

    /// <summary>
    /// Whether any of the properties has the value given with it. Some missing or switched-off values end the search, so later
    /// pairs don't count.
    /// </summary>
    public bool ValueMatch(List<(string key, string value)> pairs, LevelEvent? currentEvent)
    {
        if (currentEvent == null) return false;
        foreach ((string key, string expected) in pairs)
        {
            PropertyInfo property = levelEventInfo!.propertiesInfo[key];
            object? value = currentEvent[key];
            switch (property.type)
            {
                case PropertyType.Bool:
                    if ((value as bool? ?? false) == (expected is "true" or "Enabled")) return true;
                    break;
                case PropertyType.Int or PropertyType.Rating:
                    if (value is int number && number == LevelValues.ToInt(expected)) return true;
                    break;
                case PropertyType.Float:
                    if (value is float real && IsNear(real, LevelValues.ToFloat(expected))) return true;
                    break;
                case PropertyType.String or PropertyType.File or PropertyType.Enum or PropertyType.List:
                    if (value == null) return false;
                    if (value.ToString() == expected) return true;
                    break;
                case PropertyType.Vector2:
                    if (currentEvent.disabled.GetValueOrDefault(key)) return false;
                    if (value is Vector2 v && string.Create(CultureInfo.InvariantCulture, $"{v.X},{v.Y}") == expected)
                        return true;
                    break;
            }
        }
        return false;
    }

    /// <summary>NaN, which stands for an empty part, stays NaN.</summary>
    private static float Clamp(float value, float min, float max) => value < min ? min : value > max ? max : value;

    private static bool IsNear(float a, float b) =>
        MathF.Abs(a - b) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), 8 * float.Epsilon);
}
