/*
 * Builds the pause screen's object tree in code and returns its menu component with the screen
 * hidden. The dimming layer is the parent of the panel, which holds the title and buttons, so
 * switching that one object shows or hides them all. Each button calls a method of the menu, which
 * must therefore exist before the buttons.
 */
namespace Tessaroon;

/// <summary>The plain pause screen: the dimmed level, and a panel with three buttons.</summary>
public static class PauseTemplate
{
    /// <summary>
    /// The notification toast's canvas has order 31000, so this value ranks below it.
    /// </summary>
    private const int AboveEverything = 100;
    private static readonly Vector2 middle = new(0.5f), panelSize = new(300, 282), buttonSize = new(236, 46);

    public static PauseMenu Make()
    {
        RectTransform root = SceneObject.Rect("Pause").RectTransform;
        root.Add<Canvas>().SortingOrder = AboveEverything;
        var menu = root.Add<PauseMenu>();
        RectTransform overlay = SceneObject.Rect("Overlay", root).RectTransform;
        overlay.Stretch();
        Widgets.Plate(overlay, Palette.Ink.WithAlpha(0.55f), cornerRadius: 0);

        RectTransform panel = Widgets.Area(overlay, "Panel", middle, Vector2.Zero, panelSize);
        Image plate = Widgets.Plate(panel, Palette.Panel, cornerRadius: 14);
        plate.BorderWidth = 1.5f;
        plate.BorderColor = Palette.Line;
        RectTransform title = Widgets.Area(panel, "Title", middle, new Vector2(0, 96), new Vector2(260, 40));
        Widgets.Label(title, 24, TextAlign.Centre).Content = QelString.Get("pauseMenu.paused");
        // Replaces the standard colours that AddButton has already set. The buttons' centres are
        // 58 apart and each is 46 high, which leaves gaps of 12.
        AddButton(panel, "pauseMenu.continue", 36, menu.Resume).Colors = accent;
        AddButton(panel, "pauseMenu.restart", -22, menu.Restart);
        AddButton(panel, "pauseMenu.quit", -80, menu.Quit);
        menu.overlay = overlay.Object;
        // Only the overlay is switched off; the root with the menu component stays active.
        overlay.Object.SetActive(false);
        return menu;
    }

    /// <summary>The one button that stands out, in white times these.</summary>
    private static ControlColors accent => Widgets.ButtonColors with
    {
        Normal = Palette.Coral,
        Selected = Palette.Coral,
        Highlighted = Color.Mix(Palette.Coral, Color.White, 0.15f),
    };

    private static Button AddButton(RectTransform panel, string key, float y, Action action)
    {
        RectTransform area = Widgets.Area(panel, key, middle, new Vector2(0, y), buttonSize);
        var button = area.Add<Button>();
        // The plate is white because the button's state colours are multiplied with it; a tinted
        // plate would distort them.
        button.Graphic = Widgets.Plate(area, Color.White, cornerRadius: 10);
        button.Colors = Widgets.ButtonColors;
        button.Clicked += action;
        RectTransform label = SceneObject.Rect("Label", area).RectTransform;
        label.Stretch();
        Widgets.Label(label, 16, TextAlign.Centre).Content = QelString.Get(key);
        return button;
    }
}
