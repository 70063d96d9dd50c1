using System.Numerics;
using System.Reflection;

namespace Tessaroon;

/// <summary>The effects that a level may add by name. Names come from strangers: only what is listed is ever made.</summary>
public static class AddableEffects
{
    private static readonly Dictionary<string, Func<SceneObject, ffxPlusBase>> known = new()
    {
        [nameof(ffxBgColor)] = tile => tile.Add<ffxBgColor>(),
        [nameof(ffxBloomPlus)] = tile => tile.Add<ffxBloomPlus>(),
        [nameof(ffxButterflyCircle)] = tile => tile.Add<ffxButterflyCircle>(),
        [nameof(ffxCamInst)] = tile => tile.Add<ffxCamInst>(),
        [nameof(ffxCamMove)] = tile => tile.Add<ffxCamMove>(),
        [nameof(ffxCamRestore)] = tile => tile.Add<ffxCamRestore>(),
        [nameof(ffxCamSetParams)] = tile => tile.Add<ffxCamSetParams>(),
        [nameof(ffxCamShake)] = tile => tile.Add<ffxCamShake>(),
        [nameof(ffxCameraPlus)] = tile => tile.Add<ffxCameraPlus>(),
        [nameof(ffxFlash)] = tile => tile.Add<ffxFlash>(),
        [nameof(ffxFlashPlus)] = tile => tile.Add<ffxFlashPlus>(),
        [nameof(ffxFloorAppearPlus)] = tile => tile.Add<ffxFloorAppearPlus>(),
        [nameof(ffxFloorDisappearPlus)] = tile => tile.Add<ffxFloorDisappearPlus>(),
        [nameof(ffxGlitchFilter)] = tile => tile.Add<ffxGlitchFilter>(),
        [nameof(ffxHallOfMirrorsPlus)] = tile => tile.Add<ffxHallOfMirrorsPlus>(),
        [nameof(ffxJerkCam)] = tile => tile.Add<ffxJerkCam>(),
        [nameof(ffxLightBridge)] = tile => tile.Add<ffxLightBridge>(),
        [nameof(ffxLowQualityBlizzard)] = tile => tile.Add<ffxLowQualityBlizzard>(),
        [nameof(ffxMoveFloorPlus)] = tile => tile.Add<ffxMoveFloorPlus>(),
        [nameof(ffxPADiamond)] = tile => tile.Add<ffxPADiamond>(),
        [nameof(ffxPlaySound)] = tile => tile.Add<ffxPlaySound>(),
        [nameof(ffxPulseMag)] = tile => tile.Add<ffxPulseMag>(),
        [nameof(ffxRecolorFloorPlus)] = tile => tile.Add<ffxRecolorFloorPlus>(),
        [nameof(ffxScalePlanetsPlus)] = tile => tile.Add<ffxScalePlanetsPlus>(),
        [nameof(ffxScreenScrollPlus)] = tile => tile.Add<ffxScreenScrollPlus>(),
        [nameof(ffxScreenTilePlus)] = tile => tile.Add<ffxScreenTilePlus>(),
        [nameof(ffxSetFilterPlus)] = tile => tile.Add<ffxSetFilterPlus>(),
        [nameof(ffxSetFrameRatePlus)] = tile => tile.Add<ffxSetFrameRatePlus>(),
        [nameof(ffxSetMenuPhase)] = tile => tile.Add<ffxSetMenuPhase>(),
        [nameof(ffxSetOffset)] = tile => tile.Add<ffxSetOffset>(),
        [nameof(ffxShakeScreenPlus)] = tile => tile.Add<ffxShakeScreenPlus>(),
        [nameof(ffxSpeed)] = tile => tile.Add<ffxSpeed>(),
        [nameof(ffxTweenBlizzardPlus)] = tile => tile.Add<ffxTweenBlizzardPlus>(),
    };

    /// <summary>What the editor offers: all but what acts in our own levels alone.</summary>
    public static IEnumerable<string> Names => known.Keys.Where(static name => name != nameof(ffxLowQualityBlizzard));

    /// <summary>Null for a name that is not listed.</summary>
    public static ffxPlusBase? Add(string name, SceneObject tile) =>
        known.TryGetValue(name, out Func<SceneObject, ffxPlusBase>? add) ? add(tile) : null;

    /// <summary>Sets public fields from the members of a JSON object without its braces. What does not fit is skipped.</summary>
    public static void Fill(ffxPlusBase effect, string members)
    {
        if (Json.ParseObject("{" + members + "}") is { } values) Fill(effect, values);
    }

    public static void Fill(Component effect, Dictionary<string, object?> values)
    {
        foreach ((string name, object? value) in values)
        {
            if (effect.GetType().GetField(name) is not { IsInitOnly: false, IsStatic: false } field) continue;
            if (Fit(value, field.FieldType) is { } fitting) field.SetValue(effect, fitting);
        }
    }

    private static object? Fit(object? value, Type type) => value switch
    {
        string text when type.IsEnum => Enum.TryParse(type, text, out object? named) && Enum.IsDefined(type, named) ? named : null,
        string text when type == typeof(string) => text,
        string text when type == typeof(Color) => QelUtils.HexToColor(text),
        bool when type == typeof(bool) => value,
        int or float when type == typeof(int) => LevelValues.ToInt(value),
        int or float when type == typeof(float) => LevelValues.ToFloat(value),
        int or float when type == typeof(double) => (double)LevelValues.ToFloat(value),
        List<object?> and [int or float, int or float] when type == typeof(Vector2) => LevelValues.ToVector2(value),
        _ => null,
    };
}
