namespace Tessaroon;

/// <summary>The values that a property offers to choose from.</summary>
internal static class PropertyChoices
{
    /// <summary>
    /// The values to choose from and their labels; null if the property isn't chosen from a list. Without labels, values are
    /// localised or shown as they are.
    /// </summary>
    public static (List<string> Values, List<string> Labels)? Of(PropertyInfo info)
    {
        if (info.type == PropertyType.Enum) return (ValuesOf(info), []);
        if (!info.stringDropdown) return null;
        return info.name switch
        {
            "component" => ([.. AddableEffects.Names], []),
            "filter" => Filters(),
            _ => ([], []),
        };
    }

    private static List<string> ValuesOf(PropertyInfo info)
    {
        List<string> names = [.. Enum.GetNames(info.enumType!)];
        if (info.enumType == typeof(Ease)) names.Remove(nameof(Ease.Unset));
        if (info.enumType == typeof(DecPlacementType) && info.levelEventInfo?.isDecoration == true)
            names.Remove(nameof(DecPlacementType.LastPosition));
        foreach (object value in info.enumExceptions) names.Remove(value.ToString()!);
        return names;
    }

    private static (List<string>, List<string>) Filters()
    {
        List<string> names = [.. ScreenFilters.Names.Where(static name =>
            !Array.Exists(ffxSetFilterAdvancedPlus.blacklistedFilterKeywords, name.Contains))];
        return (names, names.ConvertAll(LabelOf));
    }

    private static string LabelOf(string filter)
    {
        string name = filter[ScreenFilters.Prefix.Length..];
        string text = QelString.GetWithCheck($"enum.{nameof(Filter)}.{name}", out bool exists);
        return exists ? text : QelUtils.UnCamelCase(name);
    }
}
