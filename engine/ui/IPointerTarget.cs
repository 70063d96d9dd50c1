namespace Tessaroon.Engine;

/// <summary>
/// A component that reacts to the pointer over its object or that object's children. Returning true means that the event was
/// handled; otherwise it goes to the next target up the hierarchy, like the wheel over a field in a list.
/// </summary>
public interface IPointerTarget
{
    void OnPointerEnter(PointerEvent pointer) { }
    void OnPointerExit(PointerEvent pointer) { }
    bool OnPointerDown(PointerEvent pointer) => false;
    /// <summary>Called for the target that handled the press, wherever the pointer is now.</summary>
    void OnPointerUp(PointerEvent pointer) { }
    /// <summary>
    /// Called if the button went down and up over the same target, and no target handled the movement in between as a drag.
    /// </summary>
    bool OnPointerClick(PointerEvent pointer) => false;
    bool OnDragBegin(PointerEvent pointer) => false;
    void OnDrag(PointerEvent pointer) { }
    void OnDragEnd(PointerEvent pointer) { }
    bool OnWheel(PointerEvent pointer) => false;
}
