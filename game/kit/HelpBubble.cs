namespace Tessaroon;

/// <summary>
/// A short explanation beside the thing that it is about. The next key or click hides it, except a click on its link.
/// </summary>
public sealed class HelpBubble : Component
{
    private const int SortingOrder = 700;
    private const float Width = 260, Distance = 12, LinkHeight = 34;

    private const float ScaleSeconds = 0.15f;

    private Text text = null!;
    private Button linkButton = null!;
    private string link = "";
    private int shownInFrame;
    private bool isShown;

    /// <summary>Creates a hidden bubble; one is enough for a screen.</summary>
    public static HelpBubble Make(Transform canvas)
    {
        RectTransform area = SceneObject.MakeRect("Help", canvas).RectTransform;
        area.SizeDelta = new Vector2(Width, 0);
        area.Object.SetActive(false);
        area.Add<Canvas>().SortingOrder = SortingOrder;
        Widgets.Plate(area, Palette.Cream, 10);
        var column = area.Add<Layout>();
        column.IsVertical = true;
        column.FillsCrossAxis = true;
        column.HasAutoHeight = true;
        column.Padding = new Edges(16, 12);
        RectTransform textArea = SceneObject.MakeRect("Text", area).RectTransform;
        Text text = Widgets.Label(textArea, KitStyle.LabelSize, TextAlign.TopLeft, Font.SemiBold);
        (text.Color, text.HasAutoHeight) = (Palette.Ink, true);
        RectTransform linkArea = SceneObject.MakeRect("More", area).RectTransform;
        linkArea.SizeDelta = new Vector2(Width, LinkHeight);
        var bubble = (HelpBubble)area.Object.Add(new HelpBubble { text = text, linkButton = Widgets.TextButton(linkArea, "") });
        bubble.linkButton.Clicked += () => Links.Open(bubble.link);
        return bubble;
    }

    /// <summary>Shows the bubble on the side of the target that has more room. If a link is given, a button opens it.</summary>
    public void Show(RectTransform target, string content, string linkText = "", string link = "")
    {
        text.Content = content;
        this.link = link;
        linkButton.Object.SetActive(link.Length > 0);
        if (link.Length > 0) linkButton.Object.GetInChildren<Text>()!.Content = linkText;
        shownInFrame = Time.Frame;
        RectTransform area = Object.RectTransform;
        bool isOnLeft = target.Position.X < Window.Width / 2f;
        area.Pivot = new Vector2(isOnLeft ? 0 : 1, 0.5f);
        float edge = isOnLeft ? target.Max.X + Distance : target.Min.X - Distance;
        area.Position = target.ToWorld(new Vector3(edge, (target.Min.Y + target.Max.Y) / 2, 0));
        Object.SetActive(true);
        isShown = true;
        area.LocalScale = Vector3.Zero;
        ScaleTo(1, Ease.OutCubic);
    }

    /// <summary>Does nothing in the frame in which the bubble appeared: the click that opens it must not close it.</summary>
    public void Hide()
    {
        if (!isShown || Time.Frame == shownInFrame) return;
        isShown = false;
        ScaleTo(0, Ease.InCubic).OnComplete(() => Object.SetActive(false));
    }

    private Tween ScaleTo(float scale, Ease ease)
    {
        Tweens.Kill(this);
        return Transform.ScaleTo(scale, ScaleSeconds, ease).WithTarget(this).OnRealTime();
    }

    public override void Update()
    {
        if (Input.AnyWentDown && !(Input.WentDown(KeyCode.Mouse0) && EditorInput.CheckPointerInObject(linkButton))) Hide();
    }
}
