namespace Tessaroon;

/// <summary>
/// The properties that events of a type have after reading, in order, and the keys that all these events share.
/// </summary>
internal sealed class EventLayout
{
    public readonly PropertyInfo[] Properties;
    public readonly PropertyKeys Keys;
    /// <summary>The property whose text contains further properties; null if the event type has none.</summary>
    public readonly PropertyInfo? FilterProperties;

    public EventLayout(LevelEventInfo info, bool withPro)
    {
        Properties = info.propertiesInfo.Values
            .Where(property => property is { isFloor: false, encode: true } && (withPro || !property.pro)).ToArray();
        Keys = new PropertyKeys(Properties.Select(static property => property.name).ToArray());
        FilterProperties = Array.Find(Properties, static property => property.type == PropertyType.FilterProperties);
    }
}
