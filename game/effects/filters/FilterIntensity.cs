/*
 * Apply looks up the filter in a fixed table, converts the intensity with the function found there
 * and writes the result to the named field of the filter's material. A filter without an entry
 * keeps its material as it is. Turning filters on and off is left to the caller.
 */
namespace Tessaroon;

/// <summary>
/// Converts the intensity of SetFilter events to a field of each filter. Screen filters that aren't listed can only be turned on
/// and off.
/// </summary>
public static class FilterIntensity
{
    /// <summary>Minimum sizes of blurs and patterns, about the lower limits that their shaders declare.</summary>
    private const float MinBlur = 0.10001f, MinPattern = 0.2f;

    /// <summary>
    /// At intensity 0.5, LED gives 2, because MathF.Round takes 2.5 to the even neighbour,
    /// Aberration gives 0, and WaterDrop gives 64 - 28 = 36; WaterDrop falls as the intensity
    /// rises. Only Drawing and WaterDrop limit the intensity to 0 to 1. BlurFocus, GaussianBlur and
    /// HexagonBlack have just a lower limit, and the others also convert negative values and values
    /// above 1.
    /// </summary>
    private static readonly Dictionary<Filter, (string Field, Func<float, float> ValueAt)> fieldsByFilter = new()
    {
        [Filter.Grayscale] = ("Strength", static i => i),
        [Filter.Sepia] = ("Strength", static i => i),
        [Filter.VHS] = ("Tracking", static i => 0.212f * i),
        [Filter.LED] = ("DotSize", static i => MathF.Round(5 * i)),
        [Filter.Rain] = ("Strength", static i => 0.5f * i),
        [Filter.Blizzard] = ("Speed", static i => i),
        [Filter.PixelSnow] = ("Threshold", static i => 0.9f + 0.1f * i),
        [Filter.Compression] = ("Amount", static i => 3 * i),
        [Filter.Pixelate] = ("PixelSize", static i => 4 * i),
        [Filter.Waves] = ("Strength", static i => 10 * i),
        [Filter.Static] = ("Fade", static i => i),
        [Filter.Grain] = ("Amount", static i => 32 * i),
        [Filter.Fisheye] = ("Distortion", static i => i),
        [Filter.Aberration] = ("Offset", static i => 0.04f * i - 0.02f),
        [Filter.Drawing] = ("Mix", Numbers.Clamp01),
        [Filter.Blur] = ("Amount", static i => 2 * i),
        [Filter.BlurFocus] = ("FocusSize", static i => MathF.Max(i, MinBlur)),
        [Filter.GaussianBlur] = ("Size", static i => MathF.Max(i, MinBlur)),
        [Filter.HexagonBlack] = ("Size", static i => MathF.Max(i, MinPattern)),
        [Filter.Posterize] = ("Levels", static i => 20 * i),
        [Filter.Sharpen] = ("Strength", static i => i),
        [Filter.Contrast] = ("Contrast", static i => 1 + i),
        [Filter.OilPaint] = ("Amount", static i => i),
        [Filter.WaterDrop] = ("Distortion", static i => 64 - 56 * Numbers.Clamp01(i)),
        [Filter.LightWater] = ("Strength", static i => 2.4f * i),
    };

    /// <param name="intensity">1 is 100 %.</param>
    public static void Apply(Filter filter, ScreenFilter component, float intensity)
    {
        // The intensity isn't limited here, so a filter that needs limits must have them in its
        // function.
        if (fieldsByFilter.TryGetValue(filter, out (string Field, Func<float, float> ValueAt) entry))
            component.Material.SetFloat(entry.Field, entry.ValueAt(intensity));
    }
}
