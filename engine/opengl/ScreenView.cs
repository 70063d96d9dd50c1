using System.Numerics;

namespace Tessaroon.Engine.OpenGL;

/// <summary>Brings places of the world to the target, whose edges lie at -1 and 1: each row gives one axis.</summary>
internal readonly record struct ScreenView(Vector3 X, Vector3 Y)
{
    /// <summary>For a square of size 1 that fills the target.</summary>
    public static readonly ScreenView Whole = Of(Vector2.Zero, Vector2.One);

    public static ScreenView Of(Vector2 min, Vector2 max)
    {
        Vector2 scale = new Vector2(2) / (max - min), shift = -(max + min) / (max - min);
        return new ScreenView(new Vector3(scale.X, 0, shift.X), new Vector3(0, scale.Y, shift.Y));
    }

    public static ScreenView Of(Camera camera)
    {
        Matrix4x4.Invert(camera.ViewToWorld, out Matrix4x4 toView);
        Vector2 half = camera.HalfView;
        return new ScreenView(
            new Vector3(toView.M11, toView.M21, toView.M41) / half.X,
            new Vector3(toView.M12, toView.M22, toView.M42) / half.Y);
    }
}
