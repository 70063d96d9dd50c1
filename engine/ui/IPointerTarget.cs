namespace Tessaroon.Engine;

/// <summary>
/// A component that reacts to the pointer on its object or below it. Those that answer true take the event; else it
/// goes on to the next target above, as the wheel does from a field to the list around it.
/// </summary>
public interface IPointerTarget
{
    void OnPointerEnter(PointerEvent pointer) { }
    void OnPointerExit(PointerEvent pointer) { }
    bool OnPointerDown(PointerEvent pointer) => false;
    /// <summary>Reaches the target that took the press, wherever the pointer is now.</summary>
    void OnPointerUp(PointerEvent pointer) { }
    /// <summary>Down and up over the same target, without a drag.</summary>
    bool OnPointerClick(PointerEvent pointer) => false;
    bool OnDragBegin(PointerEvent pointer) => false;
    void OnDrag(PointerEvent pointer) { }
    void OnDragEnd(PointerEvent pointer) { }
    bool OnWheel(PointerEvent pointer) => false;
}
