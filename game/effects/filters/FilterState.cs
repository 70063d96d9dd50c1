namespace Tessaroon;

/// <summary>
/// State of the filters on one object. All advanced filter effects share it, because an object can only have one filter of each
/// name.
/// </summary>
public sealed class FilterState
{
    /// <summary>Filters that effects have added to the object.</summary>
    public readonly HashSet<string> addedFilters = [];
    /// <summary>Filters that were turned on or off since the last reset.</summary>
    public readonly HashSet<string> usedFilters = [];
    /// <summary>Filters that were on the object from the start and are now controlled by an effect.</summary>
    public readonly HashSet<string> modifiedFilters = [];
    /// <summary>
    /// Filters whose fields keep their values unless an effect sets them. The fields of others count as 0 or white.
    /// </summary>
    public readonly HashSet<string> initializedFilters = [];
    public readonly Dictionary<(string Filter, string Field), Vector4> filterOriginalValues = [];
    public readonly Dictionary<(string Filter, string Field), Tween> filterFieldTweens = [];

    public void CompleteFade(string filter, string field)
    {
        if (filterFieldTweens.Remove((filter, field), out Tween? running)) running.Kill(complete: true);
    }

    public void CompleteFades(string filter)
    {
        foreach ((string Filter, string Field) key in filterFieldTweens.Keys.ToList())
            if (key.Filter == filter) CompleteFade(filter, key.Field);
    }
}
