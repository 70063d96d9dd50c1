namespace Tessaroon;

/// <summary>What all advanced filter effects share: the cameras, and what has been done to the filters on each object.</summary>
public sealed partial class ffxSetFilterAdvancedPlus
{
    public static readonly Dictionary<FilterPlane, Camera> planeToCamera = [];
    private static readonly Dictionary<SceneObject, FilterRecord> records = [];
    /// <summary>A level may use a wrong name a thousand times; one warning says it.</summary>
    private static readonly HashSet<string> warnings = [];

    public static bool variableSetupDone =>
        planeToCamera.TryGetValue(FilterPlane.Foreground, out Camera? camera) && camera.Exists();

    public static void SetupVariables()
    {
        if (variableSetupDone) return;
        planeToCamera[FilterPlane.Foreground] = scrCamera.instance.camobj;
        planeToCamera[FilterPlane.Background] = scrCamera.instance.BGcam;
    }

    /// <summary>For a new game scene: forgets which filters were added to the last one's cameras.</summary>
    public static void ResetVariables()
    {
        warnings.Clear();
        foreach ((SceneObject target, FilterRecord record) in records)
        {
            record.addedFilters.Clear();
            if (target.IsDestroyed) records.Remove(target);
        }
    }

    /// <summary>For a new play: everything off and as the scene had it, so that each run of a level looks alike.</summary>
    public static void ResetAllFilters()
    {
        foreach (SceneObject target in records.Keys)
            if (target.Exists()) ResetFilters(target, true);
    }

    /// <param name="resetAll">Also forget that effects have set the fields.</param>
    public static void ResetFilters(SceneObject targetObj, bool resetAll)
    {
        if (!records.TryGetValue(targetObj, out FilterRecord? record)) return;
        foreach (string name in record.usedFilters)
        {
            record.LandFades(name);
            if (ScreenFilters.Find(name) is not { } type || ScreenFilter.Find(targetObj, type) is not { } filter) continue;
            filter.Enabled = false;
            ResetFilterValues(filter, name);
        }
        record.usedFilters.Clear();
        if (resetAll) record.initializedFilters.Clear();
    }

    /// <summary>Gives a filter back what the scene had set.</summary>
    public static void ResetFilterValues(ScreenFilter filterComponent, string name)
    {
        if (!records.TryGetValue(filterComponent.Object, out FilterRecord? record)) return;
        foreach (((string filter, string field), Vector4 value) in record.filterOriginalValues)
            if (filter == name) filterComponent.Material.SetVector(Shader.PropertyId(field), value);
    }

    /// <summary>For an object that goes.</summary>
    public static void CleanVariables(SceneObject targetObj) => records.Remove(targetObj);

    public override void OnDestroy()
    {
        foreach (SceneObject target in targetObjects)
        {
            if (!target.Exists() || !records.TryGetValue(target, out FilterRecord? record)) continue;
            if (isAddedComponent.Contains(target))
            {
                // At once: the effect that takes this one's place looks whether there is such a filter.
                filterComponents[target].Remove(atOnce: true);
                record.addedFilters.Remove(filterName);
            }
            if (!record.initializedFilters.Remove(filterName)) continue;
            record.usedFilters.Remove(filterName);
            record.LandFades(filterName);
        }
    }

    private static FilterRecord RecordOf(SceneObject target)
    {
        if (records.TryGetValue(target, out FilterRecord? record)) return record;
        return records[target] = new FilterRecord();
    }

    private List<SceneObject> DecorationsWithTag() =>
        scrDecorationManager.instance.taggedDecorations.TryGetValue(decorationTag ?? "", out List<scrDecoration>? decorations)
            ? [.. decorations.Select(static decoration => decoration.Object)] : [];

    private void Warn(string fault)
    {
        if (warnings.Add(fault)) Log.Warning($"Tile {floor.seqID}: {fault}");
    }
}
