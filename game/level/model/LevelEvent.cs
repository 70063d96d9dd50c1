using System.Text;

namespace Tessaroon;

/// <summary>
/// A level event, a decoration or a settings block. Its properties, with their types and defaults, come from its definition. The
/// game scene creates effects from events; the editor changes events in place.
/// </summary>
public sealed class LevelEvent
{
    public const int NoFloor = -1;

    /// <summary>Number of the event's tile, or <see cref="NoFloor"/>.</summary>
    public int floor = NoFloor;
    public LevelEventType eventType { get; private set; }
    public PropertyMap<object?> data { get; private set; }
    /// <summary>
    /// Properties that are switched off or were missing in the file, see <see cref="PropertyInfo.canBeDisabled"/>.
    /// </summary>
    public PropertyMap<bool> disabled { get; private set; }
    /// <summary>Whether this is a proxy for several selected decorations that the editor changes together.</summary>
    public bool isFake;
    /// <summary>Whether an advanced filter was just added in the editor. Its panel then switches all parameters on.</summary>
    public bool isNewlyAdded;
    public LevelEventInfo info;

    private bool isSwitchedOn = true;
    /// <summary>
    /// Values of pro properties, if these weren't usable when the event was read. They are still saved, and available once pro
    /// events are usable.
    /// </summary>
    private PropertyMap<object?>? inactiveProValues;
    /// <summary>The last copy made for a <see cref="LevelSnapshot"/>. It is never changed.</summary>
    private LevelEvent? snapshot;

    private const int LastVersionWithLocksInComponents = 12;
    private const string ComponentsKey = "components";

    public bool visible { get; set => SetFlag(ref field, value); } = true;
    public bool locked { get; set => SetFlag(ref field, value); }

    public LevelEvent(int floor, LevelEventType eventType)
        : this(floor, eventType, LevelDefinitions.Events[LevelDefinitions.TypeNames[eventType]]) { }

    /// <summary>Creates an event with default values.</summary>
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

    /// <summary>
    /// Whether the event is switched on. False for a pro event if the player hasn't enabled these, except while one of the game's
    /// own levels is played.
    /// </summary>
    public bool active { get => isSwitchedOn && info.isActive; set => SetFlag(ref isSwitchedOn, value); }

    /// <summary>Whether the event, or a text among its properties, has no effect because pro events are disabled.</summary>
    internal bool HasInactiveProContent => isSwitchedOn && !LevelEventInfo.AreProEventsUsable
        && (info.pro || inactiveProValues?.Values.Any(static value => value is string text && !string.IsNullOrWhiteSpace(text)) == true);

    /// <summary>The events that a proxy stands for.</summary>
    public List<LevelEvent> realEvents { get => field ??= []; set; }

    public bool IsDecoration => info.isDecoration;

    public object? this[string key]
    {
        get => data.TryGetValue(key, out object? value) ? value
            : inactiveProValues != null && LevelEventInfo.AreProEventsUsable ? inactiveProValues.GetValueOrDefault(key) : null;
        set
        {
            data[key] = value;
            inactiveProValues?.Remove(key);
        }
    }

    /// <summary>The value, or the type's default if the event has none.</summary>
    public T? Get<T>(string key) => this[key] is { } value ? (T)value : default;

    public bool GetBool(string key) => Get<bool>(key);
    public int GetInt(string key) => Get<int>(key);
    public float GetFloat(string key) => Get<float>(key);
    public (float, float) GetFloatPair(string key) => Get<(float, float)>(key);
    public Vector2 GetVector2(string key) => Get<Vector2>(key);
    public MinMaxGradient GetMinMaxGradient(string key) => Get<SerializedMinMaxGradient>(key).ToMinMaxGradient();

    /// <summary>Whether a property that can be switched off is on.</summary>
    public bool IsUsed(string key) => !disabled.GetValueOrDefault(key);

    /// <summary>Null if the property is switched off.</summary>
    public T? GetIfUsed<T>(string key) where T : struct => IsUsed(key) ? Get<T>(key) : null;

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
        new(floor, eventType, info, data, disabled, isSwitchedOn, visible, locked) { inactiveProValues = inactiveProValues?.Copy() };

    /// <summary>
    /// Returns a copy for <see cref="LevelSnapshot"/>. It is the same object as last time if nothing but the event's tile has
    /// changed since.
    /// </summary>
    internal LevelEvent GetSnapshot() => snapshot = snapshot != null && HasSameState(snapshot) ? snapshot : Copy();

    /// <summary>Creates an independent event from a snapshot, which must not be changed itself.</summary>
    internal LevelEvent Restore(int tile)
    {
        LevelEvent restored = Copy();
        (restored.floor, restored.snapshot) = (tile, this);
        return restored;
    }

    private static void SetFlag(ref bool flag, bool value)
    {
        if (flag != value) EventChanges.Add();
        flag = value;
    }

    private bool HasSameState(LevelEvent other) =>
        data.SharesStorageWith(other.data) && disabled.SharesStorageWith(other.disabled)
        && (eventType, isSwitchedOn, visible, locked) == (other.eventType, other.isSwitchedOn, other.visible, other.locked);

    /// <summary>Copies the proxy's enabled properties to its events, except for empty parts of vectors.</summary>
    public void ApplyPropertiesToRealEvents()
    {
        foreach ((string key, object? value) in data)
        {
            if (disabled.GetValueOrDefault(key)) continue;
            foreach (LevelEvent real in realEvents)
            {
                // The property may have been off in some of the events.
                if (real.disabled.GetValueOrDefault(key)) real.disabled[key] = false;
                if (key == EditorConstants.key_floor) real.floor = floor;
                else if (value is Vector2 vector) real[key] = QelUtils.SetIfNaN(vector, real.Get<Vector2>(key));
                else real[key] = value;
            }
        }
    }

    public override string ToString() =>
        string.Join('\n', data.Select(static entry => $"{entry.Key}: {entry.Value}").Prepend($"type: {eventType}"));

    /// <summary>Reads an event object of a level file.</summary>
    /// <param name="level">The level it belongs to, whose version decides whether old locks to the camera are converted.</param>
    public LevelEvent(Dictionary<string, object?> dict, LevelData? level = null)
    {
        info = null!;
        data = new PropertyMap<object?>();
        disabled = new PropertyMap<bool>();
        if (Decode(dict, level: level) == DecodeResult.NoTypeFound)
            throw new FormatException($"no event is called {Json.Write(dict.GetValueOrDefault(EditorConstants.key_eventType))}");
    }

    /// <param name="explicitEventType">Type of a settings block, which the object itself doesn't contain.</param>
    /// <param name="isGlobal">Whether to look for the type among the settings instead of the events.</param>
    public DecodeResult Decode(
        Dictionary<string, object?> dict, string? explicitEventType = null, bool isGlobal = false, LevelData? level = null)
    {
        string? typeName = explicitEventType ?? dict.GetValueOrDefault(EditorConstants.key_eventType) as string;
        IReadOnlyDictionary<string, LevelEventInfo> definitions = isGlobal ? LevelDefinitions.Settings : LevelDefinitions.Events;
        if (typeName == null || !definitions.TryGetValue(typeName, out LevelEventInfo? definition))
            return DecodeResult.NoTypeFound;

        info = definition;
        eventType = definition.type;
        if (dict.TryGetValue(EditorConstants.key_floor, out object? tile)) floor = LevelValues.ToInt(tile);
        isSwitchedOn = FlagOf(dict, EditorConstants.key_active, true);
        // If "visible" is a property, it belongs to the event's effect, and doesn't hide the event in the editor.
        visible = info.propertiesInfo.ContainsKey(EditorConstants.key_visible) || FlagOf(dict, EditorConstants.key_visible, true);
        locked = FlagOf(dict, EditorConstants.key_locked, false);
        FixDefaultValues(dict);
        ReadProperties(dict, level);
        return DecodeResult.Success;
    }

    internal void CopyFrom(LevelEvent other) =>
        (data, disabled, inactiveProValues, floor, isSwitchedOn, visible, locked) =
        (other.data, other.disabled, other.inactiveProValues, other.floor, other.isSwitchedOn, other.visible, other.locked);

    private void ReadProperties(Dictionary<string, object?> dict, LevelData? level)
    {
        EventLayout layout = info.Layout;
        var values = new object?[layout.Properties.Length];
        var isOff = new bool[values.Length];
        for (int i = 0; i < values.Length; i++)
        {
            PropertyInfo property = layout.Properties[i];
            isOff[i] = !dict.TryGetValue(property.name, out object? json);
            values[i] = isOff[i] ? property.value_default : Read(property, json, level);
            // Switch the property off if its value is unknown. The default would change something that the event may leave alone.
            isOff[i] |= property.canBeDisabled && property.IsUndefinedEnumNumber(json);
        }
        data = new PropertyMap<object?>(layout.Keys, values);
        disabled = new PropertyMap<bool>(layout.Keys, isOff);
        inactiveProValues = null;
        if (layout.FilterProperties is { } filter && dict.TryGetValue(filter.name, out object? parameters))
            ReadFilterProperties(parameters);
        if (level is { version: <= LastVersionWithLocksInComponents } && info.propertiesInfo.ContainsKey(ComponentsKey)
            && dict.GetValueOrDefault(ComponentsKey) is string { Length: > 0 } text)
        {
            // Convert the locks even if pro events are disabled. The locks work without them, and wouldn't be converted any more
            // once the level has been saved in the current version.
            dict[ComponentsKey] = ConvertCameraLocks(text, level);
            if (data.ContainsKey(ComponentsKey)) data[ComponentsKey] = dict[ComponentsKey];
        }
        if (!LevelEventInfo.AreProEventsUsable) ReadInactiveProValues(dict, level);
    }

    private void ReadInactiveProValues(Dictionary<string, object?> dict, LevelData? level)
    {
        foreach (PropertyInfo property in info.propertiesInfo.Values)
        {
            if (!property.pro || !dict.TryGetValue(property.name, out object? json)) continue;
            (inactiveProValues ??= new PropertyMap<object?>()).Add(property.name, Read(property, json, level));
        }
    }

    private object? Read(PropertyInfo property, object? json, LevelData? level)
    {
        try
        {
            object? value = property.Decode(json, out bool isCorrected);
            if (isCorrected) level?.RecordCorrection($"\"{property.name}\" of {info.name}, {Json.Write(json)}, is now {value}");
            return value;
        }
        catch (FormatException error)
        {
            throw new FormatException($"\"{property.name}\" of {info.name}: {error.Message}", error);
        }
    }

    /// <summary>
    /// Reads the parameters of a filter from a text that contains the members of a JSON object, without its braces.
    /// </summary>
    private void ReadFilterProperties(object? json)
    {
        var members = (Dictionary<string, object?>)Json.Parse("{" + LevelValues.ToText(json) + "}")!;
        foreach ((string name, object? member) in members)
        {
            object? value = member switch
            {
                int or float => LevelValues.ToFloat(member),
                string => member,
                List<object?> { Count: 2 } => LevelValues.ToVector2(member),
                _ => null,
            };
            if (value == null) continue;
            if (data.ContainsKey(name)) throw new FormatException($"{info.name} has \"{name}\" twice");
            data[name] = value;
            disabled[name] = false;
        }
    }

    private static bool FlagOf(Dictionary<string, object?> dict, string key, bool fallback) =>
        dict.TryGetValue(key, out object? value) ? LevelValues.ToBool(value) : fallback;

    /// <summary>Rewrites members of older files, in place, before their values are read.</summary>
    public void FixDefaultValues(Dictionary<string, object?> dict)
    {
        switch (eventType)
        {
            case LevelEventType.AddDecoration:
                if (Lacks("decorationImage")) dict["decorationImage"] = TakeOldMember("decText", "decorationImage");
                if (Lacks("parallax")) dict["parallax"] = ParallaxOfDepth(GetOldMember("depth", "parallax"));
                if (Lacks("hitbox") && dict.TryGetValue("failHitbox", out object? kills))
                    dict["hitbox"] = (LevelValues.ToBool(kills) ? HitboxType.Kill : HitboxType.None).ToString();
                break;
            case LevelEventType.AddText:
                if (Lacks("parallax")) dict["parallax"] = ParallaxOfDepth(GetOldMember("depth", "parallax"));
                break;
            case LevelEventType.BackgroundSettings or LevelEventType.CustomBackground:
                if (Lacks("scalingRatio"))
                    dict["scalingRatio"] = IsUnscaled() ? LevelValues.ToInt(TakeOldMember("unscaledSize", "scalingRatio")) : 100;
                // Looping is only the default for new levels and events, because the background didn't loop when the older ones
                // were made.
                if (Lacks("loopBG")) dict["loopBG"] = false;
                break;
            case LevelEventType.AddParticle:
                // Unlike most names in level files, those of particle shapes were never case-sensitive.
                if (dict.GetValueOrDefault("shapeType") is string shape)
                    dict["shapeType"] = shape.ToEnum(ParticleShape.Rectangle).ToString();
                break;
            case LevelEventType.ScalePlanets:
                if (dict.GetValueOrDefault("targetPlanet") is "Both") dict["targetPlanet"] = nameof(TargetPlanet.All);
                break;
        }

        bool Lacks(string key) => info.propertiesInfo.ContainsKey(key) && !dict.ContainsKey(key);

        object? GetOldMember(string key, string newKey) => dict.TryGetValue(key, out object? value)
            ? value : throw new FormatException($"{info.name} has neither \"{newKey}\" nor the older \"{key}\"");

        object? TakeOldMember(string key, string newKey)
        {
            object? value = GetOldMember(key, newKey);
            dict.Remove(key);
            return value;
        }

        bool IsUnscaled() => dict.GetValueOrDefault("bgDisplayMode") is string mode
            && mode.Equals(nameof(BgDisplayMode.Unscaled), StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>In older files, the depth also set the parallax, except directly in front of and behind the track.</summary>
    private static object ParallaxOfDepth(object? depth) => LevelValues.ToInt(depth) is var number and not (-1 or 1) ? number : 0;

    /// <summary>
    /// Decorations were once locked to the camera by a component; this converts it to the properties that replaced it. Returns
    /// the text of the remaining components.
    /// </summary>
    private string ConvertCameraLocks(string text, LevelData level)
    {
        if (Json.ParseObject("{" + text.Trim() + "}") is not { } components) return text;
        if (components.GetValueOrDefault("scrLockToCamera") is not Dictionary<string, object?> locks) return text;

        bool isStretched = this["scale"] is Vector2 scale && MathF.Abs(scale.X - scale.Y) >= 0.001f;
        if (locks.GetValueOrDefault("lockRot") is bool lockRotation && !isStretched) Set("lockRotation", lockRotation);
        if (locks.GetValueOrDefault("lockScale") is bool lockScale)
        {
            Set("lockScale", lockScale);
            if (lockScale) Set("scaleMultiplier", level.camZoom / 240);
        }
        if (locks.GetValueOrDefault("lockPos") is bool lockPosition)
        {
            Set("lockPos", lockPosition);
            if (lockPosition) Set("parallax", new Vector2(100));
        }
        components.Remove("scrLockToCamera");
        return Json.Write(components)[1..^1];

        void Set(string key, object value)
        {
            data[key] = value;
            disabled[key] = false;
        }
    }

    /// <summary>The event's members as file text. Those of a settings block are on separate lines.</summary>
    public string Encode(bool settings = false)
    {
        var members = new StringBuilder(512);
        if (!settings) EncodeHeader(members);
        foreach ((string key, object? value) in data)
        {
            if (!info.propertiesInfo.TryGetValue(key, out PropertyInfo? property) || property.isFloor || !property.encode)
                continue;
            if (property.canBeDisabled && disabled.GetValueOrDefault(key)) continue;
            EncodeProperty(members, property, value, settings);
        }
        if (inactiveProValues != null)
            foreach ((string key, object? value) in inactiveProValues) EncodeProperty(members, info.propertiesInfo[key], value, settings);

        string separator = settings ? ", \n" : ", ";
        if (members.Length > 0) members.Length -= separator.Length;
        if (!settings && data.Count == 0) members.Append(' ');
        return members.ToString();
    }

    public static string EscapeTextForJSON(string? text)
    {
        if (string.IsNullOrEmpty(text)) return "";
        if (text.AsSpan().IndexOfAny("\\\n\t\"") < 0) return text;
        return text.Replace("\\", "\\\\").Replace("\n", "\\n").Replace("\t", "\\t").Replace("\"", "\\\"");
    }

    private void EncodeHeader(StringBuilder members)
    {
        if (floor != NoFloor) members.Append(QelEditorUtils.EncodeInt("floor", floor));
        members.Append(QelEditorUtils.EncodeString("eventType", info.name));
        if (!isSwitchedOn) members.Append(QelEditorUtils.EncodeBool("active", false));
        if (!visible) members.Append(QelEditorUtils.EncodeBool("visible", false));
        if (locked) members.Append(QelEditorUtils.EncodeBool("locked", true));
    }

    private void EncodeProperty(StringBuilder members, PropertyInfo property, object? value, bool addsLineBreak)
    {
        string key = property.name;
        string member = property.type switch
        {
            PropertyType.Bool => QelEditorUtils.EncodeBool(key, (bool)value!),
            PropertyType.Int or PropertyType.Rating => QelEditorUtils.EncodeInt(key, (int)value!),
            PropertyType.Float => QelEditorUtils.EncodeFloat(key, LevelValues.ToFloat(value)),
            PropertyType.String or PropertyType.LongString or PropertyType.File or PropertyType.Color =>
                QelEditorUtils.EncodeString(key, EscapeTextForJSON((string?)value)),
            PropertyType.Enum => QelEditorUtils.EncodeString(key, value!.ToString()!),
            PropertyType.Vector2 => (Vector2)value! is var vector ? QelEditorUtils.EncodeVector2(key, vector.X, vector.Y) : "",
            PropertyType.Tile => QelEditorUtils.EncodeTile(key, ((int, TileRelativeTo))value!),
            PropertyType.Array => QelEditorUtils.EncodeModsArray(key, (Array)value!),
            PropertyType.FloatPair => QelEditorUtils.EncodeFloatPair(key, ((float, float))value!),
            PropertyType.Vector2Range => QelEditorUtils.EncodeVector2Range(key, ((Vector2, Vector2))value!),
            PropertyType.MinMaxGradient => QelEditorUtils.EncodeRaw(key, ((SerializedMinMaxGradient)value!).Encode()),
            PropertyType.FilterProperties => QelEditorUtils.EncodeFilterProperties(key, data, disabled),
            PropertyType.Export or PropertyType.ParticlePlayback or PropertyType.Note => "",
            _ => SkipUnsupported(property),
        };
        if (member.Length == 0) return;
        members.Append(member);
        if (addsLineBreak) members.Append('\n');
    }

    private static string SkipUnsupported(PropertyInfo property)
    {
        Log.Warning($"{property.name} not parsed! it is type: {property.type}");
        return "";
    }

    public enum DecodeResult
    {
        Success,
        NoTypeFound,
    }
}
