namespace Tessaroon;

/// <summary>Creates texts on a map that are as large as those of the interface.</summary>
internal static class WorldTexts
{
    public const float WorldUnitsPerTextUnit = 1f / 72;
    private const float MinLabelSize = 11;

    /// <summary>Creates an area for interface elements in the world. Sizes in it are in units of the interface.</summary>
    public static RectTransform Area(string name, Transform? parent, Vector2 position, Vector2 size, string layer = "FloorTop")
    {
        RectTransform rect = SceneObject.MakeRect(name, parent).RectTransform;
        rect.SizeDelta = size;
        rect.LocalPosition = new Vector3(position, 0);
        rect.LocalScale = new Vector3(WorldUnitsPerTextUnit);
        rect.Object.Add(new Canvas { IsInWorld = true, SortingLayerName = layer });
        return rect;
    }

    public static Text AddTo(RectTransform area, float fontSize, Color color, Font? font = null)
    {
        Text text = Widgets.Label(area, fontSize, TextAlign.Centre, font);
        text.Color = color;
        text.OutlineWidth = 2.5f;
        text.OutlineColor = Palette.Ink;
        return text;
    }

    /// <summary>
    /// Creates a localized text, such as a name above or below a tile. Texts that are too long for the width get smaller letters.
    /// </summary>
    public static Text Label(Transform? parent, Vector2 position, string key, float fontSize = 15, float width = 220)
    {
        Text text = AddTo(Area(key, parent, position, new Vector2(width, 2 * fontSize)), fontSize, Color.White);
        text.MinFontSize = MinLabelSize;
        text.Content = QelString.Get(key);
        QelString.SetLocalizedFont(text);
        return text;
    }

    /// <summary>Adds a name beside a tile, in the font of the player's language.</summary>
    public static Text AddTileName(scrFloor tile, string name)
    {
        Text text = AddBesideTile(tile);
        text.Content = name;
        QelString.SetLocalizedFont(text);
        return text;
    }

    /// <summary>Adds an empty text to the right of a tile. It moves with the tile.</summary>
    public static Text AddBesideTile(scrFloor tile, float fontSize = 15)
    {
        const int width = 300;
        Vector2 position = new(0.65f + width / 2 * WorldUnitsPerTextUnit, 0);
        Text text = AddTo(Area("Name", tile.Transform, position, new Vector2(width, 26)), fontSize, Color.White);
        text.Align = TextAlign.Left;
        return text;
    }
}
