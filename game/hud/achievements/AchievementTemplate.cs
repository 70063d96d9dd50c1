namespace Tessaroon;

/// <summary>Builds the achievement display: a cream-coloured panel in the middle of the screen.</summary>
public static class AchievementTemplate
{
    private const int IconPlaces = 12;
    private static readonly Vector2 middle = new(0.5f), size = new(560, 230);

    public static AchievementDisplay Make(RectTransform layer)
    {
        RectTransform root = Widgets.Area(layer, "Achievements", middle, Vector2.Zero, Vector2.Zero);
        RectTransform icons = Widgets.Area(root, "Icons", middle, Vector2.Zero, Vector2.Zero);
        for (int i = 0; i < IconPlaces; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / IconPlaces);
            var place = new Vector2(430 * cos, 230 * sin) * (i % 2 == 0 ? 1 : 0.85f);
            Image icon = Widgets.Area(icons, "Icon", middle, place, new Vector2(AchievementDisplay.IconSize)).Add<Image>();
            icon.TakesPointer = false;
        }
        RectTransform bubble = Widgets.Area(root, "Bubble", middle, Vector2.Zero, size);
        Image paper = Widgets.Plate(bubble, Palette.Cream, 20);
        (paper.BorderWidth, paper.BorderColor) = (4, Palette.Edge);
        bubble.Add<Clip>();

        RectTransform content = Widgets.Filling(bubble, "Content"), info = Widgets.Filling(content, "Info");
        Text title = Words(content, "Title", new Vector2(0, 82), new Vector2(500, 34), 20, Palette.Coral);
        Image picture = Widgets.Area(info, "Picture", middle, new Vector2(-185, -18), new Vector2(130)).Add<Image>();
        picture.TakesPointer = false;
        Text name = Words(info, "Name", new Vector2(70, 10), new Vector2(350, 40), 24, Palette.Ink);
        Text description = Words(info, "Description", new Vector2(70, -42), new Vector2(350, 60), 16, Palette.Ink, Font.SemiBold);

        RectTransform earlier = Widgets.Filling(bubble, "Earlier"), earlierContent = Widgets.Filling(earlier, "Content");
        Text tap = Words(root, "Press", new Vector2(0, -150), new Vector2(500, 30), 18, Palette.Cream, Font.SemiBold);
        var display = new AchievementDisplay
        {
            bubble = bubble, content = content, info = info, title = title, icon = picture, achievementName = name,
            description = description, tap = tap, icons = icons, retroactive = earlier, retroactiveContent = earlierContent,
            retroactiveTitle = Words(earlierContent, "Title", new Vector2(0, 50), new Vector2(500, 44), 28, Palette.Ink),
            retroactiveDescription = Words(
                earlierContent, "Description", Vector2.Zero, new Vector2(500, 60), 18, Palette.Ink, Font.SemiBold),
            retroactiveTap = Words(earlierContent, "Tap", new Vector2(0, -70), new Vector2(500, 30), 15, Palette.Coral),
        };
        root.Object.Add(display);
        return display;
    }

    private static Text Words(RectTransform parent, string name, Vector2 place, Vector2 room, float letters, Color color,
        Font? font = null)
    {
        Text text = Widgets.Caption(parent, name, middle, place, room, letters, font: font);
        text.Color = color;
        return text;
    }
}
