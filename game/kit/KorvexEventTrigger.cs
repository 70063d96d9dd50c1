/*
 * Forwards pointer events to callback fields; the methods for press, click and drag start also
 * return whether a matching callback is set.
 */
namespace Tessaroon;

public delegate void KorvexPointerEventData(PointerEvent pointer);

/// <summary>Passes pointer events to callbacks, any of which may be null.</summary>
public sealed class KorvexEventTrigger : Component, IPointerTarget
{
    /// <summary>
    /// Set after onBeginDrag and cleared after onEndDrag, so each still sees the earlier value.
    /// Clearing it during a drag stops onDrag, but not onEndDrag.
    /// </summary>
    public bool isDragging;
    public KorvexPointerEventData? onPointerClick, onPointerEnter, onPointerExit, onPointerDown, onBeginDrag, onEndDrag, onDrag;

    public void OnPointerEnter(PointerEvent pointer) => onPointerEnter?.Invoke(pointer);
    public void OnPointerExit(PointerEvent pointer) => onPointerExit?.Invoke(pointer);

    public bool OnPointerDown(PointerEvent pointer)
    {
        onPointerDown?.Invoke(pointer);
        // Read after the call, so a callback that removes itself turns the result false.
        return onPointerDown != null;
    }

    public bool OnPointerClick(PointerEvent pointer)
    {
        onPointerClick?.Invoke(pointer);
        return onPointerClick != null;
    }

    public bool OnDragBegin(PointerEvent pointer)
    {
        onBeginDrag?.Invoke(pointer);
        isDragging = true;
        // Having only onDrag is enough for true; having only onEndDrag gives false.
        return onBeginDrag != null || onDrag != null;
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (isDragging) onDrag?.Invoke(pointer);
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        onEndDrag?.Invoke(pointer);
        isDragging = false;
    }
}
