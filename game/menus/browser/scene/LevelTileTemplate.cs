namespace Tessaroon;

/// <summary>Builds the tiles of the browser's column: plates with a place for the planet at the right end.</summary>
internal static class LevelTileTemplate
{
    private const float UnitsPerPixel = WorldTexts.WorldUnitsPerTextUnit;
    /// <summary>In pixels of a screen that is 720 pixels high.</summary>
    private const float Width = 400, Height = 60, PlanetFromEdge = 30, Shadow = 12, Inset = 8, IconSize = 46, TextLeft = 58;
    /// <summary>Width available to the icon and the texts, up to the ring in which the planet stands.</summary>
    private const float ContentWidth = Width - Inset - 2 * PlanetFromEdge - 2;
    private static readonly Vector2 plateSize = new Vector2(Width, Height) * UnitsPerPixel;
    private static readonly Vector2 quadSize = new Vector2(Width + 2 * Shadow, Height + 2 * Shadow) * UnitsPerPixel;
    private static readonly Vector2 planetPosition = new Vector2(Width / 2 - PlanetFromEdge, 0) * UnitsPerPixel;
    private static readonly Vector2 leftMiddle = new(0, 0.5f);
    private static readonly Dictionary<TileEdge, Material> materials = [];

    private static readonly Sprite sprite = WhiteSquare.Sprite with { Pivot = new Vector2(0.5f) + planetPosition / quadSize };

    /// <summary>Creates a tile without its texts and icon, which <see cref="AddContent"/> adds.</summary>
    public static CustomLevelTile Make(string key, Transform column, int y, bool isFolder)
    {
        scrFloor floor = MakeFloor(key, column, new Vector3(column.Position.X, column.Position.Y + y, 0));
        SpriteRenderer plate = AddPlate(floor.Object, Palette.Panel, new TileEdge(Palette.Line, IsStacked: isFolder));
        return (CustomLevelTile)floor.Object.Add(new CustomLevelTile { levelKey = key, plate = plate, isFolder = isFolder });
    }

    /// <summary>Creates the tile that closes an open folder. It shows the folder's name and number of levels.</summary>
    public static SceneObject MakeExitFolderTile(scnCLS browser, Transform column)
    {
        scrFloor floor = MakeFloor("Exit Folder", column, column.Position);
        AddPlate(floor.Object, Color.Hex("D9C8FF"), new TileEdge(EndTemplates.Violet));
        floor.Object.Add(new clsExitFolder());
        RectTransform board = MakeContentArea(floor.Transform);
        Widgets.Icon(Widgets.Area(board, "Icon", leftMiddle, new Vector2(3, 0), new Vector2(28)), "chevron-left", EndTemplates.Violet);
        browser.openFolderName = AddCaption("Name", 8, 17, Font.Bold);
        browser.openFolderCount = AddCaption("Count", -9, 13, Font.Regular);
        return floor.Object;

        Text AddCaption(string name, float y, float size, Font font)
        {
            Text text = Widgets.Caption(
                board, name, leftMiddle, new Vector2(41, y), new Vector2(ContentWidth - 41, 1.4f * size), size, TextAlign.Left, font);
            (text.Color, text.Wraps) = (Palette.Ink, false);
            return text;
        }
    }

    /// <summary>Creates an invisible tile on which the planet can land.</summary>
    private static scrFloor MakeFloor(string name, Transform? parent, Vector3 position)
    {
        scrFloor floor = TileTemplates.MakeMeshTile(name, position, parent, isDisabled: true);
        floor.floorRenderer.Enabled = false;
        floor.dontChangeMySprite = floor.disableGlow = true;
        var area = floor.Object.Add<BoxShape>();
        area.Size = new Vector2(0.8f);
        floor.coll = area;
        return floor;
    }

    public static void AddContent(CustomLevelTile tile)
    {
        RectTransform info = MakeContentArea(tile.Transform);
        RectTransform content = Widgets.Area(info, "Content", leftMiddle, Vector2.Zero, info.SizeDelta);
        content.Add<Clip>();
        tile.InfoContainer = content;

        RectTransform box = Widgets.Area(content, "Icon", leftMiddle, Vector2.Zero, new Vector2(IconSize));
        tile.iconPlate = Widgets.Plate(box, Color.White, 10);
        tile.iconGroup = box.Add<InterfaceGroup>();
        RectTransform picture = Widgets.StretchedArea(box, "Picture", 4);
        tile.image = picture.Add<RawImage>();
        tile.blur = picture.Add<scrBlur>();
        tile.iconPlate.TakesPointer = tile.image.TakesPointer = false;

        tile.title = AddText(content, "Title", 12, 24, Font.Bold);
        tile.title.MinFontSize = 18;
        tile.artist = AddText(content, "Artist", -12, 18, Font.Regular);
        tile.removedText = AddText(content, "Removed", 0, 18, Font.SemiBold);
        tile.removedText.Content = QelString.Get("cls.worldRemoved");
        tile.newDot = Widgets.Plate(Widgets.Area(content, "New", leftMiddle, new Vector2(33, 19), new Vector2(20)),
            Color.Hex(scnCLS.NewLevelColor[1..]), 10);
        (tile.newDot.BorderWidth, tile.newDot.TakesPointer) = (4, false);
        tile.padlock = Widgets.Icon(Widgets.Area(info, "Padlock", leftMiddle,
            new Vector2(Width - PlanetFromEdge - Inset - 11, 0), new Vector2(22)), "editor/list/locked", Palette.Dim);
    }

    /// <summary>Shortens the texts to the available width, which is larger for tiles at a smaller scale.</summary>
    public static void FitTexts(CustomLevelTile tile, float scale)
    {
        tile.InfoContainer!.SizeDelta = new Vector2(ContentWidth, Height) / scale;
        tile.title!.ShowTruncated(tile.titleText,
            tile.isNew ? static title => $"<color={scnCLS.NewLevelColor}>{title}</color>" : null, keepsEnd: tile.hasNamesake);
        tile.artist!.ShowTruncated(tile.artistText);
    }

    /// <summary>Returns the material for an edge. Tiles with the same edge share it, so that they are drawn together.</summary>
    public static Material MaterialFor(TileEdge edge)
    {
        if (materials.TryGetValue(edge, out Material? cached)) return cached;
        var material = new Material("Shapes/Plate");
        material.SetColor("_Edge", edge.Color);
        material.SetVector("_Size", new Vector4(plateSize, 0, 0));
        material.SetVector("_Quad", new Vector4(quadSize, 0, 0));
        if (edge.HasRing) material.SetVector("_Ring", new Vector4(planetPosition, 0.14f, 0));
        material.SetFloat("_Dashed", edge.IsDashed ? 1 : 0);
        material.SetFloat("_Pile", edge.IsStacked ? 1 : 0);
        return materials[edge] = material;
    }

    public static RectTransform MakeContentArea(Transform tile)
    {
        RectTransform board = WorldTexts.Area("Info", tile, Vector2.Zero, new Vector2(ContentWidth, Height), "Floor");
        board.Get<Canvas>()!.SortingOrder = 1;
        board.Pivot = leftMiddle;
        board.AnchoredPosition = new Vector2(PlanetFromEdge + Inset - Width, 0) * UnitsPerPixel;
        return board;
    }

    private static Text AddText(RectTransform content, string name, float y, float size, Font font)
    {
        Text text = Widgets.Label(LevelPanelTemplate.MakeStrip(content, name, y, size + 10, TextLeft), size, TextAlign.Left, font);
        // Don't shrink the letters much: unselected tiles are small already, and an ellipsis is better than an unreadable text.
        (text.Wraps, text.MinFontSize) = (false, 0.75f * size);
        return text;
    }

    public static SpriteRenderer AddPlate(SceneObject tile, Color color, TileEdge edge)
    {
        var plate = tile.Add<SpriteRenderer>();
        plate.Sprite = sprite;
        plate.Fill = SpriteFill.Stretched;
        plate.Size = quadSize;
        plate.SharedMaterial = MaterialFor(edge);
        plate.Color = color;
        plate.SortingLayerName = "Floor";
        return plate;
    }
}
