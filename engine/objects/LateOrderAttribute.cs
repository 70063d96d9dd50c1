namespace Tessaroon.Engine;

/// <summary>
/// When a script's <see cref="Component.LateUpdate"/> runs among the late steps: lower is earlier, 0 is the default.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class LateOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
