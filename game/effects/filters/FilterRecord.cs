namespace Tessaroon;

/// <summary>
/// What the advanced filter effects know of one object that carries filters. It belongs to all of them: only one filter of
/// a name can be on an object.
/// </summary>
public sealed class FilterRecord
{
    /// <summary>Put there by an effect.</summary>
    public readonly HashSet<string> addedFilters = [];
    /// <summary>Switched on or off since the object was last reset.</summary>
    public readonly HashSet<string> usedFilters = [];
    /// <summary>There from the start and taken over by an effect.</summary>
    public readonly HashSet<string> modifiedFilters = [];
    /// <summary>Their fields hold what effects gave them; those of others count as 0 or white.</summary>
    public readonly HashSet<string> initializedFilters = [];
    public readonly Dictionary<(string Filter, string Field), Vector4> filterOriginalValues = [];
    public readonly Dictionary<(string Filter, string Field), Tween> filterFieldTweens = [];

    public void LandFade(string filter, string field)
    {
        if (filterFieldTweens.Remove((filter, field), out Tween? running)) running.Kill(complete: true);
    }

    public void LandFades(string filter)
    {
        foreach ((string Filter, string Field) key in filterFieldTweens.Keys.ToList())
            if (key.Filter == filter) LandFade(filter, key.Field);
    }
}
