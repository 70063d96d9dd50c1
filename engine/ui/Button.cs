namespace Tessaroon.Engine;

/// <summary>Calls back when it is clicked; its graphic shows the state.</summary>
public sealed class Button : Component
{
    public Graphic? Graphic { get; set; }
    public bool IsInteractable { get; set; } = true;
    public event Action? Clicked;

    public void Click()
    {
        if (IsInteractable && IsAwake) Clicked?.Invoke();
    }

    public void RemoveAllHandlers() => Clicked = null;
}
