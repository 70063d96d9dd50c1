/*
 * Assembles a placeholder for the browser without levels. Make first builds the page, then the
 * shelf of dashed tiles with a round window, and finally fills the page with a title, instructions
 * and two buttons. The page and the shelf have different parents, so hiding one doesn't hide the
 * other; both start inactive and the browser holds a reference to each.
 */
namespace Tessaroon;

/// <summary>Builds the browser's view without levels: outlines of the tiles and the window, and how to get levels.</summary>
internal static class EmptyShelfTemplate
{
    private const float PlanetX = -3.42f, WindowX = 6.5f, TextLeft = 58;
    private static readonly Vector2 middle = new(0.5f), leftMiddle = new(0, 0.5f);

    public static void Make(scnCLS browser)
    {
        RectTransform page = LevelPanelTemplate.Page("No Levels", 1);
        browser.errorCanvas = page.Object;
        browser.emptyShelf = new SceneObject("Empty Shelf").Transform;
        // Tiles are placed at -step, so step -2 is the highest at y = 2 and step 3 the lowest at y
        // = -3.
        for (int step = -2; step <= 3; step++) AddTile(browser.emptyShelf, step);
        AddWindow(browser.emptyShelf);

        // At most two parts: further line breaks stay in the instructions. A text of one line
        // serves as title and instructions alike, because words[^1] is then words[0].
        string[] words = QelString.Get("cls.noLevels").Split('\n', 2);
        Text title = Words(page, "Title", 53, 44, 30, Font.Bold, Color.White);
        (title.Content, title.Wraps) = (words[0].TrimEnd('.', '。'), false);
        Text how = Words(page, "How", 2, 52, 16, Font.Regular, Palette.Dim);
        how.Content = words[^1];
        browser.firstImport = Choice(page, "cls.import", 0, 200, isAccent: true);
        browser.firstImport.Clicked += browser.BrowseZip;
        Choice(page, "cls.menu.quit", 212, 120, isAccent: false).Clicked += browser.ReturnToFirstMenu;
        page.Object.SetActive(false);
        browser.emptyShelf.Object.SetActive(false);
    }

    private static Text Words(RectTransform page, string name, float y, float height, float size, Font font, Color color)
    {
        Text text = Widgets.Caption(page, name, middle, new Vector2(-100, y), new Vector2(390, height), size, TextAlign.Left, font);
        // Moves the reference point to the left end, so that the text runs from -100 to 290 around
        // the page's middle.
        text.RectTransform.Pivot = leftMiddle;
        text.Color = color;
        return text;
    }

    private static Button Choice(RectTransform page, string key, float x, float width, bool isAccent)
    {
        // The same offset of -100 as in Words lines the buttons up with the texts. Choice(…, 212,
        // 120) therefore covers 112 to 232 from the page's middle.
        RectTransform area = Widgets.Area(page, key, middle, new Vector2(x - 100, -66), new Vector2(width, 44));
        area.Pivot = leftMiddle;
        return Widgets.TextButton(area, QelString.Get(key), isAccent);
    }

    private static void AddTile(Transform shelf, int step)
    {
        // Each step away from the planet takes off 0.2, in both directions alike: steps -2 and 2
        // both get 0.45.
        float light = Math.Max(0.12f, 0.85f - 0.2f * Math.Abs(step));
        SpriteRenderer plate = LevelTileTemplate.AddPlate(new SceneObject("Place", shelf), Palette.Panel.WithAlpha(light),
            new TileEdge(Palette.Off, IsDashed: true, HasRing: false));
        plate.Transform.LocalPosition = new Vector3(PlanetX, -step, 0);
        RectTransform board = LevelTileTemplate.MakeBoard(plate.Transform);
        // Dims the bars by the same factor as the plate, since they have a colour of their own.
        board.Add<InterfaceGroup>().Alpha = light;
        AddBar(board, new Vector2(4, 0), new Vector2(38), 10);
        AddBar(board, new Vector2(TextLeft, 7), new Vector2(150 - 14 * Math.Abs(step), 9), 4.5f);
        AddBar(board, new Vector2(TextLeft, -10), new Vector2(84, 6), 3);
    }

    private static void AddBar(RectTransform board, Vector2 place, Vector2 size, float corner) =>
        Widgets.Plate(Widgets.Area(board, "Bar", leftMiddle, place, size), Palette.Line, corner).TakesPointer = false;

    private static void AddWindow(Transform shelf)
    {
        // The board is 268 wide and high, so the radius of 134 below makes its plate round.
        RectTransform board = MapWriting.Board("Window", shelf, new Vector2(WindowX, 0.4f), new Vector2(268), "Floor");
        Image plate = Widgets.Plate(board, Palette.Panel.WithAlpha(0.45f), 134);
        (plate.BorderWidth, plate.BorderColor, plate.TakesPointer) = (6, Palette.Line, false);
        Widgets.Icon(Widgets.Area(board, "Icon", middle, Vector2.Zero, new Vector2(110)), "shelf", Palette.Line);
    }
}
