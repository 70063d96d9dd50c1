/*
 * Builds the canvas of the phone menu in code and returns the MobileMenuController that refers to
 * its parts. Make creates the root, has the Add methods build the level rows, the caption, the
 * bars, the arrows and the mode buttons, and stores each result in the controller. The caption and
 * both bars share one parent with an InterfaceGroup, while the level rows are outside it.
 * StretchAlongEdge gives the caption, the bars and the rows' container their full width.
 */
namespace Tessaroon;

/// <summary>
/// The buttons of the phone menu, large enough for thumbs: two bars that slide out of view, and a row of levels.
/// </summary>
internal static class PhoneBarsTemplate
{
    /// <summary>Sorting order below the wipes between scenes, which cover the whole interface.</summary>
    public const int SortingOrder = -1;
    private const float BarHeight = 200, ArrowSize = 104;
    /// <summary>
    /// Horizontal position of the buttons for speed trials and the joke mode: between a world's sign and the pause button, even
    /// in views as narrow as 4:3.
    /// </summary>
    private const float ModeButtonX = 360;
    private static readonly Vector2 referenceSize = new(1920, 1080), top = new(0.5f, 1), bottom = new(0.5f, 0), middle = new(0.5f);
    private static readonly Vector2 arrowTouchSize = new(200), modeButtonSize = new(430, 92);

    public static MobileMenuController Make()
    {
        RectTransform root = SceneObject.MakeRect("Menu").RectTransform;
        root.Object.Add(new Canvas { ReferenceSize = referenceSize, SortingOrder = SortingOrder });
        // The level rows are children of the root and not of the bars, so changes to the bars'
        // InterfaceGroup don't affect them.
        var menu = new MobileMenuController { sublevelBrowser = AddLevelRows(root) };
        RectTransform bars = Widgets.StretchedArea(root, "Bars");
        menu.buttonsCanvasGroup = bars.Add<InterfaceGroup>();
        menu.caption = AddCaption(bars);
        RectTransform topBar = menu.topButtonsContainer = AddBar(bars, "Top", top);
        RectTransform bottomBar = menu.bottomButtonsContainer = AddBar(bars, "Bottom", bottom);
        menu.buttonUp = AddArrow(topBar, MoveDirection.Up, "chevron-up", top, new Vector2(-420, 0));
        menu.buttonDown = AddArrow(bottomBar, MoveDirection.Down, "chevron-down", bottom, Vector2.Zero);
        // The anchors (0, 0) and (1, 0) are the lower corners of the bar, so the offsets of 24 and
        // -24 both point inwards.
        menu.buttonLeft = AddArrow(bottomBar, MoveDirection.Left, "chevron-left", Vector2.Zero, new Vector2(24, 0));
        menu.buttonRight = AddArrow(bottomBar, MoveDirection.Right, "chevron-right", Vector2.UnitX, new Vector2(-24, 0));
        (menu.buttonSpeedTrial, menu.textSpeedTrials) = AddModeButton(topBar, "Speed Trial");
        (menu.buttonAprilFools, menu.textAprilFools) = AddModeButton(topBar, "Joke");
        // Added after its fields are filled, so that code that runs on adding finds the buttons
        // and bars.
        root.Object.Add(menu);
        return menu;
    }

    private static MobileMenuSublevelBrowserGenerator AddLevelRows(RectTransform root)
    {
        RectTransform container = SceneObject.MakeRect("Levels", root).RectTransform;
        StretchAlongEdge(container, bottom, 240);
        // Must come after StretchAlongEdge, which sets the pivot to the lower edge. With the pivot
        // at the top, the container hangs 240 units below the screen's lower edge, out of view
        // until it is moved up.
        container.Pivot = new Vector2(0.5f, 1);
        container.Object.SetActive(false);
        var rows = new MobileMenuSublevelBrowserGenerator { container = container };
        root.Object.Add(rows);
        return rows;
    }

    /// <summary>Adds a bar that is as wide as the screen.</summary>
    private static RectTransform AddBar(RectTransform bars, string name, Vector2 edgeAnchor)
    {
        RectTransform bar = SceneObject.MakeRect(name, bars).RectTransform;
        StretchAlongEdge(bar, edgeAnchor, BarHeight);
        return bar;
    }

    /// <summary>
    /// The anchors span the parent's width, so a width of 0 in SizeDelta means exactly as wide as
    /// the parent. The pivot lies on the edge: for the top, (0.5, 1), a height of 200 reaches from
    /// the upper edge 200 units down.
    /// </summary>
    private static void StretchAlongEdge(RectTransform rect, Vector2 edgeAnchor, float height)
    {
        rect.AnchorMin = edgeAnchor with { X = 0 };
        rect.AnchorMax = edgeAnchor with { X = 1 };
        rect.Pivot = edgeAnchor;
        (rect.SizeDelta, rect.AnchoredPosition) = (new Vector2(0, height), Vector2.Zero);
    }

    /// <summary>Adds the caption above the lower bar. Both slide out of view together.</summary>
    private static Text AddCaption(RectTransform bars)
    {
        RectTransform area = SceneObject.MakeRect("Caption", bars).RectTransform;
        // The area is 30 units higher than the lower bar's 200, and the text is aligned to its
        // top, so the caption starts just above the bar.
        StretchAlongEdge(area, bottom, 230);
        Text text = Widgets.Label(area, 36, TextAlign.Top, Font.SemiBold);
        text.OutlineWidth = 5;
        text.OutlineColor = Palette.Ink.WithAlpha(0.8f);
        text.MinFontSize = 22;
        return text;
    }

    private static MobileMenuArrow AddArrow(RectTransform bar, MoveDirection direction, string icon, Vector2 anchor, Vector2 position)
    {
        RectTransform area = Widgets.Area(bar, $"Arrow {direction}", anchor, position, arrowTouchSize);
        // Make the whole area react to touches, not only the disc in it.
        Widgets.Plate(area, Color.Clear);
        RectTransform discArea = Widgets.Area(area, "Disc", middle, Vector2.Zero, new Vector2(ArrowSize));
        Image plate = AddDisc(discArea, Color.White);
        // The parts are nested by size: the touch area is 200 wide, the glow about 135, the disc
        // 104 and the icon about 62.
        RectTransform glowArea = Widgets.Area(discArea, "Glow", middle, Vector2.Zero, new Vector2(1.3f * ArrowSize));
        Image glow = AddDisc(glowArea, Palette.Sky.WithAlpha(0.3f));
        Widgets.Icon(Widgets.Area(discArea, "Icon", middle, Vector2.Zero, new Vector2(0.6f * ArrowSize)), icon, Color.White);
        var button = area.Add<Button>();
        // The button is on the large area, but shows its state on the disc, because the plate of
        // the area is invisible.
        button.Graphic = plate;
        button.Colors = Widgets.ButtonColors;
        button.TakesFocus = false;

        // The name is on the side facing the middle of the screen: below the disc in the upper
        // bar, above it in the lower one. At 78 units with a height of 40 it starts 58 from the
        // centre, which clears the disc's radius of 52.
        float captionY = direction == MoveDirection.Up ? -78 : 78;
        RectTransform nameArea = Widgets.Area(area, "Name", middle, new Vector2(0, captionY), new Vector2(300, 40));
        Text caption = Widgets.Label(nameArea, 28, TextAlign.Centre, Font.SemiBold);
        caption.Color = Color.White;
        caption.OutlineWidth = 4;
        caption.OutlineColor = Palette.Ink.WithAlpha(0.8f);
        // The stairs take the same place as the name, so the two overlap if both are visible.
        RectTransform stairsArea = Widgets.Area(area, "Stairs", middle, new Vector2(0, captionY), new Vector2(48));
        var arrow = new MobileMenuArrow
        {
            button = button, buttonImage = plate, glow = glow, caption = caption, direction = direction,
            lyrrixIcon = Widgets.Icon(stairsArea, "stairs", Color.White),
        };
        area.Object.Add(arrow);
        return arrow;
    }

    private static Image AddDisc(RectTransform area, Color color)
    {
        // A corner radius of half the width turns the square into a circle, such as 52 for the
        // disc of 104. This needs an area with a fixed size, because SizeDelta isn't the width of
        // a stretched one.
        Image disc = Widgets.Plate(area, color, area.SizeDelta.X / 2);
        // Leaves touches to the area around the disc, which carries the button.
        disc.TakesPointer = false;
        return disc;
    }

    /// <summary>
    /// Both mode buttons get the same place, from x = 145 to 575, so they cover each other if both
    /// are active.
    /// </summary>
    private static (Button, Text) AddModeButton(RectTransform bar, string name)
    {
        RectTransform area = Widgets.Area(bar, name, top, new Vector2(ModeButtonX, -40), modeButtonSize);
        Image plate = area.Add<Image>();
        Text label = Widgets.Caption(area, "Name", middle, Vector2.Zero, new Vector2(390, 60), 32);
        var button = area.Add<Button>();
        button.Graphic = plate;
        button.Colors = KitStyle.TintColors;
        button.TakesFocus = false;
        return (button, label);
    }
}
