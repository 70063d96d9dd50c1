namespace Tessaroon;

/// <summary>
/// The browser's first menu: a short path with a gate to each list of levels, and a way back to the map. The card next to a gate
/// names the list and shows pictures of its levels.
/// </summary>
internal static class FirstMenuTemplate
{
    /// <summary>Maximum number of level pictures on a card, in rows of three.</summary>
    public const int MostWindows = 6;

    private const int PerRow = 3;
    private static readonly Vector2 largeCard = new(392, 240), smallCard = new(292, 146);
    private static readonly Material disc = new("Shapes/Disc"), glow = new("Shapes/Glow");

    /// <summary>Returns the tile on which the planet starts.</summary>
    public static scrFloor Make(scnCLS browser)
    {
        var menu = new SceneObject("First Menu");
        browser.initialMenu = menu;
        scrFloor start = Road(menu, 0, 0);
        Road(menu, 0, 1);
        Road(menu, 0, 2);
        Gate(menu, new Vector2(-1, 2), "star", Color.Hex("C9F4E3"), Color.Hex("2FAE82"), Palette.Mint, browser.FeaturedLevelsPortal);
        RectTransform featured = AddCard(menu, new Vector2(-4.3f, 2), largeCard, "cls.menu.featured");
        AddWindows(featured, Pictures(GCNS.FeaturedLevelsIDs), 38);
        Gate(menu, new Vector2(1, 2), "shelf", Color.Hex("B9E6FF"), EndTemplates.Violet, Palette.Sky, browser.WorkshopLevelsPortal);
        browser.ownCard = AddCard(menu, new Vector2(4.3f, 2), largeCard, "cls.menu.own");
        browser.ownCardIcon = Widgets.Icon(
            Widgets.Area(browser.ownCard, "Icon", new Vector2(0.5f), new Vector2(0, 20), new Vector2(120)), "shelf", Palette.Dim);
        if (GCNS.TechFeaturedLevelsIDs.Length > 0)
        {
            Gate(menu, new Vector2(0, 3), "faster", Color.Hex("FFD9D2"), Palette.Coral, Palette.Coral, browser.TechFeaturedLevelsPortal);
            RectTransform tech = AddCard(menu, new Vector2(0, 5.08f), smallCard, "cls.menu.tech");
            AddWindows(tech, Pictures([.. GCNS.TechFeaturedLevelsIDs, .. GCNS.DuzuzTechLevelsIds]).Take(PerRow), 34);
        }
        AddWayBack(browser, menu);
        return start;
    }

    /// <summary>Adds round windows with pictures of levels to a card.</summary>
    /// <param name="radius">Radius of each window, in units of the card.</param>
    public static void AddWindows(RectTransform card, IEnumerable<Texture> pictures, float radius)
    {
        Texture[] shown = [.. pictures.Take(MostWindows)];
        for (int i = 0; i < shown.Length; i++)
        {
            int row = i / PerRow, inRow = Math.Min(PerRow, shown.Length - row * PerRow);
            float x = (i % PerRow - (inRow - 1) / 2f) * (2 * radius + 20);
            float y = card.SizeDelta.Y / 2 - 22 - radius - row * (2 * radius + 12);
            AddWindow(card, new Vector2(x, y), 2 * radius, shown[i]);
        }
    }

    private static void AddWindow(RectTransform card, Vector2 place, float size, Texture picture)
    {
        const float rim = 6;
        SpriteRenderer edge = WorldParts.Shape(card, "Rim", disc, 4);
        (edge.Color, edge.Transform.LocalPosition, edge.Transform.LocalScale) = (Palette.Edge, new Vector3(place, 0), new Vector3(size));
        var window = new SceneObject("Window", card);
        (window.Transform.LocalPosition, window.Transform.LocalScale) = (new Vector3(place, 0), new Vector3(size - rim));
        window.Add(new MeshRenderer
        {
            Mesh = Blank.Quad, SharedMaterial = new Material("Shapes/Portal"), SortingLayerName = "Floor", SortingOrder = 5,
        });
        window.Add<PortalQuad>().SetTexture(picture);
    }

    private static scrFloor Road(SceneObject menu, int x, int y, string? icon = null) => EndTemplates.Tile(
        $"Road {x} {y}", menu.Transform, new Vector3(x, y, 0), Palette.Cream, icon, Color.Hex("A08F70"));

    private static void Gate(SceneObject menu, Vector2 place, string icon, Color color, Color iconColor, Color light, Action enter)
    {
        SpriteRenderer shine = WorldParts.Shape(menu.Transform, "Light", glow, -1);
        (shine.Color, shine.Transform.Position) = (light.WithAlpha(0.5f), new Vector3(place, 0));
        shine.Transform.LocalScale = new Vector3(2.4f);
        scrFloor floor = EndTemplates.Tile("Gate", menu.Transform, new Vector3(place, 0), color, icon, iconColor);
        floor.Object.Add(new ffxCallFunction { ue = enter });
    }

    private static IEnumerable<Texture> Pictures(uint[] ids) =>
        ids.Select(static id => Content.LoadTexture($"{scnCLS.FeaturedLevelsLocalPath}/{id}/portal.png")).OfType<Texture>();

    private static RectTransform AddCard(SceneObject menu, Vector2 place, Vector2 size, string key)
    {
        RectTransform card = MapWriting.Board("Card", menu.Transform, place, size, "Floor");
        Image plate = Widgets.Plate(card, Palette.Panel, 24);
        (plate.BorderWidth, plate.BorderColor, plate.TakesPointer) = (3, Palette.Line, false);
        RectTransform row = Widgets.Area(card, "Name", new Vector2(0.5f, 0), new Vector2(0, 14), new Vector2(size.X - 32, 36));
        Text name = Widgets.Label(row, 24, TextAlign.Centre);
        (name.Content, name.Wraps, name.SmallestSize) = (QelString.Get(key), false, 13);
        return card;
    }

    private static void AddWayBack(scnCLS browser, SceneObject menu)
    {
        scrFloor quit = Road(menu, 0, -1, "chevron-down");
        quit.Object.Add(new ffxCallFunction { ue = browser.QuitPortal });
        RectTransform page = MapWriting.Board("Back", menu.Transform, new Vector2(0.62f, -1), new Vector2(240, 34), "Floor");
        page.Pivot = new Vector2(0, 0.5f);
        Text text = Widgets.Label(page, 17, TextAlign.Left, Font.SemiBold);
        (text.Color, text.Content) = (Palette.Dim, QelString.Get("cls.menu.quit"));
        (text.SmallestSize, text.Wraps) = (11, false);
        browser.initialQuitLabel = text;
    }
}
