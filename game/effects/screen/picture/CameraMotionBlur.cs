namespace Tessaroon;

/// <summary>Blurs the picture in the direction in which the camera moves, turns and zooms.</summary>
public sealed class CameraMotionBlur : CameraEffect
{
    /// <summary>
    /// Exposure time at a scale of 1. It is longer than in a film, because gentle camera movements wouldn't cause a visible blur
    /// otherwise.
    /// </summary>
    private const float ExposureSeconds = 1 / 12f;

    private static readonly int shiftId = Shader.PropertyId("_Shift"), changeId = Shader.PropertyId("_Change");

    private readonly Material material = new("Screen/MotionBlur");
    private (Vector2 Position, float AngleDeg, float Size) previousView;
    private double previousTime;

    public float velocityScale;

    public override void OnEnable() => previousTime = 0;

    public override void Render(RenderTexture source, RenderTexture destination)
    {
        Camera camera = Get<Camera>()!;
        (Vector2 Position, float AngleDeg, float Size) currentView =
            (new Vector2(Transform.Position.X, Transform.Position.Y), Transform.EulerDeg.Z, camera.Size);
        float seconds = (float)(Time.Now - previousTime);
        bool skipsBlur = currentView == previousView || previousTime == 0 || seconds <= 0;
        if (skipsBlur) Drawing.Blit(source, destination);
        else
        {
            SetMovement(currentView, camera.Aspect, velocityScale * ExposureSeconds / seconds);
            Drawing.Blit(source, destination, material);
        }
        (previousView, previousTime) = (currentView, Time.Now);
    }

    /// <summary>
    /// Tells the shader how far each point of the picture moves during the exposure: a shift for all points, and a change that
    /// grows with the distance from the centre.
    /// </summary>
    private void SetMovement((Vector2 Position, float AngleDeg, float Size) currentView, float aspect, float exposure)
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(currentView.AngleDeg - previousView.AngleDeg));
        float zoom = currentView.Size / previousView.Size;
        Vector2 movement =
            Vector2.Transform(currentView.Position - previousView.Position, Matrix3x2.CreateRotation(-float.DegreesToRadians(previousView.AngleDeg)));
        material.SetVector(shiftId, new Vector4(movement.X / aspect, movement.Y, 0, 0) / (2 * previousView.Size) * exposure);
        material.SetVector(
            changeId, new Vector4(zoom * cos - 1, -zoom * sin / aspect, zoom * sin * aspect, zoom * cos - 1) * exposure);
    }
}
