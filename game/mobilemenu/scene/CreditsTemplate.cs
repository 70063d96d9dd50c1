namespace Tessaroon;

/// <summary>The credits as a screen of the phone's menu: a roll as high as the view.</summary>
internal static class CreditsTemplate
{
    private static readonly Vector2 top = new(0.5f, 1), pageSize = new(720, 600);

    /// <param name="isStory">Those of the story instead of the game's.</param>
    public static SceneObject Make(bool isStory)
    {
        var screen = new SceneObject("Credits Screen");
        RectTransform page = MapWriting.Board("Credits", screen.Transform, Vector2.Zero, pageSize);
        page.Object.Add(new Clip());
        RectTransform roll = Widgets.Area(page, "Roll", top, new Vector2(0, -40), pageSize with { Y = 0 });
        RectTransform title = Widgets.Area(roll, "Title", top, Vector2.Zero, pageSize with { Y = 100 });
        string titleKey = isStory ? "credits.zephraneTitle" : "levelSelect.tessaroon";
        Widgets.Label(title, 52, TextAlign.Top).Object.Add(new scrTextChanger { desktopText = titleKey });
        RectTransform body = Widgets.Area(roll, "Text", top, new Vector2(0, -100), pageSize with { Y = 0 });
        page.Object.Add(new scrCreditsText
        {
            creditsType = isStory ? scrCreditsText.CreditsType.ZephraneCredits : scrCreditsText.CreditsType.GameCredits,
            scrollSection = page, content = roll, title = title, text = Widgets.Label(body, 34, TextAlign.Top, Font.SemiBold),
            // No planet walks here.
            planetsPosition = (int.MinValue, int.MinValue),
        });
        return screen;
    }
}
