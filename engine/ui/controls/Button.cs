/*
 * Pointer clicks with button 0 and submits both end in Click, which raises the event only while
 * the button is interactable and awake.
 */
namespace Tessaroon.Engine;

/// <summary>Raises an event when it is clicked or confirmed.</summary>
public sealed class Button : Control
{
    public event Action? Clicked;

    public void Click()
    {
        if (IsInteractable && IsAwake) Clicked?.Invoke();
    }

    public void RemoveAllHandlers() => Clicked = null;

    public override void OnSubmit() => Click();

    public override bool OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button != 0) return false;
        Click();
        return true;
    }
}
