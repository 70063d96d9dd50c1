namespace Tessaroon.Engine;

/// <summary>
/// A component that reacts to the pointer over its object or the children of that. Returning true means that the event was
/// handled; otherwise it goes to the next target up the hierarchy, like the wheel over a field in a list.
/// </summary>
public interface IPointerTarget
{
    void OnPointerEnter(PointerEvent pointer) { }
    void OnPointerExit(PointerEvent pointer) { }
    bool OnPointerDown(PointerEvent pointer) => false;
    /// <summary>Called for the target that handled the press, wherever the pointer is now.</summary>
    void OnPointerUp(PointerEvent pointer) { }
    /// <summary>The button went down and up over the same target, and no target took the movement in between as a drag.</summary>
    bool OnPointerClick(PointerEvent pointer) => false;
    bool OnDragBegin(PointerEvent pointer) => false;
    void OnDrag(PointerEvent pointer) { }
    void OnDragEnd(PointerEvent pointer) { }
    bool OnWheel(PointerEvent pointer) => false;
}
