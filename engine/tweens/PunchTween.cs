using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Pushes a value away from its start and lets it swing back, less far each time.</summary>
internal sealed class PunchTween(
    Func<Vector3> get, Action<Vector3> set, float seconds, Vector3 push, int swings, float elasticity)
    : Tween(seconds)
{
    private Vector3 start;

    protected override void ReadStart() => start = get();

    protected override void Apply(float progress, int round, bool isReturning)
    {
        float swing = MathF.Sin(progress * MathF.PI * Math.Max(1, swings)) * (1 - progress);
        // Without elasticity, the value only swings in the direction of the push, never past the start.
        set(start + push * (swing < 0 ? swing * elasticity : swing));
    }
}
