/*
 * Builds what the browser shows when there are no levels, in two separate trees: a page on the
 * screen with texts and buttons, and outlines in the world. Make creates both, stores their roots
 * in the browser and leaves them inactive, so both have to be activated to show the whole view.
 * The buttons call the browser's own methods, and nothing here decides when the list is empty.
 */
namespace Tessaroon;

/// <summary>Builds the browser's view without levels: outlines of the tiles and the window, and how to get levels.</summary>
internal static class EmptyListTemplate
{
    private const float PlanetX = -3.42f, WindowX = 6.5f, TextLeft = 58;
    private static readonly Vector2 middle = new(0.5f), leftMiddle = new(0, 0.5f);

    public static void Make(scnCLS browser)
    {
        RectTransform page = LevelPanelTemplate.MakePage("No Levels", 1);
        browser.errorCanvas = page.Object;
        browser.emptyListOutlines = new SceneObject("Empty Shelf").Transform;
        // Positive steps lie below the planet, so these six outlines are two above it, one beside
        // it at its height and three further down.
        for (int step = -2; step <= 3; step++) AddTileOutline(browser.emptyListOutlines, step);
        AddPictureOutline(browser.emptyListOutlines);

        // The first line becomes the title and the rest the instructions. Without a line break,
        // lines has one element and both texts show it, the title without its full stop.
        string[] lines = QelString.Get("cls.noLevels").Split('\n', 2);
        Text title = AddText(page, "Title", 53, 44, 30, Font.Bold, Color.White);
        (title.Content, title.Wraps) = (lines[0].TrimEnd('.', '。'), false);
        Text instructions = AddText(page, "How", 2, 52, 16, Font.Regular, Palette.Dim);
        instructions.Content = lines[^1];
        browser.emptyListImportButton = AddButton(page, "cls.import", 0, 200, isAccent: true);
        browser.emptyListImportButton.Clicked += browser.BrowseZip;
        AddButton(page, "cls.menu.quit", 212, 120, isAccent: false).Clicked += browser.ReturnToFirstMenu;
        page.Object.SetActive(false);
        browser.emptyListOutlines.Object.SetActive(false);
    }

    private static Text AddText(RectTransform page, string name, float y, float height, float size, Font font, Color color)
    {
        Text text = Widgets.Caption(page, name, middle, new Vector2(-100, y), new Vector2(390, height), size, TextAlign.Left, font);
        // With the pivot on the left, x = -100 is the left edge of the text instead of its middle,
        // so lines of different lengths start at the same place.
        text.RectTransform.Pivot = leftMiddle;
        text.Color = color;
        return text;
    }

    private static Button AddButton(RectTransform page, string key, float x, float width, bool isAccent)
    {
        // x counts from the left edge that the texts share. The first button covers 0 to 200 and
        // the second starts at 212, which leaves a gap of 12.
        RectTransform area = Widgets.Area(page, key, middle, new Vector2(x - 100, -66), new Vector2(width, 44));
        area.Pivot = leftMiddle;
        return Widgets.TextButton(area, QelString.Get(key), isAccent);
    }

    private static void AddTileOutline(Transform parent, int tilesBelowPlanet)
    {
        // Outlines fade with distance: 0.85 at step 0, 0.65 at 1, 0.45 at 2 and 0.25 at 3. The
        // minimum of 0.12 matters from step 4 on.
        float light = Math.Max(0.12f, 0.85f - 0.2f * Math.Abs(tilesBelowPlanet));
        SpriteRenderer plate = LevelTileTemplate.AddPlate(new SceneObject("Place", parent), Palette.Panel.WithAlpha(light),
            new TileEdge(Palette.Off, IsDashed: true, HasRing: false));
        plate.Transform.LocalPosition = new Vector3(PlanetX, -tilesBelowPlanet, 0);
        RectTransform board = LevelTileTemplate.MakeContentArea(plate.Transform);
        board.Add<InterfaceGroup>().Alpha = light;
        AddBar(board, new Vector2(4, 0), new Vector2(38), 10);
        // The bar for the title also shortens with distance, from 150 beside the planet to 108 at
        // step 3.
        AddBar(board, new Vector2(TextLeft, 7), new Vector2(150 - 14 * Math.Abs(tilesBelowPlanet), 9), 4.5f);
        AddBar(board, new Vector2(TextLeft, -10), new Vector2(84, 6), 3);
    }

    private static void AddBar(RectTransform board, Vector2 position, Vector2 size, float cornerRadius) =>
        Widgets.Plate(Widgets.Area(board, "Bar", leftMiddle, position, size), Palette.Line, cornerRadius).TakesPointer = false;

    private static void AddPictureOutline(Transform parent)
    {
        RectTransform board = WorldTexts.Area("Window", parent, new Vector2(WindowX, 0.4f), new Vector2(268), "Floor");
        // The corner radius is half of the board's 268, which turns the square into a circle.
        Image plate = Widgets.Plate(board, Palette.Panel.WithAlpha(0.45f), 134);
        plate.BorderWidth = 6;
        plate.BorderColor = Palette.Line;
        plate.TakesPointer = false;
        Widgets.Icon(Widgets.Area(board, "Icon", middle, Vector2.Zero, new Vector2(110)), "shelf", Palette.Line);
    }
}
