namespace Tessaroon.Engine;

/// <summary>When a script's <see cref="Component.Update"/> runs within the frame: lower is earlier, 0 is the default.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class FrameOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
