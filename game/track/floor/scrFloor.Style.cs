namespace Tessaroon;

/// <summary>The track style: edge, surface, shadow and size of a mesh tile, and the arms that its mesh is made of.</summary>
public sealed partial class scrFloor
{
    public static readonly int ShaderProperty_Color = Shader.PropertyId("_Color");
    public static readonly int ShaderProperty_Alpha = Shader.PropertyId("_Alpha");

    private static readonly int edgeTextureId = Shader.PropertyId("_MainTex"), surfaceTextureId = Shader.PropertyId("_TileTex");
    private static readonly int surfaceScaleId = Shader.PropertyId("_TileScale"), surfaceRatioId = Shader.PropertyId("_TextureRatio");
    private static readonly int grainTextureId = Shader.PropertyId("_PerlinTex"), drawsSpriteId = Shader.PropertyId("_Sprite");
    private static readonly int shadowTuneId = Shader.PropertyId("_ShadowTune"), shadowColorId = Shader.PropertyId("_ShadowColor");

    /// <summary>
    /// Tiles of all styles but Standard and Gems are a little larger, to leave room for the line of light on neon edges. Minimal
    /// ones are only wider.
    /// </summary>
    private const float NonStandardExtraLength = 0.03f;
    private const float NonStandardExtraWidth = 0.0375f;
    private const float DefaultSurfaceScale = 10;

    public FloorRenderer floorRenderer = null!;
    /// <summary>The style at the start of the level.</summary>
    public TrackStyle initialTrackStyle;
    /// <summary>The current style as a number; -1 before it is set.</summary>
    public int styleNum = -1;
    public float lengthMult { get => appearance.Value.LengthMult; set { if (value != lengthMult) appearance.Writable.LengthMult = value; } }
    public float widthMult { get => appearance.Value.WidthMult; set { if (value != widthMult) appearance.Writable.WidthMult = value; } }
    /// <summary>Texture that the level provides for its tiles, and its size in world units.</summary>
    public Texture? customTexture
    {
        get => appearance.Value.CustomTexture;
        set { if (value != customTexture) appearance.Writable.CustomTexture = value; }
    }
    public float customTextureScale
    {
        get => appearance.Value.CustomTextureScale;
        set { if (value != customTextureScale) appearance.Writable.CustomTextureScale = value; }
    }

    public void SetTrackStyle(TrackStyle style, bool initial)
    {
        if (initial) initialTrackStyle = style;
        if (floorRenderer is FloorSpriteRenderer) return;
        FloorMesh mesh = floorRenderer;
        Material material = floorRenderer.Material;
        Texture? surface = style == TrackStyle.Gems ? gc.tex_gem
            : customTexture.OrNull() ?? (style == TrackStyle.Standard ? gc.tex_floorTileDefault : gc.tex_floorTileNone);
        material.SetTexture(edgeTextureId, EdgeTextureOf(style));
        material.SetTexture(surfaceTextureId, surface);
        material.SetFloat(surfaceScaleId, customTexture.Exists() ? customTextureScale : DefaultSurfaceScale);
        material.SetFloat(surfaceRatioId, surface == null ? 1 : (float)surface.Width / surface.Height);
        material.SetTexture(grainTextureId, style == TrackStyle.Standard ? gc.tex_perlinDefault : gc.tex_perlinNone);

        bool castsShadow = style is TrackStyle.Standard or TrackStyle.Gems, isNeon = style is TrackStyle.Neon or TrackStyle.NeonLight;
        material.SetFloat(shadowTuneId, castsShadow ? 1.23f : 1);
        material.SetColor(shadowColorId, castsShadow ? Color.Black.WithAlpha(0.45f) : isNeon ? Color.White.WithAlpha(0.35f) : Color.Clear);
        material.SetInt(drawsSpriteId, style == TrackStyle.Gems ? 1 : 0);
        mesh._isSprite = style == TrackStyle.Gems;
        if (!freeroamGenerated)
        {
            Vector2 size = controller.baseFloorDimensions;
            mesh.overlap = castsShadow || style == TrackStyle.Minimal ? 0 : NonStandardExtraLength * lengthMult;
            mesh._length = size.X * lengthMult + mesh.overlap;
            mesh._width = (size.Y + (castsShadow ? 0 : NonStandardExtraWidth)) * widthMult;
        }
        if (!freeroam || freeroamGenerated) return;
        foreach (scrFloor cell in freeroamFloors) cell.SetTrackStyle(style, initial);
    }

    /// <summary>Updates the mesh after the angles or neighbours of the tile have changed.</summary>
    public void UpdateAngle(bool rotate)
    {
        FloorMesh mesh = floorRenderer;
        floorRenderer.SetAngle(ToMeshAngle(entryangle), ToMeshAngle(exitangle));
        mesh._curvaturePoints = midSpin ? 3 : FloorMesh.defaultCurvaturePoints;
        bool isInPath = prevfloor != null || nextfloor != null;
        mesh.SetHiddenArms(isInPath && !(prevfloor is { holdDistance: 0 }), isInPath && (nextfloor == null || holdDistance > 0));
    }

    private Texture? EdgeTextureOf(TrackStyle style) => style switch
    {
        TrackStyle.Neon => tapsNeeded - tapsSoFar == 2 ? gc.tex_floorEdgeNeon2 : gc.tex_floorEdgeNeon,
        TrackStyle.NeonLight => gc.tex_floorEdgeNeonLight,
        TrackStyle.Basic => gc.tex_floorEdgeBasic,
        TrackStyle.Minimal => gc.tex_floorEdgeMinimal,
        _ => gc.tex_floorEdgeDefault,
    };

    /// <summary>Converts a bearing to an angle of the mesh, counter-clockwise from the right.</summary>
    private static float ToMeshAngle(double bearing) => (MathF.PI / 2 - (float)bearing) % (2 * MathF.PI);
}
