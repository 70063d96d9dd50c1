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
    /// <summary>A graphic of the interface, or something in the world.</summary>
    public Component Hit { get; internal set; } = null!;

    /// <summary>
    /// For what stands in the world: the pointer's place there, also while it drags something and is elsewhere. On the screen
    /// it is the same as <see cref="Position"/>.
    /// </summary>
    public Vector2 WorldPosition => ToWorld(Position);
    public Vector2 WorldPressPosition => ToWorld(PressPosition);

    /// <summary>The one that shows what was hit; none for the interface on the screen.</summary>
    public Camera? Camera { get; internal set; }

    private Vector2 ToWorld(Vector2 pixel)
    {
        if (!Camera.Exists()) return pixel;
        Vector3 place = Camera.WindowToWorld(pixel, Hit.Transform);
        return new Vector2(place.X, place.Y);
    }
}
