/*
 * Builds the pause menu from code and returns it hidden. The root holds the canvas and the
 * `PauseMenu` script, and a stretched overlay below it holds the dimming plate, the title and the
 * buttons. `AddButton` makes each button and connects its click to an action of the menu or the
 * application.
 */
namespace Tessaroon;

/// <summary>The plain pause screen: the dimmed level and three buttons.</summary>
public static class PauseTemplate
{
    private const int AboveEverything = 100;
    private static readonly Vector2 middle = new(0.5f), buttonSize = new(220, 46);

    public static PauseMenu Make()
    {
        RectTransform root = SceneObject.Rect("Pause").RectTransform;
        root.Add<Canvas>().SortingOrder = AboveEverything;
        // The script sits on the root, not on the overlay, so hiding the overlay leaves the
        // script's own object active.
        var menu = root.Add<PauseMenu>();
        RectTransform overlay = SceneObject.Rect("Overlay", root).RectTransform;
        overlay.Stretch();
        RectTransform dim = SceneObject.Rect("Dim", overlay).RectTransform;
        dim.Stretch();
        Widgets.Plate(dim, Palette.Ink.WithAlpha(0.55f), cornerRadius: 0);

        Widgets.Label(Widgets.Area(overlay, "Title", middle, new Vector2(0, 130), new Vector2(600, 70)), 52, TextAlign.Centre).Content = QelString.Get("pauseMenu.paused");
        // Replaces the colours that `AddButton` has just set, so that this button stands out. The
        // three heights are 58 apart, which leaves gaps of 12 between buttons 46 high.
        AddButton(overlay, "pauseMenu.continue", 40, menu.Resume).Colors = Widgets.ButtonColors with { Normal = Palette.Coral, Selected = Palette.Coral };
        AddButton(overlay, "pauseMenu.restart", -18, menu.Restart);
        AddButton(overlay, "pauseMenu.quit", -76, Application.Quit);
        menu.overlay = overlay.Object;
        overlay.Object.SetActive(false);
        return menu;
    }

    /// <summary>
    /// The key serves twice: as the name of the button's object and to look up its label.
    /// </summary>
    private static Button AddButton(RectTransform overlay, string key, float y, Action action)
    {
        RectTransform area = Widgets.Area(overlay, key, middle, new Vector2(0, y), buttonSize);
        var button = area.Add<Button>();
        button.Graphic = Widgets.Plate(area, Color.White, cornerRadius: 10);
        button.Colors = Widgets.ButtonColors;
        button.Clicked += action;
        RectTransform label = SceneObject.Rect("Label", area).RectTransform;
        label.Stretch();
        Widgets.Label(label, 16, TextAlign.Centre).Content = QelString.Get(key);
        return button;
    }
}
