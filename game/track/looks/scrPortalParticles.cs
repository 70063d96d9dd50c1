/*
 * Carries a tile's opacity over to the light, cap, icon and sparks of its portal. Start looks up
 * the tile among the parents and remembers the light's own opacity. Refresh, which runs there and
 * in every LateUpdate, reads the tile's material and sets visibility, colours and particles from
 * it. Without a tile renderer Refresh changes nothing.
 */
namespace Tessaroon;

/// <summary>The light and the sparks of a portal, above its tile; they appear and fade with it.</summary>
[LateOrder(FrameOrders.LateTileMeshes)]
public sealed class scrPortalParticles : QuorBase
{
    private const float IconAlpha = 0.45f;

    public Color color = Color.White;
    public bool speedTrial;
    /// <summary>Whether the portal currently leads nowhere.</summary>
    public bool disabled;
    public ParticleSystem? ps;
    public SpriteRenderer? glowSprite, innerSprite, cap, disabledCap, icon;
    public FloorRenderer? floor;
    public scrFloor? floorComp;
    /// <summary>Opacity of the light when the tile is fully visible.</summary>
    private float glowAlpha = 1;

    public override void Start()
    {
        // Must be read before the first Refresh, which overwrites the sprite's alpha with a
        // product of this value: 0.6 on a half-faded tile gives 0.3.
        if (glowSprite.Exists()) glowAlpha = glowSprite.Color.A;
        floorComp = Object.GetInParents<scrFloor>();
        floor = floorComp.OrNull()?.floorRenderer;
        if (icon.Exists()) floorComp.OrNull()?.SetIconSprite(null);
        Refresh();
        ps.OrNull()?.Play();
    }

    public override void LateUpdate() => Refresh();

    /// <summary>Draws the portal directly above a tile, for the same cameras.</summary>
    public void SortAbove(FloorRenderer tile)
    {
        // Above a tile with order 10 the light gets 11 and the sparks 12, so the sparks lie over
        // the light.
        SetSortingAbove(glowSprite, tile, orderOffset: 1);
        SetSortingAbove(ps, tile, orderOffset: 2);
    }

    private static void SetSortingAbove(Renderer? renderer, FloorRenderer tile, int orderOffset)
    {
        if (!renderer.Exists()) return;
        renderer.SortingLayer = tile.SortingLayer;
        renderer.SortingOrder = tile.SortingOrder + orderOffset;
        renderer.Object.Layer = tile.Object.Layer;
    }

    private void Refresh()
    {
        if (!floor.Exists()) return;
        ps.OrNull()?.Object.SetActive(!disabled);
        SetVisible(icon, !disabled && speedTrial);
        SetVisible(glowSprite, !disabled);
        SetVisible(cap, !disabled);
        SetVisible(disabledCap, disabled);
        if (disabled) return;
        float alpha = floor.Material.GetFloat(scrFloor.ShaderProperty_Alpha);
        Color currentColor = speedTrial ? gc.speedPortalColor : color;
        // Sparks need full opacity and full width, so they stay off while the tile is fading or
        // growing.
        UpdateSparks(isFullyVisible: alpha >= 1 && floor.Transform.LocalScale.X >= 1, currentColor);
        if (glowSprite.Exists()) glowSprite.Color = currentColor.WithAlpha(alpha * glowAlpha);
        cap.OrNull()?.SetAlpha(alpha);
        if (icon.Exists()) icon.Color = currentColor.WithAlpha(alpha * IconAlpha);
    }

    private void UpdateSparks(bool isFullyVisible, Color currentColor)
    {
        if (!ps.Exists()) return;
        ps.StartColor = new MinMaxGradient(currentColor);
        if (isFullyVisible && !ps.IsEmitting) ps.Play();
        if (isFullyVisible || !ps.IsEmitting) return;
        // Reached when the tile is no longer fully visible but sparks are still emitted. Stopping
        // alone would leave the living ones on screen, so they are cleared too.
        ps.StopEmitting();
        ps.Clear();
    }

    private static void SetVisible(SpriteRenderer? renderer, bool isShown)
    {
        if (renderer.Exists()) renderer.Enabled = isShown;
    }
}
