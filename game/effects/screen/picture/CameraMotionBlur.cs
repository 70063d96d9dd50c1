namespace Tessaroon;

/// <summary>Blurs the picture in the direction in which the camera moves, turns and zooms.</summary>
public sealed class CameraMotionBlur : CameraEffect
{
    /// <summary>
    /// Exposure time at a scale of 1. It is longer than in a film, because gentle camera movements wouldn't cause a visible blur
    /// otherwise.
    /// </summary>
    private const float ExposureSeconds = 1 / 12f;

    private static readonly int shift = Shader.PropertyId("_Shift"), change = Shader.PropertyId("_Change");

    private readonly Material material = new("Screen/MotionBlur");
    private (Vector2 Place, float AngleDeg, float Size) before;
    private double beforeSeconds;

    public float velocityScale;

    public override void OnEnable() => beforeSeconds = 0;

    public override void Render(RenderTexture source, RenderTexture destination)
    {
        Camera camera = Get<Camera>()!;
        (Vector2 Place, float AngleDeg, float Size) now =
            (new Vector2(Transform.Position.X, Transform.Position.Y), Transform.EulerDeg.Z, camera.Size);
        float seconds = (float)(Time.Now - beforeSeconds);
        bool stoodStill = now == before || beforeSeconds == 0 || seconds <= 0;
        if (stoodStill) Drawing.Blit(source, destination);
        else
        {
            SetMovement(now, camera.Aspect, velocityScale * ExposureSeconds / seconds);
            Drawing.Blit(source, destination, material);
        }
        (before, beforeSeconds) = (now, Time.Now);
    }

    /// <summary>
    /// Tells the shader how far each point of the picture moves during the exposure: a shift for all points, and a change that
    /// grows with the distance from the centre.
    /// </summary>
    private void SetMovement((Vector2 Place, float AngleDeg, float Size) now, float aspect, float exposure)
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(now.AngleDeg - before.AngleDeg));
        float zoom = now.Size / before.Size;
        Vector2 moved =
            Vector2.Transform(now.Place - before.Place, Matrix3x2.CreateRotation(-float.DegreesToRadians(before.AngleDeg)));
        material.SetVector(shift, new Vector4(moved.X / aspect, moved.Y, 0, 0) / (2 * before.Size) * exposure);
        material.SetVector(
            change, new Vector4(zoom * cos - 1, -zoom * sin / aspect, zoom * sin * aspect, zoom * cos - 1) * exposure);
    }
}
