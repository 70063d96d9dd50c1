/*
 * Builds the button for one event category and shows whether it is selected. A click only asks the
 * editor to change the category; the tab's look changes when SetSelected is called. While the
 * pointer is over the tab, the events bar names this category, and afterwards the editor's current
 * one again.
 */
namespace Tessaroon;

/// <summary>Shows one category of events in the bar below the level.</summary>
public sealed class CategoryTab : QuorBase, IPointerTarget
{
    private const float FadeSeconds = 0.05f;

    public Button button = null!;
    public Image icon = null!;
    public LevelEventCategory levelEventCategory;

    public static CategoryTab Make(RectTransform area, LevelEventCategory category)
    {
        Button button = Widgets.IconButton(area, "editor/event", inset: 14);
        button.TakesFocus = false;
        ((Image)button.Graphic!).BorderColor = Palette.Line;
        var tab = new CategoryTab { button = button, icon = area.Object.FindChild("Icon")!.Get<Image>()!,
            levelEventCategory = category };
        // A category without a picture in the table keeps the "editor/event" icon from above.
        if (GCS.eventCategoryIcons.GetValueOrDefault(category) is { } picture) tab.icon.Sprite = picture;
        button.Clicked += () => editor.SetCategory(category, false);
        area.Object.Add(tab);
        tab.SetSelected(false);
        return tab;
    }

    public void SetSelected(bool selected)
    {
        Color color = Palette.Panel;
        // Both states get the same colour, because the border and the icon's opacity show the
        // selection instead.
        button.Colors = Widgets.ButtonColors with { Normal = color, Selected = color };
        ((Image)button.Graphic!).BorderWidth = selected ? KitStyle.BorderWidth : 0;
        // Stop a running fade first, or two tweens would write the icon's colour. The new one
        // starts from the colour reached so far.
        Tweens.Kill(this);
        Tweens.To(() => icon.Color, value => icon.Color = value, Color.White.WithAlpha(selected ? 1 : 0.6f), FadeSeconds)
            .WithTarget(this).OnRealTime();
    }

    void IPointerTarget.OnPointerEnter(PointerEvent pointer) => editor.eventsBar.ShowCategoryName(levelEventCategory);
    void IPointerTarget.OnPointerExit(PointerEvent pointer) => editor.eventsBar.ShowCategoryName(editor.currentCategory);
}
