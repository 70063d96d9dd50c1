namespace Tessaroon;

/// <summary>A tile of the browser's column: a plate with the place of the planet at its end, next to the way in.</summary>
internal static class LevelTileTemplate
{
    private const float UnitsPerPixel = MapWriting.WorldUnitsPerTextUnit;
    /// <summary>In pixels of a screen 720 high.</summary>
    private const float Width = 320, Height = 60, PlanetFromEdge = 30, Shadow = 12, IconSize = 46;
    private static readonly Vector2 plateSize = new Vector2(Width, Height) * UnitsPerPixel;
    private static readonly Vector2 quadSize = new Vector2(Width + 2 * Shadow, Height + 2 * Shadow) * UnitsPerPixel;
    private static readonly Vector2 planetPlace = new Vector2(Width / 2 - PlanetFromEdge, 0) * UnitsPerPixel;
    private static readonly Material surface = MakeSurface();

    private static readonly Sprite sprite = Blank.Sprite with { Pivot = new Vector2(0.5f) + planetPlace / quadSize };

    /// <summary>Without its writing.</summary>
    public static CustomLevelTile Make(string key, Transform column, int height)
    {
        scrFloor floor = MakeFloor(key, column, new Vector3(column.Position.X, column.Position.Y + height, 0));
        return (CustomLevelTile)floor.Object.Add(new CustomLevelTile { levelKey = key, plate = AddPlate(floor.Object) });
    }

    /// <summary>A place to land on that shows nothing itself.</summary>
    private static scrFloor MakeFloor(string name, Transform? parent, Vector3 place)
    {
        scrFloor floor = TileTemplates.MeshTile(name, place, parent, isAsleep: true);
        floor.floorRenderer.Enabled = false;
        floor.dontChangeMySprite = floor.disableGlow = true;
        var area = floor.Object.Add<BoxShape>();
        area.Size = new Vector2(0.8f);
        floor.coll = area;
        return floor;
    }

    public static void Write(CustomLevelTile tile)
    {
        var size = new Vector2(Width - 2 * PlanetFromEdge - 16, Height);
        RectTransform info = MapWriting.Board("Info", tile.Transform, Vector2.Zero, size, "Floor");
        info.Get<Canvas>()!.SortingOrder = 1;
        info.Pivot = new Vector2(0, 0.5f);
        info.AnchoredPosition = new Vector2(PlanetFromEdge + 8 - Width, 0) * UnitsPerPixel;
        RectTransform content = Widgets.Filling(info, "Content");
        content.Pivot = new Vector2(0, 0.5f);
        content.Add<Clip>();
        tile.InfoContainer = content;

        RectTransform box = Widgets.Area(content, "Icon", new Vector2(0, 0.5f), new Vector2(4, 0), new Vector2(IconSize));
        tile.iconPlate = Widgets.Plate(box, Color.White, 10);
        RectTransform picture = Widgets.Filling(box, "Picture", 4);
        tile.image = picture.Add<RawImage>();
        tile.blur = picture.Add<scrBlur>();
        tile.iconPlate.TakesPointer = tile.image.TakesPointer = false;

        tile.title = AddText(content, "Title", 11, 20, Font.Bold);
        tile.title.ShowWhatFits(
            tile.titleText, tile.isNew ? static title => $"<color={scnCLS.NewLevelColor}>{title}</color>" : null);
        tile.artist = AddText(content, "Artist", -13, 16, Font.Regular);
        tile.artist.ShowWhatFits(tile.artistText);
        tile.removedText = AddText(content, "Removed", 0, 18, Font.SemiBold);
        tile.removedText.Content = QelString.Get("cls.worldRemoved");
    }

    private static Text AddText(RectTransform content, string name, float y, float size, Font font)
    {
        const float left = IconSize + 16;
        Text text = Widgets.Caption(content, name, new Vector2(0, 0.5f), new Vector2(left, y),
            new Vector2(content.Size.X - left, size + 8), size, TextAlign.Left, font);
        // Far tiles are small already: an end in dots is better than letters that nobody can read.
        (text.Wraps, text.SmallestSize) = (false, 0.75f * size);
        return text;
    }

    private static SpriteRenderer AddPlate(SceneObject tile)
    {
        var plate = tile.Add<SpriteRenderer>();
        (plate.Sprite, plate.Fill, plate.Size) = (sprite, SpriteFill.Stretched, quadSize);
        (plate.SharedMaterial, plate.Color, plate.SortingLayerName) = (surface, Palette.Panel, "Floor");
        return plate;
    }

    private static Material MakeSurface()
    {
        var material = new Material("Shapes/Plate");
        material.SetColor("_Edge", Palette.Line);
        material.SetVector("_Size", new Vector4(plateSize, 0, 0));
        material.SetVector("_Quad", new Vector4(quadSize, 0, 0));
        material.SetVector("_Ring", new Vector4(planetPlace, 0.14f, 0));
        return material;
    }
}
