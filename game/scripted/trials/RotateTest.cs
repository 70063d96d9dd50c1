namespace Tessaroon;

/// <summary>Moves in a circle at constant speed, which makes late frames visible.</summary>
public sealed class RotateTest : Component
{
    private const float radius = 1, bpm = 150;

    public override void Update()
    {
        float angle = (float)(Time.Now % 60 * Math.PI * (bpm / 60) * 0.8);
        Transform.MoveXY(radius * MathF.Sin(angle), radius * MathF.Cos(angle));
    }
}
