using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>What the pointer does, as it goes from the topmost thing hit up through its ancestors until one takes it.</summary>
public sealed class PointerEvent
{
    /// <summary>In pixels of the screen.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 Delta { get; internal set; }
    /// <summary>Where the button went down.</summary>
    public Vector2 PressPosition { get; internal set; }
    /// <summary>0 left, 1 right, 2 middle.</summary>
    public int Button { get; internal set; }
    public Vector2 Wheel { get; internal set; }
    public Graphic Hit { get; internal set; } = null!;
}
