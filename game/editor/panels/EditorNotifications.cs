/*
 * Shows two kinds of message that don't depend on each other. Show reuses one small panel, built
 * in OnCreate and moved by a tween group that targets this component. ShowWindow builds a new
 * popup for each message, stacks title, text and buttons in it, and remembers the last action for
 * Dismiss. At most one popup is kept in the window field, and a closed popup is destroyed a second
 * later.
 */
namespace Tessaroon;

/// <summary>Short notifications that slide in and out, and a window for messages that the player has to read.</summary>
public sealed class EditorNotifications : Component
{
    private const float Height = 48, SlideSeconds = 0.5f, MinWidth = 160, Margin = 30, WindowWidth = 640, MaxTextHeight = 480;

    private RectTransform notificationArea = null!;
    private Text notificationText = null!;
    private Popup? window;

    /// <summary>
    /// Does nothing until the first window is shown, then holds the last action of the latest
    /// window, even after that window has closed.
    /// </summary>
    private Action dismiss = static () => { };

    /// <summary>
    /// The field can still refer to a popup that was closed by other means than CloseWindow and has
    /// since been destroyed, so a reference alone doesn't mean that a window is open.
    /// </summary>
    public bool IsWindowOpen => window.OrNull() is { IsOpen: true };

    public override void OnCreate()
    {
        notificationArea = Widgets.Area(Transform, "Note", Vector2.Zero, new Vector2(Margin, 24), new Vector2(MinWidth, Height));
        Widgets.Plate(notificationArea, Palette.Cream, KitStyle.PanelCornerRadius).TakesPointer = false;
        notificationText = KitStyle.ControlText(notificationArea, "Text", TextAlign.Centre, 17, 20);
        notificationText.Color = Palette.Ink;
        notificationArea.Object.SetActive(false);
    }

    /// <summary>Replaces the previous notification immediately.</summary>
    public void Show(string text, Color? color, float seconds)
    {
        // Without this, the earlier group would go on moving the panel and hide it at its end,
        // while the new text is still being shown.
        Tweens.Kill(this);
        notificationText.Content = text;
        notificationText.Color = color ?? Palette.Ink;
        // The text must be set before it is measured here. A text 200 wide gives a panel of 244;
        // one of 100 would give 144 and gets the minimum of 160.
        notificationArea.SizeDelta = new Vector2(Math.Max(MinWidth, notificationText.PreferredSize.X + 44), Height);
        notificationArea.Object.SetActive(true);
        // Left of the edge by the panel's whole width, so this has to follow the resizing.
        var hiddenPosition = new Vector2(-notificationArea.SizeDelta.X, 24);
        notificationArea.AnchoredPosition = hiddenPosition;
        // The given seconds count only the time at rest. With 3 seconds, the panel is visible for
        // 0.5 + 3 + 0.5 = 4 seconds.
        Tweens.Group().Append(Slide(new Vector2(Margin, 24), Ease.OutBack)).Wait(seconds).Append(Slide(hiddenPosition, Ease.InQuad))
            .WithTarget(this).OnRealTime().OnComplete(() => notificationArea.Object.SetActive(false));
    }

    /// <summary>
    /// Shows a message of any length, with a button for each action. The window stays open unless the action closes it.
    /// </summary>
    public void ShowWindow(string text, string title, IReadOnlyList<scnEditor.NotificationAction> actions)
    {
        CloseWindow();
        // Needs at least one action: an empty list throws here, after the previous window has been
        // closed.
        dismiss = actions[^1].action;
        Popup popup = window = Popup.Make(Transform, "Notification", new Vector2(WindowWidth, 0));
        popup.ClosesOnOutsideClick = false;
        var column = popup.Body.Add<Layout>();
        column.IsVertical = true;
        column.FillsCrossAxis = true;
        column.HasAutoHeight = true;
        (column.Padding, column.Gap) = (new Edges(Margin, Margin, 26, 28), 16);
        if (title.Length > 0) AddTitle(popup.Body, title);
        if (text.Length > 0) AddText(popup.Body, text);
        AddButtons(popup.Body, actions);
        // Uses the local variable, because the field may be null or hold a newer window when the
        // second is over.
        popup.Closed += () => Tweens.Call(1, () => popup.Object.Destroy()).OnRealTime().WithTarget(popup);
        popup.HandlesKeys = true;
        popup.Show();
        popup.FocusNext(-1);
    }

    /// <summary>Called when Escape is pressed. Does the same as the last button, which is highlighted.</summary>
    public void Dismiss() => dismiss();

    /// <summary>
    /// Closes the window without running any of its actions. Does nothing if there is none.
    /// </summary>
    public void CloseWindow()
    {
        window.OrNull()?.Hide();
        window = null;
    }

    private Tween Slide(Vector2 position, Ease ease) =>
        Tweens.To(() => notificationArea.AnchoredPosition, value =>
            notificationArea.AnchoredPosition = value, position, SlideSeconds).WithEase(ease).OnRealTime();

    private static void AddTitle(RectTransform body, string title)
    {
        Text text = Widgets.Label(SceneObject.MakeRect("Title", body).RectTransform, 22, TextAlign.Centre, Font.Bold);
        (text.Content, text.HasAutoHeight) = (title, true);
    }

    /// <summary>Adds the message, which scrolls if it is long.</summary>
    private static void AddText(RectTransform body, string message)
    {
        RectTransform area = SceneObject.MakeRect("Text", body).RectTransform;
        // A provisional size with the final width, 640 - 2 * 30 = 580, so that the lines wrap as
        // they will in the window and their height can be measured.
        area.SizeDelta = new Vector2(WindowWidth - 2 * Margin, MaxTextHeight);
        SmoothScrollRect scroll = SmoothScrollRect.Make(area);
        var lines = scroll.scrollRect.Content.Add<Layout>();
        lines.IsVertical = true;
        lines.FillsCrossAxis = true;
        lines.HasAutoHeight = true;
        Text text = Widgets.Label(SceneObject.MakeRect("Lines", lines.Transform).RectTransform, 17, TextAlign.Top, Font.Regular);
        text.Content = message;
        text.HasAutoHeight = true;
        text.Color = Palette.Dim;
        // Arrange the lines now, because the next line reads their height.
        lines.Arrange();
        // A message 300 high gets an area of 300; one of 900 gets 480 and scrolls. The width can
        // be 0 here, because the column stretches its children across.
        area.SizeDelta = new Vector2(0, Math.Min(MaxTextHeight, lines.Object.RectTransform.Size.Y));
    }

    private static void AddButtons(RectTransform body, IReadOnlyList<scnEditor.NotificationAction> actions)
    {
        RectTransform row = SceneObject.MakeRect("Actions", body).RectTransform;
        row.SizeDelta = new Vector2(0, 42);
        row.Add<Layout>().Gap = 12;
        foreach (scnEditor.NotificationAction action in actions)
        {
            RectTransform area = SceneObject.MakeRect(action.text, row).RectTransform;
            area.AnchorMin = Vector2.Zero;
            area.AnchorMax = Vector2.UnitX;
            area.SizeDelta = new Vector2(0, 42);
            // The accent marks the last action, the same one that Dismiss runs.
            Widgets.TextButton(area, action.text, isAccent: action == actions[^1]).Clicked += action.action;
        }
    }
}
