namespace Tessaroon;

/// <summary>Tells a new player, once, what the browser is for.</summary>
internal static class IntroTemplate
{
    public static void Make(scnCLS browser)
    {
        RectTransform page = LevelPanelTemplate.Page("Introduction", 5);
        browser.introContainer = page.Object;
        RectTransform dim = Widgets.Filling(page, "Dim");
        Image background = Widgets.Plate(dim, Palette.Ink.WithAlpha(0.6f), 0);

        RectTransform panel = Widgets.Area(page, "Panel", new Vector2(0.5f), new Vector2(0, -400), new Vector2(560, 240));
        Widgets.Plate(panel, Palette.Cream, 16);
        AddWords(panel, "cls.intro.title", 78, 32, 24, Font.Bold);
        AddWords(panel, "cls.intro.text", 14, 92, 16, Font.SemiBold);
        (Image left, _) = Choice(panel, "cls.intro.wait", -120);
        (Image right, Button ok) = Choice(panel, "cls.intro.ok", 120);
        browser.btnIntroOk = ok;
        page.Object.Add(new IntroCLS
        {
            panel = panel, backgroundImage = background, leftOption = left, rightOption = right,
            highlightedColor = Palette.Gold, unhighlightedColor = Color.Clear,
        });
        page.Object.SetActive(false);
    }

    private static void AddWords(RectTransform panel, string key, float y, float height, float size, Font font)
    {
        Text text = Widgets.Caption(
            panel, key, new Vector2(0.5f), new Vector2(0, y), new Vector2(500, height), size, font: font);
        (text.Color, text.Content) = (Palette.Ink, QelString.Get(key));
    }

    private static (Image Plate, Button Button) Choice(RectTransform panel, string key, float x)
    {
        RectTransform area = Widgets.Area(panel, key, new Vector2(0.5f), new Vector2(x, -82), new Vector2(200, 44));
        Image plate = Widgets.Plate(area, Color.Clear, 10);
        RectTransform words = Widgets.Filling(area, "Text", 6);
        Text text = Widgets.Label(words, 17, TextAlign.Centre);
        (text.Color, text.Content, text.SmallestSize) = (Palette.Ink, QelString.Get(key), 11);
        return (plate, area.Add<Button>());
    }
}
