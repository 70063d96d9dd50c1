/*
 * Builds a tab from a clickable area, a plate and an icon, and shows whether it is selected by the
 * plate's height and the icon's opacity. The panel makes one tab per group, and its SelectTab
 * calls SetSelected on each, with true where groupName matches.
 */
namespace Tessaroon;

/// <summary>A small tab that shows one group of properties.</summary>
public sealed class PropertiesSubTabButton : Component
{
    private const float Width = 44, AnimSeconds = 0.2f;

    public Button button = null!;
    public Image icon = null!;
    public RectTransform backgroundTransform = null!;
    public float selectedHeight = 36, unselectedHeight = 30;
    public string groupName = "";

    public event Action? onClick { add => button.Clicked += value; remove => button.Clicked -= value; }

    public static PropertiesSubTabButton Make(RectTransform row, string groupName, string icon)
    {
        RectTransform area = SceneObject.MakeRect(groupName, row).RectTransform;
        area.SizeDelta = new Vector2(Width, 0);
        RectTransform plate = Widgets.Area(area, "Plate", new Vector2(0.5f), Vector2.Zero, new Vector2(Width, 30));
        var tab = new PropertiesSubTabButton { groupName = groupName, backgroundTransform = plate, button = area.Add<Button>() };
        (tab.button.Graphic, tab.button.TakesFocus) = (Widgets.Plate(plate, Color.White), false);
        // Disabled is the look of the selected tab, because SetSelected switches its button off.
        tab.button.Colors = Widgets.ButtonColors with { Disabled = Palette.Line, BorderWidth = 0 };
        tab.icon = Widgets.Icon(Widgets.Area(area, "Icon", new Vector2(0.5f), Vector2.Zero, new Vector2(22)), icon, Color.White);
        area.Object.Add(tab);
        return tab;
    }

    public void SetIcon(Sprite? sprite) => icon.Sprite = sprite;

    public void SetSelected(bool selected)
    {
        button.IsInteractable = !selected;
        icon.Color = icon.Color.WithAlpha(selected ? 1 : 0.6f);
        // Stops the tween that still runs for this tab, so that two don't set the same height. The
        // new one starts from the current height: a plate caught at 33 goes on from 33.
        Tweens.Kill(this);
        Tweens.To(() => backgroundTransform.SizeDelta.Y, height => backgroundTransform.SizeDelta = new Vector2(Width, height),
            selected ? selectedHeight : unselectedHeight, AnimSeconds).WithEase(Ease.OutQuad).WithTarget(this).OnRealTime();
    }
}
