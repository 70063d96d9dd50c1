using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Shows a part of the world on the screen or in a texture. Cameras draw in order of <see cref="Depth"/>; the
/// <see cref="CameraEffect"/>s on the same object then process the picture.
/// </summary>
public class Camera : Component
{
    /// <summary>Half the height of the view, in world units. Negative values turn the picture upside down.</summary>
    public float Size { get; set; } = 5;
    /// <summary>
    /// With perspective, the distance at which things keep their size: nearer ones are drawn larger, farther ones smaller. 0
    /// turns perspective off.
    /// </summary>
    public float FocusDistance { get; set; }
    public float Depth { get; set; }
    public ClearMode Clear { get; set; }
    public Color ClearColor { get; set; } = Color.Black;
    /// <summary>One bit for each object layer that the camera shows.</summary>
    public int LayerMask { get; set; } = -1;
    /// <summary>The texture to draw into; null for the screen.</summary>
    public RenderTexture? Target { get; set; }

    public float Aspect => Target != null ? (float)Target.Width / Target.Height : Window.Aspect;
    public Vector2 SizeInPixels =>
        Target != null ? new Vector2(Target.Width, Target.Height) : new Vector2(Window.Width, Window.Height);

    public bool HasPerspective => FocusDistance > 0;
    /// <summary>With perspective, anything nearer than this is cut off.</summary>
    internal float NearPlaneDistance => 0.01f * FocusDistance;

    /// <summary>Half the width and height of the view; with perspective, at <see cref="FocusDistance"/>.</summary>
    public Vector2 HalfView => new(Size * Aspect, Size);

    /// <summary>The axis-aligned box around the view of a camera without perspective.</summary>
    internal (Vector2 Min, Vector2 Max) VisibleRect
    {
        get
        {
            Matrix4x4 viewToWorld = ViewToWorld;
            Vector2 half = Vector2.Abs(HalfView), centre = new(viewToWorld.M41, viewToWorld.M42);
            var halfSize = new Vector2(
                MathF.Abs(viewToWorld.M11) * half.X + MathF.Abs(viewToWorld.M21) * half.Y,
                MathF.Abs(viewToWorld.M12) * half.X + MathF.Abs(viewToWorld.M22) * half.Y);
            return (centre - halfSize, centre + halfSize);
        }
    }

    /// <summary>The camera's position and rotation, without its scale, which doesn't affect the view.</summary>
    internal Matrix4x4 ViewToWorld =>
        Matrix4x4.CreateFromQuaternion(Transform.Rotation) with { Translation = Transform.Position };

    /// <summary>World position at a pixel of the camera's picture; with perspective, at <see cref="FocusDistance"/>.</summary>
    public Vector3 ScreenToWorld(Vector2 pixel)
    {
        Vector2 normalized = pixel / SizeInPixels * 2 - Vector2.One;
        return Vector3.Transform(new Vector3(normalized * HalfView, FocusDistance), ViewToWorld);
    }

    /// <summary>Whether the camera draws to the screen, or into a texture of the window's size.</summary>
    internal bool FillsWindow => SizeInPixels == new Vector2(Window.Width, Window.Height);

    /// <summary>The world position at a pixel of the window, whatever the size of the camera's picture.</summary>
    internal Vector3 WindowToWorld(Vector2 pixel) => ScreenToWorld(pixel * SizeInPixels / new Vector2(Window.Width, Window.Height));

    /// <summary>The world position at a pixel of the window; with perspective, on the plane of the given thing.</summary>
    internal Vector3 WindowToWorld(Vector2 pixel, Transform target)
    {
        Vector3 position = WindowToWorld(pixel);
        if (!HasPerspective) return position;
        Vector3 eye = Transform.Position, ray = position - eye, normal = Vector3.Transform(Vector3.UnitZ, target.Rotation);
        float slope = Vector3.Dot(ray, normal);
        return slope == 0 ? position : eye + ray * (Vector3.Dot(target.Position - eye, normal) / slope);
    }

    /// <summary>
    /// How many times smaller things look at a position than at <see cref="FocusDistance"/>; 1 without perspective.
    /// </summary>
    internal float ShrinkFactorAt(Vector3 position)
    {
        if (!HasPerspective) return 1;
        Vector3 forward = Vector3.Transform(Vector3.UnitZ, Transform.Rotation);
        return Vector3.Dot(position - Transform.Position, forward) / FocusDistance;
    }

    /// <summary>The pixel at which the camera shows a point of the world now, counted from the lower left corner.</summary>
    public Vector2 WorldToScreen(Vector3 point)
    {
        Matrix4x4.Invert(ViewToWorld, out Matrix4x4 worldToView);
        Vector3 local = Vector3.Transform(point, worldToView);
        return (new Vector2(local.X, local.Y) / (HalfView * ShrinkFactorAt(point)) + Vector2.One) / 2 * SizeInPixels;
    }

    internal override void AwakeChanged() => Visibility.Track(this, IsAwake);
}
