/*
 * Builds small decorations out of tinted sprites, as children of an object that the caller
 * supplies. Fill picks a builder by kind; the builder stacks its pieces through Part, which hands
 * them to Sort for their depth in the background. Nothing is removed first, so filling the same
 * holder twice doubles its pieces.
 */
namespace Tessaroon;

/// <summary>The ready-made things that built-in levels hang beside their roads: plain shapes and soft lights.</summary>
public static class SceneryTemplates
{
    /// <summary>
    /// Pieces are given these very instances as shared materials, so a changed setting would show
    /// in all decorations that use them.
    /// </summary>
    private static readonly Material disc = new("Shapes/Disc"), glow = new("Shapes/Glow");
    private static readonly Color iron = Color.Hex("1d1836"), wood = Color.Hex("4a3a5e"), flame = Color.Hex("ffc857");

    /// <summary>Adds the parts of one kind; a name without a kind stays an empty object.</summary>
    public static void Fill(SceneObject holder, PublicPrefabType kind)
    {
        switch (kind)
        {
            case PublicPrefabType.Window:
                AddWindow(holder);
                break;
            case PublicPrefabType.Lantern:
                AddLantern(holder);
                break;
            case PublicPrefabType.LanternWithChain:
                // Centred at 2.4 and 4 high, the chain runs from 0.4 to 4.4. Its lower end thus
                // meets the lantern's cap, which covers 0.31 to 0.41.
                Part(holder, null, wood, new Vector2(0, 2.4f), new Vector2(0.06f, 4), 0);
                AddLantern(holder);
                break;
            case PublicPrefabType.Torch:
                AddTorch(holder);
                break;
        }
    }

    private static void AddWindow(SceneObject holder)
    {
        Part(holder, glow, flame.WithAlpha(0.25f), default, new Vector2(4), 0);
        Part(holder, null, iron, default, new Vector2(1.1f, 1.5f), 1);
        // The centres of the panes are 0.48 apart across and 0.68 apart in height. With panes of
        // 0.4 by 0.6, bars of 0.08 stay visible between them.
        foreach (float x in new[] { -0.24f, 0.24f })
            foreach (float y in new[] { -0.34f, 0.34f }) Part(holder, null, flame, new Vector2(x, y), new Vector2(0.4f, 0.6f), 2);
    }

    private static void AddLantern(SceneObject holder)
    {
        Part(holder, glow, flame.WithAlpha(0.4f), default, new Vector2(3), 0);
        Part(holder, null, iron, new Vector2(0, 0.36f), new Vector2(0.5f, 0.1f), 1);
        Part(holder, disc, flame, default, new Vector2(0.62f), 2);
        Part(holder, null, iron, new Vector2(0, -0.36f), new Vector2(0.36f, 0.08f), 3);
    }

    private static void AddTorch(SceneObject holder)
    {
        Part(holder, glow, flame.WithAlpha(0.35f), new Vector2(0, 0.5f), new Vector2(3), 0);
        Part(holder, null, wood, new Vector2(0, -0.3f), new Vector2(0.16f, 1.1f), 1);
        var fire = new SceneObject("Fire", holder.Transform).Add<ParticleSystem>();
        fire.Transform.LocalPosition = new Vector3(0, 0.35f, 0);
        fire.StartColor = flame;
        fire.StartSize = MinMaxCurve.Between(0.2f, 0.34f);
        fire.StartSeconds = MinMaxCurve.Between(0.4f, 0.8f);
        // Particles shrink to nothing over their life, so none vanishes at full size.
        fire.SizeOverLife = MinMaxCurve.Ramp(1, 0);
        fire.VelocityX = MinMaxCurve.Between(-0.15f, 0.15f);
        fire.VelocityY = MinMaxCurve.Between(0.6f, 1.1f);
        // At 0.4 to 0.8 seconds of life, about 14 particles exist at a time (24 × 0.6).
        fire.PerSecond = 24;
        Sort(fire, 2);
    }

    private static void Part(SceneObject holder, Material? material, Color color, Vector2 place, Vector2 size, int order)
    {
        var part = new SceneObject("Part", holder.Transform).Add<SpriteRenderer>();
        part.Transform.LocalPosition = new Vector3(place, 0);
        part.Sprite = Blank.Sprite;
        part.SharedMaterial = material;
        part.Color = color;
        part.Fill = SpriteFill.Stretched;
        part.Size = size;
        Sort(part, order);
    }

    /// <summary>
    /// Orders compare across the whole layer, not within one holder: where decorations overlap, the
    /// glow of one (0) lies behind the frame of the other (1).
    /// </summary>
    private static void Sort(Renderer part, int order)
    {
        part.SortingLayerName = "Bg";
        part.SortingOrder = order;
        part.Object.Layer = Layers.BackDecorations;
    }
}
