using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Shakes a value around its start: from one random point to the next, and back to the start at the end.</summary>
internal sealed class ShakeTween(
    Func<Vector3> get, Action<Vector3> set, float seconds, Vector3 strength, int shakes, float spreadDeg, bool fadesOut)
    : Tween(seconds)
{
    private readonly Vector3[] points = new Vector3[Math.Max(0, shakes) + 2];
    private Vector3 start;

    protected override void ReadStart()
    {
        start = get();
        float angleDeg = Chance.Range(0f, 360f);
        for (int i = 1; i < points.Length - 1; i++)
        {
            // Go to the opposite side each time, but somewhat off the straight line.
            angleDeg += 180 + Chance.Range(-spreadDeg, spreadDeg);
            (float sin, float cos) = MathF.SinCos(angleDeg * MathF.PI / 180);
            float fadeFactor = fadesOut ? 1 - (float)i / (points.Length - 1) : 1;
            points[i] = strength * new Vector3(cos, sin, Chance.Range(-1f, 1f)) * fadeFactor;
        }
    }

    protected override void Apply(float progress, int round, bool isReturning)
    {
        float shakePosition = progress * (points.Length - 1);
        int from = Math.Min((int)shakePosition, points.Length - 2);
        float fraction = Eases.At(Ease.OutQuad, shakePosition - from);
        set(start + Vector3.Lerp(points[from], points[from + 1], fraction));
    }
}
