namespace Tessaroon;

/// <summary>Style, shape and colour of the tile.</summary>
public sealed partial class scrFloor
{
    public static readonly int ShaderProperty_Color = Shader.PropertyId("_Color");
    public static readonly int ShaderProperty_Alpha = Shader.PropertyId("_Alpha");

    public FloorRenderer floorRenderer = null!;
    public SpriteRenderer? legacyFloorSpriteRenderer;
    public TrackStyle initialTrackStyle;
    /// <summary>The picture of an old sprite tile; -1 draws one at random.</summary>
    public int styleNum = -1;
    public float lengthMult = 1;
    public float widthMult = 1;
    public Texture? customTexture;
    public float customTextureScale;

    public Color specialColor1;
    public Color specialColor2;
    public TrackColorType specialColorType;
    /// <summary>Seconds of one round of the colour pattern.</summary>
    public float specialAnimDuration;
    public TrackColorPulse specialColorPulse;
    public float specialTimeOffset;

    public void SetTrackStyle(TrackStyle style, bool initial) { } // declared only
    public void ColorFloor(TrackColorType colorType, Color color1, Color color2, float animDuration, TrackColorPulse pulseType,
        float pulseLength, int startOfColorChange, float duration, Ease ease) { } // declared only
    public Tween? TweenColor(Color color, float duration, Ease ease, float delay) => null; // declared only
    public void SetColor(Color color) { } // declared only
    public void SetTileColor(Color color) { } // declared only
    /// <summary>Gives the renderer the tile's angles.</summary>
    public void UpdateAngle(bool rotate) { } // declared only
    public void SetSpriteFromChar(bool rotate) { } // declared only
    /// <summary>A child with a shape like the tile, for picking in the editor; the caller destroys it.</summary>
    public SceneObject GenerateCollider() => null!; // declared only
}
