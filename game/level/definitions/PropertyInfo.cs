namespace Tessaroon;

/// <summary>The definition of one property: its kind, default, limits, and when the editor shows it.</summary>
public sealed partial class PropertyInfo
{
    public string name = "";
    public string? groupName;
    public PropertyType type;
    public object? value_default;
    public string? unit;
    public string? customLocalizationKey;
    public string? customLabel;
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
    public List<(string key, string value)> enableIfVals = [];
    public List<(string key, string value)> disableIfVals = [];
    public List<(string key, string value)> showIfVals = [];
    public List<(string key, string value)> hideIfVals = [];
    public bool required;
    /// <summary>Off keeps the property out of files.</summary>
    public bool encode = true;
    public bool affectsFloors;
    public bool affectsPath;
    public ControlType controlType;
    public int order;
    public bool isFloor;
    public LevelEventInfo? levelEventInfo;
    public Dictionary<string, object?> dict;
    /// <summary>What the editor built to change it.</summary>
    public Component? control;
    public bool isEnabled = true;

    public int int_min = int.MinValue, int_max = int.MaxValue;
    public float float_min = float.NegativeInfinity, float_max = float.PositiveInfinity;
    public int string_minLength = int.MinValue, string_maxLength = int.MaxValue;
    public bool string_needsUnicode = true;
    public bool string_localizable;
    public bool color_usesAlpha = true;
    public FileType fileType;
    public Type? enumType;
    public string? enumTypeString;
    public List<object>? enumExceptions;
    public bool vector2_allowEmpty;
    public Vector2 minVec = new(float.NegativeInfinity), maxVec = new(float.PositiveInfinity);
    public bool floatPairIsRange = true;
    public float floatPairMin = int.MinValue, floatPairMax = 2147483648f, floatPairStep = 0.1f;
    public string? noteKey;

    /// <summary>The property may be random: its mode and its second value stand under these keys.</summary>
    public bool hasRandomValue => randModeKey != null;
    public string? randModeKey;
    public string? randValueKey;

    public PropertyInfo(Dictionary<string, object?> dict, LevelEventInfo? levelEventInfo)
    {
        this.dict = dict;
        this.levelEventInfo = levelEventInfo;
    }
}
