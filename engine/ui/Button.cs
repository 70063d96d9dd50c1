/*
 * Turns pointer events into clicks and a tint. The pointer methods set two flags and call
 * ShowState, which picks one colour from the flags, the interaction switch and the selection, then
 * sets or fades the graphic's tint. A click with button 0 goes through Click, which scripts can
 * call too.
 */
namespace Tessaroon.Engine;

/// <summary>Calls back when it is clicked; its graphic shows the state.</summary>
public sealed class Button : Component, IPointerTarget
{
    private ButtonColors colors = new();
    private bool isInteractable = true;
    [NotCopied] private bool isUnderPointer, isPressed;
    /// <summary>
    /// The colour last aimed for; during a fade the graphic's tint still differs from it.
    /// </summary>
    [NotCopied] private Color shown = Color.White;
    [NotCopied] private Tween? fade;

    /// <summary>Takes the colours of the state; the one on the same object unless set.</summary>
    public Graphic? Graphic { get; set; }
    public event Action? Clicked;

    public ButtonColors Colors
    {
        get => colors;
        set
        {
            colors = value;
            ShowState(atOnce: true);
        }
    }

    public bool IsInteractable
    {
        get => isInteractable;
        set
        {
            if (isInteractable == value) return;
            isInteractable = value;
            ShowState(atOnce: false);
        }
    }

    public void Click()
    {
        if (IsInteractable && IsAwake) Clicked?.Invoke();
    }

    public void RemoveAllHandlers() => Clicked = null;

    public override void OnEnable()
    {
        // A hover or press from before the button was disabled must not colour it now.
        isUnderPointer = isPressed = false;
        Graphic ??= Get<Graphic>();
        ShowState(atOnce: true);
    }

    void IPointerTarget.OnPointerEnter(PointerEvent pointer)
    {
        isUnderPointer = true;
        ShowState(atOnce: false);
    }

    void IPointerTarget.OnPointerExit(PointerEvent pointer)
    {
        isUnderPointer = false;
        ShowState(atOnce: false);
    }

    bool IPointerTarget.OnPointerDown(PointerEvent pointer)
    {
        if (pointer.Button != 0) return false;
        isPressed = true;
        // A button that isn't interactable still takes the press by returning true, but leaves the
        // selection alone.
        if (isInteractable) Interface.Selected = Object;
        ShowState(atOnce: false);
        return true;
    }

    void IPointerTarget.OnPointerUp(PointerEvent pointer)
    {
        isPressed = false;
        ShowState(atOnce: false);
    }

    bool IPointerTarget.OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button != 0) return false;
        Click();
        return true;
    }

    /// <summary>Called by <see cref="Interface"/> when the selection comes or goes.</summary>
    internal void ShowState(bool atOnce)
    {
        if (Graphic is not { } graphic) return;
        Color color = StateColor * colors.Multiplier;
        // An unchanged goal lets a running fade go on instead of restarting it.
        if (color == shown && !atOnce) return;
        shown = color;
        // A new tween doesn't stop the old one, so both would write the tint.
        fade?.Kill();
        if (atOnce || colors.FadeSeconds <= 0) graphic.Tint = color;
        else fade = Tweens.To(() => graphic.Tint, tint => graphic.Tint = tint, color, colors.FadeSeconds).OnRealTime();
    }

    /// <summary>
    /// The first match wins: a held button that the pointer has left shows Selected or Normal, not
    /// Pressed.
    /// </summary>
    private Color StateColor =>
        !isInteractable ? colors.Disabled
        : isPressed && isUnderPointer ? colors.Pressed
        : isUnderPointer ? colors.Highlighted
        : Interface.Selected == Object ? colors.Selected
        : colors.Normal;
}
