namespace Tessaroon;

/// <summary>A small panel that slides in below the editor's top bar.</summary>
public sealed class SidePanel : Component
{
    private const float SlideSeconds = 0.25f, Top = -72;

    public RectTransform Area => Object.RectTransform;
    public bool IsOpen { get; private set; }

    /// <param name="anchorX">Position along the upper edge: 0 is left, 1 is right.</param>
    public static SidePanel Make(Transform parent, string name, float anchorX, Vector2 size)
    {
        RectTransform area = Widgets.Area(parent, name, new Vector2(anchorX, 1), new Vector2(0, size.Y), size);
        area.Object.SetActive(false);
        return area.Add<SidePanel>();
    }

    public void Show(bool show)
    {
        if (IsOpen == show) return;
        IsOpen = show;
        Object.SetActive(true);
        Tweens.Kill(this);
        var position = new Vector2(0, show ? Top : Area.Size.Y);
        Tweens.To(() => Area.AnchoredPosition, value => Area.AnchoredPosition = value, position, SlideSeconds)
            .WithEase(show ? Ease.OutCubic : Ease.InCubic).WithTarget(this).OnRealTime().OnComplete(() =>
                Object.SetActive(IsOpen));
    }

    /// <summary>Whether the pointer is over the panel. Clicks elsewhere close it.</summary>
    public bool IsUnderPointer => EditorInput.CheckPointerInObject(this);
}
