using System.Globalization;

namespace Tessaroon;

/// <summary>
/// A level event, a decoration or a settings block: a bag of properties whose keys, kinds and defaults come from its
/// definition. The game scene binds events to effects, the editor changes them in place.
/// </summary>
public sealed partial class LevelEvent
{
    public const int NoFloor = -1;

    /// <summary>The tile it sits on, or <see cref="NoFloor"/>.</summary>
    public int floor = NoFloor;
    public LevelEventType eventType;
    public PropertyMap<object?> data;
    /// <summary>Properties that are switched off; they have no effect and stay out of files.</summary>
    public PropertyMap<bool> disabled;
    /// <summary>Stands for several selected events while the editor changes them together.</summary>
    public bool isFake;
    public List<LevelEvent> realEvents = [];
    public LevelEventInfo info;
    public bool active = true;
    public bool visible = true;
    public bool locked;

    public LevelEvent(int floor, LevelEventType eventType)
        : this(floor, eventType, GCS.levelEventsInfo[GCS.levelEventTypeString[eventType]]) { }

    public LevelEvent(int floor, LevelEventType eventType, LevelEventInfo info)
    {
        this.floor = floor;
        this.eventType = eventType;
        this.info = info;
        data = new PropertyMap<object?>();
        disabled = new PropertyMap<bool>();
    }

    public LevelEvent(int floor, LevelEventType eventType, LevelEventInfo info, PropertyMap<object?> data,
        PropertyMap<bool> disabled, bool active = true, bool visible = true, bool locked = false)
    {
        this.floor = floor;
        this.eventType = eventType;
        this.info = info;
        this.data = data.Copy();
        this.disabled = disabled.Copy();
        this.active = active;
        this.visible = visible;
        this.locked = locked;
    }

    public bool IsDecoration => info.isDecoration;

    public object? this[string key]
    {
        get => data.TryGetValue(key, out object? value) ? value : null;
        set => data[key] = value;
    }

    /// <summary>The value, or the type's zero when the event has none under this key.</summary>
    public T? Get<T>(string key) => this[key] is { } value ? (T)value : default;

    public bool GetBool(string key) => Get<bool>(key);
    public int GetInt(string key) => Get<int>(key);
    public float GetFloat(string key) => Get<float>(key);
    public (float, float) GetFloatPair(string key) => Get<(float, float)>(key);
    public Vector2 GetVector2(string key) => Get<Vector2>(key);
    public MinMaxGradient GetMinMaxGradient(string key) => Get<SerializedMinMaxGradient>(key).ToMinMaxGradient();

    /// <summary>The text, with a localization key in double square brackets replaced where the definition allows it.</summary>
    public string? GetString(string key) => null; // declared only

    public LevelEvent Copy() => new(floor, eventType, info, data, disabled, active, visible, locked);

    /// <summary>Writes what a proxy holds into the events it stands for.</summary>
    public void ApplyPropertiesToRealEvents() { } // declared only
}
