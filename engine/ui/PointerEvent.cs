using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>An action of the pointer, passed to the methods of <see cref="IPointerTarget"/>.</summary>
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
    /// <summary>What is under the pointer, or was last: a graphic of the interface, or a renderer in the world.</summary>
    public Component Hit { get; internal set; } = null!;

    /// <summary>
    /// Position in the world, for targets there; also valid during a drag that has left the target. For the interface on the
    /// screen it equals <see cref="Position"/>.
    /// </summary>
    public Vector2 WorldPosition => ToWorld(Position);
    public Vector2 WorldPressPosition => ToWorld(PressPosition);

    /// <summary>The camera that shows what was hit; null for the interface on the screen.</summary>
    public Camera? Camera { get; internal set; }

    private Vector2 ToWorld(Vector2 pixel)
    {
        if (!Camera.Exists()) return pixel;
        Vector3 world = Camera.WindowToWorld(pixel, Hit.Transform);
        return new Vector2(world.X, world.Y);
    }
}
