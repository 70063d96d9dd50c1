namespace Tessaroon;

/// <summary>Shows the name of an icon button when the pointer rests on it.</summary>
public sealed class TooltipTrigger : Component, IPointerTarget
{
    public required Func<string> GetText { get; init; }
    public string Shortcut { get; init; } = "";
    public bool IsBeside { get; init; }

    void IPointerTarget.OnPointerEnter(PointerEvent pointer) => Tooltip.ShowFor(Object.RectTransform, GetText, Shortcut, IsBeside);
    void IPointerTarget.OnPointerExit(PointerEvent pointer) => Tooltip.HideFor(Object.RectTransform);
}
