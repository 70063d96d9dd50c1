/*
 * Turns names and JSON text from a level into effect components with filled fields. Add looks up
 * the name in a fixed table and attaches the component to a tile. SetFields then writes plain
 * values such as numbers, colours and enums by reflection. Fields that refer to objects or
 * pictures are left to SetObjectFields, which asks the decoration manager before each run.
 * CanSetField accepts both kinds, so that SetFields doesn't warn about a field that is only filled
 * later.
 */
using System.Numerics;
using System.Reflection;

namespace Tessaroon;

/// <summary>The effects that levels can add by name. Levels may come from anyone, so only listed ones are created.</summary>
public static class AddableEffects
{
    /// <summary>
    /// This table is the list of permitted names: Add and TypeOf both refuse a name that is not a
    /// key. Each key must equal the class name exactly, including case, because TypeOf builds the
    /// full type name from it. A new effect can't be added by levels until it has an entry here.
    /// </summary>
    private static readonly Dictionary<string, Func<SceneObject, ffxPlusBase>> factories = new()
    {
        [nameof(ffxActivateGoat)] = tile => tile.Add<ffxActivateGoat>(),
        [nameof(ffxBgColor)] = tile => tile.Add<ffxBgColor>(),
        [nameof(ffxBloomPlus)] = tile => tile.Add<ffxBloomPlus>(),
        [nameof(ffxButterflyCircle)] = tile => tile.Add<ffxButterflyCircle>(),
        [nameof(ffxCameraPlus)] = tile => tile.Add<ffxCameraPlus>(),
        [nameof(ffxCamInst)] = tile => tile.Add<ffxCamInst>(),
        [nameof(ffxCamMove)] = tile => tile.Add<ffxCamMove>(),
        [nameof(ffxCamRestore)] = tile => tile.Add<ffxCamRestore>(),
        [nameof(ffxCamSetParams)] = tile => tile.Add<ffxCamSetParams>(),
        [nameof(ffxCamShake)] = tile => tile.Add<ffxCamShake>(),
        [nameof(ffxDamageRat)] = tile => tile.Add<ffxDamageRat>(),
        [nameof(ffxFadeIn)] = tile => tile.Add<ffxFadeIn>(),
        [nameof(ffxFadeInPlus)] = tile => tile.Add<ffxFadeInPlus>(),
        [nameof(ffxFlash)] = tile => tile.Add<ffxFlash>(),
        [nameof(ffxFlashPlus)] = tile => tile.Add<ffxFlashPlus>(),
        [nameof(ffxFlashSprite)] = tile => tile.Add<ffxFlashSprite>(),
        [nameof(ffxFlashSpritePlus)] = tile => tile.Add<ffxFlashSpritePlus>(),
        [nameof(ffxFloorAppearPlus)] = tile => tile.Add<ffxFloorAppearPlus>(),
        [nameof(ffxFloorDisappear_ZeroBehind)] = AddFloorDisappearZeroBehind,
        [nameof(ffxFloorDisappearPlus)] = tile => tile.Add<ffxFloorDisappearPlus>(),
        [nameof(ffxGlitchFilter)] = tile => tile.Add<ffxGlitchFilter>(),
        [nameof(ffxHallOfMirrorsPlus)] = tile => tile.Add<ffxHallOfMirrorsPlus>(),
        [nameof(ffxHueSpriteTween)] = tile => tile.Add<ffxHueSpriteTween>(),
        [nameof(ffxJerkCam)] = tile => tile.Add<ffxJerkCam>(),
        [nameof(ffxLightBridge)] = tile => tile.Add<ffxLightBridge>(),
        [nameof(ffxLowQualityBlizzard)] = tile => tile.Add<ffxLowQualityBlizzard>(),
        [nameof(ffxMoveFloorPlus)] = tile => tile.Add<ffxMoveFloorPlus>(),
        [nameof(ffxPADiamond)] = tile => tile.Add<ffxPADiamond>(),
        [nameof(ffxPlaySound)] = tile => tile.Add<ffxPlaySound>(),
        [nameof(ffxPulseMag)] = tile => tile.Add<ffxPulseMag>(),
        [nameof(ffxRatPhase)] = tile => tile.Add<ffxRatPhase>(),
        [nameof(ffxRecolorFloorPlus)] = tile => tile.Add<ffxRecolorFloorPlus>(),
        [nameof(ffxRotateObjPlus)] = tile => tile.Add<ffxRotateObjPlus>(),
        [nameof(ffxScalePlanetsPlus)] = tile => tile.Add<ffxScalePlanetsPlus>(),
        [nameof(ffxScaleSpritePlus)] = tile => tile.Add<ffxScaleSpritePlus>(),
        [nameof(ffxScreenScrollPlus)] = tile => tile.Add<ffxScreenScrollPlus>(),
        [nameof(ffxScreenTilePlus)] = tile => tile.Add<ffxScreenTilePlus>(),
        [nameof(ffxScriptEnable)] = tile => tile.Add<ffxScriptEnable>(),
        [nameof(ffxSetFilterPlus)] = tile => tile.Add<ffxSetFilterPlus>(),
        [nameof(ffxSetFrameRatePlus)] = tile => tile.Add<ffxSetFrameRatePlus>(),
        [nameof(ffxSetOffset)] = tile => tile.Add<ffxSetOffset>(),
        [nameof(ffxShakeScreenPlus)] = tile => tile.Add<ffxShakeScreenPlus>(),
        [nameof(ffxSpeed)] = tile => tile.Add<ffxSpeed>(),
        [nameof(ffxSpriteMove)] = tile => tile.Add<ffxSpriteMove>(),
        [nameof(ffxSpriteRotate)] = tile => tile.Add<ffxSpriteRotate>(),
        [nameof(ffxSpriteScale)] = tile => tile.Add<ffxSpriteScale>(),
        [nameof(ffxTractorbeamFloors)] = tile => tile.Add<ffxTractorbeamFloors>(),
        [nameof(ffxTweenBlizzardPlus)] = tile => tile.Add<ffxTweenBlizzardPlus>(),
    };

    /// <summary>
    /// Chosen by the exact type of the field, since a dictionary doesn't consider base types or
    /// subclasses. The text is the tag of a decoration, except for Sprite, where it is the name of
    /// a picture. Each finder returns null when nothing matches.
    /// </summary>
    private static readonly Dictionary<Type, Func<scrDecorationManager, string, object?>> objectFinders = new()
    {
        [typeof(scrDecoration)] = static (manager, tag) => FindFirst(manager, tag),
        [typeof(SceneObject)] = static (manager, tag) => FindFirst(manager, tag)?.GetObjectForEffect(),
        [typeof(Transform)] = static (manager, tag) => FindFirst(manager, tag)?.GetObjectForEffect().Transform,
        [typeof(SpriteRenderer)] = static (manager, tag) => FindFirst(manager, tag)?.GetObjectForEffect().Get<SpriteRenderer>(),
        [typeof(Sprite)] = static (manager, picture) => manager.FindImage(picture)?.GetSprite(TextureManager.ImageOptions.Smooth),
    };

    /// <summary>The names that the editor offers: all except one effect that only works in the game's own levels.</summary>
    public static IEnumerable<string> Names => factories.Keys.Where(static name => name != nameof(ffxLowQualityBlizzard));

    /// <summary>Null for a name that is not listed.</summary>
    public static ffxPlusBase? Add(string name, SceneObject tile) =>
        factories.TryGetValue(name, out Func<SceneObject, ffxPlusBase>? add) ? add(tile) : null;

    /// <summary>Null for a name that is not listed.</summary>
    public static Type? TypeOf(string name) =>
        factories.ContainsKey(name) ? typeof(AddableEffects).Assembly.GetType($"{nameof(Tessaroon)}.{name}") : null;

    public static bool HasField(Type effect, string name) => FindField(effect, name) != null;

    /// <summary>
    /// Text for an object field passes although ConvertValue returns null for it. Whether a
    /// decoration with that tag exists is not checked here, so such a value gives no warning.
    /// </summary>
    public static bool CanSetField(Type effect, string name, object? value) => FindField(effect, name)?.FieldType is { } type
        && (ConvertValue(value, type) != null || (value is string && objectFinders.ContainsKey(type)));

    /// <summary>Sets public fields from a JSON object without its braces. Values that don't fit are logged and skipped.</summary>
    public static void SetFields(ffxPlusBase effect, string members)
    {
        Type type = effect.GetType();
        // The level stores only the members, so "threshold": 2 becomes {"threshold": 2} before
        // parsing. If the text can't be parsed, no field is touched and the effect keeps its
        // defaults.
        if (Json.ParseObject("{" + members + "}") is not { } values)
        {
            Log.Warning($"Tile {effect.floorID} adds {type.Name} with values that cannot be read: {members}");
            return;
        }
        // This pass only reports. One bad value doesn't keep the others from being set by the
        // overload below, which skips silently what was logged here.
        foreach ((string name, object? value) in values)
            if (!CanSetField(type, name, value))
                Log.Warning($"Tile {effect.floorID} adds {type.Name}, which has no \"{name}\" that could be {Json.Write(value)}");
        SetFields(effect, values);
    }

    public static void SetFields(Component effect, Dictionary<string, object?> values)
    {
        foreach ((string name, object? value) in values)
        {
            if (FindField(effect.GetType(), name) is not { } field) continue;
            // A null result leaves the field at its present value. This covers values of the wrong
            // kind, a JSON null, which therefore can't clear a field, and tags for object fields.
            if (ConvertValue(value, field.FieldType) is { } converted) field.SetValue(effect, converted);
        }
    }

    /// <summary>
    /// Called before each run. Sets fields that hold an object or a picture: levels name objects by the tag of a decoration, and
    /// pictures by their file.
    /// </summary>
    public static void SetObjectFields(ffxPlusBase effect, string members)
    {
        // Text that can't be parsed counts as having no members. A field is written even if its
        // finder returns null, so an object from the previous run doesn't linger once its tag is
        // gone. The decorations have to be registered with the manager before this is called.
        foreach ((string name, object? value) in Json.ParseObject("{" + members + "}") ?? [])
            if (value is string text && FindField(effect.GetType(), name) is { } field
                && objectFinders.TryGetValue(field.FieldType, out Func<scrDecorationManager, string, object?>? find))
                field.SetValue(effect, find(scrDecorationManager.instance, text));
    }

    /// <summary>
    /// GetField without flags sees only public fields, inherited ones included, and compares names
    /// with case. Static and readonly fields are refused, so a level can set threshold of
    /// ffxBloomPlus but not videoBloom, which all bloom effects share.
    /// </summary>
    private static FieldInfo? FindField(Type effect, string name) =>
        effect.GetField(name) is { IsInitOnly: false, IsStatic: false } field ? field : null;

    /// <summary>
    /// Both the kind of the JSON value and the type of the field must fit, or the result is null.
    /// Text is not read as a number, so "5" doesn't fit a float field, while 5 does. A list needs
    /// the exact length: [1, 2.5] fits a Vector2 but not a Vector3. For enums, Enum.TryParse also
    /// accepts any number written as text, such as "999", so IsDefined is needed to reject values
    /// without a name.
    /// </summary>
    private static object? ConvertValue(object? value, Type type) => value switch
    {
        string text when type.IsEnum => Enum.TryParse(type, text, out object? named) && Enum.IsDefined(type, named) ? named : null,
        string text when type == typeof(string) => text,
        string text when type == typeof(Color) => QelUtils.HexToColor(text),
        bool when type == typeof(bool) => value,
        int or float when type == typeof(int) => LevelValues.ToInt(value),
        int or float when type == typeof(float) => LevelValues.ToFloat(value),
        int or float when type == typeof(double) => (double)LevelValues.ToFloat(value),
        List<object?> and [int or float, int or float] when type == typeof(Vector2) => LevelValues.ToVector2(value),
        List<object?> and [int or float, int or float, int or float] three when type == typeof(Vector3) =>
            new Vector3(LevelValues.ToFloat(three[0]), LevelValues.ToFloat(three[1]), LevelValues.ToFloat(three[2])),
        _ => null,
    };

    /// <summary>
    /// Several decorations can share a tag, but an effect's field holds one object, so the first in
    /// the list is taken. An unknown tag and an empty list both give null.
    /// </summary>
    private static scrDecoration? FindFirst(scrDecorationManager manager, string tag) =>
        manager.taggedDecorations.GetValueOrDefault(tag)?.FirstOrDefault();

    /// <summary>Links the effect to the tile's <see cref="ffxFloorDisappearPlus"/>, which must have been added before.</summary>
    private static ffxPlusBase AddFloorDisappearZeroBehind(SceneObject tile)
    {
        var effect = tile.Add<ffxFloorDisappear_ZeroBehind>();
        // Looked up once, at this moment. If the other effect is added to the tile later, this
        // link is not updated, so the order in which a level's effects are added matters.
        effect.parent = tile.Get<ffxFloorDisappearPlus>();
        return effect;
    }
}
