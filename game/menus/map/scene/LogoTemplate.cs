namespace Tessaroon;

/// <summary>The name of the game, as drawn, in the colours of the player's planets.</summary>
internal static class LogoTemplate
{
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
}
