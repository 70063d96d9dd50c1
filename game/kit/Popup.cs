namespace Tessaroon;

/// <summary>A modal window that drops from above over the dimmed screen.</summary>
public sealed class Popup : Component
{
    private const int SortingOrder = 400;
    private const float AnimationSeconds = 0.25f, DropHeight = 80, BackdropAlpha = 0.55f;
    private const float SidePadding = 32, MaxTextHeight = 400;

    private static Popup? lastKeyHandler;

    private Image backdrop = null!;
    private InterfaceGroup group = null!;
    private int openedInFrame;
    private Button? lastFocusedAnswer;

    /// <summary>The plate that holds the popup's content.</summary>
    public RectTransform Body { get; private set; } = null!;
    /// <summary>Whether a click outside closes the popup. Off for questions and messages.</summary>
    public bool ClosesOnOutsideClick { get; set; } = true;
    /// <summary>Whether Tab, Left and Right select an answer and Return gives it.</summary>
    public bool HandlesKeys { get; set; }
    /// <summary>Whether Escape closes the popup, if it handles keys.</summary>
    public bool ClosesOnEscape { get; set; }
    public bool IsOpen => Object.ActiveSelf && group.TakesPointer;

    /// <summary>Whether the last popup that handled keys is still open, so that nothing behind it may react to them.</summary>
    public static bool IsAnyHandlingKeys => lastKeyHandler.OrNull() is { IsOpen: true };

    public event Action? Closed;

    /// <summary>Creates a closed popup inside a canvas that fills the screen.</summary>
    public static Popup Make(Transform parent, string name, Vector2 size)
    {
        RectTransform root = Widgets.StretchedArea(parent, name);
        root.Object.SetActive(false);
        root.Add<Canvas>().SortingOrder = SortingOrder;
        Image backdrop = Widgets.Plate(root, Palette.Ink.WithAlpha(BackdropAlpha), cornerRadius: 0);
        var popup = new Popup { group = root.Add<InterfaceGroup>(), backdrop = backdrop };
        popup.Body = Widgets.Area(root, "Body", new Vector2(0.5f), Vector2.Zero, size);
        KitStyle.PanelBackground(popup.Body);
        root.Object.Add(popup);
        return popup;
    }

    /// <summary>Creates a popup that is as high as its column of content. A click outside doesn't close it.</summary>
    public static Popup MakeColumn(Transform parent, string name, float width)
    {
        Popup popup = Make(parent, name, new Vector2(width, 0));
        popup.ClosesOnOutsideClick = false;
        var column = popup.Body.Add<Layout>();
        column.IsVertical = true;
        column.FillsCrossAxis = true;
        column.HasAutoHeight = true;
        (column.Padding, column.Gap) = (new Edges(SidePadding, SidePadding, 24, 30), 14);
        return popup;
    }

    /// <summary>
    /// Creates a question with its answers, the first of which is highlighted. Each answer closes it. The second click of a
    /// double click is ignored, because the first one may have opened the question.
    /// </summary>
    public static Popup MakeQuestion(Transform parent, string title, string message, params (string Key, Action? Do)[] answers)
    {
        Popup popup = MakeColumn(parent, "Question", 500);
        if (title.Length > 0) popup.AddText(title, 24, Font.Bold, Color.White);
        if (message.Length > 0) popup.AddText(message, 16, Font.Regular, Palette.Dim);
        Button[] buttons = popup.AddButtons([.. answers.Select(static answer => answer.Key)]);
        for (int i = 0; i < buttons.Length; i++)
        {
            Action? answer = answers[i].Do;
            buttons[i].Clicked += () =>
            {
                if (Interface.IsSecondClick) return;
                popup.Hide();
                answer?.Invoke();
            };
        }
        return popup;
    }

    /// <summary>Adds a text, limited in height to keep the answers on the screen: levels can have names of any length.</summary>
    public Text AddText(string content, float size, Font font, Color color)
    {
        RectTransform row = AddRow("Text", 0);
        row.SizeDelta = new Vector2(Body.SizeDelta.X - 2 * SidePadding, MaxTextHeight);
        Text text = Widgets.Label(row, size, TextAlign.Centre, font);
        text.ShowTruncated(content);
        (text.Color, text.HasAutoHeight) = (color, true);
        return text;
    }

    public RectTransform AddRow(string name, float height)
    {
        RectTransform row = SceneObject.MakeRect(name, Body).RectTransform;
        row.SizeDelta = new Vector2(0, height);
        return row;
    }

    /// <summary>Adds buttons side by side; the first one is highlighted.</summary>
    public Button[] AddButtons(params string[] keys)
    {
        RectTransform row = AddRow("Answers", 64);
        var layout = row.Add<Layout>();
        (layout.Align, layout.Gap) = (TextAlign.Bottom, 12);
        return Array.ConvertAll(keys, key =>
        {
            RectTransform area = SceneObject.MakeRect(key, row).RectTransform;
            area.AnchorMin = Vector2.Zero;
            area.AnchorMax = Vector2.UnitX;
            area.SizeDelta = new Vector2(0, 42);
            return Widgets.TextButton(area, QelString.Get(key), isAccent: key == keys[0]);
        });
    }

    public void Show()
    {
        Object.SetActive(true);
        openedInFrame = Time.Frame;
        if (HandlesKeys) lastKeyHandler = this;
        Animate(new Vector2(0, DropHeight), Vector2.Zero, alpha: 1, Ease.OutBack);
    }

    public void Hide()
    {
        if (!IsOpen) return;
        if (Interface.Selected?.GetInParents<Popup>() == this) Interface.Selected = null;
        Animate(Vector2.Zero, new Vector2(0, DropHeight), alpha: 0, Ease.InQuad).OnComplete(() => Object.SetActive(false));
        Closed?.Invoke();
    }

    public override void Update()
    {
        if (!IsOpen) return;
        // The key press that opened the popup must not answer it.
        if (HandlesKeys && Time.Frame > openedInFrame) HandleKeys();
        if (!ClosesOnOutsideClick || !Input.WentDown(KeyCode.Mouse0)) return;
        if (Interface.UnderPointer.Count > 0 && Interface.UnderPointer[^1] == backdrop) Hide();
    }

    public override void LateUpdate() => Input.PadsActAsKeys |= HandlesKeys && IsOpen;

    /// <summary>
    /// Focuses the next answer, going round at the ends; if none is focused, the first or (backwards) the last.
    /// </summary>
    public void FocusNext(int step = 1)
    {
        List<Control> answers = [.. Body.Object.GetAllInChildren<Control>()
            .Where(static control => control is { IsInteractable: true, TakesFocus: true, IsAwake: true })];
        if (answers.Count == 0) return;
        int index = answers.FindIndex(static control => control.IsFocused);
        if (index < 0 && step > 0) index = answers.Count - 1;
        answers[(Math.Max(index, 0) + step + answers.Count) % answers.Count].Focus();
    }

    private void HandleKeys()
    {
        // The focus may be in another popup above this one.
        if (Interface.Selected is { } focused && focused.GetInParents<Popup>() != this) return;
        // A click beside the answers removes the focus, so give it back to the answer that had it.
        if (Interface.Selected?.Get<Button>() is { } answer) lastFocusedAnswer = answer;
        else if (Interface.Selected == null && (lastKeyHandler == this || !IsAnyHandlingKeys)) lastFocusedAnswer.OrNull()?.Focus();
        if (ClosesOnEscape && Input.WentDown(KeyCode.Escape)) Hide();
        else if (Input.WentDown(KeyCode.Tab)) FocusNext(Input.IsShiftHeld ? -1 : 1);
        else if (TextField.IsAnyEditing || TextField.WasEditingAtFrameStart) return;
        else if (Input.WentDown(KeyCode.RightArrow)) FocusNext();
        else if (Input.WentDown(KeyCode.LeftArrow)) FocusNext(-1);
        else if (Input.WentDown(KeyCode.Return) || Input.WentDown(KeyCode.KeypadEnter))
        {
            // Unless ClosesOnEscape is set, Return without a focused answer only focuses the first one.
            if (Interface.Selected == null && !ClosesOnEscape) FocusNext();
            else Interface.Submit();
        }
    }

    private Tween Animate(Vector2 from, Vector2 to, float alpha, Ease ease)
    {
        Tweens.Kill(this);
        group.TakesPointer = alpha > 0;
        group.Alpha = 1 - alpha;
        Body.AnchoredPosition = from;
        Tweens.To(() => group.Alpha, value => group.Alpha = value, alpha, AnimationSeconds).WithTarget(this).OnRealTime();
        return Tweens.To(() => Body.AnchoredPosition, position => Body.AnchoredPosition = position, to, AnimationSeconds)
            .WithEase(ease).WithTarget(this).OnRealTime();
    }
}
