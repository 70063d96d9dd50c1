using System.Globalization;

namespace Tessaroon.Engine;

/// <summary>
/// A text while it is edited, with caret, selection and undo. The caret moves by letters as readers see them, however many
/// characters they consist of.
/// </summary>
public sealed class EditedText
{
    /// <summary>Maximum length of a pasted text if the field has no limit: a whole log would slow down every frame.</summary>
    private const int MaxPastedLength = 100_000;

    private readonly List<(string Text, int Caret)> redoSteps = [], undoSteps = [];
    /// <summary>
    /// Whether a letter was typed last, without replacing a selection. Such letters in a row are undone together.
    /// </summary>
    private bool isTyping;

    public string Text { get; private set; } = "";
    public int Caret { get; private set; }
    /// <summary>The other end of the selection; equal to the caret if nothing is selected.</summary>
    public int Anchor { get; private set; }

    /// <summary>0 is no limit.</summary>
    public int CharacterLimit { get; set; }
    public bool IsMultiline { get; set; }
    /// <summary>Which characters can be entered, such as only digits for a number; all if null.</summary>
    public Func<char, bool>? Accepts { get; set; }

    public int SelectionStart => Math.Min(Caret, Anchor);
    public int SelectionEnd => Math.Max(Caret, Anchor);
    public bool HasSelection => Caret != Anchor;
    public string SelectedText => Text[SelectionStart..SelectionEnd];

    /// <summary>Sets a new text and clears the undo history.</summary>
    public void Replace(string text)
    {
        Text = text;
        Caret = Anchor = text.Length;
        redoSteps.Clear();
        undoSteps.Clear();
        isTyping = false;
    }

    /// <summary>Inserts text in place of the selection.</summary>
    public void Insert(string added)
    {
        string accepted = Filter(added);
        // The clipboard may contain something other than text.
        if (accepted.Length == 0) return;
        bool isLetter = accepted.Length <= 2 && !HasSelection && !char.IsWhiteSpace(accepted[0]);
        SaveUndoStep(joinsPrevious: isLetter && isTyping);
        isTyping = isLetter;
        ReplaceRange(SelectionStart, SelectionEnd, accepted);
    }

    /// <param name="direction">-1 deletes before the caret, 1 after it. If there is a selection, only that is deleted.</param>
    public void Delete(int direction, bool wholeWord = false)
    {
        bool isSign = direction < 0 && !wholeWord && Caret > 0 && IsDeletedSeparately(Text[Caret - 1]);
        int other = HasSelection ? Anchor : isSign ? Caret - 1 : Step(Caret, direction, wholeWord);
        if (other == Caret) return;
        SaveUndoStep(joinsPrevious: false);
        isTyping = false;
        ReplaceRange(Math.Min(Caret, other), Math.Max(Caret, other), "");
    }

    public void Move(int direction, bool wholeWord, bool keepsAnchor)
    {
        if (HasSelection && !keepsAnchor && !wholeWord) MoveTo(direction < 0 ? SelectionStart : SelectionEnd, keepsAnchor: false);
        else MoveTo(Step(Caret, direction, wholeWord), keepsAnchor);
    }

    public void MoveTo(int index, bool keepsAnchor)
    {
        Caret = Math.Clamp(index, 0, Text.Length);
        if (!keepsAnchor) Anchor = Caret;
        isTyping = false;
    }

    public void SelectAll() => (Anchor, Caret, isTyping) = (0, Text.Length, false);

    /// <summary>
    /// Selects the word at a position. If the whole text is a number, selects all of it, with its point and sign.
    /// </summary>
    public void SelectWordAt(int index)
    {
        if (double.TryParse(Text, NumberStyles.Float, CultureInfo.InvariantCulture, out _))
        {
            SelectAll();
            return;
        }
        int start = index, end = index;
        while (start > 0 && IsWord(start - 1)) start--;
        while (end < Text.Length && IsWord(end)) end++;
        Anchor = start;
        Caret = end;
        isTyping = false;
    }

    public bool Undo() => RestoreStep(undoSteps, redoSteps);
    public bool Redo() => RestoreStep(redoSteps, undoSteps);

    private bool RestoreStep(List<(string, int)> from, List<(string, int)> to)
    {
        if (from.Count == 0) return false;
        to.Add((Text, Caret));
        (Text, Caret) = from[^1];
        from.RemoveAt(from.Count - 1);
        Anchor = Caret;
        isTyping = false;
        return true;
    }

    private void SaveUndoStep(bool joinsPrevious)
    {
        if (!joinsPrevious) undoSteps.Add((Text, Caret));
        redoSteps.Clear();
    }

    private void ReplaceRange(int start, int end, string added)
    {
        Text = string.Concat(Text.AsSpan(0, start), added, Text.AsSpan(end));
        Caret = Anchor = start + added.Length;
    }

    private string Filter(string added)
    {
        string clean = added.Replace("\r\n", "\n").Replace('\r', '\n').Replace('\t', ' ');
        if (!IsMultiline) clean = clean.Replace('\n', ' ');
        clean = string.Concat(clean.Where(IsAllowed));
        int available = CharacterLimit > 0 ? Math.Max(0, CharacterLimit - Text.Length + (SelectionEnd - SelectionStart)) : MaxPastedLength;
        if (clean.Length <= available) return clean;
        // Don't cut a surrogate pair in half.
        return clean[..(available > 0 && char.IsHighSurrogate(clean[available - 1]) ? available - 1 : available)];
    }

    private bool IsAllowed(char letter) => (letter == '\n' || !char.IsControl(letter)) && Accepts?.Invoke(letter) != false;

    private int Step(int from, int direction, bool wholeWord)
    {
        if (!wholeWord) return direction < 0 ? LetterBefore(from) : from + LengthAt(from);
        int at = from;
        if (direction < 0)
        {
            while (at > 0 && !IsWord(at - 1)) at--;
            while (at > 0 && IsWord(at - 1)) at--;
            return at;
        }
        while (at < Text.Length && IsWord(at)) at++;
        while (at < Text.Length && !IsWord(at)) at++;
        return at;
    }

    /// <summary>
    /// Whether a character is part of a word. Emoji count as words, and combining signs like the letter before them.
    /// </summary>
    private bool IsWord(int at)
    {
        if (char.IsLetterOrDigit(Text[at]) || Text[at] == '_') return true;
        char first = Text[LetterBefore(at + 1)];
        return char.IsLetterOrDigit(first) || char.GetUnicodeCategory(first) is UnicodeCategory.Surrogate or UnicodeCategory.OtherSymbol;
    }

    /// <summary>
    /// Whether Backspace deletes this character alone and not the whole letter. In the scripts from Hebrew to those of India and
    /// Southeast Asia, each sign of a letter has its own key, and so has the invisible character that separates Persian letters.
    /// Korean is in the same range, but is deleted by syllables.
    /// </summary>
    private static bool IsDeletedSeparately(char character) =>
        character is (>= '\u0590' and <= '\u1DFF' and not (>= '\u1100' and <= '\u11FF')) or '\u200C';

    private int LengthAt(int at) => at >= Text.Length ? 0 : StringInfo.GetNextTextElementLength(Text, at);

    /// <summary>
    /// Start of the letter before a position. Letter boundaries can only be found forwards, so begin at the line's start.
    /// </summary>
    private int LetterBefore(int index)
    {
        if (index <= 1) return 0;
        int at = Text.LastIndexOf('\n', index - 2) + 1;
        while (at + LengthAt(at) < index) at += LengthAt(at);
        return at;
    }
}
