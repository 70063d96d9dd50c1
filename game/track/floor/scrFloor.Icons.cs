namespace Tessaroon;

/// <summary>The tile's icon: its picture with outline, angle, colour and size. scrFloor.IconChoice.cs chooses it.</summary>
public sealed partial class scrFloor
{
    private static readonly int iconTexture = Shader.PropertyId("_IconTex"),
        iconOutlineTexture = Shader.PropertyId("_IconOutlineTex");
    private static readonly int iconPart = Shader.PropertyId("_IconPart"),
        iconOutlinePart = Shader.PropertyId("_IconOutlinePart");
    private static readonly int iconSize = Shader.PropertyId("_IconScale"), iconAngle = Shader.PropertyId("_IconAngle");
    private static readonly int iconColor = Shader.PropertyId("_IconColor"), iconFlipped = Shader.PropertyId("_IconFlipped");
    private static readonly int commentColor = Shader.PropertyId("_CommentColor");
    private static readonly Color commentTint = Color.Hex("8300FF").WithAlpha(0.46f);

    private Rare<TileLook> look;

    public FloorIcon floorIcon;
    /// <summary>Whether the icon was chosen explicitly, usually by a level event.</summary>
    public bool usedCustomFloorIcon;
    /// <summary>Whether the icon's outline is shown.</summary>
    public bool outline;
    public bool hideIcon;
    /// <summary>For tiles of decorations: whether a speed icon is grey and still, and whether a twirl is red.</summary>
    public bool graySetSpeedIcon { get => look.Now.IsSpeedIconGray; set { if (value != graySetSpeedIcon) look.Own.IsSpeedIconGray = value; } }
    public bool redSwirl { get => look.Now.IsSwirlRed; set { if (value != redSwirl) look.Own.IsSwirlRed = value; } }
    public float iconScale { get => look.Now.IconScale; set { if (value != iconScale) look.Own.IconScale = value; } }
    /// <summary>Width of the icon's picture in world units.</summary>
    public float iconSpriteScale { get => look.Now.IconSpriteScale; set { if (value != iconSpriteScale) look.Own.IconSpriteScale = value; } }
    public Sprite? lastIconSprite { get => look.Now.Icon; set { if (value != lastIconSprite) look.Own.Icon = value; } }
    public Sprite? lastIconOutlineSprite
    {
        get => look.Now.IconOutline;
        set { if (value != lastIconOutlineSprite) look.Own.IconOutline = value; }
    }

    public void CheckPortalSprite() => SetIconSprite(checkIsPortal ? gc.sprPortal : null);

    public void SetIconSprite(Sprite? sprite)
    {
        if (ReferenceEquals(sprite, lastIconSprite)) return;
        lastIconSprite = sprite;
        ShowPicture(sprite, iconTexture, iconPart);
    }

    public void SetIconOutlineSprite(Sprite? sprite)
    {
        if (!outline) sprite = null;
        if (ReferenceEquals(sprite, lastIconOutlineSprite)) return;
        lastIconOutlineSprite = sprite;
        ShowPicture(sprite, iconOutlineTexture, iconOutlinePart);
    }

    public void SetIconScale(float scale)
    {
        iconScale = scale;
        floorRenderer.Material.SetFloat(iconSize, iconSpriteScale * scale);
    }

    public void SetIconAngle(float radians) => floorRenderer.Material.SetFloat(iconAngle, radians);
    public void SetIconColor(Color color) => floorRenderer.Material.SetColor(iconColor, color);
    public void SetIconFlipped(bool flipped) => floorRenderer.Material.SetInt(iconFlipped, flipped ? 1 : 0);

    /// <summary>In the editor, tints tiles with a comment, if the player wants them to be marked.</summary>
    public void UpdateCommentGlow(bool enabled) =>
        floorRenderer.Material.SetColor(commentColor, enabled && Persistence.markFloorWithComment ? commentTint : Color.Clear);

    public void SpawnPortalParticles()
    {
        scrPortalParticles portal = TileTemplates.Portal(this);
        if (GCS.practiceMode) portal.color = new Color(0.5f, 0.5f, 0.5f);
        else portal.speedTrial = GCS.speedTrialMode;
    }

    private void ShowPicture(Sprite? sprite, int texture, int part)
    {
        // Most tile icons are in one texture. Tiles without an icon keep it, so that they can share a draw call with their
        // neighbours.
        floorRenderer.Material.SetVector(part, sprite == null ? default : FloorSpriteRenderer.PartOfTexture(sprite));
        if (sprite == null) return;
        floorRenderer.Material.SetTexture(texture, sprite.Texture);
        iconSpriteScale = sprite.Size.X;
        SetIconScale(iconScale);
    }
}
