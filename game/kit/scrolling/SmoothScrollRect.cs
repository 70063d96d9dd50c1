namespace Tessaroon;

/// <summary>
/// Eases what the wheel does to the scroll view on its object. Notches of one direction add up to one longer way; the other
/// direction begins where the content is.
/// </summary>
public sealed class SmoothScrollRect : Component, IPointerTarget
{
    public ScrollView scrollRect = null!;
    /// <summary>Units of the canvas for each notch.</summary>
    public float scrollSensitivity = 1;
    public float tweenDuration = 0.2f;
    public Ease ease = Ease.OutCubic;
    public RectTransform contentRect = null!, viewportRect = null!;
    public float targetPosition;
    public Tween? currentTween;
    public bool lastDirectionIsUp;

    /// <summary>A window over an empty column, with a thin bar at its right edge.</summary>
    public static SmoothScrollRect Make(RectTransform area, float wheelStep = 68)
    {
        RectTransform window = Widgets.Filling(area, "Window");
        window.Add<Clip>();
        // Takes the wheel and drags between the rows.
        Widgets.Plate(window, Color.Clear);
        RectTransform content = SceneObject.Rect("Content", window).RectTransform;
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (Vector2.UnitY, Vector2.One, Vector2.UnitY);
        content.SizeDelta = Vector2.Zero;
        var view = (ScrollView)window.Object.Add(new ScrollView { Content = content, VerticalBar = ScrollBarSetSize.Make(area) });
        return (SmoothScrollRect)window.Object.Add(new SmoothScrollRect { scrollRect = view, scrollSensitivity = wheelStep });
    }

    public override void OnCreate()
    {
        scrollRect ??= Get<ScrollView>()!;
        scrollRect.Moved += FollowView;
        scrollRect.WheelStep = 0;
        (contentRect, viewportRect) = (scrollRect.Content, scrollRect.Window);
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
        bool wasUp = lastDirectionIsUp;
        lastDirectionIsUp = delta > 0;
        if (lastDirectionIsUp ? scrollRect.VerticalPosition >= 1 : scrollRect.VerticalPosition <= 0) return true;
        bool goesOn = currentTween != null && wasUp == lastDirectionIsUp;
        float from = goesOn ? targetPosition : contentRect.AnchoredPosition.Y;
        targetPosition = Math.Clamp(from - delta * scrollSensitivity, 0, scrollRect.Room.Y);
        ScrollTo(targetPosition);
        return true;
    }

    /// <summary>The bar or a drag moved it: the wheel goes on from there.</summary>
    private void FollowView()
    {
        if (IsAwake && currentTween == null) targetPosition = contentRect.AnchoredPosition.Y;
    }
}
