using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// A field to write in. It takes the keys from when it gets the focus; Return ends the edit and leaves the focus where it is, or
/// begins a new line where there is room for lines. Escape leaves it, and a single line then is what it was. Make one with <see cref="Make"/>.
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
    /// <summary>The key that gave it the focus writes nothing until it is let go, though its sign comes too.</summary>
    [NotCopied] private KeyCode opener;
    [NotCopied] private int openedInFrame = -1;

    /// <summary>Some field was being edited when the frame began, so the key that ended the edit is no command either.</summary>
    public static bool WasAnyEdited { get; private set; }

    /// <summary>Shows what is written.</summary>
    public Text Letters { get; private set; } = null!;
    /// <summary>Shown while nothing is written.</summary>
    public Text Placeholder { get; private set; } = null!;

    /// <summary>With each letter that the player writes or deletes.</summary>
    public event Action<string>? Changed;
    /// <summary>The player is done with what was changed, by Return, by a click elsewhere or by the next field.</summary>
    public event Action<string>? Ended;
    /// <summary>Return was pressed, changed or not.</summary>
    public event Action? Confirmed;

    private const double DoubleClickSeconds = 0.35;

    [NotCopied] private double lastClick = double.NegativeInfinity;

    /// <summary>Some field is being edited now: keys belong to it, not to commands.</summary>
    public static bool IsAnyEdited => Interface.Selected?.Get<TextField>() is { IsEditing: true };

    public bool IsEditing => isWriting && IsFocused && IsInteractable;
    public bool IsMultiline { get => edited.IsMultiline; init => edited.IsMultiline = value; }
    public int CharacterLimit { get => edited.CharacterLimit; set => edited.CharacterLimit = value; }
    /// <summary>Which characters may be written; all unless set.</summary>
    public Func<char, bool>? Accepts { get => edited.Accepts; set => edited.Accepts = value; }

    /// <summary>What is written. Setting it tells nobody.</summary>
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

    /// <summary>The place of the caret among the characters.</summary>
    public int Caret { get => edited.Caret; set => edited.MoveTo(value, marks: false); }

    /// <summary>Fills the rectangle: a plate, cut to its inside, with the letters on it.</summary>
    public static TextField Make(RectTransform area, Font font, float size, bool isMultiline = false, float padding = 8)
    {
        var field = new TextField { IsMultiline = isMultiline };
        field.view = SceneObject.Rect("View", area).RectTransform;
        field.view.Stretch(padding);
        // Letters with tails reach far below their line.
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
        // A line is often written anew; of many lines one letter would take them all.
        if (IsMultiline) edited.MoveTo(edited.Text.Length, marks: false);
        else edited.MarkAll();
        ShowMarks();
    }

    protected override void OnFocusLost() => EndEdit();

    /// <summary>As Return does: what is written counts, and the focus stays, so that the next field is one key away.</summary>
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

    /// <summary>Unfinished input of an input method stands in the text at the caret until it is done.</summary>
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

    /// <summary>The caret stays in view; a text that fits does not move.</summary>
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
        // Before the focus scrolls the text.
        int place = CharacterAt(pointer);
        base.OnPointerDown(pointer);
        if (!IsEditing) return true;
        bool isDouble = Time.RealNow - lastClick < DoubleClickSeconds;
        lastClick = Time.RealNow;
        // The first click takes a whole line, ready to be written over; a drag marks a part of it.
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
        // The press that opened it does not end it.
        if (Time.Frame == openedInFrame || (!Input.WentDown(KeyCode.Return) && !Input.WentDown(KeyCode.KeypadEnter))) return;
        if (IsMultiline && !Input.IsControlHeld) edited.Insert("\n");
        else
        {
            EndEdit();
            Confirmed?.Invoke();
        }
    }

    /// <summary>Back through the text where it is read from right to left.</summary>
    private int StepToTheRight => Letters.IsBackwardsAt(edited.Caret) ? -1 : 1;

    /// <summary>Back to what was there before the edit, unless that would throw away lines.</summary>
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
