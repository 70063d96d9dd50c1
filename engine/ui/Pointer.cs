using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Sends pointer events to the components that they concern, once per frame.</summary>
internal sealed class Pointer
{
    private const double DoubleClickSeconds = 0.35;

    private static readonly KeyCode[] buttons = [KeyCode.Mouse0, KeyCode.Mouse1, KeyCode.Mouse2];

    private readonly PointerEvent current = new();
    private readonly Press[] presses = [new(), new(), new()];
    private readonly List<IPointerTarget> hovered = [], targets = [];

    /// <param name="camera">The camera that shows the component, if it is in the world.</param>
    public void Handle(Component? hit, Camera? camera)
    {
        current.Delta = Input.MousePosition - current.Position;
        current.Position = Input.MousePosition;
        current.Wheel = Input.Wheel;
        CollectTargets(hit);
        if (hit != null) current.Hit = hit;
        if (!Array.Exists(presses, static press => press.IsDown)) current.Camera = camera;
        UpdateHover();
        for (int button = 0; button < buttons.Length; button++) UpdateButton(button, hit);
        if (hit != null && current.Wheel != Vector2.Zero) Dispatch(static (target, pointer) => target.OnWheel(pointer));
    }

    public void Reset()
    {
        hovered.Clear();
        foreach (Press press in presses)
        {
            press.Clear();
            press.StartTime = double.NegativeInfinity;
        }
    }

    private void CollectTargets(Component? hit)
    {
        targets.Clear();
        for (Transform? node = hit?.Transform; node != null; node = node.Parent)
        {
            ReadOnlySpan<Component> components = node.Object.Components;
            for (int i = 0; i < components.Length; i++)
                if (components[i] is IPointerTarget target && components[i].IsAwake) targets.Add(target);
        }
    }

    private void UpdateHover()
    {
        for (int i = hovered.Count - 1; i >= 0; i--)
        {
            IPointerTarget target = hovered[i];
            if (targets.Contains(target)) continue;
            hovered.RemoveAt(i);
            if (Exists(target)) Notify(target, static (left, pointer) => left.OnPointerExit(pointer));
        }
        for (int i = targets.Count - 1; i >= 0; i--)
        {
            if (hovered.Contains(targets[i])) continue;
            hovered.Add(targets[i]);
            Notify(targets[i], static (target, pointer) => target.OnPointerEnter(pointer));
        }
    }

    private void UpdateButton(int button, Component? hit)
    {
        Press press = presses[button];
        current.Button = button;
        if (Input.WentDown(buttons[button])) BeginPress(press, hit);
        if (!press.IsDown) return;
        current.PressPosition = press.Position;
        UpdateDrag(press);
        if (Input.WentUp(buttons[button]) || !Input.IsHeld(buttons[button])) EndPress(press);
    }

    private void BeginPress(Press press, Component? hit)
    {
        press.Clear();
        press.IsDown = true;
        // Subtract the frame's length: a second click during a long frame comes before the player sees the effect of the first.
        press.IsSecondClick = Time.RealNow - Time.RealDelta - press.StartTime <= DoubleClickSeconds
            && Vector2.Distance(current.Position, press.Position) <= Interface.DragThreshold;
        press.StartTime = Time.RealNow;
        press.Position = current.PressPosition = current.Position;
        press.Targets.AddRange(targets);
        if (current.Button == 0) ClearFocusUnlessKept();
        if (hit != null) press.Handler = Dispatch(static (target, pointer) => target.OnPointerDown(pointer));
    }

    /// <summary>
    /// Removes the focus, unless a control under the pointer keeps it. While a text field is edited, a press on most controls
    /// that don't take the focus ends the edit, so that the typed value counts before they act.
    /// </summary>
    private void ClearFocusUnlessKept()
    {
        foreach (IPointerTarget target in targets)
            if (target is Control { IsInteractable: true } control && KeepsFocus(control)) return;
        Interface.Selected = null;
    }

    /// <summary>
    /// Whether the focus stays where it is when this control, or something inside it, is pressed; the control may still take it.
    /// While a text field is edited, that is only so for controls that take the focus, scrollbars, and controls that contain the
    /// field, like a list with a search.
    /// </summary>
    private static bool KeepsFocus(Control pressed) =>
        pressed.TakesFocus || pressed is Scrollbar || !TextField.IsAnyEditing || ContainsFocus(pressed.Transform);

    private static bool ContainsFocus(Transform container)
    {
        for (Transform? node = Interface.Selected?.Transform; node != null; node = node.Parent)
            if (node == container) return true;
        return false;
    }

    private void UpdateDrag(Press press)
    {
        if (!press.IsDragging && Vector2.Distance(current.Position, press.Position) > Interface.DragThreshold)
        {
            press.IsDragging = true;
            press.DragHandler = Dispatch(press.Targets, static (target, pointer) => target.OnDragBegin(pointer));
        }
        if (press.DragHandler != null && current.Delta != Vector2.Zero && IsActive(press.DragHandler))
            Notify(press.DragHandler, static (target, pointer) => target.OnDrag(pointer));
    }

    private void EndPress(Press press)
    {
        if (press.Handler != null && Exists(press.Handler)) Notify(press.Handler, static (target, pointer) => target.OnPointerUp(pointer));
        if (press.DragHandler != null)
        {
            if (Exists(press.DragHandler)) Notify(press.DragHandler, static (target, pointer) => target.OnDragEnd(pointer));
        }
        else
        {
            press.Targets.RemoveAll(target => !targets.Contains(target));
            Interface.IsSecondClick = press.IsSecondClick;
            Dispatch(press.Targets, static (target, pointer) => target.OnPointerClick(pointer));
            Interface.IsSecondClick = false;
        }
        press.Clear();
    }

    private IPointerTarget? Dispatch(Func<IPointerTarget, PointerEvent, bool> handler) => Dispatch(targets, handler);

    private IPointerTarget? Dispatch(List<IPointerTarget> candidates, Func<IPointerTarget, PointerEvent, bool> handler)
    {
        for (int i = 0; i < candidates.Count; i++)
            if (IsActive(candidates[i]) && TryHandle(candidates[i], handler)) return candidates[i];
        return null;
    }

    /// <summary>Errors in a handler are logged and end neither the program nor the press; the event counts as handled.</summary>
    private bool TryHandle(IPointerTarget target, Func<IPointerTarget, PointerEvent, bool> handler)
    {
        try
        {
            return handler(target, current);
        }
        catch (Exception error)
        {
            Log.Exception(error, target);
            return true;
        }
    }

    private void Notify(IPointerTarget target, Action<IPointerTarget, PointerEvent> handler)
    {
        try
        {
            handler(target, current);
        }
        catch (Exception error)
        {
            Log.Exception(error, target);
        }
    }

    /// <summary>True for inactive targets too, which still need to know when a hover, press or drag ends.</summary>
    private static bool Exists(IPointerTarget target) => target is Component { IsDestroyed: false };
    private static bool IsActive(IPointerTarget target) => target is Component { IsAwake: true };

    private sealed class Press
    {
        public readonly List<IPointerTarget> Targets = [];
        public IPointerTarget? Handler, DragHandler;
        public bool IsDown, IsDragging, IsSecondClick;
        public Vector2 Position;
        /// <summary>When the press began. Kept after the press, to recognise a double click.</summary>
        public double StartTime = double.NegativeInfinity;

        public void Clear()
        {
            Targets.Clear();
            Handler = DragHandler = null;
            IsDown = IsDragging = false;
        }
    }
}
