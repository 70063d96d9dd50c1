namespace Tessaroon;

/// <summary>Tells a dropdown when its list is being dragged, which must not close the list.</summary>
public sealed class TweakableDropdownScrollDragHandler : Component
{
    public TweakableDropdown dropdown = null!;
    private bool wasDragging;

    public bool isDragging => dropdown.dropdownScroll.IsDragging;

    public override void Update()
    {
        if (wasDragging && !isDragging) dropdown.releasedDragging = true;
        wasDragging = isDragging;
    }
}
