namespace Tessaroon;

/// <summary>The name of the game, as drawn, in the colours of the player's planets.</summary>
internal static class LogoTemplate
{
    /// <summary>The key of each line below it, and the progress from which and up to which it is shown.</summary>
    private static readonly (string Key, int From, int To)[] subtitles =
        [("levelSelect.subtitle", -1, 5), ("levelSelect.subtitleWorlds", 6, 8), ("levelSelect.subtitlePerfect", 9, 10)];

    /// <summary>In the middle of a board of <see cref="MapWriting"/>.</summary>
    public static scrLogoText Make(RectTransform board)
    {
        FrameSheet drawing = Content.LoadDrawing("figures/logo")!;
        Image Part(string frame)
        {
            Sprite sprite = drawing.Find(frame)!;
            RectTransform rect = Widgets.Area(
                board, frame, new Vector2(0.5f), Vector2.Zero, sprite.Size / MapWriting.WorldUnitsPerTextUnit);
            rect.Pivot = sprite.Pivot;
            var image = rect.Add<Image>();
            (image.Sprite, image.TakesPointer) = (sprite, false);
            return image;
        }
        var logo = new scrLogoText
        {
            firstLight = Part("first-light"), secondLight = Part("second-light"), middleImage = Part("middle"),
            firstImage = Part("first"), secondImage = Part("second"),
            // Our name is written alike in every language.
            logoIsChinese = QelString.isChinese,
        };
        board.Object.Add(logo);
        return logo;
    }

    /// <summary>Has a text say what the player has come to.</summary>
    public static void AddSubtitle(Text line)
    {
        foreach ((string key, int from, int to) in subtitles)
            line.Object.Add(new scrTextChanger { desktopText = key, customOverallStage = true, minStage = from, maxStage = to });
    }
}
