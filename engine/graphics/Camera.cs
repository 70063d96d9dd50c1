using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Shows a part of the world on the screen or in a texture. Cameras draw in order of <see cref="Depth"/>; the
/// <see cref="CameraEffect"/>s on the same object then work on the picture.
/// </summary>
public class Camera : Component
{
    /// <summary>Half the height of what is seen, in units of the world.</summary>
    public float Size { get; set; } = 5;
    public float Depth { get; set; }
    public ClearMode Clear { get; set; }
    public Color ClearColor { get; set; } = Color.Black;
    /// <summary>A bit for each object layer it shows.</summary>
    public int LayerMask { get; set; } = -1;
    /// <summary>None draws to the screen.</summary>
    public RenderTexture? Target { get; set; }
    /// <summary>Set to show a stretched picture; else it follows the target's size.</summary>
    public float? FixedAspect { get; set; }

    public float Aspect => FixedAspect ?? (Target != null ? (float)Target.Width / Target.Height : Window.Aspect);
    public Vector2 PixelSize => Target != null ? new Vector2(Target.Width, Target.Height) : new Vector2(Window.Width, Window.Height);

    /// <summary>Half the width and height of what is seen.</summary>
    public Vector2 HalfView => new(Size * Aspect, Size);

    public Vector3 ScreenToWorld(Vector2 pixel)
    {
        Vector2 share = pixel / PixelSize * 2 - Vector2.One;
        return Transform.ToWorld(new Vector3(share * HalfView / Scale2D, 0));
    }

    /// <summary>In pixels from the lower left corner, for the view as it is at this moment.</summary>
    public Vector2 WorldToScreen(Vector3 point)
    {
        Vector3 local = Transform.ToLocal(point);
        return (new Vector2(local.X, local.Y) * Scale2D / HalfView + Vector2.One) / 2 * PixelSize;
    }

    private Vector2 Scale2D => Transform.WorldScale is var scale ? new Vector2(scale.X, scale.Y) : Vector2.One;
}
