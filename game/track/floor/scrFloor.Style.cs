namespace Tessaroon;

/// <summary>The track style: edge, surface, shadow and size of a mesh tile, and the arms that its mesh is made of.</summary>
public sealed partial class scrFloor
{
    public static readonly int ShaderProperty_Color = Shader.PropertyId("_Color");
    public static readonly int ShaderProperty_Alpha = Shader.PropertyId("_Alpha");

    private static readonly int edgeTexture = Shader.PropertyId("_MainTex"), surfaceTexture = Shader.PropertyId("_TileTex");
    private static readonly int surfaceScale = Shader.PropertyId("_TileScale"), surfaceRatio = Shader.PropertyId("_TextureRatio");
    private static readonly int grainTexture = Shader.PropertyId("_PerlinTex"), drawsSprite = Shader.PropertyId("_Sprite");
    private static readonly int shadowTune = Shader.PropertyId("_ShadowTune"), shadowColor = Shader.PropertyId("_ShadowColor");

    /// <summary>
    /// Tiles of all styles but Standard and Gems are a little larger, to leave room for the line of light on neon edges. Minimal
    /// ones are only wider.
    /// </summary>
    private const float NonStandardExtraLength = 0.03f;
    private const float NonStandardExtraWidth = 0.0375f;
    private const float UsualSurfaceScale = 10;

    public FloorRenderer floorRenderer = null!;
    /// <summary>The style at the start of the level.</summary>
    public TrackStyle initialTrackStyle;
    /// <summary>The current style as a number; -1 before it is set.</summary>
    public int styleNum = -1;
    public float lengthMult { get => look.Now.LengthMult; set { if (value != lengthMult) look.Own.LengthMult = value; } }
    public float widthMult { get => look.Now.WidthMult; set { if (value != widthMult) look.Own.WidthMult = value; } }
    /// <summary>Texture that the level provides for its tiles, and its size in world units.</summary>
    public Texture? customTexture { get => look.Now.CustomTexture; set { if (value != customTexture) look.Own.CustomTexture = value; } }
    public float customTextureScale
    {
        get => look.Now.CustomTextureScale;
        set { if (value != customTextureScale) look.Own.CustomTextureScale = value; }
    }

    public void SetTrackStyle(TrackStyle style, bool initial)
    {
        if (initial) initialTrackStyle = style;
        if (floorRenderer is FloorSpriteRenderer) return;
        FloorMesh mesh = floorRenderer;
        Material material = floorRenderer.Material;
        Texture? surface = style == TrackStyle.Gems ? gc.tex_gem
            : customTexture.OrNull() ?? (style == TrackStyle.Standard ? gc.tex_floorTileDefault : gc.tex_floorTileNone);
        material.SetTexture(edgeTexture, EdgeOf(style));
        material.SetTexture(surfaceTexture, surface);
        material.SetFloat(surfaceScale, customTexture.Exists() ? customTextureScale : UsualSurfaceScale);
        material.SetFloat(surfaceRatio, surface == null ? 1 : (float)surface.Width / surface.Height);
        material.SetTexture(grainTexture, style == TrackStyle.Standard ? gc.tex_perlinDefault : gc.tex_perlinNone);

        bool casts = style is TrackStyle.Standard or TrackStyle.Gems, glows = style is TrackStyle.Neon or TrackStyle.NeonLight;
        material.SetFloat(shadowTune, casts ? 1.23f : 1);
        material.SetColor(shadowColor, casts ? Color.Black.WithAlpha(0.45f) : glows ? Color.White.WithAlpha(0.35f) : Color.Clear);
        material.SetInt(drawsSprite, style == TrackStyle.Gems ? 1 : 0);
        mesh._isSprite = style == TrackStyle.Gems;
        if (!freeroamGenerated)
        {
            Vector2 size = controller.baseFloorDimensions;
            mesh.overlap = casts || style == TrackStyle.Minimal ? 0 : NonStandardExtraLength * lengthMult;
            mesh._length = size.X * lengthMult + mesh.overlap;
            mesh._width = (size.Y + (casts ? 0 : NonStandardExtraWidth)) * widthMult;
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
        mesh.SetFreeEnds(isInPath && !(prevfloor is { holdDistance: 0 }), isInPath && (nextfloor == null || holdDistance > 0));
    }

    private Texture? EdgeOf(TrackStyle style) => style switch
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
