namespace Tessaroon;

/// <summary>The game's title as a drawing, in the colours of the player's planets.</summary>
internal static class LogoTemplate
{
    /// <summary>Localization key of each subtitle, with the first and last stage of progress at which it is shown.</summary>
    private static readonly (string Key, int From, int To)[] subtitles =
        [("levelSelect.subtitle", -1, 5), ("levelSelect.subtitleWorlds", 6, 8), ("levelSelect.subtitlePerfect", 9, 10)];

    /// <summary>Adds the title to the middle of a board that <see cref="WorldTexts"/> has made.</summary>
    public static scrLogoText Make(RectTransform board)
    {
        FrameSheet logoSheet = Content.LoadDrawing("figures/logo")!;
        Image AddImage(string frame)
        {
            Sprite sprite = logoSheet.Find(frame)!;
            RectTransform rect = Widgets.Area(
                board, frame, new Vector2(0.5f), Vector2.Zero, sprite.Size / WorldTexts.WorldUnitsPerTextUnit);
            rect.Pivot = sprite.Pivot;
            var image = rect.Add<Image>();
            (image.Sprite, image.TakesPointer) = (sprite, false);
            return image;
        }
        var logo = new scrLogoText
        {
            firstLight = AddImage("first-light"), secondLight = AddImage("second-light"), middleImage = AddImage("middle"),
            firstImage = AddImage("first"), secondImage = AddImage("second"),
            // Mark this title as the one for the current language. The name is written the same way in all of them.
            logoIsChinese = QelString.isChinese,
        };
        board.Object.Add(logo);
        return logo;
    }

    /// <summary>Makes a text show the subtitle for the player's progress.</summary>
    public static void AddSubtitle(Text text)
    {
        foreach ((string key, int from, int to) in subtitles)
            text.Object.Add(new scrTextChanger { desktopText = key, customOverallStage = true, minStage = from, maxStage = to });
    }
}
