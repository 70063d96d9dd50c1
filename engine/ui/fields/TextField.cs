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
    private RectTransform view = null!, sheet = null!;
    private TextMarks marks = null!;
    [NotCopied] private string before = "";
    [NotCopied] private double blinkStart;
    [NotCopied] private bool isWriting;
    /// <summary>The key that gave the field the focus. The character that it types is ignored until it is released.</summary>
    [NotCopied] private KeyCode opener;
    [NotCopied] private int openedInFrame = -1;

    /// <summary>Whether a field was edited when the frame began: the key that ended the edit must not be a command too.</summary>
    public static bool WasAnyEdited { get; private set; }

    /// <summary>Shows the typed text.</summary>
    public Text Letters { get; private set; } = null!;
    /// <summary>Shown while the field is empty.</summary>
    public Text Placeholder { get; private set; } = null!;

    /// <summary>Raised whenever the player changes the text, even by one letter.</summary>
    public event Action<string>? Changed;
    /// <summary>
    /// Raised when the player has finished a change, for example by Return, a click elsewhere or going to the next field.
    /// </summary>
    public event Action<string>? Ended;
    /// <summary>Raised when Return ends the edit, whether the text was changed or not.</summary>
    public event Action? Confirmed;

    private const double DoubleClickSeconds = 0.35;

    [NotCopied] private double lastClick = double.NegativeInfinity;

    /// <summary>Whether a field is being edited now, so that keys are not commands.</summary>
    public static bool IsAnyEdited => Interface.Selected?.Get<TextField>() is { IsEditing: true };

    public bool IsEditing => isWriting && IsFocused && IsInteractable;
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
            before = value;
            ShowText();
        }
    }

    /// <summary>Position of the caret, in characters from the start.</summary>
    public int Caret { get => edited.Caret; set => edited.MoveTo(value, marks: false); }

    /// <summary>Creates a field that fills the rectangle and clips its text.</summary>
    public static TextField Make(RectTransform area, Font font, float size, bool isMultiline = false, float padding = 8)
    {
        var field = new TextField { IsMultiline = isMultiline };
        field.view = SceneObject.Rect("View", area).RectTransform;
        field.view.Stretch(padding);
        // Use less padding above and below, because some letters reach far below their line.
        field.view.SizeDelta = new Vector2(-2 * padding, isMultiline ? -padding : 0);
        field.view.Object.Add<Clip>();
        field.sheet = SceneObject.Rect("Sheet", field.view).RectTransform;
        field.sheet.Stretch();
        field.marks = field.sheet.Add<TextMarks>();
        field.marks.TakesPointer = false;
        field.Placeholder = MakeText(field.view, "Placeholder", font, size, isMultiline);
        field.Letters = MakeText(field.sheet, "Text", font, size, isMultiline);
        field.Letters.ReadsTags = false;
        field.marks.Text = field.Letters;
        area.Object.Add(field);
        field.ShowText();
        return field;
    }

    public void MarkAll()
    {
        edited.MarkAll();
        ShowMarks();
    }

    protected override void OnFocus()
    {
        if (isWriting) return;
        isWriting = true;
        openedInFrame = Time.Frame;
        opener = Input.Pressed.LastOrDefault();
        before = edited.Text;
        Input.TakesText = true;
        // Select a single line, which is often replaced, but not a longer text: the first typed letter would delete all of it.
        if (IsMultiline) edited.MoveTo(edited.Text.Length, marks: false);
        else edited.MarkAll();
        ShowMarks();
    }

    protected override void OnFocusLost() => EndEdit();

    /// <summary>Ends the edit and accepts the text, but leaves the focus where it is, one key from the next field.</summary>
    public void EndEdit()
    {
        if (!isWriting) return;
        isWriting = false;
        Input.TakesText = false;
        edited.MoveTo(0, marks: false);
        ShowText();
        if (edited.Text == before) return;
        before = edited.Text;
        Ended?.Invoke(edited.Text);
    }

    public override void Update()
    {
        if (!IsEditing) return;
        TakeKeys();
        ShowMarks();
        Vector3 place = sheet.ToWorld(new Vector3(Letters.PlaceOf(edited.Caret), 0));
        Input.TextPlace = new Vector2(place.X, place.Y);
    }

    internal static void BeginFrame() => WasAnyEdited = IsAnyEdited;

    private static Text MakeText(RectTransform parent, string name, Font font, float size, bool isMultiline)
    {
        RectTransform area = SceneObject.Rect(name, parent).RectTransform;
        area.Stretch();
        var text = area.Add<Text>();
        (text.Font, text.Size, text.Wraps, text.TakesPointer) = (font, size, isMultiline, false);
        text.Align = isMultiline ? TextAlign.TopLeft : TextAlign.Left;
        return text;
    }

    /// <summary>Shows the text, with the unfinished input of an input method at the caret.</summary>
    private void ShowText()
    {
        string unfinished = IsEditing ? Input.Unfinished : "";
        Letters.Content = unfinished.Length == 0 ? edited.Text : edited.Text.Insert(edited.Caret, unfinished);
        Placeholder.Object.SetActive(Letters.Content.Length == 0);
        ShowMarks();
    }

    private void ShowMarks()
    {
        int unfinished = IsEditing ? Input.Unfinished.Length : 0, caret = edited.Caret + unfinished;
        bool isLit = IsEditing && (Time.RealNow - blinkStart) % (2 * BlinkSeconds) < BlinkSeconds;
        marks.Marked = IsEditing ? (edited.MarkStart, edited.MarkEnd) : default;
        marks.Unfinished = (edited.Caret, caret);
        marks.Caret = isLit && !edited.HasMark ? caret : -1;
        marks.Color = Letters.Color;
        ScrollTo(caret);
    }

    /// <summary>
    /// Scrolls to keep the caret in view. A line that fits isn't scrolled, and after the edit the text returns to its start.
    /// </summary>
    private void ScrollTo(int caret)
    {
        if (!IsEditing)
        {
            sheet.AnchoredPosition = Vector2.Zero;
            return;
        }
        Vector2 room = view.Size, place = Letters.PlaceOf(caret) + sheet.AnchoredPosition;
        Vector2 moved = sheet.AnchoredPosition;
        if (!IsMultiline)
        {
            float width = Letters.PreferredSize.X;
            if (width <= room.X) moved.X = 0;
            else if (place.X < view.Min.X) moved.X += view.Min.X - place.X;
            else if (place.X > view.Max.X - 2) moved.X += view.Max.X - 2 - place.X;
        }
        else
        {
            float height = Letters.Line(Letters.LineOf(caret)).Height;
            if (place.Y < view.Min.Y) moved.Y += view.Min.Y - place.Y;
            else if (place.Y + height > view.Max.Y) moved.Y = MathF.Max(0, moved.Y - (place.Y + height - view.Max.Y));
        }
        sheet.AnchoredPosition = moved;
    }

    public override bool OnPointerDown(PointerEvent pointer)
    {
        if (pointer.Button != 0) return false;
        bool wasEditing = IsEditing;
        // Find the character before the text gets the focus, which scrolls it.
        int place = CharacterAt(pointer);
        base.OnPointerDown(pointer);
        if (!IsEditing) return true;
        bool isDouble = Time.RealNow - lastClick < DoubleClickSeconds;
        lastClick = Time.RealNow;
        // The first click selects all of a single line, ready to be replaced; a drag selects a part of it.
        if (isDouble && wasEditing) edited.MarkWordAt(place);
        else if (wasEditing || IsMultiline) edited.MoveTo(place, marks: wasEditing && Input.IsShiftHeld);
        Blink();
        return true;
    }

    public override bool OnDragBegin(PointerEvent pointer)
    {
        if (!IsEditing || pointer.Button != 0) return false;
        edited.MoveTo(CharacterAt(pointer, atPress: true), marks: false);
        return true;
    }

    public override void OnDrag(PointerEvent pointer)
    {
        if (IsEditing) edited.MoveTo(CharacterAt(pointer), marks: true);
    }

    public override void OnSubmit() => Focus();

    private int CharacterAt(PointerEvent pointer, bool atPress = false)
    {
        Vector3 local = sheet.ToLocal(new Vector3(atPress ? pointer.WorldPressPosition : pointer.WorldPosition, 0));
        return Math.Min(Letters.CharacterAt(new Vector2(local.X, local.Y)), edited.Text.Length);
    }

    private void TakeKeys()
    {
        string text = edited.Text;
        (int caret, int anchor, int unfinished) = (edited.Caret, edited.Anchor, Letters.Content.Length - text.Length);
        if (Input.IsControlHeld || Input.IsCommandHeld) TakeCommands();
        else if (Input.Typed.Length > 0 && !Input.WentDownOrRepeats(opener)) edited.Insert(Input.Typed);
        if (!Input.IsHeld(opener)) opener = KeyCode.None;
        if (unfinished == 0 && Input.Unfinished.Length == 0) TakeMoves();
        if (edited.Text != text || unfinished != Input.Unfinished.Length || Input.Unfinished.Length > 0) ShowText();
        if ((caret, anchor) != (edited.Caret, edited.Anchor)) Blink();
        if (edited.Text != text) Changed?.Invoke(edited.Text);
    }

    private void TakeCommands()
    {
        if (Input.WentDown(KeyCode.A)) edited.MarkAll();
        if (Input.WentDown(KeyCode.C) || Input.WentDown(KeyCode.X))
        {
            if (edited.HasMark) Clipboard.Text = edited.Marked;
            if (edited.HasMark && Input.WentDown(KeyCode.X)) edited.Delete(-1);
        }
        if (Input.WentDownOrRepeats(KeyCode.V)) edited.Insert(Clipboard.Text);
        if (Input.WentDownOrRepeats(KeyCode.Y)) edited.Redo();
        if (!Input.WentDownOrRepeats(KeyCode.Z)) return;
        if (Input.IsShiftHeld) edited.Redo();
        else edited.Undo();
    }

    private void TakeMoves()
    {
        bool marks = Input.IsShiftHeld, wholeWord = Input.IsControlHeld || Input.IsAltHeld;
        if (Input.WentDownOrRepeats(KeyCode.Backspace)) edited.Delete(-1, wholeWord);
        if (Input.WentDownOrRepeats(KeyCode.Delete)) edited.Delete(1, wholeWord);
        if (Input.WentDownOrRepeats(KeyCode.LeftArrow)) edited.Move(-StepToTheRight, wholeWord, marks);
        if (Input.WentDownOrRepeats(KeyCode.RightArrow)) edited.Move(StepToTheRight, wholeWord, marks);
        if (Input.WentDownOrRepeats(KeyCode.UpArrow)) MoveLine(-1, marks);
        if (Input.WentDownOrRepeats(KeyCode.DownArrow)) MoveLine(1, marks);
        if (Input.WentDown(KeyCode.Home)) MoveToEdge(isEnd: false, marks);
        if (Input.WentDown(KeyCode.End)) MoveToEdge(isEnd: true, marks);
        if (Input.WentDown(KeyCode.Escape)) Leave();
        // The key press that gave the field the focus must not end the edit.
        if (Time.Frame == openedInFrame || (!Input.WentDown(KeyCode.Return) && !Input.WentDown(KeyCode.KeypadEnter))) return;
        if (IsMultiline && !Input.IsControlHeld) edited.Insert("\n");
        else
        {
            EndEdit();
            Confirmed?.Invoke();
        }
    }

    /// <summary>The right arrow key goes backwards in the text if the line is read from right to left.</summary>
    private int StepToTheRight => Letters.IsBackwardsAt(edited.Caret) ? -1 : 1;

    /// <summary>
    /// Removes the focus. Also restores the text from before the edit, except in a multi-line field, where much could be lost.
    /// </summary>
    private void Leave()
    {
        if (!IsMultiline) edited.Replace(before);
        ShowText();
        LoseFocus();
    }

    private void MoveLine(int direction, bool marks)
    {
        int line = Letters.LineOf(edited.Caret) + direction;
        if (line < 0 || line >= Letters.LineCount)
        {
            edited.MoveTo(direction < 0 ? 0 : edited.Text.Length, marks);
            return;
        }
        Vector2 place = Letters.PlaceOf(edited.Caret);
        float half = Letters.Line(line).Height / 2;
        edited.MoveTo(
            Letters.CharacterAt(new Vector2(place.X, Letters.PlaceOf(Letters.Line(line).FirstCharacter).Y + half)), marks);
    }

    private void MoveToEdge(bool isEnd, bool marks)
    {
        if (Input.IsControlHeld || !IsMultiline)
        {
            edited.MoveTo(isEnd ? edited.Text.Length : 0, marks);
            return;
        }
        int index = Letters.LineOf(edited.Caret);
        edited.MoveTo(isEnd ? Letters.EndOf(index) : Letters.Line(index).FirstCharacter, marks);
    }

    private void Blink() => blinkStart = Time.RealNow;
}
