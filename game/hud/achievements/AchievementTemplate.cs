/*
 * Builds the widgets of the achievement popup in code and wires them into a new
 * AchievementDisplay. The root holds the ring of icons, the bubble and the prompt for a press.
 * Inside the bubble, two areas share the same space: content for single achievements and
 * retroactive for the summary, which the display shows in turn.
 */
namespace Tessaroon;

/// <summary>Builds the achievement display: a cream-coloured panel in the middle of the screen.</summary>
public static class AchievementTemplate
{
    private const int IconCount = 12;
    private static readonly Vector2 centreAnchor = new(0.5f), bubbleSize = new(560, 230);

    public static AchievementDisplay Make(RectTransform layer)
    {
        // Has no size of its own, so the children's positions count from the middle of the layer.
        RectTransform root = Widgets.Area(layer, "Achievements", centreAnchor, Vector2.Zero, Vector2.Zero);
        RectTransform icons = Widgets.Area(root, "Icons", centreAnchor, Vector2.Zero, Vector2.Zero);
        for (int i = 0; i < IconCount; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / IconCount);
            // Places the icons 30 degrees apart on an ellipse and pulls every second one in to 85
            // per cent: icon 0 is at (430, 0), icon 1 at about (317, 98).
            var position = new Vector2(430 * cos, 230 * sin) * (i % 2 == 0 ? 1 : 0.85f);
            Image icon = Widgets.Area(icons, "Icon", centreAnchor, position, new Vector2(AchievementDisplay.IconSize)).Add<Image>();
            icon.TakesPointer = false;
        }
        RectTransform bubble = Widgets.Area(root, "Bubble", centreAnchor, Vector2.Zero, bubbleSize);
        Image background = Widgets.Plate(bubble, Palette.Cream, 20);
        (background.BorderWidth, background.BorderColor) = (4, Palette.Edge);
        // Hides what slides out: the bubble is 560 wide, so contents moved by the display's
        // default of 620 lie wholly outside it.
        bubble.Add<Clip>();

        // Info lies within content, so it can slide alone under a fixed title or move together
        // with it.
        RectTransform content = Widgets.StretchedArea(bubble, "Content"), info = Widgets.StretchedArea(content, "Info");
        Text title = AddText(content, "Title", new Vector2(0, 82), new Vector2(500, 34), 20, Palette.Coral);
        Image picture = Widgets.Area(info, "Picture", centreAnchor, new Vector2(-185, -18), new Vector2(130)).Add<Image>();
        picture.TakesPointer = false;
        Text name = AddText(info, "Name", new Vector2(70, 10), new Vector2(350, 40), 24, Palette.Ink);
        Text description = AddText(info, "Description", new Vector2(70, -42), new Vector2(350, 60), 16, Palette.Ink, Font.SemiBold);

        RectTransform retroactive = Widgets.StretchedArea(bubble, "Earlier"), retroactiveContent = Widgets.StretchedArea(retroactive, "Content");
        // A child of the root, because the bubble's lower edge is at -115 and its clip would cut
        // off a text at -150.
        Text tap = AddText(root, "Press", new Vector2(0, -150), new Vector2(500, 30), 18, Palette.Cream, Font.SemiBold);
        var display = new AchievementDisplay
        {
            bubble = bubble, content = content, info = info, title = title, icon = picture, achievementName = name,
            description = description, tap = tap, icons = icons, retroactive = retroactive, retroactiveContent = retroactiveContent,
            retroactiveTitle = AddText(retroactiveContent, "Title", new Vector2(0, 50), new Vector2(500, 44), 28, Palette.Ink),
            retroactiveDescription = AddText(
                retroactiveContent, "Description", Vector2.Zero, new Vector2(500, 60), 18, Palette.Ink, Font.SemiBold),
            retroactiveTap = AddText(retroactiveContent, "Tap", new Vector2(0, -70), new Vector2(500, 30), 15, Palette.Coral),
        };
        // Added only when its fields are filled, since OnCreate reads the scales of these parts
        // and writes the prompt.
        root.Object.Add(display);
        return display;
    }

    private static Text AddText(RectTransform parent, string name, Vector2 position, Vector2 size, float fontSize, Color color,
        Font? font = null)
    {
        Text text = Widgets.Caption(parent, name, centreAnchor, position, size, fontSize, font: font);
        text.Color = color;
        return text;
    }
}
