using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// A text field. Editing begins when it gets the focus. Return ends it but keeps the focus; in a multi-line field it adds a line,
/// unless Control is held. Escape removes the focus and, in a single line, restores the previous text. Create it with
/// <see cref="Make"/>.
/// </summary>
public sealed class TextField : Control
{
    private const float BlinkSeconds = 0.53f;

    private readonly EditedText edited = new();
    private RectTransform viewport = null!, content = null!;
    private TextSelection selection = null!;
    [NotCopied] private string textBeforeEdit = "";
    [NotCopied] private double blinkStart;
    [NotCopied] private bool hasEditBegun;
    /// <summary>The key that gave the field the focus. The character that it types is ignored until it is released.</summary>
    [NotCopied] private KeyCode focusingKey;
    [NotCopied] private int focusedInFrame = -1;

    /// <summary>Whether a field was edited when the frame began: the key that ended the edit must not be a command too.</summary>
    public static bool WasEditingAtFrameStart { get; private set; }

    /// <summary>Shows the typed text.</summary>
    public Text TextComponent { get; private set; } = null!;
    /// <summary>Shown while the field is empty.</summary>
    public Text Placeholder { get; private set; } = null!;

    /// <summary>Raised whenever the player changes the text, even by one letter.</summary>
    public event Action<string>? Changed;
    /// <summary>
    /// Raised when the player has finished a change, for example by Return, a click elsewhere or going to the next field.
    /// </summary>
    public event Action<string>? ChangeCompleted;
    /// <summary>Raised when Return ends the edit, whether the text was changed or not.</summary>
    public event Action? Submitted;

    private const double DoubleClickSeconds = 0.35;

    [NotCopied] private double lastClickTime = double.NegativeInfinity;

    /// <summary>Whether a field is being edited now, so that keys are not commands.</summary>
    public static bool IsAnyEditing => Interface.Selected?.Get<TextField>() is { IsEditing: true };

    public bool IsEditing => hasEditBegun && IsFocused && IsInteractable;
    public bool IsMultiline { get => edited.IsMultiline; init => edited.IsMultiline = value; }
    public int CharacterLimit { get => edited.CharacterLimit; set => edited.CharacterLimit = value; }
    /// <summary>Which characters can be typed; all unless set.</summary>
    public Func<char, bool>? Accepts { get => edited.Accepts; set => edited.Accepts = value; }

    /// <summary>The text in the field. Setting it raises no event.</summary>
    public string Value
    {
        get => edited.Text;
        set
        {
            if (value == edited.Text) return;
            edited.Replace(value);
            textBeforeEdit = value;
            ShowText();
        }
    }

    /// <summary>Position of the caret, in characters from the start.</summary>
    public int Caret { get => edited.Caret; set => edited.MoveTo(value, keepsAnchor: false); }

    /// <summary>Creates a field that fills the rectangle and clips its text.</summary>
    public static TextField Make(RectTransform area, Font font, float size, bool isMultiline = false, float padding = 8)
    {
        var field = new TextField { IsMultiline = isMultiline };
        field.viewport = SceneObject.MakeRect("View", area).RectTransform;
        field.viewport.Stretch(padding);
        // Use less padding above and below, because some letters reach far below their line.
        field.viewport.SizeDelta = new Vector2(-2 * padding, isMultiline ? -padding : 0);
        field.viewport.Object.Add<Clip>();
        field.content = SceneObject.MakeRect("Sheet", field.viewport).RectTransform;
        field.content.Stretch();
        field.selection = field.content.Add<TextSelection>();
        field.selection.TakesPointer = false;
        field.Placeholder = MakeText(field.viewport, "Placeholder", font, size, isMultiline);
        field.TextComponent = MakeText(field.content, "Text", font, size, isMultiline);
        field.TextComponent.ReadsTags = false;
        field.selection.Text = field.TextComponent;
        area.Object.Add(field);
        field.ShowText();
        return field;
    }

    public void SelectAll()
    {
        edited.SelectAll();
        UpdateSelection();
    }

    protected override void OnFocus()
    {
        if (hasEditBegun) return;
        hasEditBegun = true;
        focusedInFrame = Time.Frame;
        focusingKey = Input.Pressed.LastOrDefault();
        textBeforeEdit = edited.Text;
        Input.IsEditingText = true;
        // Select a single line, which is often replaced, but not a longer text: the first typed letter would delete all of it.
        if (IsMultiline) edited.MoveTo(edited.Text.Length, keepsAnchor: false);
        else edited.SelectAll();
        UpdateSelection();
    }

    protected override void OnFocusLost() => EndEdit();

    /// <summary>Ends the edit and accepts the text, but leaves the focus where it is, one key from the next field.</summary>
    public void EndEdit()
    {
        if (!hasEditBegun) return;
        hasEditBegun = false;
        Input.IsEditingText = false;
        edited.MoveTo(0, keepsAnchor: false);
        ShowText();
        if (edited.Text == textBeforeEdit) return;
        textBeforeEdit = edited.Text;
        ChangeCompleted?.Invoke(edited.Text);
    }

    public override void Update()
    {
        if (!IsEditing) return;
        HandleKeys();
        UpdateSelection();
        Vector3 position = content.ToWorld(new Vector3(TextComponent.CaretPositionAt(edited.Caret), 0));
        Input.CaretPosition = new Vector2(position.X, position.Y);
    }

    internal static void BeginFrame() => WasEditingAtFrameStart = IsAnyEditing;

    private static Text MakeText(RectTransform parent, string name, Font font, float size, bool isMultiline)
    {
        RectTransform area = SceneObject.MakeRect(name, parent).RectTransform;
        area.Stretch();
        var text = area.Add<Text>();
        text.Font = font;
        text.Size = size;
        text.Wraps = isMultiline;
        text.TakesPointer = false;
        text.Align = isMultiline ? TextAlign.TopLeft : TextAlign.Left;
        return text;
    }

    /// <summary>Shows the text, with the unfinished input of an input method at the caret.</summary>
    private void ShowText()
    {
        string unfinished = IsEditing ? Input.UnfinishedText : "";
        TextComponent.Content = unfinished.Length == 0 ? edited.Text : edited.Text.Insert(edited.Caret, unfinished);
        Placeholder.Object.SetActive(TextComponent.Content.Length == 0);
        UpdateSelection();
    }

    private void UpdateSelection()
    {
        int unfinished = IsEditing ? Input.UnfinishedText.Length : 0, caret = edited.Caret + unfinished;
        bool isCaretVisible = IsEditing && (Time.RealNow - blinkStart) % (2 * BlinkSeconds) < BlinkSeconds;
        selection.Selected = IsEditing ? (edited.SelectionStart, edited.SelectionEnd) : default;
        selection.Unfinished = (edited.Caret, caret);
        selection.Caret = isCaretVisible && !edited.HasSelection ? caret : -1;
        selection.Color = TextComponent.Color;
        ScrollTo(caret);
    }

    /// <summary>
    /// Scrolls to keep the caret in view. A line that fits isn't scrolled, and after the edit the text returns to its start.
    /// </summary>
    private void ScrollTo(int caret)
    {
        if (!IsEditing)
        {
            content.AnchoredPosition = Vector2.Zero;
            return;
        }
        Vector2 viewSize = viewport.Size, position = TextComponent.CaretPositionAt(caret) + content.AnchoredPosition;
        Vector2 scrolled = content.AnchoredPosition;
        if (!IsMultiline)
        {
            float width = TextComponent.PreferredSize.X;
            if (width <= viewSize.X) scrolled.X = 0;
            else if (position.X < viewport.Min.X) scrolled.X += viewport.Min.X - position.X;
            else if (position.X > viewport.Max.X - 2) scrolled.X += viewport.Max.X - 2 - position.X;
        }
        else
        {
            float height = TextComponent.Line(TextComponent.LineOf(caret)).Height;
            if (position.Y < viewport.Min.Y) scrolled.Y += viewport.Min.Y - position.Y;
            else if (position.Y + height > viewport.Max.Y) scrolled.Y = MathF.Max(0, scrolled.Y - (position.Y + height - viewport.Max.Y));
        }
        content.AnchoredPosition = scrolled;
    }

    public override bool OnPointerDown(PointerEvent pointer)
    {
        if (pointer.Button != 0) return false;
        bool wasEditing = IsEditing;
        // Find the character before the text gets the focus, which scrolls it.
        int index = CaretIndexAt(pointer);
        base.OnPointerDown(pointer);
        if (!IsEditing) return true;
        bool isDouble = Time.RealNow - lastClickTime < DoubleClickSeconds;
        lastClickTime = Time.RealNow;
        // The first click selects all of a single line, ready to be replaced; a drag selects a part of it.
        if (isDouble && wasEditing) edited.SelectWordAt(index);
        else if (wasEditing || IsMultiline) edited.MoveTo(index, keepsAnchor: wasEditing && Input.IsShiftHeld);
        Blink();
        return true;
    }

    public override bool OnDragBegin(PointerEvent pointer)
    {
        if (!IsEditing || pointer.Button != 0) return false;
        edited.MoveTo(CaretIndexAt(pointer, atPress: true), keepsAnchor: false);
        return true;
    }

    public override void OnDrag(PointerEvent pointer)
    {
        if (IsEditing) edited.MoveTo(CaretIndexAt(pointer), keepsAnchor: true);
    }

    public override void OnSubmit() => Focus();

    private int CaretIndexAt(PointerEvent pointer, bool atPress = false)
    {
        Vector3 local = content.ToLocal(new Vector3(atPress ? pointer.WorldPressPosition : pointer.WorldPosition, 0));
        return Math.Min(TextComponent.CaretIndexAt(new Vector2(local.X, local.Y)), edited.Text.Length);
    }

    private void HandleKeys()
    {
        string text = edited.Text;
        (int caret, int anchor, int unfinished) = (edited.Caret, edited.Anchor, TextComponent.Content.Length - text.Length);
        if (Input.IsControlHeld || Input.IsCommandHeld) HandleShortcuts();
        else if (Input.TypedText.Length > 0 && !Input.WentDownOrRepeats(focusingKey)) edited.Insert(Input.TypedText);
        if (!Input.IsHeld(focusingKey)) focusingKey = KeyCode.None;
        if (unfinished == 0 && Input.UnfinishedText.Length == 0) HandleEditingKeys();
        if (edited.Text != text || unfinished != Input.UnfinishedText.Length || Input.UnfinishedText.Length > 0) ShowText();
        if ((caret, anchor) != (edited.Caret, edited.Anchor)) Blink();
        if (edited.Text != text) Changed?.Invoke(edited.Text);
    }

    private void HandleShortcuts()
    {
        if (Input.WentDown(KeyCode.A)) edited.SelectAll();
        if (Input.WentDown(KeyCode.C) || Input.WentDown(KeyCode.X))
        {
            if (edited.HasSelection) Clipboard.Text = edited.SelectedText;
            if (edited.HasSelection && Input.WentDown(KeyCode.X)) edited.Delete(-1);
        }
        if (Input.WentDownOrRepeats(KeyCode.V)) edited.Insert(Clipboard.Text);
        if (Input.WentDownOrRepeats(KeyCode.Y)) edited.Redo();
        if (!Input.WentDownOrRepeats(KeyCode.Z)) return;
        if (Input.IsShiftHeld) edited.Redo();
        else edited.Undo();
    }

    private void HandleEditingKeys()
    {
        bool keepsAnchor = Input.IsShiftHeld, wholeWord = Input.IsControlHeld || Input.IsAltHeld;
        if (Input.WentDownOrRepeats(KeyCode.Backspace)) edited.Delete(-1, wholeWord);
        if (Input.WentDownOrRepeats(KeyCode.Delete)) edited.Delete(1, wholeWord);
        if (Input.WentDownOrRepeats(KeyCode.LeftArrow)) MoveSideways(-StepToTheRight, wholeWord, keepsAnchor);
        if (Input.WentDownOrRepeats(KeyCode.RightArrow)) MoveSideways(StepToTheRight, wholeWord, keepsAnchor);
        if (Input.WentDownOrRepeats(KeyCode.UpArrow)) MoveLine(-1, keepsAnchor);
        if (Input.WentDownOrRepeats(KeyCode.DownArrow)) MoveLine(1, keepsAnchor);
        if (Input.WentDown(KeyCode.Home)) MoveToEdge(isEnd: false, keepsAnchor);
        if (Input.WentDown(KeyCode.End)) MoveToEdge(isEnd: true, keepsAnchor);
        if (Input.WentDown(KeyCode.Escape)) HandleEscape();
        // The key press that gave the field the focus must not end the edit.
        if (Time.Frame == focusedInFrame || (!Input.WentDown(KeyCode.Return) && !Input.WentDown(KeyCode.KeypadEnter))) return;
        if (IsMultiline && !Input.IsControlHeld) edited.Insert("\n");
        else
        {
            EndEdit();
            Submitted?.Invoke();
        }
    }

    /// <summary>The right arrow key goes backwards in the text if the line is read from right to left.</summary>
    private int StepToTheRight => TextComponent.IsRightToLeftAt(edited.Caret) ? -1 : 1;

    /// <summary>
    /// Removes the focus. Also restores the text from before the edit, except in a multi-line field, where much could be lost.
    /// </summary>
    private void HandleEscape()
    {
        if (!IsMultiline) edited.Replace(textBeforeEdit);
        ShowText();
        LoseFocus();
    }

    /// <summary>On a Mac, the Command key with an arrow key replaces Home and End, which MacBooks don't have.</summary>
    private void MoveSideways(int direction, bool wholeWord, bool keepsAnchor)
    {
        if (Input.IsCommandHeld) MoveToEdge(isEnd: direction > 0, keepsAnchor);
        else edited.Move(direction, wholeWord, keepsAnchor);
    }

    private void MoveLine(int direction, bool keepsAnchor)
    {
        int line = TextComponent.LineOf(edited.Caret) + direction;
        if (line < 0 || line >= TextComponent.LineCount)
        {
            edited.MoveTo(direction < 0 ? 0 : edited.Text.Length, keepsAnchor);
            return;
        }
        Vector2 position = TextComponent.CaretPositionAt(edited.Caret);
        float half = TextComponent.Line(line).Height / 2;
        edited.MoveTo(
            TextComponent.CaretIndexAt(new Vector2(position.X, TextComponent.CaretPositionAt(TextComponent.Line(line).FirstCharacter).Y + half)),
            keepsAnchor);
    }

    private void MoveToEdge(bool isEnd, bool keepsAnchor)
    {
        if (Input.IsControlHeld || !IsMultiline)
        {
            edited.MoveTo(isEnd ? edited.Text.Length : 0, keepsAnchor);
            return;
        }
        int index = TextComponent.LineOf(edited.Caret);
        edited.MoveTo(isEnd ? TextComponent.CaretIndexAtLineEnd(index) : TextComponent.Line(index).FirstCharacter, keepsAnchor);
    }

    private void Blink() => blinkStart = Time.RealNow;
}
