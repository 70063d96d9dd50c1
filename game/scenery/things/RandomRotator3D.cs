namespace Tessaroon;

/// <summary>Rotates its object about an axis that changes at random.</summary>
public sealed class RandomRotator3D : Component
{
    private const float ReferenceFrameRate = 60;

    /// <summary>How far the axis can turn each sixtieth of a second, in degrees.</summary>
    public float deltaAngle = 3.5f;
    public float rotationSpeed = 1, timeSpeed = 1;
    public Vector3 direction;

    public override void OnCreate() => direction = RandomDirection();

    public override void Update()
    {
        float steps = Time.Delta * ReferenceFrameRate;
        // Steps are random, so twice as many only lead about 1.4 times as far.
        float turnRad = deltaAngle * MathF.Sqrt(steps) * Rotations.DegToRad;
        if (RandomDirection() is var axis && axis != Vector3.Zero)
            direction = Vector3.Transform(direction, Quaternion.CreateFromAxisAngle(axis, turnRad));
        Transform.LocalRotation *= Rotations.FromEulerDeg(rotationSpeed * timeSpeed * steps * direction);
    }

    private static Vector3 RandomDirection()
    {
        var vector = new Vector3(Chance.Range(-1f, 1f), Chance.Range(-1f, 1f), Chance.Range(-1f, 1f));
        return vector.Length() <= 1e-5f ? Vector3.Zero : Vector3.Normalize(vector);
    }
}
