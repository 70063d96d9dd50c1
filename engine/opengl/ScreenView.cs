using System.Numerics;

namespace Tessaroon.Engine.OpenGL;

/// <summary>
/// Converts positions in the world to the target, whose edges are at -1 and 1: one row for each axis, and one for how many times
/// smaller things are drawn at that position.
/// </summary>
internal readonly record struct ScreenView(Vector4 X, Vector4 Y, Vector4 W, bool HasPerspective = false)
{
    /// <summary>The square from (0, 0) to (1, 1) fills the target.</summary>
    public static readonly ScreenView UnitSquare = Of(Vector2.Zero, Vector2.One);

    public static ScreenView Of(Vector2 min, Vector2 max)
    {
        Vector2 scale = new Vector2(2) / (max - min), shift = -(max + min) / (max - min);
        return new ScreenView(new Vector4(scale.X, 0, 0, shift.X), new Vector4(0, scale.Y, 0, shift.Y), Vector4.UnitW);
    }

    public static ScreenView Of(Camera camera)
    {
        Matrix4x4.Invert(camera.ViewToWorld, out Matrix4x4 toView);
        Vector2 half = camera.HalfView;
        return new ScreenView(
            new Vector4(toView.M11, toView.M21, toView.M31, toView.M41) / half.X,
            new Vector4(toView.M12, toView.M22, toView.M32, toView.M42) / half.Y,
            camera.HasPerspective
                ? new Vector4(toView.M13, toView.M23, toView.M33, toView.M43) / camera.FocusDistance : Vector4.UnitW,
            camera.HasPerspective);
    }
}
