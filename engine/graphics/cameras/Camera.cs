using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Shows a part of the world on the screen or in a texture. Cameras draw in order of <see cref="Depth"/>; the
/// <see cref="CameraEffect"/>s on the same object then work on the picture.
/// </summary>
public class Camera : Component
{
    /// <summary>Half the height of what is seen, in units of the world. Below 0 the picture stands on its head.</summary>
    public float Size { get; set; } = 5;
    /// <summary>
    /// Gives perspective: things in this distance are drawn in their size, nearer ones larger, farther ones smaller. 0 draws all
    /// depths alike.
    /// </summary>
    public float FocusDistance { get; set; }
    public float Depth { get; set; }
    public ClearMode Clear { get; set; }
    public Color ClearColor { get; set; } = Color.Black;
    /// <summary>A bit for each object layer it shows.</summary>
    public int LayerMask { get; set; } = -1;
    /// <summary>None draws to the screen.</summary>
    public RenderTexture? Target { get; set; }

    public float Aspect => Target != null ? (float)Target.Width / Target.Height : Window.Aspect;
    public Vector2 PixelSize =>
        Target != null ? new Vector2(Target.Width, Target.Height) : new Vector2(Window.Width, Window.Height);

    public bool HasPerspective => FocusDistance > 0;
    /// <summary>What comes nearer than this is cut off by a camera with perspective.</summary>
    internal float NearestDistance => 0.01f * FocusDistance;

    /// <summary>Half the width and height of what is seen; with perspective, in the distance of its focus.</summary>
    public Vector2 HalfView => new(Size * Aspect, Size);

    /// <summary>The box along the world's axes around all that it sees without perspective.</summary>
    internal (Vector2 Min, Vector2 Max) SeenBox
    {
        get
        {
            Matrix4x4 place = ViewToWorld;
            Vector2 half = Vector2.Abs(HalfView), centre = new(place.M41, place.M42);
            var reach = new Vector2(
                MathF.Abs(place.M11) * half.X + MathF.Abs(place.M21) * half.Y,
                MathF.Abs(place.M12) * half.X + MathF.Abs(place.M22) * half.Y);
            return (centre - reach, centre + reach);
        }
    }

    /// <summary>Its place and turn without its scale, which changes nothing of what it shows.</summary>
    internal Matrix4x4 ViewToWorld =>
        Matrix4x4.CreateFromQuaternion(Transform.Rotation) with { Translation = Transform.Position };

    /// <summary>With perspective, the place in the distance of its focus.</summary>
    public Vector3 ScreenToWorld(Vector2 pixel)
    {
        Vector2 share = pixel / PixelSize * 2 - Vector2.One;
        return Vector3.Transform(new Vector3(share * HalfView, FocusDistance), ViewToWorld);
    }

    /// <summary>Its picture covers the window, directly or from a texture of the same size.</summary>
    internal bool FillsWindow => PixelSize == new Vector2(Window.Width, Window.Height);

    /// <summary>From pixels of the window, whatever the size of its picture.</summary>
    internal Vector3 WindowToWorld(Vector2 pixel) => ScreenToWorld(pixel * PixelSize / new Vector2(Window.Width, Window.Height));

    /// <summary>The place seen at a pixel of the window on the plane in which a thing stands.</summary>
    internal Vector3 WindowToWorld(Vector2 pixel, Transform thing)
    {
        Vector3 place = WindowToWorld(pixel);
        if (!HasPerspective) return place;
        Vector3 eye = Transform.Position, way = place - eye, across = Vector3.Transform(Vector3.UnitZ, thing.Rotation);
        float slope = Vector3.Dot(way, across);
        return slope == 0 ? place : eye + way * (Vector3.Dot(thing.Position - eye, across) / slope);
    }

    /// <summary>How many times smaller things look at the distance of a place than in the focus.</summary>
    internal float WidthAt(Vector3 place)
    {
        if (!HasPerspective) return 1;
        Vector3 forward = Vector3.Transform(Vector3.UnitZ, Transform.Rotation);
        return Vector3.Dot(place - Transform.Position, forward) / FocusDistance;
    }

    /// <summary>In pixels from the lower left corner, for the view as it is at this moment.</summary>
    public Vector2 WorldToScreen(Vector3 point)
    {
        Matrix4x4.Invert(ViewToWorld, out Matrix4x4 worldToView);
        Vector3 local = Vector3.Transform(point, worldToView);
        return (new Vector2(local.X, local.Y) / (HalfView * WidthAt(point)) + Vector2.One) / 2 * PixelSize;
    }

    internal override void AwakeChanged() => Sight.Track(this, IsAwake);
}
