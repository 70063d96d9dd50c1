namespace Tessaroon;

/// <summary>Circles around the middle at an even pace: whoever watches it sees each frame that comes late.</summary>
public sealed class RotateTest : Component
{
    private const float radius = 1, bpm = 150;

    public override void Update()
    {
        float angle = (float)(Time.Now % 60 * Math.PI * (bpm / 60) * 0.8);
        Transform.MoveXY(radius * MathF.Sin(angle), radius * MathF.Cos(angle));
    }
}
