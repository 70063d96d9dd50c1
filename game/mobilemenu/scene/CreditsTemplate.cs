namespace Tessaroon;

/// <summary>The credits, as a screen of the phone menu.</summary>
internal static class CreditsTemplate
{
    /// <summary>
    /// Scale of the paper. It is only as high as a row of the map, because other screens begin above and below.
    /// </summary>
    private static readonly Vector3 paperScale = new(1.6f, 1.25f, 1);
    private static readonly Vector2 top = new(0.5f, 1), pageSize = new(720, 600);
    private static readonly Vector2 overseerPosition = new(-6, 0), pigPosition = new(4.6f, -2.4f);
    private static readonly Color textColor = Color.Hex("43325F");

    /// <param name="isStory">Whether to show the credits of the story instead of the game's.</param>
    public static SceneObject Make(bool isStory)
    {
        var screen = new SceneObject("Credits Screen");
        if (isStory)
            WorldParts.Picture(screen.Transform, "Paper", Content.FindSprite("rooms/morning/paper"), 20, "Bg")
                .Transform.LocalScale = paperScale;
        RectTransform page = WorldTexts.Area("Credits", screen.Transform, Vector2.Zero, pageSize);
        page.Object.Add(new Clip());
        RectTransform content = Widgets.Area(page, "Roll", top, new Vector2(0, -40), pageSize with { Y = 0 });
        RectTransform title = Widgets.Area(content, "Title", top, Vector2.Zero, pageSize with { Y = 100 });
        string titleKey = isStory ? "credits.zephraneTitle" : "levelSelect.credits";
        Text heading = Widgets.Label(title, isStory ? 44 : 52, TextAlign.Top);
        heading.Object.Add(new scrTextChanger { desktopText = titleKey });
        RectTransform body = Widgets.Area(content, "Text", top, new Vector2(0, -100), pageSize with { Y = 0 });
        Text namesText = Widgets.Label(body, 34, TextAlign.Top, Font.SemiBold);
        if (isStory) heading.Color = namesText.Color = textColor;
        page.Object.Add(new scrCreditsText
        {
            creditsType = isStory ? scrCreditsText.CreditsType.ZephraneCredits : scrCreditsText.CreditsType.GameCredits,
            scrollSection = page, content = content, title = title, text = namesText,
            headingColor = isStory ? "#9a6f52" : CreditsTable.DefaultHeadingColor,
            // Don't let any position start the credits, because this screen has no planets.
            planetsPosition = (int.MinValue, int.MinValue),
            linkColor = isStory ? CreditsRoll.LinkColor : Palette.Sky,
            os = isStory && Persistence.pemmelStoryProgress == Cutscene8.ProgressBeforeEnding
                ? CreditsRoll.MakeOverseer(screen.Transform, overseerPosition, 1.6f) : null,
        });
        if (!isStory) MapTexts.AddPig(screen.Transform, pigPosition);
        return screen;
    }
}
