namespace Tessaroon.Engine;

/// <summary>Marks a field that a copy of the object starts without: run-time state such as a place in a list.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotCopiedAttribute : Attribute;
