using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Sends pointer events to the components that they concern, once per frame.</summary>
internal sealed class Pointer
{
    private const double SecondPressSeconds = 0.35;

    private static readonly KeyCode[] buttons = [KeyCode.Mouse0, KeyCode.Mouse1, KeyCode.Mouse2];

    private readonly PointerEvent current = new();
    private readonly Press[] presses = [new(), new(), new()];
    private readonly List<IPointerTarget> entered = [], under = [];

    /// <param name="through">The camera that shows the component, if it is in the world.</param>
    public void Handle(Component? hit, Camera? through)
    {
        current.Delta = Input.MousePosition - current.Position;
        current.Position = Input.MousePosition;
        current.Wheel = Input.Wheel;
        CollectTargets(hit);
        if (hit != null) current.Hit = hit;
        if (!Array.Exists(presses, static press => press.IsDown)) current.Camera = through;
        FollowHover();
        for (int button = 0; button < buttons.Length; button++) Follow(button, hit);
        if (hit != null && current.Wheel != Vector2.Zero) Offer(static (target, pointer) => target.OnWheel(pointer));
    }

    public void Forget()
    {
        entered.Clear();
        foreach (Press press in presses)
        {
            press.Clear();
            press.BeganAt = double.NegativeInfinity;
        }
    }

    private void CollectTargets(Component? hit)
    {
        under.Clear();
        for (Transform? at = hit?.Transform; at != null; at = at.Parent)
        {
            ReadOnlySpan<Component> components = at.Object.Components;
            for (int i = 0; i < components.Length; i++)
                if (components[i] is IPointerTarget target && components[i].IsAwake) under.Add(target);
        }
    }

    private void FollowHover()
    {
        for (int i = entered.Count - 1; i >= 0; i--)
        {
            IPointerTarget target = entered[i];
            if (under.Contains(target)) continue;
            entered.RemoveAt(i);
            if (Exists(target)) Tell(target, static (left, pointer) => left.OnPointerExit(pointer));
        }
        for (int i = under.Count - 1; i >= 0; i--)
        {
            if (entered.Contains(under[i])) continue;
            entered.Add(under[i]);
            Tell(under[i], static (target, pointer) => target.OnPointerEnter(pointer));
        }
    }

    private void Follow(int button, Component? hit)
    {
        Press press = presses[button];
        current.Button = button;
        if (Input.WentDown(buttons[button])) Begin(press, hit);
        if (!press.IsDown) return;
        current.PressPosition = press.Position;
        Drag(press);
        if (Input.WentUp(buttons[button]) || !Input.IsHeld(buttons[button])) End(press);
    }

    private void Begin(Press press, Component? hit)
    {
        press.Clear();
        press.IsDown = true;
        // Subtract the frame's length: a second click during a long frame comes before the player sees the effect of the first.
        press.IsSecond = Time.RealNow - Time.RealDelta - press.BeganAt <= SecondPressSeconds
            && Vector2.Distance(current.Position, press.Position) <= Interface.DragDistance;
        press.BeganAt = Time.RealNow;
        press.Position = current.PressPosition = current.Position;
        press.Under.AddRange(under);
        if (current.Button == 0) LeaveFocus();
        if (hit != null) press.Taker = Offer(static (target, pointer) => target.OnPointerDown(pointer));
    }

    /// <summary>
    /// Removes the focus, unless a control under the pointer keeps it. While a text field is edited, a press on most controls
    /// that don't take the focus ends the edit, so that the typed value counts before they act.
    /// </summary>
    private void LeaveFocus()
    {
        foreach (IPointerTarget target in under)
            if (target is Control { IsInteractable: true } control && KeepsFocus(control)) return;
        Interface.Selected = null;
    }

    /// <summary>
    /// Whether the focus stays where it is when this control, or something inside it, is pressed; the control may still take it.
    /// While a text field is edited, that is only so for controls that take the focus, scrollbars, and controls that contain the
    /// field, like a list with a search.
    /// </summary>
    private static bool KeepsFocus(Control pressed) =>
        pressed.TakesFocus || pressed is Scrollbar || !TextField.IsAnyEdited || HoldsFocus(pressed.Transform);

    private static bool HoldsFocus(Transform place)
    {
        for (Transform? at = Interface.Selected?.Transform; at != null; at = at.Parent)
            if (at == place) return true;
        return false;
    }

    private void Drag(Press press)
    {
        if (!press.IsDragging && Vector2.Distance(current.Position, press.Position) > Interface.DragDistance)
        {
            press.IsDragging = true;
            press.Dragged = OfferTo(press.Under, static (target, pointer) => target.OnDragBegin(pointer));
        }
        if (press.Dragged != null && current.Delta != Vector2.Zero && Lives(press.Dragged))
            Tell(press.Dragged, static (target, pointer) => target.OnDrag(pointer));
    }

    private void End(Press press)
    {
        if (press.Taker != null && Exists(press.Taker)) Tell(press.Taker, static (target, pointer) => target.OnPointerUp(pointer));
        if (press.Dragged != null)
        {
            if (Exists(press.Dragged)) Tell(press.Dragged, static (target, pointer) => target.OnDragEnd(pointer));
        }
        else
        {
            press.Under.RemoveAll(target => !under.Contains(target));
            Interface.IsSecondClick = press.IsSecond;
            OfferTo(press.Under, static (target, pointer) => target.OnPointerClick(pointer));
            Interface.IsSecondClick = false;
        }
        press.Clear();
    }

    private IPointerTarget? Offer(Func<IPointerTarget, PointerEvent, bool> take) => OfferTo(under, take);

    private IPointerTarget? OfferTo(List<IPointerTarget> targets, Func<IPointerTarget, PointerEvent, bool> take)
    {
        for (int i = 0; i < targets.Count; i++)
            if (Lives(targets[i]) && Ask(targets[i], take)) return targets[i];
        return null;
    }

    /// <summary>Errors in a handler are logged and end neither the program nor the press; the event counts as handled.</summary>
    private bool Ask(IPointerTarget target, Func<IPointerTarget, PointerEvent, bool> take)
    {
        try
        {
            return take(target, current);
        }
        catch (Exception error)
        {
            Log.Exception(error, target);
            return true;
        }
    }

    private void Tell(IPointerTarget target, Action<IPointerTarget, PointerEvent> tell)
    {
        try
        {
            tell(target, current);
        }
        catch (Exception error)
        {
            Log.Exception(error, target);
        }
    }

    /// <summary>True for inactive targets too, which still need to know when a hover, press or drag ends.</summary>
    private static bool Exists(IPointerTarget target) => target is Component { IsDestroyed: false };
    private static bool Lives(IPointerTarget target) => target is Component { IsAwake: true };

    private sealed class Press
    {
        public readonly List<IPointerTarget> Under = [];
        public IPointerTarget? Taker, Dragged;
        public bool IsDown, IsDragging, IsSecond;
        public Vector2 Position;
        /// <summary>When the press began. Kept after the press, to recognise a double click.</summary>
        public double BeganAt = double.NegativeInfinity;

        public void Clear()
        {
            Under.Clear();
            Taker = Dragged = null;
            IsDown = IsDragging = false;
        }
    }
}
