/*
 * Supplies the mix, sum and difference for each value type that Tweens.To accepts, so that one
 * generic ValueTween can move them all.
 */
using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>The operations that a type of value needs for tweens.</summary>
internal sealed record TweenMath<T>(Func<T, T, float, T> Mix, Func<T, T, T> Add, Func<T, T, T> Subtract);

internal static class TweenMaths
{
    public static readonly TweenMath<float> Float = new((a, b, t) => a + (b - a) * t, (a, b) => a + b, (a, b) => a - b);
    public static readonly TweenMath<double> Double = new((a, b, t) => a + (b - a) * t, (a, b) => a + b, (a, b) => a - b);
    /// <summary>
    /// Rounds halves to the even integer: halfway from 0 to 5 is 2.5, which gives 2.
    /// </summary>
    public static readonly TweenMath<int> Int =
        new((a, b, t) => (int)MathF.Round(a + (b - a) * t), (a, b) => a + b, (a, b) => a - b);
    public static readonly TweenMath<Vector2> Vector2 = new((a, b, t) => a + (b - a) * t, (a, b) => a + b, (a, b) => a - b);
    public static readonly TweenMath<Vector3> Vector3 = new((a, b, t) => a + (b - a) * t, (a, b) => a + b, (a, b) => a - b);
    public static readonly TweenMath<Color> Color = new((a, b, t) => a + (b - a) * t, (a, b) => a + b, (a, b) => a - b);
    /// <summary>
    /// Order matters in these products: a relative end is multiplied on the right, so it turns
    /// about the value's own axes.
    /// </summary>
    public static readonly TweenMath<Quaternion> Quaternion =
        new(System.Numerics.Quaternion.Slerp, (a, b) => a * b, (a, b) => a * System.Numerics.Quaternion.Inverse(b));
}
