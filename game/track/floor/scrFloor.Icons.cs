namespace Tessaroon;

/// <summary>The icon on the tile: its picture with outline, angle, colour and size. What it shows is chosen next door.</summary>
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

    public FloorIcon floorIcon;
    /// <summary>A level event chose the icon.</summary>
    public bool usedCustomFloorIcon;
    /// <summary>Icon outlines are shown.</summary>
    public bool outline;
    public bool hideIcon;
    /// <summary>On a fake tile: the speed icon stands still, the twirl is red.</summary>
    public bool graySetSpeedIcon;
    public bool redSwirl;
    public float iconScale = 1;
    /// <summary>The width of the picture itself, in units of the world.</summary>
    public float iconSpriteScale = 1;
    public Sprite? lastIconSprite;
    public Sprite? lastIconOutlineSprite;
    /// <summary>Only tiles drawn as sprites have these.</summary>
    public SpriteRenderer? iconsprite;
    public SpriteRenderer? outlineSprite;

    private bool isMeshTile => floorRenderer is FloorMeshRenderer;

    public void CheckPortalSprite() => SetIconSprite(checkIsPortal ? gc.sprPortal : null);

    public void SetIconSprite(Sprite? sprite)
    {
        if (ReferenceEquals(sprite, lastIconSprite)) return;
        lastIconSprite = sprite;
        if (isMeshTile)
        {
            ShowOnMesh(sprite, iconTexture, iconPart);
            return;
        }
        if (!iconsprite.Exists())
        {
            if (sprite == null) return;
            iconsprite = TileTemplates.Icon(this);
            UpdateIconSortingOrder();
        }
        iconsprite.Sprite = sprite;
    }

    public void SetIconOutlineSprite(Sprite? sprite)
    {
        if (!outline) sprite = null;
        if (ReferenceEquals(sprite, lastIconOutlineSprite)) return;
        lastIconOutlineSprite = sprite;
        if (isMeshTile) ShowOnMesh(sprite, iconOutlineTexture, iconOutlinePart);
        else if (outlineSprite.Exists()) outlineSprite.Sprite = sprite;
    }

    public void SetIconScale(float scale)
    {
        iconScale = scale;
        float size = iconSpriteScale * scale;
        if (isMeshTile) floorRenderer.material.SetFloat(iconSize, size);
        else if (iconsprite.Exists()) scrMisc.ScaleSymmetric2D(iconsprite.Transform, size);
    }

    public void SetIconAngle(float radians)
    {
        if (isMeshTile) floorRenderer.material.SetFloat(iconAngle, radians);
        else if (iconsprite.Exists()) iconsprite.Transform.LocalEulerDeg = new Vector3(0, 0, radians * Rotations.RadToDeg);
    }

    public void SetIconColor(Color color)
    {
        if (isMeshTile) floorRenderer.material.SetColor(iconColor, color);
        else if (iconsprite.Exists()) iconsprite.Color = color;
    }

    public void SetIconFlipped(bool flipped)
    {
        if (isMeshTile)
        {
            floorRenderer.material.SetInt(iconFlipped, flipped ? 1 : 0);
            return;
        }
        if (iconsprite.Exists()) iconsprite.FlipX = flipped;
        if (outlineSprite.Exists()) outlineSprite.FlipX = flipped;
    }

    /// <summary>Tints tiles that carry a comment, in the editor.</summary>
    public void UpdateCommentGlow(bool enabled)
    {
        if (Persistence.markFloorWithComment) floorRenderer.material.SetColor(commentColor, enabled ? commentTint : Color.Clear);
    }

    public void SpawnPortalParticles()
    {
        scrPortalParticles portal = TileTemplates.Portal(this);
        if (GCS.practiceMode) portal.color = new Color(0.5f, 0.5f, 0.5f);
        else portal.speedTrial = GCS.speedTrialMode;
    }

    private void ShowOnMesh(Sprite? sprite, int texture, int part)
    {
        // All icons lie on one sheet: a tile without one keeps the sheet, so that neighbours are drawn together.
        floorRenderer.material.SetVector(part, sprite == null ? default : PartOfTexture(sprite));
        if (sprite == null) return;
        floorRenderer.material.SetTexture(texture, sprite.Texture);
        iconSpriteScale = sprite.Size.X;
        SetIconScale(iconScale);
    }

    /// <summary>The lower left corner and the size, as shares of the texture.</summary>
    private static Vector4 PartOfTexture(Sprite sprite)
    {
        var texture = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        Vector2 min = sprite.Min / texture, size = sprite.PixelSize / texture;
        return new Vector4(min.X, min.Y, size.X, size.Y);
    }
}
