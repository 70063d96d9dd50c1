namespace Tessaroon;

/// <summary>Turns one of the <see cref="ScreenFilters"/> on or off and fades its fields (SetFilterAdvanced events).</summary>
public sealed class ffxSetFilterAdvancedPlus : ffxPlusBase
{
    private const string FieldPrefix = "filter_";

    /// <summary>Filters whose names contain one of these are neither offered nor used.</summary>
    public static readonly string[] blacklistedFilterKeywords =
        ["Blend2Camera_", "Antialiasing_FXAA", "Colors_Adjust_PreFilters"];

    public FilterTargetType targetType;
    public FilterPlane plane;
    public string? decorationTag;
    public string filterName = "";
    public bool enableFilter;
    public bool disableOthers;
    /// <summary>Values by field name: a number, a colour as text, or a vector.</summary>
    public Dictionary<string, object> filterProperties = [];
    public List<SceneObject> targetObjects = [];
    /// <summary>Null if there is no filter of this name.</summary>
    public Shader? filterType;
    public IReadOnlyList<ShaderProperty> filterFields = [];
    public Dictionary<SceneObject, ScreenFilter> filterComponents = [];
    /// <summary>Objects to which this effect has added the filter.</summary>
    public List<SceneObject> isAddedComponent = [];
    /// <summary>Whether this effect is the first to change a filter that was already on the object.</summary>
    public bool saveOriginalValue;

    // Shared by all advanced filter effects: the cameras, and the state of the filters on each object.
    public static readonly Dictionary<FilterPlane, Camera> planeToCamera = [];
    private static readonly Dictionary<SceneObject, FilterState> filterStates = [];
    /// <summary>Warnings that were already logged, because a level may use a wrong name a thousand times.</summary>
    private static readonly HashSet<string> loggedWarnings = [];

    protected override IReadOnlyList<Tween?>? eventTweens =>
    [
        .. targetObjects.Where(filterStates.ContainsKey).SelectMany(target => filterStates[target].filterFieldTweens)
            .Where(entry => entry.Key.Filter == filterName).Select(static entry => entry.Value),
    ];

    public override void OnCreate()
    {
        base.OnCreate();
        hifiEffect = true;
    }

    public override void Decode(LevelEvent evnt)
    {
        duration = evnt.GetFloat("duration") * crotchet;
        ease = evnt.Get<Ease>("ease");
        plane = evnt.Get<FilterPlane>("plane");
        decorationTag = evnt.GetString("targetTag");
        filterName = evnt.GetString("filter") ?? "";
        enableFilter = evnt.GetBool("enabled");
        disableOthers = evnt.GetBool("disableOthers");
        targetType = FilterTargetType.Camera;
        foreach ((string key, object? value) in evnt.data)
            if (key.StartsWith(FieldPrefix, StringComparison.Ordinal) && value is float or int or string or Vector2
                && !evnt.disabled.GetValueOrDefault(key))
                filterProperties[key.Replace(FieldPrefix, "")] = value;
        Setup();
    }

    /// <summary>Finds the filter and the objects that it applies to, and adds it where it is missing.</summary>
    public void Setup()
    {
        SetupVariables();
        targetObjects = targetType == FilterTargetType.Camera ? [planeToCamera[plane].Object] : DecorationsWithTag();
        filterType = ScreenFilters.Find(filterName);
        if (filterType == null)
        {
            if (!IsBlacklisted) WarnOnce($"there is no filter called \"{filterName}\"; this event does nothing");
            return;
        }
        filterFields = ScreenFilters.FieldsOf(filterType);
        RemoveInvalidProperties();
        foreach (SceneObject target in targetObjects) FindOrAddFilter(target, filterType);
    }

    public override void StartEffect()
    {
        AdjustDurationForHardbake();
        if (filterType == null || IsBlacklisted) return;
        foreach (SceneObject target in targetObjects)
        {
            if (!filterComponents[target].Exists())
            {
                Log.Error($"Filter component not found, floor: {floor.seqID}, level: {levelPath}");
                continue;
            }
            if (disableOthers) ResetFilters(target, false);
            UpdateFilter(filterComponents[target], GetOrAddState(target));
        }
    }

    private bool IsBlacklisted =>
        Array.Exists(blacklistedFilterKeywords, keyword => filterName.Contains(keyword, StringComparison.Ordinal));

    private void FindOrAddFilter(SceneObject target, Shader type)
    {
        FilterState state = GetOrAddState(target);
        if (ScreenFilter.Find(target, type) is { } filter)
            saveOriginalValue = !state.addedFilters.Contains(filterName) && !state.usedFilters.Contains(filterName)
                && state.modifiedFilters.Add(filterName);
        else
        {
            filter = ScreenFilter.AddTo(target, type);
            isAddedComponent.Add(target);
            state.addedFilters.Add(filterName);
        }
        filterComponents[target] = filter;
    }

    private void UpdateFilter(ScreenFilter filter, FilterState state)
    {
        bool isInitialized = state.initializedFilters.Contains(filterName);
        foreach (ShaderProperty field in filterFields)
        {
            if (enableFilter) ChangeField(filter, state, field, isInitialized);
            else state.CompleteFade(filterName, field.Name);
        }
        filter.Enabled = enableFilter;
        state.usedFilters.Add(filterName);
        state.initializedFilters.Add(filterName);
    }

    private void ChangeField(ScreenFilter filter, FilterState state, ShaderProperty field, bool isInitialized)
    {
        Material material = filter.Material;
        vfx.seekSimulation.CatchUp(state.filterFieldTweens.GetValueOrDefault((filterName, field.Name)));
        Vector4 current = material.GetVector(field.Id), defaultValue = field.ValueType == typeof(Color) ? Vector4.One : Vector4.Zero;
        if (saveOriginalValue) state.filterOriginalValues.TryAdd((filterName, field.Name), current);
        Vector4 end = filterProperties.TryGetValue(field.Name, out object? value) ? Convert(value, field)!.Value : isInitialized
            ? current : defaultValue;
        state.CompleteFade(filterName, field.Name);
        if (duration == 0)
        {
            material.SetVector(field.Id, end);
            return;
        }
        material.SetVector(field.Id, isInitialized && filter.Enabled ? current : defaultValue);
        // Every type of field is stored as four numbers, so all of them can be tweened as colours.
        state.filterFieldTweens[(filterName, field.Name)] =
            Tweens.To(() => material.GetColor(field.Id), color => material.SetColor(field.Id, color),
            new Color(end.X, end.Y, end.Z, end.W), duration).WithEase(ease).WithTarget(filter);
    }

    private void RemoveInvalidProperties()
    {
        foreach ((string name, object value) in filterProperties)
        {
            ShaderProperty field = filterFields.FirstOrDefault(field => field.Name == name);
            if (field.Name == name && Convert(value, field) != null) continue;
            WarnOnce(field.Name == name
                ? $"\"{value}\" does not fit \"{name}\" of {filterName}; it is left out"
                : $"{filterName} has no \"{name}\"; it is left out");
            filterProperties.Remove(name);
        }
    }

    /// <summary>
    /// Converts a value from a level file, which stores most numbers as percentages and angles in degrees. Null if the value
    /// doesn't match the field's type.
    /// </summary>
    private static Vector4? Convert(object value, ShaderProperty field) => (value, field.Type) switch
    {
        (float or int, "float") => new Vector4(LevelValues.ToFloat(value) / UnitMultiplierOf(field), 0, 0, 0),
        (float or int, "int") => new Vector4(MathF.Truncate(LevelValues.ToFloat(value)), 0, 0, 0),
        (string text, "color") => QelUtils.HexToColor(text).ToVector4(),
        (Vector2 vector, "vec2") => new Vector4(vector, 0, 0),
        _ => null,
    };

    private static float UnitMultiplierOf(ShaderProperty field) =>
        QelEditorUtils.UnitMultiplier(QelEditorUtils.FilterFieldToUnit(PropertyType.Float, field.Name));

    public static bool variableSetupDone =>
        planeToCamera.TryGetValue(FilterPlane.Foreground, out Camera? camera) && camera.Exists();

    public static void SetupVariables()
    {
        if (variableSetupDone) return;
        planeToCamera[FilterPlane.Foreground] = scrCamera.instance.camobj;
        planeToCamera[FilterPlane.Background] = scrCamera.instance.BGcam;
    }

    /// <summary>Called for a new game scene. Forgets the filters that were added in the previous one.</summary>
    public static void ResetVariables()
    {
        loggedWarnings.Clear();
        foreach ((SceneObject target, FilterState state) in filterStates)
        {
            state.addedFilters.Clear();
            if (target.IsDestroyed) filterStates.Remove(target);
        }
    }

    /// <summary>Turns off the filters that effects have used and restores their values, so that all runs look the same.</summary>
    public static void ResetAllFilters()
    {
        foreach (SceneObject target in filterStates.Keys)
            if (target.Exists()) ResetFilters(target, true);
    }

    /// <param name="resetAll">Whether to also forget that effects have set the fields.</param>
    public static void ResetFilters(SceneObject targetObj, bool resetAll)
    {
        if (!filterStates.TryGetValue(targetObj, out FilterState? state)) return;
        foreach (string name in state.usedFilters)
        {
            state.CompleteFades(name);
            if (ScreenFilters.Find(name) is not { } type || ScreenFilter.Find(targetObj, type) is not { } filter) continue;
            filter.Enabled = false;
            ResetFilterValues(filter, name);
        }
        state.usedFilters.Clear();
        if (resetAll) state.initializedFilters.Clear();
    }

    /// <summary>Restores the values that the filter had before effects changed it.</summary>
    public static void ResetFilterValues(ScreenFilter filterComponent, string name)
    {
        if (!filterStates.TryGetValue(filterComponent.Object, out FilterState? state)) return;
        foreach (((string filter, string field), Vector4 value) in state.filterOriginalValues)
            if (filter == name) filterComponent.Material.SetVector(Shader.PropertyId(field), value);
    }

    /// <summary>Called when a decoration is destroyed.</summary>
    public static void CleanVariables(SceneObject targetObj) => filterStates.Remove(targetObj);

    public override void OnDestroy()
    {
        foreach (SceneObject target in targetObjects)
        {
            if (!target.Exists() || !filterStates.TryGetValue(target, out FilterState? state)) continue;
            if (isAddedComponent.Contains(target))
            {
                // Remove the filter immediately, because the effect that replaces this one checks whether the object has one.
                filterComponents[target].Remove(atOnce: true);
                state.addedFilters.Remove(filterName);
            }
            if (!state.initializedFilters.Remove(filterName)) continue;
            state.usedFilters.Remove(filterName);
            state.CompleteFades(filterName);
        }
    }

    private static FilterState GetOrAddState(SceneObject target)
    {
        if (filterStates.TryGetValue(target, out FilterState? state)) return state;
        return filterStates[target] = new FilterState();
    }

    private List<SceneObject> DecorationsWithTag() =>
        scrDecorationManager.instance.taggedDecorations.TryGetValue(decorationTag ?? "", out List<scrDecoration>? decorations)
            ? [.. decorations.Select(static decoration => decoration.Object)] : [];

    private void WarnOnce(string problem)
    {
        if (loggedWarnings.Add(problem)) Log.Warning($"Tile {floor.seqID}: {problem}");
    }
}
