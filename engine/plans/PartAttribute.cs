namespace Tessaroon.Engine;

/// <summary>
/// Marks a field that <see cref="ScenePlan.AssignParts"/> fills with an object of the scene's plan, or its component of the
/// field's type: the object has the field's name, or the name given here. For a list, the name is a tag, and the list gets all
/// objects that have it.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PartAttribute(string? name = null) : Attribute
{
    public string? Name { get; } = name;
}
