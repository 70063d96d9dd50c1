namespace Tessaroon;

/// <summary>A picture from the level's folder (AddDecoration events).</summary>
public sealed partial class scrVisualDecoration : scrDecoration
{
    /// <summary>Shared by all pictures that are not repeated.</summary>
    private static readonly Material plain = new("Sprites/Tile");
    private static readonly int tileProperty = Shader.PropertyId("_Tile");

    public SpriteRenderer spriteRenderer = null!;
    public float repeatX = 1, repeatY = 1;

    public override string gameObjectName => sourceLevelEvent["decorationImage"] as string ?? "";
    public override string decorationName => gameObjectName is { Length: > 0 } name ? name : base.decorationName;

    /// <summary>An armed hitbox is kept in its place though nothing is seen of it.</summary>
    public override bool GetVisible() => rendererEnabled && (rendererColor.A != 0 || useHitbox && !hitOnce);

    public override void SetVisible(bool visible)
    {
        rendererEnabled = visible;
        ShowOrHide();
    }

    public override float GetAlpha() => rendererColor.A;

    public override void SetDepth(int depth) => SortWithFloor(spriteRenderer, depth);

    public override void ApplyColor()
    {
        float alpha = color.A * opacity;
        if (stickToFloor && parentFloor.Exists()) alpha *= parentFloor.opacity;
        spriteRenderer.Color = rendererColor = color.WithAlpha(alpha);
        ShowOrHide();
    }

    public override Vector2 GetDecorationWorldSize() => SpriteSize * new Vector2(Transform.LocalScale.X, Transform.LocalScale.Y);

    public void SetSprite(TextureManager.CustomSprite? sprite, TextureManager.ImageOptions options) =>
        spriteRenderer.Sprite = sprite?.GetSprite(options);

    /// <summary>How often the picture is repeated over its rectangle.</summary>
    public void SetTile(Vector2 newTile)
    {
        (repeatX, repeatY) = (newTile.X, newTile.Y);
        spriteRenderer.SharedMaterial = plain;
        if (newTile != Vector2.One) spriteRenderer.Material.SetVector(tileProperty, new Vector4(newTile, 0, 0));
    }

    protected override void SetUpLook(LevelEvent ev)
    {
        color = QelUtils.HexToColor(ev.GetString("color"));
        opacity = ev.GetFloat("opacity") / 100;
        SetSprite(
            manager.FindImage(gameObjectName),
            ev.GetBool("imageSmoothing") ? TextureManager.ImageOptions.Smooth : TextureManager.ImageOptions.None);
        SetTile(ev.GetVector2("tile"));
        ReadHitbox(ev);
        UpdateHitbox(SpriteSize);
    }

    private Vector2 SpriteSize => spriteRenderer.Sprite?.Size ?? default;

    /// <summary>What nobody can see is not drawn either.</summary>
    private void ShowOrHide() => spriteRenderer.Enabled = rendererEnabled && rendererColor.A > 0;
}
