namespace Tessaroon.Engine;

/// <summary>Opacity of an object and all its children, and whether they take the pointer.</summary>
public sealed class InterfaceGroup : Component
{
    public float Alpha { get; set; } = 1;
    public bool TakesPointer { get; set; } = true;
}
