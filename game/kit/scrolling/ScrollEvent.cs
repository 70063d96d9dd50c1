namespace Tessaroon;

/// <summary>Whether the pointer is over a list, so that the wheel scrolls it and not the level.</summary>
public sealed class ScrollEvent : Component, IPointerTarget
{
    public static bool inside;

    public void OnPointerEnter(PointerEvent pointer) => inside = true;
    public void OnPointerExit(PointerEvent pointer) => inside = false;
}
