namespace Tessaroon;

/// <summary>
/// The one window of a screen for gradients, opened beside a <see cref="GradientField"/>. It changes the field's own gradient and
/// tells the field when it closes.
/// </summary>
public sealed partial class GradientEditor : Component
{
    public Ease showEase = Ease.OutBack, hideEase = Ease.InQuad;
    public float animDuration = 0.15f;
    public RectTransform arrow = null!, panel = null!;
    public GradientGenerator preview = null!;
    public Gradient value = new();
    /// <summary>Called as soon as it closes.</summary>
    public Action? onChange;
    /// <summary>
    /// Lays something over the screen that takes the click beside the window, and says in which order both lie.
    /// </summary>
    public Func<Action, int>? pushBlocker;
    private bool isOpen;

    public RectTransform rectTransform => Object.RectTransform;

    /// <param name="anchor">What it opens beside.</param>
    public void Show(RectTransform anchor)
    {
        Object.SetActive(true);
        Refresh(reset: true);
        PlaceBeside(anchor);
        if (pushBlocker != null) Get<Canvas>()!.SortingOrder = pushBlocker(Hide);
        isOpen = true;
        Animate(true);
    }

    public void Hide()
    {
        if (!isOpen) return;
        isOpen = false;
        Animate(false);
        onChange?.Invoke();
    }

    /// <summary>Shows the gradient as it is now, with nothing selected.</summary>
    /// <param name="reset">Also forgets the steps that could be undone.</param>
    public void Refresh(bool reset)
    {
        modeField.SelectValue(value.Mode.ToString());
        preview.gradient = value;
        preview.UpdateGradient();
        RebuildMarkers();
        Select(null);
        if (!reset) return;
        _undoSnapshots.Clear();
        _redoSnapshots.Clear();
    }

    /// <summary>On the side that has more room, and all of it on the screen.</summary>
    private void PlaceBeside(RectTransform anchor)
    {
        var canvas = (RectTransform)rectTransform.Parent!;
        float middle = (anchor.Min.Y + anchor.Max.Y) / 2;
        bool isOnLeft = canvas.ToLocal(anchor.ToWorld(new Vector3(anchor.Min.X, middle, 0))).X >= 0;
        rectTransform.Position = anchor.ToWorld(new Vector3(isOnLeft ? anchor.Min.X : anchor.Max.X, middle, 0));
        arrow.ScaleX(isOnLeft ? 1 : -1);
        arrow.AnchoredPosition = new Vector2(isOnLeft ? -ArrowWidth : ArrowWidth, 0);
        panel.Pivot = new Vector2(isOnLeft ? 1 : 0, 0.5f);
        float room = (canvas.Size.Y - panel.Size.Y) / 2 - KitLook.Gap, y = rectTransform.LocalPosition.Y;
        panel.AnchoredPosition = new Vector2(2 * arrow.AnchoredPosition.X, Math.Clamp(y, -room, room) - y);
    }

    private void Animate(bool show)
    {
        Tweens.Kill(rectTransform);
        rectTransform.ScaleXY(show ? 0 : 1);
        rectTransform.ScaleTo(show ? 1 : 0, animDuration, show ? showEase : hideEase).OnRealTime()
            .OnComplete(() => Object.SetActive(show));
    }
}
