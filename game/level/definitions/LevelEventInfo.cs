namespace Tessaroon;

/// <summary>The definition of an event type or a settings block, read once at start-up.</summary>
public sealed class LevelEventInfo
{
    /// <summary>A tab in the editor's list of properties.</summary>
    public sealed class Group
    {
        public string name = "";
        public string icon = "";
        public bool isDefault;
    }

    public string name = "";
    public LevelEventType type;
    /// <summary>Whether this is a pro event, which only works while <see cref="AreProEventsUsable"/> is true.</summary>
    public bool pro;
    /// <summary>Properties by name, in the order of the definition.</summary>
    public Dictionary<string, PropertyInfo> propertiesInfo = [];
    public List<LevelEventCategory> categories = [];
    public LevelEventExecutionTime executionTime = LevelEventExecutionTime.OnBar;
    public bool? allowFirstFloor;
    public bool isDecoration;
    public bool useGroups;
    public List<Group> groups = [];
    public bool stretchViewport;

    private EventLayout? layout, layoutWithoutPro;

    /// <summary>False for pro events while these aren't usable.</summary>
    public bool isActive => !pro || AreProEventsUsable;

    /// <summary>
    /// Whether the player has enabled pro events, or a built-in level is being played. Otherwise pro events and properties in
    /// levels have no effect.
    /// </summary>
    public static bool AreProEventsUsable => CheckProEvents();

    /// <summary>
    /// Returns the value of <see cref="AreProEventsUsable"/>. Set by <c>Persistence</c>, which this project can't access.
    /// </summary>
    public static Func<bool> CheckProEvents { get; set; } = static () => false;

    /// <summary>The properties to read, with or without pro properties.</summary>
    internal EventLayout Layout => AreProEventsUsable
        ? layout ??= new EventLayout(this, withPro: true)
        : layoutWithoutPro ??= new EventLayout(this, withPro: false);

    /// <summary>Properties that may refer to files; for a component, this is the text with its members.</summary>
    internal PropertyInfo[] FileReferenceProperties => field ??= [.. propertiesInfo.Values.Where(property =>
        property.type == PropertyType.File || type == LevelEventType.AddComponent && property.type == PropertyType.LongString)];

    public bool allowFirstFloorCheck => allowFirstFloor ?? propertiesInfo.ContainsKey("angleOffset");
}
