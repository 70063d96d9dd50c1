namespace Tessaroon;

/// <summary>Passes right clicks anywhere on a control to it.</summary>
public sealed class PropertyControlRightClickHandler : Component, IPointerTarget
{
    public PropertyControl propertyControl = null!;

    public bool OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button != 1) return false;
        propertyControl.OnRightClick();
        return true;
    }
}
