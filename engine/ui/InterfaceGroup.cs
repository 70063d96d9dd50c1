namespace Tessaroon.Engine;

/// <summary>Fades and blocks everything below its object together.</summary>
public sealed class InterfaceGroup : Component
{
    public float Alpha { get; set; } = 1;
    public bool TakesInput { get; set; } = true;
}
