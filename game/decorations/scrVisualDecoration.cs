namespace Tessaroon;

/// <summary>A picture from the level's folder (AddDecoration events).</summary>
public sealed partial class scrVisualDecoration : scrDecoration
{
    /// <summary>Shared by all pictures that are not repeated, cut or mixed.</summary>
    private static readonly Material plain = new("Sprites/Tile");
    private static readonly int tileProperty = Shader.PropertyId("_Tile");
    private static readonly Shader[] blendShaders = Array.ConvertAll(
        Enum.GetNames<DecorationBlendMode>(), static name => Shader.Find("Decorations/" + name));

    public SpriteRenderer spriteRenderer = null!;
    public float repeatX = 1, repeatY = 1;
    public DecorationBlendMode blendMode;
    /// <summary>There is no picture of the name that the level gives.</summary>
    public bool isEmpty;

    public override string gameObjectName => sourceLevelEvent["decorationImage"] as string ?? "";
    public override string decorationName => gameObjectName is { Length: > 0 } name ? name : QelString.NameOfNothing("editor.noImage");

    /// <summary>
    /// Masks and armed hitboxes are kept in their places though nothing is seen of them; so is what hides with its tile, or it would
    /// not come back with it.
    /// </summary>
    public override bool GetVisible() => rendererEnabled && (color.A * opacity != 0 || isLent || isMask || useHitbox && !hitOnce);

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

    public override void OnDestroy()
    {
        base.OnDestroy();
        manager.OrNull()?.filterRoom.Remember(this, isFiltered: false);
        DropFiltered();
        DropGathered();
    }

    public override Vector2 GetDecorationWorldSize() => SpriteSize * new Vector2(Transform.LocalScale.X, Transform.LocalScale.Y);

    public void SetSprite(TextureManager.CustomSprite? sprite, TextureManager.ImageOptions options)
    {
        Sprite? picture = sprite?.GetSprite(options);
        isEmpty = picture == null;
        spriteRenderer.Sprite = picture ?? (isEditingLevel ? manager.defaultSprite : null);
    }

    /// <summary>How often the picture is repeated over its rectangle.</summary>
    public void SetTile(Vector2 newTile)
    {
        (repeatX, repeatY) = (newTile.X, newTile.Y);
        ChooseMaterial();
    }

    public void SetBlendMode(DecorationBlendMode blendMode)
    {
        this.blendMode = blendMode;
        ChooseMaterial();
    }

    protected override void SetUpLook(LevelEvent ev)
    {
        color = QelUtils.HexToColor(ev.GetString("color"));
        opacity = ev.GetFloat("opacity") / 100;
        SetSprite(
            manager.FindImage(gameObjectName),
            ev.GetBool("imageSmoothing") ? TextureManager.ImageOptions.Smooth : TextureManager.ImageOptions.None);
        ReadMasking(ev);
        SetTile(ev.GetVector2("tile"));
        SetBlendMode(ev.Get<DecorationBlendMode>("blendMode"));
        ReadHitbox(ev);
        // Without a picture it is as large as the frame that the editor shows in its place.
        UpdateHitbox(spriteRenderer.Sprite == null ? manager.defaultSprite.Size : SpriteSize);
    }

    protected override Vector2 ClickSize => SpriteSize;
    private Vector2 SpriteSize => spriteRenderer.Sprite?.Size ?? default;

    /// <summary>What nobody can see is not drawn either.</summary>
    private void ShowOrHide() => spriteRenderer.Enabled = rendererEnabled && (rendererColor.A > 0 || isLent) && !isMask;

    /// <summary>
    /// Most pictures share one material; the others get one of their own. What masks cut is repeated in old levels only.
    /// </summary>
    private void ChooseMaterial()
    {
        spriteRenderer.SharedMaterial = plain;
        if (!isMasked && blendMode == DecorationBlendMode.None && repeatX == 1 && repeatY == 1) return;
        Material own = spriteRenderer.Material;
        if (isMasked || blendMode != DecorationBlendMode.None) own.Shader = blendShaders[(int)blendMode];
        bool isShownOnce = isMasked && !customLevel.levelData.disableV15Features;
        own.SetVector(tileProperty, isShownOnce ? new Vector4(1, 1, 0, 0) : new Vector4(repeatX, repeatY, 0, 0));
    }
}
