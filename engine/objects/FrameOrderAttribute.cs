namespace Tessaroon.Engine;

/// <summary>Where a script's <see cref="Component.Update"/> stands in the frame: lower runs earlier, 0 is the rest.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class FrameOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
