namespace Tessaroon;

/// <summary>The definition of an event type or a settings block, read once at start-up.</summary>
public sealed class LevelEventInfo
{
    /// <summary>A tab of the properties in the editor.</summary>
    public sealed class Group
    {
        public string name = "";
        public string icon = "";
        public bool isDefault;
    }

    public string name = "";
    public LevelEventType type;
    /// <summary>An advanced event: usable when the player has switched such events on.</summary>
    public bool pro;
    /// <summary>By property name, in the order of the definition.</summary>
    public Dictionary<string, PropertyInfo> propertiesInfo = [];
    public List<LevelEventCategory> categories = [];
    public LevelEventExecutionTime executionTime = LevelEventExecutionTime.OnBar;
    public bool? allowFirstFloor;
    public bool isDecoration;
    public bool useGroups;
    public List<Group> groups = [];
    public bool stretchViewport;

    private EventLayout? layout, layoutWithoutPro;

    /// <summary>Whether events of this type may be used now.</summary>
    public bool isActive => !pro || AreProEventsUsable;

    /// <summary>While they are not, advanced events and properties stay in their levels without effect.</summary>
    public static bool AreProEventsUsable => AsksForProEvents();

    /// <summary>The player's choice, which the saved settings know.</summary>
    public static Func<bool> AsksForProEvents { get; set; } = static () => false;

    /// <summary>What is read of an event now.</summary>
    internal EventLayout Layout => AreProEventsUsable
        ? layout ??= new EventLayout(this, withPro: true)
        : layoutWithoutPro ??= new EventLayout(this, withPro: false);

    /// <summary>By which its events name files. The members of a component may be among them.</summary>
    internal PropertyInfo[] FileProperties => field ??= [.. propertiesInfo.Values.Where(property =>
        property.type == PropertyType.File || type == LevelEventType.AddComponent && property.type == PropertyType.LongString)];

    public bool allowFirstFloorCheck => allowFirstFloor ?? propertiesInfo.ContainsKey("angleOffset");
}
