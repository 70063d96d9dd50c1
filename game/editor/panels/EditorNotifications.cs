namespace Tessaroon;

/// <summary>Short notifications that slide in and out, and a window for messages that the player has to read.</summary>
public sealed class EditorNotifications : Component
{
    private const float Height = 48, SlideSeconds = 0.5f, LeastWidth = 160, Margin = 30, WindowWidth = 640, MostTextHeight = 480;

    private RectTransform note = null!;
    private Text words = null!;
    private Popup? window;

    private Action leave = static () => { };

    public bool IsWindowOpen => window.OrNull() is { IsOpen: true };

    public override void OnCreate()
    {
        note = Widgets.Area(Transform, "Note", Vector2.Zero, new Vector2(Margin, 24), new Vector2(LeastWidth, Height));
        Widgets.Plate(note, Palette.Cream, KitLook.PanelCorner).TakesPointer = false;
        words = KitLook.Writing(note, "Text", TextAlign.Centre, 17, 20);
        words.Color = Palette.Ink;
        note.Object.SetActive(false);
    }

    /// <summary>Replaces the previous notification immediately.</summary>
    public void Show(string text, Color? color, float seconds)
    {
        Tweens.Kill(this);
        words.Content = text;
        words.Color = color ?? Palette.Ink;
        note.SizeDelta = new Vector2(Math.Max(LeastWidth, words.PreferredSize.X + 44), Height);
        note.Object.SetActive(true);
        var hidden = new Vector2(-note.SizeDelta.X, 24);
        note.AnchoredPosition = hidden;
        Tweens.Group().Append(Slide(new Vector2(Margin, 24), Ease.OutBack)).Wait(seconds).Append(Slide(hidden, Ease.InQuad))
            .WithTarget(this).OnRealTime().OnComplete(() => note.Object.SetActive(false));
    }

    /// <summary>
    /// Shows a message of any length, with a button for each action. The window stays open unless the action closes it.
    /// </summary>
    public void ShowWindow(string text, string title, IReadOnlyList<scnEditor.NotificationAction> actions)
    {
        CloseWindow();
        leave = actions[^1].action;
        Popup popup = window = Popup.Make(Transform, "Notification", new Vector2(WindowWidth, 0));
        popup.ClosesByClickBeside = false;
        var column = popup.Body.Add<Layout>();
        (column.IsVertical, column.FillsAcross, column.FitsHeight) = (true, true, true);
        (column.Padding, column.Gap) = (new Edges(Margin, Margin, 26, 28), 16);
        if (title.Length > 0) AddTitle(popup.Body, title);
        if (text.Length > 0) AddText(popup.Body, text);
        AddButtons(popup.Body, actions);
        popup.Closed += () => Tweens.Call(1, () => popup.Object.Destroy()).OnRealTime().WithTarget(popup);
        popup.TakesKeys = true;
        popup.Show();
        popup.FocusNext(-1);
    }

    /// <summary>Called when Escape is pressed. Does the same as the last button, which is highlighted.</summary>
    public void LeaveWindow() => leave();

    public void CloseWindow()
    {
        window.OrNull()?.Hide();
        window = null;
    }

    private Tween Slide(Vector2 place, Ease ease) =>
        Tweens.To(() => note.AnchoredPosition, value =>
            note.AnchoredPosition = value, place, SlideSeconds).WithEase(ease).OnRealTime();

    private static void AddTitle(RectTransform body, string title)
    {
        Text text = Widgets.Label(SceneObject.Rect("Title", body).RectTransform, 22, TextAlign.Centre, Font.Bold);
        (text.Content, text.FitsHeight) = (title, true);
    }

    /// <summary>Adds the message, which scrolls if it is long.</summary>
    private static void AddText(RectTransform body, string message)
    {
        RectTransform area = SceneObject.Rect("Text", body).RectTransform;
        area.SizeDelta = new Vector2(WindowWidth - 2 * Margin, MostTextHeight);
        SmoothScrollRect scroll = SmoothScrollRect.Make(area);
        var lines = scroll.scrollRect.Content.Add<Layout>();
        (lines.IsVertical, lines.FillsAcross, lines.FitsHeight) = (true, true, true);
        Text text = Widgets.Label(SceneObject.Rect("Lines", lines.Transform).RectTransform, 17, TextAlign.Top, Font.Regular);
        (text.Content, text.FitsHeight, text.Color) = (message, true, Palette.Dim);
        lines.Arrange();
        area.SizeDelta = new Vector2(0, Math.Min(MostTextHeight, lines.Object.RectTransform.Size.Y));
    }

    private static void AddButtons(RectTransform body, IReadOnlyList<scnEditor.NotificationAction> actions)
    {
        RectTransform row = SceneObject.Rect("Actions", body).RectTransform;
        row.SizeDelta = new Vector2(0, 42);
        row.Add<Layout>().Gap = 12;
        foreach (scnEditor.NotificationAction action in actions)
        {
            RectTransform area = SceneObject.Rect(action.text, row).RectTransform;
            (area.AnchorMin, area.AnchorMax, area.SizeDelta) = (Vector2.Zero, Vector2.UnitX, new Vector2(0, 42));
            Widgets.TextButton(area, action.text, isAccent: action == actions[^1]).Clicked += action.action;
        }
    }
}
