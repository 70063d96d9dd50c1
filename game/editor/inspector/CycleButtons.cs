/*
 * Puts a text and two arrow buttons over an inspector tab, to move between events of the tab's
 * type. Make builds the row inactive and connects both buttons to CycleEvent, which works out the
 * neighbouring index and has the tab's panel show that event. FitInto shrinks the row and its
 * buttons for low tabs.
 */
namespace Tessaroon;

/// <summary>Steps through the events of one type on the selected tile.</summary>
public sealed class CycleButtons : QuorBase, IPointerTarget
{
    public Button prevButton = null!, nextButton = null!;
    public InspectorTab tab = null!;
    public Text text = null!;

    private const float Height = 36, ButtonSize = 28;

    public static CycleButtons Make(RectTransform plate, InspectorTab tab, float width)
    {
        RectTransform area = Widgets.Area(plate, "Cycle", new Vector2(0, 0.5f), new Vector2(8, 0), new Vector2(width - 16, Height));
        area.Object.SetActive(false);
        Widgets.Plate(area, Color.Clear);
        var buttons = new CycleButtons
        {
            tab = tab, text = KitStyle.ControlText(area, "Text", TextAlign.Centre), prevButton = AddButton(area, "chevron-left", 0),
            nextButton = AddButton(area, "chevron-right", 1),
        };
        buttons.prevButton.Clicked += () => buttons.CycleEvent(next: false);
        buttons.nextButton.Clicked += () => buttons.CycleEvent(next: true);
        area.Object.Add(buttons);
        return buttons;
    }

    /// <summary>Limits the height to that of the tab. Taller buttons would receive clicks on the neighbouring tabs.</summary>
    public void FitInto(float tabHeight)
    {
        RectTransform area = Object.RectTransform;
        area.SizeDelta = area.SizeDelta with { Y = MathF.Min(Height, tabHeight) };
        // The buttons stay square: a tab height of 32 leaves them at 28, while 24 makes both the
        // row and the buttons 24 high.
        var buttonSize = new Vector2(MathF.Min(ButtonSize, tabHeight));
        prevButton.Object.RectTransform.SizeDelta = nextButton.Object.RectTransform.SizeDelta = buttonSize;
    }

    /// <summary>Handles clicks between the buttons, so that they don't reach the tab and hide the inspector.</summary>
    public bool OnPointerClick(PointerEvent pointer) => true;

    public void CycleEvent(bool next)
    {
        int count = editor.GetSelectedFloorEvents(tab.levelEventType)?.Count ?? 0;
        // Adding the count before the remainder keeps the index from going negative, as C# would
        // give -1 % 3 = -1. With three events, going back from 0 gives (0 - 1 + 3) % 3 = 2, and
        // going on from 2 gives 0. The check for zero also prevents a division by zero.
        if (count > 0) tab.panel.ShowPanel(tab.levelEventType, (tab.eventIndex + (next ? 1 : -1) + count) % count);
    }

    private static Button AddButton(RectTransform area, string icon, float anchorX)
    {
        RectTransform buttonArea = Widgets.Area(area, icon, new Vector2(anchorX, 0.5f), Vector2.Zero, new Vector2(ButtonSize));
        Image image = Widgets.Icon(buttonArea, icon, Palette.Dim);
        // The icon is the button's graphic, so it has to receive the pointer itself.
        image.TakesPointer = true;
        var button = buttonArea.Add<Button>();
        (button.Graphic, button.Colors) = (image, KitStyle.TintColors with { BorderWidth = 0 });
        return button;
    }
}
