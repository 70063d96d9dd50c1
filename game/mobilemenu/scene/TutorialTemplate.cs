/*
 * Builds the tutorial's row of tiles, a cover for the sky and a hidden page of instructions, and
 * gives them to one MobileMenuTutorial component. The menu's background must have been set with
 * its FillsView, and a planetary system must exist in the world, before Make is called. Make also
 * changes shared state, as it sets the controller's first floor to the start of the row.
 */
namespace Tessaroon;

/// <summary>The row of tiles on which a new player takes the first steps on a phone.</summary>
internal static class TutorialTemplate
{
    private const int TileCount = 14;

    public static MobileMenuTutorial Make(MobileMenuController menu)
    {
        var row = new SceneObject("Tutorial");
        var tutorial = new MobileMenuTutorial
        {
            menuController = menu, floors = [.. Enumerable.Range(0, TileCount).Select(x => MakeTile(row.Transform, x))],
            planets = World.Find<PlanetarySystem>(includeInactive: true)!.Object,
            backgroundFader = MakeFader(menu.background), instructions = MakeInstructions(),
        };
        scrController.instance.firstFloor = tutorial.floors[0];
        row.Add(tutorial);
        return tutorial;
    }

    private static scrFloor MakeTile(Transform row, int x)
    {
        scrFloor floor = TileTemplates.MakeMeshTile($"Floor {x}", new Vector3(x, 0, 0), row);
        TileTemplates.MakeSquare(floor, TrackStyle.Standard);
        // Tiles lie one unit apart from x = 0 to 13, and the one at 13 is tinted towards mint to
        // mark the end.
        floor.SetTileColor(x == TileCount - 1 ? Color.Mix(Color.White, Palette.Mint, 0.35f) : Palette.Cream);
        return floor;
    }

    /// <summary>Creates a dark cover for the whole sky.</summary>
    private static SpriteRenderer MakeFader(SpriteRenderer sky)
    {
        // The cover is a sibling of the sky, not its child, so fading or hiding the sky's own
        // object doesn't affect it. It takes over the sky's camera to fill the same view.
        var fader = new SceneObject("Fader", sky.Transform.Parent) { Layer = Layers.StaticBackground }.Add<SpriteRenderer>();
        fader.Sprite = WhiteSquare.Sprite;
        fader.Color = Palette.Ink;
        fader.SortingLayerName = "Bg";
        fader.SortingOrder = 5;
        fader.Add<FillsView>().camera = sky.Get<FillsView>()!.camera;
        return fader;
    }

    private static SceneObject MakeInstructions()
    {
        RectTransform page = SceneObject.MakeRect("Instructions").RectTransform;
        page.Object.Add(new Canvas { ReferenceSize = new Vector2(1920, 1080), SortingOrder = PhoneBarsTemplate.SortingOrder });
        // Anchored to the middle of the lower edge and 150 units above it. Of the 1920 units of
        // reference width, 1340 are used, which leaves 290 on either side.
        RectTransform area = Widgets.Area(page, "Text", new Vector2(0.5f, 0), new Vector2(0, 150), new Vector2(1340, 130));
        Text text = Widgets.Label(area, 44, TextAlign.Centre, Font.SemiBold);
        text.Content = QelString.Get("levelHint.1-1");
        QelString.SetLocalizedFont(text);
        page.Object.SetActive(false);
        return page.Object;
    }
}
