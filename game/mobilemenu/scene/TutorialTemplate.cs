namespace Tessaroon;

/// <summary>The row of tiles on which a new player takes the first steps on a phone.</summary>
internal static class TutorialTemplate
{
    private const int Tiles = 14;

    public static MobileMenuTutorial Make(MobileMenuController menu)
    {
        var row = new SceneObject("Tutorial");
        var tutorial = new MobileMenuTutorial
        {
            menuController = menu, floors = [.. Enumerable.Range(0, Tiles).Select(x => MakeTile(row.Transform, x))],
            planets = World.Find<PlanetarySystem>(includeInactive: true)!.Object,
            backgroundFader = MakeFader(menu.background), instructions = MakeInstructions(),
        };
        scrController.instance.firstFloor = tutorial.floors[0];
        row.Add(tutorial);
        return tutorial;
    }

    private static scrFloor MakeTile(Transform row, int x)
    {
        scrFloor floor = TileTemplates.MeshTile($"Floor {x}", new Vector3(x, 0, 0), row);
        TileTemplates.MakeSquare(floor, TrackStyle.Standard);
        floor.SetTileColor(x == Tiles - 1 ? Color.Mix(Color.White, Palette.Mint, 0.35f) : Palette.Cream);
        return floor;
    }

    /// <summary>Creates a dark cover for the whole sky.</summary>
    private static SpriteRenderer MakeFader(SpriteRenderer sky)
    {
        var fader = new SceneObject("Fader", sky.Transform.Parent) { Layer = Layers.StaticBackground }.Add<SpriteRenderer>();
        (fader.Sprite, fader.Color, fader.SortingLayerName, fader.SortingOrder) = (Blank.Sprite, Palette.Ink, "Bg", 5);
        fader.Add<FillsView>().camera = sky.Get<FillsView>()!.camera;
        return fader;
    }

    private static SceneObject MakeInstructions()
    {
        RectTransform page = SceneObject.Rect("Instructions").RectTransform;
        page.Object.Add(new Canvas { ReferenceSize = new Vector2(1920, 1080), SortingOrder = PhoneBarsTemplate.BelowWipes });
        RectTransform area = Widgets.Area(page, "Text", new Vector2(0.5f, 0), new Vector2(0, 150), new Vector2(1340, 130));
        Text text = Widgets.Label(area, 44, TextAlign.Centre, Font.SemiBold);
        text.Content = QelString.Get("levelHint.1-1");
        QelString.SetLocalizedFont(text);
        page.Object.SetActive(false);
        return page.Object;
    }
}
