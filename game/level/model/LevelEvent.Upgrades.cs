namespace Tessaroon;

// What older files wrote differently.
public sealed partial class LevelEvent
{
    /// <summary>Rewrites members of older files, in place, before their values are read.</summary>
    public void FixDefaultValues(Dictionary<string, object?> dict)
    {
        switch (eventType)
        {
            case LevelEventType.AddDecoration:
                if (Lacks("decorationImage")) dict["decorationImage"] = Take("decText");
                if (Lacks("parallax")) dict["parallax"] = ParallaxOfDepth(Old("depth"));
                if (Lacks("hitbox") && dict.TryGetValue("failHitbox", out object? kills))
                    dict["hitbox"] = (LevelValues.ToBool(kills) ? HitboxType.Kill : HitboxType.None).ToString();
                break;
            case LevelEventType.AddText:
                if (Lacks("parallax")) dict["parallax"] = ParallaxOfDepth(Old("depth"));
                break;
            case LevelEventType.BackgroundSettings or LevelEventType.CustomBackground:
                if (Lacks("scalingRatio")) dict["scalingRatio"] = IsUnscaled() ? LevelValues.ToInt(Take("unscaledSize")) : 100;
                // On in what is new only: their makers saw them without.
                if (Lacks("loopBG")) dict["loopBG"] = false;
                break;
            case LevelEventType.AddParticle:
                // This one name was always a text, whose letter case did not count.
                if (dict.GetValueOrDefault("shapeType") is string shape)
                    dict["shapeType"] = shape.ToEnum(ParticleShape.Rectangle).ToString();
                break;
            case LevelEventType.ScalePlanets:
                if (dict.GetValueOrDefault("targetPlanet") is "Both") dict["targetPlanet"] = nameof(TargetPlanet.All);
                break;
        }

        bool Lacks(string key) => info.propertiesInfo.ContainsKey(key) && !dict.ContainsKey(key);

        object? Old(string key) => dict.TryGetValue(key, out object? value)
            ? value : throw new FormatException($"{info.name} has neither its present members nor the older \"{key}\"");

        object? Take(string key)
        {
            object? value = Old(key);
            dict.Remove(key);
            return value;
        }

        bool IsUnscaled() => dict.GetValueOrDefault("bgDisplayMode") is string mode
            && mode.Equals(nameof(BgDisplayMode.Unscaled), StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>The depth moved a decoration with the camera too, except right before and behind the track.</summary>
    private static object ParallaxOfDepth(object? depth) => LevelValues.ToInt(depth) is var number and not (-1 or 1) ? number : 0;

    /// <summary>
    /// Decorations were once locked to the camera by a component; now they have properties for it. Gives back what else the
    /// components text holds.
    /// </summary>
    private string TakeLocksFromComponents(string text, LevelData level)
    {
        if (Json.ParseObject("{" + text.Trim() + "}") is not { } components) return text;
        if (components.GetValueOrDefault("scrLockToCamera") is not Dictionary<string, object?> locks) return text;

        bool isStretched = this["scale"] is Vector2 scale && MathF.Abs(scale.X - scale.Y) >= 0.001f;
        if (locks.GetValueOrDefault("lockRot") is bool lockRotation && !isStretched) Set("lockRotation", lockRotation);
        if (locks.GetValueOrDefault("lockScale") is bool lockScale)
        {
            Set("lockScale", lockScale);
            if (lockScale) Set("scaleMultiplier", level.camZoom / 240);
        }
        if (locks.GetValueOrDefault("lockPos") is bool lockPosition)
        {
            Set("lockPos", lockPosition);
            if (lockPosition) Set("parallax", new Vector2(100));
        }
        components.Remove("scrLockToCamera");
        return Json.Write(components)[1..^1];

        void Set(string key, object value)
        {
            data[key] = value;
            disabled[key] = false;
        }
    }
}
