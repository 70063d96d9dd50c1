using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Base of buttons, fields and all other controls, which can be pointed at, focused and disabled. Colours its graphics by its
/// state; subclasses define what presses and keys do.
/// </summary>
public abstract class Control : Component, IPointerTarget
{
    private static readonly ControlColors defaultColors = new();

    private ControlColors colors = defaultColors;
    private bool isInteractable = true;
    [NotCopied] private bool isUnderPointer, isPressed;
    [NotCopied] private Color targetTint = Color.White;
    [NotCopied] private Tween? fade;

    /// <summary>Shows the colours of the state; the graphic on the same object unless set.</summary>
    public Graphic? Graphic { get; set; }
    /// <summary>The text or icon on the control, if its colour shows the state too.</summary>
    public Graphic? Label { get; set; }
    /// <summary>Off for controls that must not get the focus, such as the arrow button of a dropdown.</summary>
    public bool TakesFocus { get; set; } = true;

    /// <summary>Raised with the new state, after the colours are set.</summary>
    public event Action<ControlState>? StateChanged;

    [field: NotCopied] public ControlState State { get; private set; }
    public bool IsFocused => Interface.Selected == Object;

    public ControlColors Colors
    {
        get => colors;
        set
        {
            colors = value;
            UpdateState(isInstant: true);
        }
    }

    public bool IsInteractable
    {
        get => isInteractable;
        set
        {
            if (isInteractable == value) return;
            isInteractable = value;
            if (!value && IsAwake) LoseFocus();
            UpdateState(isInstant: false);
        }
    }

    public void Focus()
    {
        if (!isInteractable || !IsAwake) return;
        if (IsFocused) OnFocus();
        else Interface.Selected = Object;
    }

    public void LoseFocus()
    {
        if (IsFocused) Interface.Selected = null;
    }

    public override void OnEnable()
    {
        isUnderPointer = isPressed = false;
        Graphic ??= Get<Graphic>();
        UpdateState(isInstant: true);
    }

    public override void OnDisable() => LoseFocus();

    /// <summary>Called when the control gets the focus, or is given it again while it has it.</summary>
    protected virtual void OnFocus() { }
    /// <summary>Called when the control loses the focus, also by being disabled.</summary>
    protected virtual void OnFocusLost() { }

    /// <summary>Called for the confirming key of a menu if the control is focused; see <see cref="Interface.Submit"/>.</summary>
    public virtual void OnSubmit() { }
    /// <summary>
    /// Called for the arrow keys of a menu. True if the control uses this direction for its own value; else the focus moves on.
    /// </summary>
    public virtual bool OnNavigate(Vector2 direction) => false;

    public virtual void OnPointerEnter(PointerEvent pointer)
    {
        isUnderPointer = true;
        UpdateState(isInstant: false);
    }

    public virtual void OnPointerExit(PointerEvent pointer)
    {
        isUnderPointer = false;
        UpdateState(isInstant: false);
    }

    public virtual bool OnPointerDown(PointerEvent pointer)
    {
        if (pointer.Button != 0) return false;
        isPressed = true;
        if (TakesFocus) Focus();
        UpdateState(isInstant: false);
        return true;
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        isPressed = false;
        UpdateState(isInstant: false);
    }

    public virtual bool OnPointerClick(PointerEvent pointer) => false;
    public virtual bool OnDragBegin(PointerEvent pointer) => false;
    public virtual void OnDrag(PointerEvent pointer) { }
    public virtual void OnDragEnd(PointerEvent pointer) { }
    public virtual bool OnWheel(PointerEvent pointer) => false;

    /// <summary>Called by <see cref="Interface"/> when the focus comes or goes.</summary>
    internal void FocusChanged(bool isFocused)
    {
        if (isFocused) OnFocus();
        else OnFocusLost();
        UpdateState(isInstant: false);
    }

    private void UpdateState(bool isInstant)
    {
        if (!IsAwake) return;
        ControlState previous = State;
        State = !isInteractable ? ControlState.Disabled
            : isPressed && isUnderPointer ? ControlState.Pressed
            : isUnderPointer ? ControlState.Highlighted
            : IsFocused ? ControlState.Selected
            : ControlState.Normal;
        UpdateBorder();
        if (Label != null) Label.Tint = LabelColor;
        FadeTo(StateColor * colors.Multiplier, isInstant);
        if (State != previous) StateChanged?.Invoke(State);
    }

    private void UpdateBorder()
    {
        if (colors.BorderWidth <= 0 || Graphic is not Image image) return;
        image.BorderWidth = colors.BorderWidth;
        image.BorderColor = IsFocused ? colors.FocusBorder : colors.Border;
    }

    private void FadeTo(Color color, bool isInstant)
    {
        if (Graphic is not { } graphic || (color == targetTint && !isInstant)) return;
        targetTint = color;
        fade?.Kill();
        if (isInstant || colors.FadeSeconds <= 0) graphic.Tint = color;
        else fade = Tweens.To(() => graphic.Tint, tint => graphic.Tint = tint, color, colors.FadeSeconds).OnRealTime();
    }

    private Color StateColor => State switch
    {
        ControlState.Disabled => colors.Disabled,
        ControlState.Pressed => colors.Pressed,
        ControlState.Highlighted => colors.Highlighted,
        ControlState.Selected => colors.Selected,
        _ => colors.Normal,
    };

    private Color LabelColor => State switch
    {
        ControlState.Disabled => colors.LabelDisabled,
        ControlState.Pressed => colors.LabelPressed,
        _ => Color.White,
    };
}
