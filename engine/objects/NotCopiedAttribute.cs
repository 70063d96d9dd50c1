namespace Tessaroon.Engine;

/// <summary>Marks a field that isn't copied with its object: run-time state, such as an index in a list.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotCopiedAttribute : Attribute;
