namespace Tessaroon;

/// <summary>The lights below a world's sign: lanterns for most worlds, and something special for each island.</summary>
internal static class LightsTemplate
{
    private const float LanternY = -0.61f, GemsY = -0.72f, CrownY = -0.81f, CrystalsY = -0.72f, CrystalsApart = 0.27f;
    /// <summary>Position of the outer lanterns, relative to the middle one. They hang a little higher.</summary>
    private const float HookX = 2.08f, HookY = 0.4f;
    /// <summary>Scales the positions of the lights, which are meant for a larger sign.</summary>
    private const float Spread = 0.29f;

    private static readonly FrameSheet signs = Content.LoadDrawing("figures/signs")!;
    /// <summary>Colours for a completed world, a perfect result and a passed speed trial, in the order of the lights.</summary>
    private static readonly Color[] colors = [Palette.Gold, Palette.Mint, Palette.Coral];

    public static WorldLightsDisplay Add(Transform sign, GCNS.WorldData.IslandType? island) => island switch
    {
        null => AddHooked(sign),
        GCNS.WorldData.IslandType.Xtra =>
            AddTo(Holder(sign, GemsY), static lights => new WorldLightsDisplay_Gems { lights = lights }, static i => $"gem-{i}"),
        GCNS.WorldData.IslandType.Crown => AddCrown(Holder(sign, CrownY)),
        GCNS.WorldData.IslandType.Lyrrix => AddCrystals(WorldParts.Holder(sign, "Lights", new Vector2(0, CrystalsY))),
        // Draw the lanterns behind the board, because their strings would cross its second line of text.
        _ => AddTo(Holder(sign, LanternY), static lights => new WorldLightsDisplay_Lanterns { lights = lights },
            static i => $"lantern-{i}", order: 0),
    };

    /// <summary>
    /// Adds lanterns with fixed positions, for the sign of the level browser, which shows another level at every step.
    /// </summary>
    private static WorldLightsDisplay AddHooked(Transform sign)
    {
        WorldLightsDisplay display =
            AddTo(Holder(sign, LanternY), static lights => new WorldLightsDisplay_Generic { lights = lights }, static i => $"lantern-{i}");
        for (int i = 0; i < display.lights.Length; i++)
            display.lights[i].LocalPosition = new Vector3(HookX * (i - 1), i == 1 ? 0 : HookY, 0);
        return display;
    }

    private static WorldLightsDisplay AddCrown(SceneObject holder)
    {
        WorldParts.Picture(holder.Transform, "Crown", signs.Find("crown")).Transform.LocalScale = new Vector3(1 / Spread);
        return AddTo(holder, static lights => new WorldLightsDisplay_Crown { lights = lights }, static i => $"jewel-{i}");
    }

    /// <summary>Adds crystals. Their shapes vary, so their colours show what each stands for.</summary>
    private static WorldLightsDisplay AddCrystals(SceneObject holder)
    {
        var lights = new Transform[colors.Length];
        for (int i = 0; i < lights.Length; i++)
        {
            lights[i] = WorldParts.Holder(holder.Transform, $"Light {i}", Vector2.Zero).Transform;
            WorldParts.Picture(lights[i], "Crystal", null).Color = colors[i];
        }
        return (WorldLightsDisplay)holder.Add(new WorldLightsDisplay_Crystals
        {
            lights = lights, sprites = signs.Row("crystal"), bigCrystalSprite = signs.Find("large-crystal")!, spacing = CrystalsApart,
        });
    }

    private static WorldLightsDisplay AddTo(
        SceneObject holder, Func<Transform[], WorldLightsDisplay> make, Func<int, string> picture, int order = 1)
    {
        var lights = new Transform[colors.Length];
        for (int i = 0; i < lights.Length; i++)
        {
            lights[i] = WorldParts.Holder(holder.Transform, $"Light {i}", Vector2.Zero).Transform;
            WorldParts.Picture(lights[i], "Light", signs.Find(picture(i)), order).Transform.LocalScale = new Vector3(1 / Spread);
        }
        return (WorldLightsDisplay)holder.Add(make(lights));
    }

    private static SceneObject Holder(Transform sign, float y)
    {
        SceneObject holder = WorldParts.Holder(sign, "Lights", new Vector2(0, y));
        holder.Transform.LocalScale = new Vector3(Spread);
        return holder;
    }
}
