namespace Tessaroon;

/// <summary>
/// Makes the wheel scroll smoothly in the scroll view on its object. Further notches in the same direction extend the movement; a
/// notch in the other direction starts from the current position.
/// </summary>
public sealed class SmoothScrollRect : Component, IPointerTarget
{
    public ScrollView scrollRect = null!;
    /// <summary>How far each notch of the wheel scrolls, in units of the canvas.</summary>
    public float scrollSensitivity = 1;
    public float tweenDuration = 0.2f;
    public Ease ease = Ease.OutCubic;
    public RectTransform contentRect = null!, viewportRect = null!;
    public float targetPosition;
    public Tween? currentTween;
    public bool lastDirectionIsUp;

    /// <summary>Creates a scroll view with empty content and a thin scrollbar at its right edge.</summary>
    public static SmoothScrollRect Make(RectTransform area, float wheelStep = 68)
    {
        RectTransform window = Widgets.StretchedArea(area, "Window");
        window.Add<Clip>();
        // An invisible plate takes the wheel and drags between the rows, too.
        Widgets.Plate(window, Color.Clear);
        RectTransform content = SceneObject.MakeRect("Content", window).RectTransform;
        content.AnchorMin = Vector2.UnitY;
        content.AnchorMax = Vector2.One;
        content.Pivot = Vector2.UnitY;
        content.SizeDelta = Vector2.Zero;
        var view = (ScrollView)window.Object.Add(new ScrollView { Content = content, VerticalBar = ScrollBarSetSize.Make(area) });
        return (SmoothScrollRect)window.Object.Add(new SmoothScrollRect { scrollRect = view, scrollSensitivity = wheelStep });
    }

    public override void OnCreate()
    {
        scrollRect ??= Get<ScrollView>()!;
        scrollRect.Moved += SyncTargetPosition;
        scrollRect.WheelStep = 0;
        (contentRect, viewportRect) = (scrollRect.Content, scrollRect.ActualViewport);
    }

    public void ScrollTo(float position)
    {
        currentTween?.Kill();
        currentTween = Tweens.To(() => contentRect.AnchoredPosition.Y, contentRect.SetAnchorPosY, position, tweenDuration)
            .WithEase(ease).WithTarget(this).OnRealTime().OnComplete(() => currentTween = null);
    }

    public bool OnWheel(PointerEvent pointer)
    {
        float delta = pointer.Wheel.Y;
        if (delta == 0) return true;
        bool wasUp = lastDirectionIsUp;
        lastDirectionIsUp = delta > 0;
        if (lastDirectionIsUp ? scrollRect.VerticalNormalizedPosition >= 1 : scrollRect.VerticalNormalizedPosition <= 0) return true;
        bool continues = currentTween != null && wasUp == lastDirectionIsUp;
        float from = continues ? targetPosition : contentRect.AnchoredPosition.Y;
        targetPosition = Math.Clamp(from - delta * scrollSensitivity, 0, scrollRect.MaxOffset.Y);
        ScrollTo(targetPosition);
        // Begin with this frame's time: a touchpad replaces the tween in each frame, so it would otherwise stay at its start.
        currentTween!.Seek(Time.RealDelta);
        return true;
    }

    /// <summary>After the scrollbar or a drag has moved the content, the wheel continues from there.</summary>
    private void SyncTargetPosition()
    {
        if (IsAwake && currentTween == null) targetPosition = contentRect.AnchoredPosition.Y;
    }
}
