/*
 * Builds a dimmed page with a panel, a text and two options, then hands the parts to an IntroCLS
 * component on the page. Pressing an option only tells that component which side is selected. The
 * page starts inactive, and the browser keeps it and the button on the right.
 */
namespace Tessaroon;

/// <summary>Builds the introduction that explains the browser to new players, once.</summary>
internal static class IntroTemplate
{
    public static void Make(scnCLS browser)
    {
        // Order 5 puts the page in front of the level's texts at 0 and the notices at 1, so that
        // its background dims them too.
        RectTransform page = LevelPanelTemplate.MakePage("Introduction", 5);
        browser.introContainer = page.Object;
        RectTransform dim = Widgets.StretchedArea(page, "Dim");
        Image background = Widgets.Plate(dim, Palette.Ink.WithAlpha(0.6f), 0);

        RectTransform panel = Widgets.Area(page, "Panel", new Vector2(0.5f), new Vector2(0, -490), new Vector2(640, 240));
        Widgets.Plate(panel, Palette.Cream, 16);
        Text text = Widgets.Caption(
            panel, "Words", new Vector2(0.5f), new Vector2(0, 28), new Vector2(600, 136), 16, TextAlign.Centre, Font.SemiBold);
        text.Color = Palette.Ink;
        text.Object.Add(new scrTextChangerMultiline { localizationTokens = ["cls.intro.title", "", "cls.intro.text"], scales = [1.5f, 0.5f, 1] });
        (Image left, Button wait) = AddOption(panel, "cls.intro.wait", -120);
        (Image right, Button ok) = AddOption(panel, "cls.intro.ok", 120);
        browser.btnIntroOk = ok;
        var intro = new IntroCLS
        {
            panel = panel, backgroundImage = background, leftOption = left, rightOption = right,
            highlightedColor = Palette.Gold, unhighlightedColor = Color.Clear,
        };
        // The component gets its parts in the initializer, before it is added. The handlers below
        // capture it, so they have to come after its creation.
        page.Object.Add(intro);
        // Only select the option here: a click also counts as a press, which triggers the selected option.
        wait.StateChanged += state => { if (state == ControlState.Pressed) intro.Select(right: false); };
        ok.StateChanged += state => { if (state == ControlState.Pressed) intro.Select(right: true); };
        page.Object.SetActive(false);
    }

    /// <summary>
    /// Returns the plate along with the button, because IntroCLS receives the plates as its
    /// options, with one colour for the selected state and one for the other. The plate starts
    /// clear, which equals unhighlightedColor.
    /// </summary>
    private static (Image Plate, Button Button) AddOption(RectTransform panel, string key, float x)
    {
        RectTransform area = Widgets.Area(panel, key, new Vector2(0.5f), new Vector2(x, -82), new Vector2(200, 44));
        Image plate = Widgets.Plate(area, Color.Clear, 10);
        RectTransform textArea = Widgets.StretchedArea(area, "Text", 6);
        Text text = Widgets.Label(textArea, 17, TextAlign.Centre);
        text.Color = Palette.Ink;
        text.Content = QelString.Get(key);
        text.MinFontSize = 11;
        return (plate, area.Add<Button>());
    }
}
