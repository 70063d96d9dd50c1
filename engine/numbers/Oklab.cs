/*
 * Mix takes both colours through FromColor, interpolates the resulting vectors and returns through
 * ToColor. Opacity skips the conversion and is mixed linearly. The result's colour channels are
 * limited to 0 to 1, so glow is lost even at fraction 0.
 */
using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Mixes colours in the Oklab colour space, which describes how the eye sees them. This avoids muddy greys in between.
/// </summary>
internal static class Oklab
{
    /// <summary>
    /// Halfway from black to white, X is 0.5; cubed that is 0.125, which FromLinear turns into
    /// about 0.39, not 0.5.
    /// </summary>
    public static Color Mix(Color from, Color to, float fraction) =>
        ToColor(Vector3.Lerp(FromColor(from), FromColor(to), fraction)).WithAlpha(from.A + (to.A - from.A) * fraction);

    private static Vector3 FromColor(Color color)
    {
        float r = ToLinear(color.R), g = ToLinear(color.G), b = ToLinear(color.B);
        float l = MathF.Cbrt(0.4122215f * r + 0.5363325f * g + 0.0514460f * b);
        float m = MathF.Cbrt(0.2119035f * r + 0.6806995f * g + 0.1073970f * b);
        float s = MathF.Cbrt(0.0883025f * r + 0.2817188f * g + 0.6299787f * b);
        // The second and third rows each add up to 0, so greys get Y and Z of about 0.
        return new Vector3(
            0.2104543f * l + 0.7936178f * m - 0.0040720f * s,
            1.9779985f * l - 2.4285922f * m + 0.4505937f * s,
            0.0259040f * l + 0.7827718f * m - 0.8086758f * s);
    }

    /// <summary>
    /// Reverses FromColor step by step, so the constants of both methods must change together.
    /// </summary>
    private static Color ToColor(Vector3 oklab)
    {
        float l = Cube(oklab.X + 0.3963378f * oklab.Y + 0.2158038f * oklab.Z);
        float m = Cube(oklab.X - 0.1055613f * oklab.Y - 0.0638542f * oklab.Z);
        float s = Cube(oklab.X - 0.0894842f * oklab.Y - 1.2914855f * oklab.Z);
        return new Color(
            FromLinear(4.0767417f * l - 3.3077116f * m + 0.2309699f * s),
            FromLinear(-1.2684380f * l + 2.6097574f * m - 0.3413194f * s),
            FromLinear(-0.0041961f * l - 0.7034186f * m + 1.7076147f * s));
    }

    private static float Cube(float x) => x * x * x;

    private static float ToLinear(float channel) =>
        channel <= 0.04045f ? channel / 12.92f : MathF.Pow((channel + 0.055f) / 1.055f, 2.4f);

    /// <summary>
    /// Mixed colours can fall slightly outside the displayable range; negative values take the
    /// straight branch, so Pow never gets them.
    /// </summary>
    private static float FromLinear(float linear) =>
        Math.Clamp(linear <= 0.0031308f ? linear * 12.92f : 1.055f * MathF.Pow(linear, 1 / 2.4f) - 0.055f, 0, 1);
}
