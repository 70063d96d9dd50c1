namespace Tessaroon;

/// <summary>Builds tiles and the parts that a tile gets when it first needs them.</summary>
public static class TileTemplates
{
    private const float GlowSize = 1.28f, SmallGlowSize = 0.32f;
    private const float WorldUnitsPerTextUnit = 1f / 72;
    private static readonly Color portalColor = Color.Hex("8A5CFF");

    /// <summary>
    /// The default material of tiles. It already contains most of the values that tiles change, so that clones share them, and
    /// resetting a tile restores them.
    /// </summary>
    public static Material MakeDefaultMaterial()
    {
        var material = new Material("Tiles/Tile");
        foreach (string color in new[] { "_Color", "_IconColor" }) material.SetColor(color, Color.White);
        foreach (string one in new[] { "_Alpha", "_IconScale", "_ShadowTune", "_TextureRatio" }) material.SetFloat(one, 1);
        foreach (string zero in new[] { "_Arms", "_ArmSize", "_TileScale", "_ShadowColor", "_UV2Offset", "_Sprite",
            "_IconPart", "_IconOutlinePart", "_IconAngle", "_IconFlipped", "_Flash" }) material.SetVector(zero, default);
        material.SetTexture("_MainTex", TilePictures.EdgeDefault);
        material.SetTexture("_TileTex", TilePictures.White);
        material.SetTexture("_PerlinTex", TilePictures.Grain);
        material.SetTexture("_IconTex", TileIcons.Portal.Texture);
        material.SetTexture("_IconOutlineTex", TileIcons.Portal.Texture);
        return material;
    }

    /// <summary>Creates a tile of the path, which usually stays disabled until a camera sees it.</summary>
    public static scrFloor MakePathTile(Vector3 position, Transform parent) => MakeMeshTile("Floor", position, parent, isDisabled: true);

    /// <summary>A tile drawn as a mesh, for free-roam fields, menus and decorations.</summary>
    public static scrFloor MakeMeshTile(string name, Vector3 position, Transform? parent, bool isDisabled = false) =>
        MakeTile(new FloorRenderer(), name, position, parent, isDisabled);

    /// <summary>A tile drawn as a sprite, which may change on landings: see <see cref="scrVfx.overrideTileSprites"/>.</summary>
    public static scrFloor MakeSpriteTile(string name, Vector3 position, Transform? parent, Sprite picture)
    {
        var renderer = new FloorSpriteRenderer();
        scrFloor tile = MakeTile(renderer, name, position, parent, isDisabled: false);
        renderer.sprite = picture;
        return tile;
    }

    private static scrFloor MakeTile(FloorRenderer renderer, string name, Vector3 position, Transform? parent, bool isDisabled)
    {
        var tile = new SceneObject(name, parent) { Layer = Layers.Floor };
        tile.Transform.Position = position;
        renderer.SharedMaterial = QuorBase.gc.floorMeshDefault;
        tile.Add(renderer);
        return (scrFloor)tile.Add(new scrFloor { floorRenderer = renderer, Enabled = !isDisabled });
    }

    /// <summary>Makes a tile square, mostly for fields, maps and rooms where players choose their own way.</summary>
    public static void MakeSquare(scrFloor floor, TrackStyle style)
    {
        floor.floatDirection = 0;
        floor.stringDirection = 'R';
        floor.exitangle = scrMisc.Pi / 2;
        floor.entryangle = -scrMisc.Pi / 2;
        floor.SetTrackStyle(style, initial: true);
        Vector2 dimensions = QuorBase.controller.baseFloorDimensions;
        float halfSize = dimensions.Y + (dimensions.X - dimensions.Y) * 0.4f;
        floor.floorRenderer.length = floor.floorRenderer.width = halfSize;
        floor.UpdateAngle(true);
        // Planets use this shape to find the tile that they point at.
        var shape = floor.Object.Add<BoxShape>();
        shape.Size = new Vector2(2 * halfSize);
        floor.coll = shape;
    }

    /// <summary>
    /// The light of a tile that a planet has landed on. It usually has no sprite: the tile itself is tinted in its colour. The
    /// tile stays enabled while its light is in view.
    /// </summary>
    public static SpriteRenderer AddTopGlow(scrFloor floor, bool isSmall)
    {
        SpriteRenderer glow = AddGlow(floor, "topGlow", isSmall ? SmallGlowSize : GlowSize);
        glow.Sprite = null;
        glow.Object.Add(new ToggleVisible { scriptToToggle = floor, ignoreIfDisabled = true });
        return glow;
    }

    public static SpriteRenderer AddBottomGlow(scrFloor floor) => AddGlow(floor, "bottomGlow", GlowSize);

    /// <summary>Creates the letter that was typed to land on a tile.</summary>
    public static scrLetterPress MakeLetter(scrFloor floor, string text)
    {
        scrLetterPress letter = MakeText("Letter", null, 30);
        letter.Transform.Position = floor.Transform.Position;
        letter.Transform.Rotation = floor.Transform.Rotation;
        letter.letterText.Content = text;
        return letter;
    }

    /// <summary>The label for the tile's number in the editor: always upright, and below the icon.</summary>
    public static scrLetterPress AddNumberLabel(scrFloor floor)
    {
        RectTransform holder = MakeWorldCanvas("Number", floor.Transform);
        RectTransform plate = Widgets.Area(holder, "Plate", new Vector2(0.5f), new Vector2(0, -36), new Vector2(0, 28));
        Widgets.Plate(plate, Palette.Ink, 8).TakesPointer = false;
        Text digits = Widgets.Label(Widgets.StretchedArea(plate, "Digits"), 21, TextAlign.Centre);
        holder.Object.Add<scrIconOrient>();
        return (scrLetterPress)holder.Object.Add(new scrLetterPress { letterText = digits });
    }

    /// <summary>
    /// Writes the number of neighbouring mines in the middle of the tile. Anywhere else, it could seem to belong to the next
    /// tile.
    /// </summary>
    public static void AddMineCount(scrFloor floor, int count, Color color)
    {
        Text digit = MakeText("Mine count", floor.Transform, 36).letterText;
        (digit.Content, digit.Color) = (count.ToString(), color);
    }

    /// <summary>Shows a number and adjusts the width of the plate behind it.</summary>
    public static void SetNumber(scrLetterPress label, int number)
    {
        const float padding = 16, digitWidth = 12.4f;
        string digits = number.ToString();
        label.letterText.Content = digits;
        var plate = (RectTransform)label.letterText.Transform.Parent!;
        plate.SizeDelta = plate.SizeDelta with { X = padding + digitWidth * digits.Length };
    }

    /// <summary>The light and the sparks of a portal, above its tile.</summary>
    public static scrPortalParticles AddPortalParticles(scrFloor floor)
    {
        var holder = new SceneObject("Portal", floor.Transform);
        var light = new SceneObject("Glow", holder.Transform).Add<SpriteRenderer>();
        light.Sprite = TilePictures.Glow;
        light.Color = portalColor.WithAlpha(0.2f);
        light.Transform.LocalScale = new Vector3(2.4f);
        var sparks = new SceneObject("Particles", holder.Transform).Add<ParticleSystem>();
        sparks.StartColor = new MinMaxGradient(portalColor);
        sparks.StartSize = MinMaxCurve.Between(0.04f, 0.09f);
        sparks.StartSpeed = MinMaxCurve.Between(0.2f, 0.5f);
        sparks.StartLifetimeSeconds = MinMaxCurve.Between(0.8f, 1.6f);
        sparks.SizeOverLife = MinMaxCurve.Ramp(1, 0);
        sparks.Shape = EmitterShape.Circle;
        sparks.ShapeRadius = 0.45f;
        sparks.ParticlesPerSecond = 6;
        var portal = new scrPortalParticles { glowSprite = light, ps = sparks, color = portalColor };
        portal.SortAbove(floor.floorRenderer);
        holder.Add(portal);
        return portal;
    }

    private static RectTransform MakeWorldCanvas(string name, Transform? parent)
    {
        RectTransform rect = SceneObject.MakeRect(name, parent).RectTransform;
        rect.SizeDelta = new Vector2(60, 40);
        rect.LocalScale = new Vector3(WorldUnitsPerTextUnit);
        rect.Object.Add(new Canvas { IsInWorld = true, SortingLayerName = "FloorTop" });
        return rect;
    }

    private static scrLetterPress MakeText(string name, Transform? parent, float fontSize)
    {
        RectTransform rect = MakeWorldCanvas(name, parent);
        var label = new scrLetterPress { letterText = Widgets.Label(rect, fontSize, TextAlign.Centre) };
        label.letterText.Color = Palette.Ink;
        rect.Object.Add(label);
        return label;
    }

    private static SpriteRenderer AddGlow(scrFloor floor, string name, float size)
    {
        var glow = new SceneObject(name, floor.Transform).Add<SpriteRenderer>();
        glow.Sprite = TilePictures.Glow;
        glow.Transform.LocalScale = new Vector3(size, size, 1);
        glow.SortingLayer = floor.floorRenderer.SortingLayer;
        return glow;
    }
}
