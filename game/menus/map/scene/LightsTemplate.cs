namespace Tessaroon;

/// <summary>The lights below a world's sign: lanterns for most worlds, and something special for each island.</summary>
internal static class LightsTemplate
{
    private const float LanternY = -0.61f, GemsY = -0.72f, CrownY = -0.81f, CrystalsY = -0.72f, CrystalSpacing = 0.27f;
    /// <summary>Position of the outer lanterns, relative to the middle one. They hang a little higher.</summary>
    private const float OuterLanternX = 2.08f, OuterLanternY = 0.4f;
    /// <summary>Scales the positions of the lights, which are meant for a larger sign.</summary>
    private const float LightPositionScale = 0.29f;

    private static readonly FrameSheet signSheet = Content.LoadDrawing("figures/signs")!;
    /// <summary>Colours for a completed world, a perfect result and a passed speed trial, in the order of the lights.</summary>
    private static readonly Color[] lightColors = [Palette.Gold, Palette.Mint, Palette.Coral];

    public static WorldLightsDisplay Add(Transform sign, GCNS.WorldData.IslandType? island) => island switch
    {
        null => AddFixedLanterns(sign),
        GCNS.WorldData.IslandType.Xtra =>
            AddLights(AddHolder(sign, GemsY), static lights => new WorldLightsDisplay_Gems { lights = lights }, static i => $"gem-{i}"),
        GCNS.WorldData.IslandType.Crown => AddCrown(AddHolder(sign, CrownY)),
        GCNS.WorldData.IslandType.Lyrrix => AddCrystals(WorldParts.Holder(sign, "Lights", new Vector2(0, CrystalsY))),
        // Draw the lanterns behind the board, because their strings would cross its second line of text.
        _ => AddLights(AddHolder(sign, LanternY), static lights => new WorldLightsDisplay_Lanterns { lights = lights },
            static i => $"lantern-{i}", order: 0),
    };

    /// <summary>
    /// Adds lanterns with fixed positions, for the sign of the level browser, which shows another level at every step.
    /// </summary>
    private static WorldLightsDisplay AddFixedLanterns(Transform sign)
    {
        WorldLightsDisplay display =
            AddLights(AddHolder(sign, LanternY), static lights => new WorldLightsDisplay_Generic { lights = lights }, static i => $"lantern-{i}");
        for (int i = 0; i < display.lights.Length; i++)
            display.lights[i].LocalPosition = new Vector3(OuterLanternX * (i - 1), i == 1 ? 0 : OuterLanternY, 0);
        return display;
    }

    private static WorldLightsDisplay AddCrown(SceneObject holder)
    {
        WorldParts.Picture(holder.Transform, "Crown", signSheet.Find("crown")).Transform.LocalScale = new Vector3(1 / LightPositionScale);
        return AddLights(holder, static lights => new WorldLightsDisplay_Crown { lights = lights }, static i => $"jewel-{i}");
    }

    /// <summary>Adds crystals. Their shapes vary, so their colours show what each stands for.</summary>
    private static WorldLightsDisplay AddCrystals(SceneObject holder)
    {
        var lights = new Transform[lightColors.Length];
        for (int i = 0; i < lights.Length; i++)
        {
            lights[i] = WorldParts.Holder(holder.Transform, $"Light {i}", Vector2.Zero).Transform;
            WorldParts.Picture(lights[i], "Crystal", null).Color = lightColors[i];
        }
        return (WorldLightsDisplay)holder.Add(new WorldLightsDisplay_Crystals
        {
            lights = lights, sprites = signSheet.GetFrames("crystal"), bigCrystalSprite = signSheet.Find("large-crystal")!, spacing = CrystalSpacing,
        });
    }

    private static WorldLightsDisplay AddLights(
        SceneObject holder, Func<Transform[], WorldLightsDisplay> makeDisplay, Func<int, string> getFrameName, int order = 1)
    {
        var lights = new Transform[lightColors.Length];
        for (int i = 0; i < lights.Length; i++)
        {
            lights[i] = WorldParts.Holder(holder.Transform, $"Light {i}", Vector2.Zero).Transform;
            WorldParts.Picture(lights[i], "Light", signSheet.Find(getFrameName(i)), order).Transform.LocalScale = new Vector3(1 / LightPositionScale);
        }
        return (WorldLightsDisplay)holder.Add(makeDisplay(lights));
    }

    private static SceneObject AddHolder(Transform sign, float y)
    {
        SceneObject holder = WorldParts.Holder(sign, "Lights", new Vector2(0, y));
        holder.Transform.LocalScale = new Vector3(LightPositionScale);
        return holder;
    }
}
