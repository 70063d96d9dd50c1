namespace Tessaroon;

/// <summary>The definition of one property: its kind, default, limits, and when the editor shows it.</summary>
public sealed partial class PropertyInfo
{
    /// <summary>The key under which events and files hold the value.</summary>
    public string name;
    public string? groupName;
    public PropertyType type;
    /// <summary>Shared by all events that take it: replaced, never changed in place.</summary>
    public object? value_default;
    public string? unit;
    public string? customLocalizationKey;
    public string? customLabel;
    /// <summary>An advanced property: usable when the player has switched advanced events on.</summary>
    public bool pro;
    /// <summary>The property has a switch; off, it has no effect and stays out of files.</summary>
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
    /// <summary>Off keeps the property out of files.</summary>
    public bool encode;
    /// <summary>After an edit the events are applied to the tiles again, or the whole path is rebuilt.</summary>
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

    // Written by the editor.
    public int order;
    /// <summary>What the editor built to change the property.</summary>
    public Component? control;
    public bool isEnabled = true;

    public PropertyInfo(Dictionary<string, object?> dict, LevelEventInfo? levelEventInfo)
    {
        this.dict = dict;
        this.levelEventInfo = levelEventInfo;
        name = Text("name") ?? "";
        isFloor = name == EditorConstants.key_floor;
        groupName = Text("group");
        unit = Text("unit");
        customLocalizationKey = Text("key");
        customLabel = Text("customLabel");
        pro = Flag("pro");
        canBeDisabled = Flag("canBeDisabled");
        startEnabled = !canBeDisabled || Flag("startEnabled");
        placeholder = placeholderKey = Text("placeholder");
        stringDropdown = Flag("stringDropdown");
        invisible = Flag("invisible");
        slider = Flag("slider");
        ignoreRange = Flag("ignoreRange");
        enableIfVals = Conditions("enableIf");
        disableIfVals = Conditions("disableIf");
        showIfVals = Conditions("showIf");
        hideIfVals = Conditions("hideIf");
        required = Flag("required");
        encode = Flag("encode", true);
        affectsFloors = Flag("affectsFloors");
        affectsPath = Flag("affectsPath");
        randModeKey = Text("randModeKey");
        randValueKey = Text("randValueKey");

        ReadKind(Text("type") ?? "");
        if (enumType != null && dict.TryGetValue("except", out object? exceptions))
            enumExceptions = LevelValues.ToList(exceptions).ConvertAll(value => LevelValues.ToEnum(value, enumType));
        if (Text("control") is { } control) controlType = QelUtils.ParseEnum(control, ControlType.NotAssigned);
    }

    private string? Text(string key) => dict.GetValueOrDefault(key) as string;

    private bool Flag(string key, bool otherwise = false) => Member(key, LevelValues.ToBool, otherwise);
    private int Whole(string key, int otherwise) => Member(key, LevelValues.ToInt, otherwise);
    private float Number(string key, float otherwise) => Member(key, LevelValues.ToFloat, otherwise);
    private Vector2 Vector(string key, Vector2 otherwise) => Member(key, LevelValues.ToVector2, otherwise);

    private T Member<T>(string key, Func<object?, T> read, T otherwise) =>
        dict.TryGetValue(key, out object? json) ? read(json) : otherwise;

    /// <summary>A flat list of texts, taken in pairs: a property's key and a value.</summary>
    private List<(string key, string value)> Conditions(string key)
    {
        if (dict.GetValueOrDefault(key) is not List<object?> texts) return [];
        if (texts.Count % 2 == 1)
        {
            Log.Warning("Not all keys have values");
            return [];
        }
        return texts.Chunk(2).Select(static pair => ((string)pair[0]!, (string)pair[1]!)).ToList();
    }
}
