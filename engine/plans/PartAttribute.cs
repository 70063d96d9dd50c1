namespace Tessaroon.Engine;

/// <summary>
/// The field takes a thing of the scene's plan, see <see cref="ScenePlan.Give"/>: one of the same name, or of the name given
/// here. A list takes all things with a tag.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PartAttribute(string? name = null) : Attribute
{
    public string? Name { get; } = name;
}
