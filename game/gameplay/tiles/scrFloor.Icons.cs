namespace Tessaroon;

/// <summary>The icon on the tile: chosen from its state, with outline, angle, colour and size.</summary>
public sealed partial class scrFloor
{
    public FloorIcon floorIcon;
    public bool usedCustomFloorIcon;
    /// <summary>Icon outlines are shown.</summary>
    public bool outline;
    public bool hideIcon;
    /// <summary>On a fake tile: the speed icon stands still, the twirl is red.</summary>
    public bool graySetSpeedIcon;
    public bool redSwirl;
    public float iconScale = 1;
    public float iconSpriteScale = 1;
    public Sprite? lastIconSprite;
    public Sprite? lastIconOutlineSprite;
    /// <summary>Only tiles drawn as sprites have these.</summary>
    public SpriteRenderer? iconsprite;
    public SpriteRenderer? outlineSprite;

    public void UpdateIconSprite(bool resetToDefault) { } // declared only
    public void CheckPortalSprite() { } // declared only
    public void SetIconSprite(Sprite? sprite) { } // declared only
    public void SetIconOutlineSprite(Sprite? sprite) { } // declared only
    public void SetIconScale(float scale) { } // declared only
    public void SetIconAngle(float radians) { } // declared only
    public void SetIconColor(Color color) { } // declared only
    public void SetIconFlipped(bool flipped) { } // declared only
    /// <summary>Tints tiles that carry a comment, in the editor.</summary>
    public void UpdateCommentGlow(bool enabled) { } // declared only
    public void SpawnPortalParticles() { } // declared only
}
