/*
 * Lays out the menu in the world as a vertical path at x = 0, from the exit at y = -1 through the
 * start at y = 0 to the gates around y = 2. Make builds tiles, gates and cards under one root,
 * which the browser keeps, and returns the start tile. Gates and the exit work alike: a tile from
 * EndTemplates carries an ffxCallFunction that holds one of the browser's methods. LoadPictures
 * and AddPictures together fill the cards, loading textures only as they are taken.
 */
namespace Tessaroon;

/// <summary>
/// The browser's first menu: a short path with a gate to each list of levels, and a way back to the map. The card next to a gate
/// names the list and shows pictures of its levels.
/// </summary>
internal static class FirstMenuTemplate
{
    /// <summary>Maximum number of level pictures on a card, in rows of three.</summary>
    public const int MaxPictures = 6;

    private const int PicturesPerRow = 3;
    private static readonly Vector2 largeCardSize = new(392, 240), smallCardSize = new(292, 146);
    private static readonly Material discMaterial = new("Shapes/Disc"), glowMaterial = new("Shapes/Glow");

    /// <summary>Returns the tile on which the planet starts.</summary>
    public static scrFloor Make(scnCLS browser)
    {
        var menu = new SceneObject("First Menu");
        browser.initialMenu = menu;
        scrFloor start = AddPathTile(menu, 0, 0);
        AddPathTile(menu, 0, 1);
        AddPathTile(menu, 0, 2);
        // Gates stand one step to the left and right of the path's tile at (0, 2). Move that tile
        // and the gates together, or the path no longer leads to them.
        AddGate(menu, new Vector2(-1, 2), "star", Color.Hex("C9F4E3"), Color.Hex("2FAE82"), Palette.Mint, browser.FeaturedLevelsPortal);
        RectTransform featured = AddCard(menu, new Vector2(-4.3f, 2), largeCardSize, "cls.menu.featured");
        AddPictures(featured, LoadPictures(GCNS.FeaturedLevelsIDs), 38);
        AddGate(menu, new Vector2(1, 2), "shelf", Color.Hex("B9E6FF"), EndTemplates.Violet, Palette.Sky, browser.WorkshopLevelsPortal);
        // This card gets an icon instead of pictures. The browser keeps the card and the icon, so
        // both can still be changed after the menu is built.
        browser.ownLevelsCard = AddCard(menu, new Vector2(4.3f, 2), largeCardSize, "cls.menu.own");
        browser.ownLevelsCardIcon = Widgets.Icon(
            Widgets.Area(browser.ownLevelsCard, "Icon", new Vector2(0.5f), new Vector2(0, 20), new Vector2(120)), "shelf", Palette.Dim);
        // Without such levels there is neither gate nor card, and the path ends at y = 2.
        if (GCNS.TechFeaturedLevelsIDs.Length > 0)
        {
            AddGate(menu, new Vector2(0, 3), "faster", Color.Hex("FFD9D2"), Palette.Coral, Palette.Coral, browser.TechFeaturedLevelsPortal);
            RectTransform tech = AddCard(menu, new Vector2(0, 5.08f), smallCardSize, "cls.menu.tech");
            // The smaller card has room for one row, so the pictures are cut to three before
            // AddPictures applies its own limit. The second list fills up the row if the first
            // gives fewer than three.
            AddPictures(tech, LoadPictures([.. GCNS.TechFeaturedLevelsIDs, .. GCNS.DuzuzTechLevelsIds]).Take(PicturesPerRow), 34);
        }
        AddExit(browser, menu);
        return start;
    }

    /// <summary>Adds round windows with pictures of levels to a card.</summary>
    /// <param name="pictureRadius">Radius of each window, in units of the card.</param>
    public static void AddPictures(RectTransform card, IEnumerable<Texture> pictures, float pictureRadius)
    {
        // The pictures are collected first, because centring the last row needs their number.
        // Taking them also ends the loading after MaxPictures.
        Texture[] shown = [.. pictures.Take(MaxPictures)];
        for (int i = 0; i < shown.Length; i++)
        {
            // Each row is centred on the number of pictures in it. With five pictures of radius
            // 38, the second row has two, at x = -48 and 48; on a card 240 high, the rows are at y
            // = 60 and y = -28.
            int row = i / PicturesPerRow, inRow = Math.Min(PicturesPerRow, shown.Length - row * PicturesPerRow);
            float x = (i % PicturesPerRow - (inRow - 1) / 2f) * (2 * pictureRadius + 20);
            float y = card.SizeDelta.Y / 2 - 22 - pictureRadius - row * (2 * pictureRadius + 12);
            AddPicture(card, new Vector2(x, y), 2 * pictureRadius, shown[i]);
        }
    }

    private static void AddPicture(RectTransform card, Vector2 position, float size, Texture picture)
    {
        // The window is this much smaller than the disc behind it, which leaves a rim of 3 on each
        // side.
        const float rim = 6;
        SpriteRenderer edge = WorldParts.Shape(card, "Rim", discMaterial, 4);
        edge.Color = Palette.Edge;
        edge.Transform.LocalPosition = new Vector3(position, 0);
        edge.Transform.LocalScale = new Vector3(size);
        var window = new SceneObject("Window", card);
        (window.Transform.LocalPosition, window.Transform.LocalScale) = (new Vector3(position, 0), new Vector3(size - rim));
        window.Add(new MeshRenderer
        {
            Mesh = WhiteSquare.Quad, SharedMaterial = new Material("Shapes/Portal"), SortingLayerName = "Floor", SortingOrder = 5,
        });
        window.Add<PortalQuad>().SetTexture(picture);
    }

    private static scrFloor AddPathTile(SceneObject menu, int x, int y, string? icon = null) => EndTemplates.Tile(
        $"Road {x} {y}", menu.Transform, new Vector3(x, y, 0), Palette.Cream, icon, Color.Hex("A08F70"));

    /// <summary>
    /// Adds a glow and a tile at the same position; enter is the action that the tile's
    /// ffxCallFunction holds.
    /// </summary>
    private static void AddGate(SceneObject menu, Vector2 position, string icon, Color color, Color iconColor, Color lightColor, Action enter)
    {
        SpriteRenderer shine = WorldParts.Shape(menu.Transform, "Light", glowMaterial, -1);
        (shine.Color, shine.Transform.Position) = (lightColor.WithAlpha(0.5f), new Vector3(position, 0));
        shine.Transform.LocalScale = new Vector3(2.4f);
        scrFloor floor = EndTemplates.Tile("Gate", menu.Transform, new Vector3(position, 0), color, icon, iconColor);
        floor.Object.Add(new ffxCallFunction { ue = enter });
    }

    /// <summary>
    /// Runs lazily, one texture for each picture requested. Ids whose texture is null are dropped,
    /// so the next id takes their place instead of leaving a gap.
    /// </summary>
    private static IEnumerable<Texture> LoadPictures(uint[] ids) =>
        ids.Select(static id => Content.LoadTexture($"{scnCLS.FeaturedLevelsLocalPath}/{id}/portal.png")).OfType<Texture>();

    private static RectTransform AddCard(SceneObject menu, Vector2 position, Vector2 size, string key)
    {
        RectTransform card = WorldTexts.Area("Card", menu.Transform, position, size, "Floor");
        Image plate = Widgets.Plate(card, Palette.Panel, 24);
        plate.BorderWidth = 3;
        plate.BorderColor = Palette.Line;
        plate.TakesPointer = false;
        RectTransform row = Widgets.Area(card, "Name", new Vector2(0.5f, 0), new Vector2(0, 14), new Vector2(size.X - 32, 36));
        Text name = Widgets.Label(row, 24, TextAlign.Centre);
        name.Content = QelString.Get(key);
        // Names stay on one line and may shrink from 24 to 13 to fit long translations.
        name.Wraps = false;
        name.MinFontSize = 13;
        return card;
    }

    private static void AddExit(scnCLS browser, SceneObject menu)
    {
        // The exit is directly below the start, on the opposite side from the gates.
        scrFloor quit = AddPathTile(menu, 0, -1, "chevron-down");
        quit.Object.Add(new ffxCallFunction { ue = browser.QuitPortal });
        RectTransform page = WorldTexts.Area("Back", menu.Transform, new Vector2(0.62f, -1), new Vector2(240, 34), "Floor");
        // The label grows to the right from x = 0.62, just outside the exit's tile, whatever the
        // length of the translation.
        page.Pivot = new Vector2(0, 0.5f);
        Text text = Widgets.Label(page, 17, TextAlign.Left, Font.SemiBold);
        (text.Color, text.Content) = (Palette.Dim, QelString.Get("cls.menu.quit"));
        (text.MinFontSize, text.Wraps) = (11, false);
        browser.initialQuitLabel = text;
    }
}
