namespace Tessaroon;

/// <summary>
/// The properties that events of a type hold after reading, in their order, and the keys that their maps share.
/// </summary>
internal sealed class EventLayout
{
    public readonly PropertyInfo[] Properties;
    public readonly PropertyKeys Keys;
    /// <summary>The one whose text holds further properties, if the type has it.</summary>
    public readonly PropertyInfo? FilterProperties;

    public EventLayout(LevelEventInfo info, bool withPro)
    {
        Properties = info.propertiesInfo.Values
            .Where(property => property is { isFloor: false, encode: true } && (withPro || !property.pro)).ToArray();
        Keys = new PropertyKeys(Properties.Select(static property => property.name).ToArray());
        FilterProperties = Array.Find(Properties, static property => property.type == PropertyType.FilterProperties);
    }
}
