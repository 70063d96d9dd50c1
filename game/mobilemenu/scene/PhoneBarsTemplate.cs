namespace Tessaroon;

/// <summary>
/// The buttons of the phone menu, large enough for thumbs: two bars that slide out of view, and a row of levels.
/// </summary>
internal static class PhoneBarsTemplate
{
    /// <summary>Sorting order below the wipes between scenes, which cover the whole interface.</summary>
    public const int BelowWipes = -1;
    private const float BarHeight = 200, ArrowSize = 104;
    /// <summary>
    /// Horizontal position of the buttons for speed trials and the joke mode: between a world's sign and the pause button, even
    /// in views as narrow as 4:3.
    /// </summary>
    private const float ModeX = 360;
    private static readonly Vector2 screen = new(1920, 1080), top = new(0.5f, 1), bottom = new(0.5f, 0), middle = new(0.5f);
    private static readonly Vector2 touchSize = new(200), modeSize = new(430, 92);

    public static MobileMenuController Make()
    {
        RectTransform root = SceneObject.Rect("Menu").RectTransform;
        root.Object.Add(new Canvas { ReferenceSize = screen, SortingOrder = BelowWipes });
        var menu = new MobileMenuController { sublevelBrowser = AddRows(root) };
        RectTransform bars = Widgets.Filling(root, "Bars");
        menu.buttonsCanvasGroup = bars.Add<InterfaceGroup>();
        menu.caption = AddCaption(bars);
        RectTransform above = menu.topButtonsContainer = AddBar(bars, "Top", top);
        RectTransform below = menu.bottomButtonsContainer = AddBar(bars, "Bottom", bottom);
        menu.buttonUp = AddArrow(above, MoveDirection.Up, "chevron-up", top, new Vector2(-420, 0));
        menu.buttonDown = AddArrow(below, MoveDirection.Down, "chevron-down", bottom, Vector2.Zero);
        menu.buttonLeft = AddArrow(below, MoveDirection.Left, "chevron-left", Vector2.Zero, new Vector2(24, 0));
        menu.buttonRight = AddArrow(below, MoveDirection.Right, "chevron-right", Vector2.UnitX, new Vector2(-24, 0));
        (menu.buttonSpeedTrial, menu.textSpeedTrials) = AddMode(above, "Speed Trial");
        (menu.buttonAprilFools, menu.textAprilFools) = AddMode(above, "Joke");
        root.Object.Add(menu);
        return menu;
    }

    private static MobileMenuSublevelBrowserGenerator AddRows(RectTransform root)
    {
        RectTransform container = SceneObject.Rect("Levels", root).RectTransform;
        HangOnEdge(container, bottom, 240);
        container.Pivot = new Vector2(0.5f, 1);
        container.Object.SetActive(false);
        var rows = new MobileMenuSublevelBrowserGenerator { container = container };
        root.Object.Add(rows);
        return rows;
    }

    /// <summary>Adds a bar that is as wide as the screen.</summary>
    private static RectTransform AddBar(RectTransform bars, string name, Vector2 edge)
    {
        RectTransform bar = SceneObject.Rect(name, bars).RectTransform;
        HangOnEdge(bar, edge, BarHeight);
        return bar;
    }

    private static void HangOnEdge(RectTransform rect, Vector2 edge, float height)
    {
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (edge with { X = 0 }, edge with { X = 1 }, edge);
        (rect.SizeDelta, rect.AnchoredPosition) = (new Vector2(0, height), Vector2.Zero);
    }

    /// <summary>Adds the caption above the lower bar. Both slide out of view together.</summary>
    private static Text AddCaption(RectTransform bars)
    {
        RectTransform area = SceneObject.Rect("Caption", bars).RectTransform;
        HangOnEdge(area, bottom, 230);
        Text text = Widgets.Label(area, 36, TextAlign.Top, Font.SemiBold);
        (text.OutlineWidth, text.OutlineColor, text.SmallestSize) = (5, Palette.Ink.WithAlpha(0.8f), 22);
        return text;
    }

    private static MobileMenuArrow AddArrow(RectTransform bar, MoveDirection direction, string icon, Vector2 pin, Vector2 place)
    {
        RectTransform area = Widgets.Area(bar, $"Arrow {direction}", pin, place, touchSize);
        // Make the whole area react to touches, not only the disc in it.
        Widgets.Plate(area, Color.Clear);
        RectTransform disc = Widgets.Area(area, "Disc", middle, Vector2.Zero, new Vector2(ArrowSize));
        Image plate = Disc(disc, Color.White);
        RectTransform halo = Widgets.Area(disc, "Glow", middle, Vector2.Zero, new Vector2(1.3f * ArrowSize));
        Image glow = Disc(halo, Palette.Sky.WithAlpha(0.3f));
        Widgets.Icon(Widgets.Area(disc, "Icon", middle, Vector2.Zero, new Vector2(0.6f * ArrowSize)), icon, Color.White);
        var button = area.Add<Button>();
        (button.Graphic, button.Colors, button.TakesFocus) = (plate, Widgets.ButtonColors, false);

        float captionY = direction == MoveDirection.Up ? -78 : 78;
        RectTransform name = Widgets.Area(area, "Name", middle, new Vector2(0, captionY), new Vector2(300, 40));
        Text caption = Widgets.Label(name, 28, TextAlign.Centre, Font.SemiBold);
        (caption.Color, caption.OutlineWidth, caption.OutlineColor) = (Color.White, 4, Palette.Ink.WithAlpha(0.8f));
        RectTransform sign = Widgets.Area(area, "Stairs", middle, new Vector2(0, captionY), new Vector2(48));
        var arrow = new MobileMenuArrow
        {
            button = button, buttonImage = plate, glow = glow, caption = caption, direction = direction,
            lyrrixIcon = Widgets.Icon(sign, "stairs", Color.White),
        };
        area.Object.Add(arrow);
        return arrow;
    }

    private static Image Disc(RectTransform area, Color color)
    {
        Image disc = Widgets.Plate(area, color, area.SizeDelta.X / 2);
        disc.TakesPointer = false;
        return disc;
    }

    private static (Button, Text) AddMode(RectTransform bar, string name)
    {
        RectTransform area = Widgets.Area(bar, name, top, new Vector2(ModeX, -40), modeSize);
        Image plate = area.Add<Image>();
        Text label = Widgets.Caption(area, "Name", middle, Vector2.Zero, new Vector2(390, 60), 32);
        var button = area.Add<Button>();
        (button.Graphic, button.Colors, button.TakesFocus) = (plate, KitLook.Shades, false);
        return (button, label);
    }
}
