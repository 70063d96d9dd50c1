namespace Tessaroon;

/// <summary>Circles its object about the origin, to see by eye whether frames come evenly.</summary>
public sealed class RotateTest : Component
{
    private const float radius = 1;
    private const float bpm = 150;

    public override void Update()
    {
        float angle = (float)Time.Now * MathF.PI * (bpm / 60) * 0.8f;
        Transform.MoveXY(radius * MathF.Sin(angle), radius * MathF.Cos(angle));
    }
}
