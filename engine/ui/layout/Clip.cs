namespace Tessaroon.Engine;

/// <summary>
/// Hides what reaches beyond its rectangle, from the eye and from the pointer, among all below its object. A canvas of its own
/// order below it is free, such as a list that drops out of a field.
/// </summary>
public sealed class Clip : Component;
