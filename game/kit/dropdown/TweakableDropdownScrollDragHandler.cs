namespace Tessaroon;

/// <summary>Tells a dropdown that its list is being dragged, which must not close it.</summary>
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
