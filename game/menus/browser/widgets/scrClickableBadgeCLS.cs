/*
 * Styles a text from two flags, clickable and hovered. Pointer events change hovered, but
 * clickable and url are set from outside, and that code must call UpdateHoverState afterwards,
 * because the fields don't restyle the text themselves.
 */
namespace Tessaroon;

/// <summary>The text below a badge. A click opens a web page, if there is one for the badge.</summary>
public sealed class scrClickableBadgeCLS : QuorBase, IPointerTarget
{
    public Text text = null!;
    public Color defaultColor = Palette.Dim, clickableColor = Color.White, hoveredColor = Palette.Gold;
    public bool clickable, hovered;
    public string? url;

    public override void OnCreate() => QelString.SetLocalizedFont(text);

    public void UpdateHoverState()
    {
        // An unclickable text ignores hovered, which stays set, so the hover look appears once
        // clickable is true.
        text.Color = !clickable ? defaultColor : hovered ? hoveredColor : clickableColor;
        text.IsUnderlined = clickable && hovered;
    }

    void IPointerTarget.OnPointerEnter(PointerEvent pointer) => Hover(true);
    void IPointerTarget.OnPointerExit(PointerEvent pointer) => Hover(false);

    bool IPointerTarget.OnPointerClick(PointerEvent pointer)
    {
        if (!clickable || string.IsNullOrEmpty(url)) return false;
        Links.Open(url);
        Hover(false);
        return true;
    }

    private void Hover(bool isOver)
    {
        hovered = isOver;
        UpdateHoverState();
    }
}
