namespace Tessaroon;

/// <summary>The tile's icon: its picture with outline, angle, colour and size. scrFloor.IconChoice.cs chooses it.</summary>
public sealed partial class scrFloor
{
    private static readonly int iconTextureId = Shader.PropertyId("_IconTex"),
        iconOutlineTextureId = Shader.PropertyId("_IconOutlineTex");
    private static readonly int iconPartId = Shader.PropertyId("_IconPart"),
        iconOutlinePartId = Shader.PropertyId("_IconOutlinePart");
    private static readonly int iconScaleId = Shader.PropertyId("_IconScale"), iconAngleId = Shader.PropertyId("_IconAngle");
    private static readonly int iconColorId = Shader.PropertyId("_IconColor"), iconFlippedId = Shader.PropertyId("_IconFlipped");
    private static readonly int commentColorId = Shader.PropertyId("_CommentColor");
    private static readonly Color commentTint = Color.Hex("8300FF").WithAlpha(0.46f);

    private LazyFields<TileAppearance> appearance;

    public FloorIcon floorIcon;
    /// <summary>Whether the icon was chosen explicitly, usually by a level event.</summary>
    public bool usedCustomFloorIcon;
    /// <summary>Whether the icon's outline is shown.</summary>
    public bool outline;
    public bool hideIcon;
    /// <summary>For tiles of decorations: whether a speed icon is grey and still, and whether a twirl is red.</summary>
    public bool graySetSpeedIcon
    {
        get => appearance.Value.IsSpeedIconGray;
        set { if (value != graySetSpeedIcon) appearance.Writable.IsSpeedIconGray = value; }
    }
    public bool redSwirl { get => appearance.Value.IsSwirlRed; set { if (value != redSwirl) appearance.Writable.IsSwirlRed = value; } }
    public float iconScale { get => appearance.Value.IconScale; set { if (value != iconScale) appearance.Writable.IconScale = value; } }
    /// <summary>Width of the icon's picture in world units.</summary>
    private float iconSpriteScale
    {
        get => appearance.Value.IconSpriteScale;
        set { if (value != iconSpriteScale) appearance.Writable.IconSpriteScale = value; }
    }
    public Sprite? lastIconSprite { get => appearance.Value.Icon; set { if (value != lastIconSprite) appearance.Writable.Icon = value; } }
    public Sprite? lastIconOutlineSprite
    {
        get => appearance.Value.IconOutline;
        set { if (value != lastIconOutlineSprite) appearance.Writable.IconOutline = value; }
    }

    public void CheckPortalSprite() => SetIconSprite(checkIsPortal ? gc.sprPortal : null);

    public void SetIconSprite(Sprite? sprite)
    {
        if (ReferenceEquals(sprite, lastIconSprite)) return;
        lastIconSprite = sprite;
        ApplyIconSprite(sprite, iconTextureId, iconPartId);
    }

    private void SetIconOutlineSprite(Sprite? sprite)
    {
        if (!outline) sprite = null;
        if (ReferenceEquals(sprite, lastIconOutlineSprite)) return;
        lastIconOutlineSprite = sprite;
        ApplyIconSprite(sprite, iconOutlineTextureId, iconOutlinePartId);
    }

    private void SetIconScale(float scale)
    {
        iconScale = scale;
        floorRenderer.Material.SetFloat(iconScaleId, iconSpriteScale * scale);
    }

    public void SetIconAngle(float radians) => floorRenderer.Material.SetFloat(iconAngleId, radians);
    public void SetIconColor(Color color) => floorRenderer.Material.SetColor(iconColorId, color);
    public void SetIconFlipped(bool flipped) => floorRenderer.Material.SetInt(iconFlippedId, flipped ? 1 : 0);

    /// <summary>In the editor, tints tiles with a comment, if the player wants them to be marked.</summary>
    public void UpdateCommentGlow(bool enabled) =>
        floorRenderer.Material.SetColor(commentColorId, enabled && Persistence.markFloorWithComment ? commentTint : Color.Clear);

    public void SpawnPortalParticles()
    {
        scrPortalParticles portal = TileTemplates.AddPortalParticles(this);
        if (GCS.practiceMode) portal.color = new Color(0.5f, 0.5f, 0.5f);
        else portal.speedTrial = GCS.speedTrialMode;
    }

    private void ApplyIconSprite(Sprite? sprite, int texture, int partId)
    {
        // Most tile icons are in one texture. Tiles without an icon keep it, so that they can share a draw call with their
        // neighbours.
        floorRenderer.Material.SetVector(partId, sprite == null ? default : FloorSpriteRenderer.UvRectOf(sprite));
        if (sprite == null) return;
        floorRenderer.Material.SetTexture(texture, sprite.Texture);
        iconSpriteScale = sprite.Size.X;
        SetIconScale(iconScale);
    }
}
