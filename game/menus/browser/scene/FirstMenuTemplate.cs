namespace Tessaroon;

/// <summary>Where the browser begins: a short road between the shelves that there are, and back down to the map.</summary>
internal static class FirstMenuTemplate
{
    private static readonly Vector2 cardSize = new(392, 250);

    /// <summary>Gives the tile on which the planet begins.</summary>
    public static scrFloor Make(scnCLS browser)
    {
        var menu = new SceneObject("First Menu");
        browser.initialMenu = menu;
        scrFloor start = Road(menu, 0, 0);
        Road(menu, 0, 1);
        Road(menu, 0, 2);
        Portal(menu, new Vector3(-1, 2, 0), browser.FeaturedLevelsPortal);
        AddCard(menu, new Vector2(-4.4f, 3.9f), "cls.menu.featured", Pictures(GCNS.FeaturedLevelsIDs));
        Portal(menu, new Vector3(1, 2, 0), browser.WorkshopLevelsPortal);
        RectTransform own = AddCard(menu, new Vector2(4.4f, 3.9f), "cls.menu.own", []);
        Widgets.Icon(Widgets.Area(own, "Icon", new Vector2(0.5f), new Vector2(0, 28), new Vector2(120)), "shelf", Palette.Dim);
        if (GCNS.TechFeaturedLevelsIDs.Length > 0)
        {
            Road(menu, 0, 3);
            Portal(menu, new Vector3(0, 4, 0), browser.TechFeaturedLevelsPortal);
            AddLabel(menu, new Vector2(0, 4.8f), "cls.menu.tech", TextAlign.Centre);
        }
        scrFloor quit = Road(menu, 0, -1);
        quit.Object.Add(new ffxCallFunction { ue = browser.QuitPortal });
        browser.initialQuitLabel = AddLabel(menu, new Vector2(0.7f, -1), "cls.menu.quit", TextAlign.Left);
        return start;
    }

    private static scrFloor Road(SceneObject menu, int x, int y) =>
        EndTemplates.Tile($"Road {x} {y}", menu.Transform, new Vector3(x, y, 0), Palette.Cream, null, Color.White);

    private static void Portal(SceneObject menu, Vector3 place, Action enter)
    {
        scrFloor floor = EndTemplates.Tile("Portal", menu.Transform, place, Color.Hex("C9F5E4"), null, Color.White);
        floor.usedCustomFloorIcon = true;
        floor.floorIcon = FloorIcon.Portal;
        floor.Object.Add(new ffxCallFunction { ue = enter });
    }

    private static IEnumerable<Texture> Pictures(uint[] ids) =>
        ids.Select(static id => Content.LoadTexture($"{scnCLS.FeaturedLevelsLocalPath}/{id}/portal.png")).OfType<Texture>();

    /// <summary>A shelf seen from afar: its name, and round windows with what stands on it.</summary>
    private static RectTransform AddCard(SceneObject menu, Vector2 place, string key, IEnumerable<Texture> pictures)
    {
        RectTransform card = MapWriting.Board("Card", menu.Transform, place, cardSize, "Floor");
        Image plate = Widgets.Plate(card, Palette.Panel, 24);
        (plate.BorderWidth, plate.BorderColor, plate.TakesPointer) = (3, Palette.Line, false);
        RectTransform row = Widgets.Area(card, "Name", new Vector2(0.5f, 0), new Vector2(0, 20), new Vector2(340, 40));
        Widgets.Label(row, 26, TextAlign.Centre).Content = QelString.Get(key);
        int i = 0;
        foreach (Texture picture in pictures.Take(6))
        {
            var at = new Vector2((i % 3 - 1) * 1.55f, 0.95f - i / 3 * 1.2f);
            i++;
            var window = new SceneObject("Window", menu.Transform);
            window.Transform.Position = new Vector3(place + at, 0);
            window.Transform.LocalScale = new Vector3(1.05f);
            window.Add(new MeshRenderer
            {
                Mesh = Blank.Quad, SharedMaterial = new Material("Shapes/Portal"), SortingLayerName = "Floor", SortingOrder = 5,
            });
            window.Add<PortalQuad>().SetTexture(picture);
        }
        return card;
    }

    private static Text AddLabel(SceneObject menu, Vector2 place, string key, TextAlign align)
    {
        RectTransform page = MapWriting.Board("Label", menu.Transform, place, new Vector2(240, 34), "Floor");
        if (align == TextAlign.Left) page.Pivot = new Vector2(0, 0.5f);
        Text text = Widgets.Label(page, 18, align, Font.SemiBold);
        (text.Color, text.Content) = (Palette.Dim, QelString.Get(key));
        // A second line would lie on the tile below.
        (text.SmallestSize, text.Wraps) = (11, false);
        return text;
    }
}
