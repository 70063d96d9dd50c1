namespace Tessaroon.Engine;

/// <summary>Where a script's <see cref="Component.LateUpdate"/> stands among the late steps: lower runs earlier.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class LateOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
