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
    public LevelEventType eventType { get; private set; }
    public PropertyMap<object?> data { get; private set; }
    /// <summary>Properties that are switched off; they have no effect and stay out of files.</summary>
    public PropertyMap<bool> disabled { get; private set; }
    /// <summary>Stands for several selected events while the editor changes them together.</summary>
    public bool isFake;
    /// <summary>Added in the editor a moment ago: its panel switches all properties on.</summary>
    public bool isNewlyAdded;
    public LevelEventInfo info;
    public bool visible { get; set => Change(ref field, value); } = true;
    public bool locked { get; set => Change(ref field, value); }

    private bool isSwitchedOn = true;
    /// <summary>
    /// What the file holds of advanced properties that were not usable when it was read: written back as it is, and there when they
    /// are switched on.
    /// </summary>
    private PropertyMap<object?>? dormant;
    /// <summary>As it was when it was last remembered. Nobody changes that one.</summary>
    private LevelEvent? remembered;

    public LevelEvent(int floor, LevelEventType eventType)
        : this(floor, eventType, LevelDefinitions.Events[LevelDefinitions.TypeNames[eventType]]) { }

    /// <summary>With every property at its default.</summary>
    public LevelEvent(int floor, LevelEventType eventType, LevelEventInfo info)
    {
        this.floor = floor;
        this.eventType = eventType;
        this.info = info;
        var keys = new PropertyKeys([.. info.propertiesInfo.Keys]);
        data = new PropertyMap<object?>(keys, [.. info.propertiesInfo.Values.Select(static property => property.value_default)]);
        disabled = new PropertyMap<bool>(keys, [.. info.propertiesInfo.Values.Select(static property => !property.startEnabled)]);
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

    /// <summary>Switched on in the editor. Never true for an advanced event while those are not usable.</summary>
    public bool active { get => isSwitchedOn && info.isActive; set => Change(ref isSwitchedOn, value); }

    /// <summary>Something of it does nothing, since the player has not switched advanced events on.</summary>
    internal bool SleepsWithoutPro => isSwitchedOn && !LevelEventInfo.AreProEventsUsable
        && (info.pro || dormant?.Values.Any(static value => value is string text && !string.IsNullOrWhiteSpace(text)) == true);

    /// <summary>What a proxy stands for.</summary>
    public List<LevelEvent> realEvents { get => field ??= []; set; }

    public bool IsDecoration => info.isDecoration;

    public object? this[string key]
    {
        get => data.TryGetValue(key, out object? value) ? value
            : dormant != null && LevelEventInfo.AreProEventsUsable ? dormant.GetValueOrDefault(key) : null;
        set
        {
            data[key] = value;
            dormant?.Remove(key);
        }
    }

    /// <summary>The value, or the type's zero when the event has none under this key.</summary>
    public T? Get<T>(string key) => this[key] is { } value ? (T)value : default;

    public bool GetBool(string key) => Get<bool>(key);
    public int GetInt(string key) => Get<int>(key);
    public float GetFloat(string key) => Get<float>(key);
    public (float, float) GetFloatPair(string key) => Get<(float, float)>(key);
    public Vector2 GetVector2(string key) => Get<Vector2>(key);
    public MinMaxGradient GetMinMaxGradient(string key) => Get<SerializedMinMaxGradient>(key).ToMinMaxGradient();

    /// <summary>Not switched off on this event.</summary>
    public bool IsUsed(string key) => !disabled.GetValueOrDefault(key);

    /// <summary>Null for a property that is switched off.</summary>
    public T? IfUsed<T>(string key) where T : struct => IsUsed(key) ? Get<T>(key) : null;

    /// <summary>The text; where the definition allows it, "[[key]]" becomes the localized text of that key.</summary>
    public string? GetString(string key)
    {
        if (this[key] is not string text || !info.propertiesInfo[key].string_localizable) return this[key] as string;
        int start = text.IndexOf("[[", StringComparison.Ordinal), end = text.IndexOf("]]", StringComparison.Ordinal);
        if (start < 0 || end < start) return text;
        string localized = QelString.GetWithCheck(text[(start + 2)..end], out bool exists);
        return exists ? text[..start] + localized + text[(end + 2)..] : text;
    }

    public LevelEvent Copy() =>
        new(floor, eventType, info, data, disabled, isSwitchedOn, visible, locked) { dormant = dormant?.Copy() };

    /// <summary>For <see cref="LevelMemory"/>: the same one until the event changes, whichever tile it sits on.</summary>
    internal LevelEvent Remember() => remembered = remembered != null && IsStill(remembered) ? remembered : Copy();

    /// <summary>What was remembered, as an event that may be changed again.</summary>
    internal LevelEvent Recall(int tile)
    {
        LevelEvent recalled = Copy();
        (recalled.floor, recalled.remembered) = (tile, this);
        return recalled;
    }

    private static void Change(ref bool flag, bool value)
    {
        if (flag != value) EventChanges.Add();
        flag = value;
    }

    private bool IsStill(LevelEvent other) =>
        data.IsSameAs(other.data) && disabled.IsSameAs(other.disabled)
        && (eventType, isSwitchedOn, visible, locked) == (other.eventType, other.isSwitchedOn, other.visible, other.locked);

    /// <summary>Writes what a proxy holds into the events it stands for; an empty part of a vector leaves theirs alone.</summary>
    public void ApplyPropertiesToRealEvents()
    {
        foreach ((string key, object? value) in data)
        {
            if (disabled.GetValueOrDefault(key)) continue;
            foreach (LevelEvent real in realEvents)
            {
                // It was off in some of them.
                if (real.disabled.GetValueOrDefault(key)) real.disabled[key] = false;
                if (key == EditorConstants.key_floor) real.floor = floor;
                else if (value is Vector2 vector) real[key] = QelUtils.SetIfNaN(vector, real.Get<Vector2>(key));
                else real[key] = value;
            }
        }
    }

    public override string ToString() =>
        string.Join('\n', data.Select(static entry => $"{entry.Key}: {entry.Value}").Prepend($"type: {eventType}"));
}
