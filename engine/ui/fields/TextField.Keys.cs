/*
 * Turns pointer and key input into caret moves and changes of the edited text. Pointer handlers
 * convert a world position to a character index and move the caret there. TakeKeys runs commands
 * or typed text first, then the moving and deleting keys, and compares the state before and after
 * to decide whether to redraw, restart the blinking and raise Changed.
 */
using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Keys and pointer of a field that is edited.</summary>
public sealed partial class TextField
{
    private const double DoubleClickSeconds = 0.35;

    /// <summary>
    /// Negative infinity makes the first interval infinite, so the first click can't count as a
    /// double click.
    /// </summary>
    [NotCopied] private double lastClick = double.NegativeInfinity;

    public override bool OnPointerDown(PointerEvent pointer)
    {
        if (pointer.Button != 0) return false;
        // Read before the base call, which can begin the edit, to tell the click that begins it
        // from a later one.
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
        // Anchors the mark where the button went down, not where the pointer has got to since;
        // OnDrag then moves only the caret.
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
        // The shown text can be longer than the edited one while input is unfinished: with 5
        // characters and 3 unfinished ones, index 7 becomes 5.
        return Math.Min(Letters.CharacterAt(new Vector2(local.X, local.Y)), edited.Text.Length);
    }

    private void TakeKeys()
    {
        string text = edited.Text;
        (int caret, int anchor, int unfinished) = (edited.Caret, edited.Anchor, Letters.Content.Length - text.Length);
        if (Input.IsControlHeld || Input.IsCommandHeld) TakeCommands();
        else if (Input.Typed.Length > 0) edited.Insert(Input.Typed);
        // Skipped also when unfinished input has only just ended, because the key that ended it,
        // such as Return, would otherwise act on the field too.
        if (unfinished == 0 && Input.Unfinished.Length == 0) TakeMoves();
        if (edited.Text != text || unfinished != Input.Unfinished.Length || Input.Unfinished.Length > 0) ShowText();
        if ((caret, anchor) != (edited.Caret, edited.Anchor)) Blink();
        // Compares with the text at the start, so several edits in one call raise one event, and
        // so does Escape when it restores a different text.
        if (edited.Text != text) Changed?.Invoke(edited.Text);
    }

    private void TakeCommands()
    {
        if (Input.WentDown(KeyCode.A)) edited.MarkAll();
        if (Input.WentDown(KeyCode.C) || Input.WentDown(KeyCode.X))
        {
            if (edited.HasMark) Clipboard.Text = edited.Marked;
            // Copying comes first because this removes the mark; with a mark, the direction
            // doesn't matter.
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
        if (Input.WentDownOrRepeats(KeyCode.LeftArrow)) edited.Move(-1, wholeWord, marks);
        if (Input.WentDownOrRepeats(KeyCode.RightArrow)) edited.Move(1, wholeWord, marks);
        if (Input.WentDownOrRepeats(KeyCode.UpArrow)) MoveLine(-1, marks);
        if (Input.WentDownOrRepeats(KeyCode.DownArrow)) MoveLine(1, marks);
        if (Input.WentDown(KeyCode.Home)) MoveToEdge(isEnd: false, marks);
        if (Input.WentDown(KeyCode.End)) MoveToEdge(isEnd: true, marks);
        if (Input.WentDown(KeyCode.Escape)) Leave();
        if (!Input.WentDown(KeyCode.Return) && !Input.WentDown(KeyCode.KeypadEnter)) return;
        // Control with Return takes the other branch even in a multi-line field. There the edit
        // ends before Confirmed is raised, so handlers find it finished.
        if (IsMultiline && !Input.IsControlHeld) edited.Insert("\n");
        else
        {
            EndEdit();
            Confirmed?.Invoke();
        }
    }

    /// <summary>Back to what was there before the edit, unless that would throw away lines.</summary>
    private void Leave()
    {
        if (!IsMultiline) edited.Replace(before);
        ShowText();
        LoseFocus();
    }

    private void MoveLine(int direction, bool marks)
    {
        // Beyond the first or last line, the caret goes to the start or end of the text. Otherwise
        // it keeps its X and aims at half the height of the target line, clear of the borders with
        // its neighbours.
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
        TextLine line = Letters.Line(index);
        // Stops before the last character of each line but the last, to stay off the next line:
        // first character 10 and count 6 give 15, or 16 in the last line.
        int end = line.FirstCharacter + line.CharacterCount - (index < Letters.LineCount - 1 ? 1 : 0);
        edited.MoveTo(isEnd ? end : line.FirstCharacter, marks);
    }

    private void Blink() => blinkStart = Time.RealNow;
}
