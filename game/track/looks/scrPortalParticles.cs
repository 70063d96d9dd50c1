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
        if (glowSprite.Exists()) glowAlpha = glowSprite.Color.A;
        floorComp = Object.GetInParents<scrFloor>();
        floor = floorComp.OrNull()?.floorRenderer;
        if (icon.Exists()) floorComp.OrNull()?.SetIconSprite(null);
        Refresh();
        ps.OrNull()?.Play();
    }

    public override void LateUpdate() => Refresh();

    /// <summary>Draws the portal directly above a tile, for the same cameras.</summary>
    public void LieOn(FloorRenderer tile)
    {
        Put(glowSprite, tile, above: 1);
        Put(ps, tile, above: 2);
    }

    private static void Put(Renderer? part, FloorRenderer tile, int above)
    {
        if (!part.Exists()) return;
        part.SortingLayer = tile.SortingLayer;
        part.SortingOrder = tile.SortingOrder + above;
        part.Object.Layer = tile.Object.Layer;
    }

    private void Refresh()
    {
        if (!floor.Exists()) return;
        ps.OrNull()?.Object.SetActive(!disabled);
        Show(icon, !disabled && speedTrial);
        Show(glowSprite, !disabled);
        Show(cap, !disabled);
        Show(disabledCap, disabled);
        if (disabled) return;
        float alpha = floor.Material.GetFloat(scrFloor.ShaderProperty_Alpha);
        Color shown = speedTrial ? gc.speedPortalColor : color;
        Spark(isWhole: alpha >= 1 && floor.Transform.LocalScale.X >= 1, shown);
        if (glowSprite.Exists()) glowSprite.Color = shown.WithAlpha(alpha * glowAlpha);
        cap.OrNull()?.SetAlpha(alpha);
        if (icon.Exists()) icon.Color = shown.WithAlpha(alpha * IconAlpha);
    }

    private void Spark(bool isWhole, Color shown)
    {
        if (!ps.Exists()) return;
        ps.StartColor = new MinMaxGradient(shown);
        if (isWhole && !ps.IsEmitting) ps.Play();
        if (isWhole || !ps.IsEmitting) return;
        ps.StopEmitting();
        ps.Clear();
    }

    private static void Show(SpriteRenderer? part, bool isShown)
    {
        if (part.Exists()) part.Enabled = isShown;
    }
}
