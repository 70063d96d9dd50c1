using System.Globalization;

namespace Tessaroon.Engine;

/// <summary>
/// A text under the hands of somebody who writes: caret, marked part, and the way back. Steps go by what a reader takes for one
/// letter, however many characters it has.
/// </summary>
public sealed class EditedText
{
    /// <summary>What is pasted by mistake may be a whole log, whose letters would all be drawn anew in each picture.</summary>
    private const int MostPasted = 100_000;

    private readonly List<(string Text, int Caret)> undone = [], done = [];
    /// <summary>Letters typed in a row are taken back together.</summary>
    private bool isTyping;

    public string Text { get; private set; } = "";
    public int Caret { get; private set; }
    /// <summary>The other end of the marked part; at the caret when nothing is marked.</summary>
    public int Anchor { get; private set; }

    /// <summary>0 is no limit.</summary>
    public int CharacterLimit { get; set; }
    public bool IsMultiline { get; set; }
    /// <summary>Refuses what the field cannot take, such as letters in a number.</summary>
    public Func<char, bool>? Accepts { get; set; }

    public int MarkStart => Math.Min(Caret, Anchor);
    public int MarkEnd => Math.Max(Caret, Anchor);
    public bool HasMark => Caret != Anchor;
    public string Marked => Text[MarkStart..MarkEnd];

    /// <summary>A new text, with no way back to the one before.</summary>
    public void Replace(string text)
    {
        Text = text;
        Caret = Anchor = text.Length;
        undone.Clear();
        done.Clear();
        isTyping = false;
    }

    /// <summary>In place of the marked part.</summary>
    public void Insert(string added)
    {
        string taken = Filter(added);
        // The clipboard may hold a picture.
        if (taken.Length == 0) return;
        bool isLetter = taken.Length <= 2 && !HasMark && !char.IsWhiteSpace(taken[0]);
        Remember(joins: isLetter && isTyping);
        isTyping = isLetter;
        Put(MarkStart, MarkEnd, taken);
    }

    /// <param name="direction">-1 takes what lies before the caret, 1 what lies behind it; a marked part goes alone.</param>
    public void Delete(int direction, bool wholeWord = false)
    {
        bool isSign = direction < 0 && !wholeWord && Caret > 0 && IsTypedInParts(Text[Caret - 1]);
        int other = HasMark ? Anchor : isSign ? Caret - 1 : Step(Caret, direction, wholeWord);
        if (other == Caret) return;
        Remember(joins: false);
        isTyping = false;
        Put(Math.Min(Caret, other), Math.Max(Caret, other), "");
    }

    public void Move(int direction, bool wholeWord, bool marks)
    {
        if (HasMark && !marks && !wholeWord) MoveTo(direction < 0 ? MarkStart : MarkEnd, marks: false);
        else MoveTo(Step(Caret, direction, wholeWord), marks);
    }

    public void MoveTo(int place, bool marks)
    {
        Caret = Math.Clamp(place, 0, Text.Length);
        if (!marks) Anchor = Caret;
        isTyping = false;
    }

    public void MarkAll() => (Anchor, Caret, isTyping) = (0, Text.Length, false);

    /// <summary>A number is one word, with its point and its sign.</summary>
    public void MarkWordAt(int place)
    {
        if (double.TryParse(Text, NumberStyles.Float, CultureInfo.InvariantCulture, out _))
        {
            MarkAll();
            return;
        }
        int start = place, end = place;
        while (start > 0 && IsWord(start - 1)) start--;
        while (end < Text.Length && IsWord(end)) end++;
        (Anchor, Caret, isTyping) = (start, end, false);
    }

    public bool Undo() => GoBack(done, undone);
    public bool Redo() => GoBack(undone, done);

    private bool GoBack(List<(string, int)> from, List<(string, int)> to)
    {
        if (from.Count == 0) return false;
        to.Add((Text, Caret));
        (Text, Caret) = from[^1];
        from.RemoveAt(from.Count - 1);
        Anchor = Caret;
        isTyping = false;
        return true;
    }

    private void Remember(bool joins)
    {
        if (!joins) done.Add((Text, Caret));
        undone.Clear();
    }

    private void Put(int start, int end, string added)
    {
        Text = string.Concat(Text.AsSpan(0, start), added, Text.AsSpan(end));
        Caret = Anchor = start + added.Length;
    }

    private string Filter(string added)
    {
        string clean = added.Replace("\r\n", "\n").Replace('\r', '\n').Replace('\t', ' ');
        if (!IsMultiline) clean = clean.Replace('\n', ' ');
        clean = string.Concat(clean.Where(IsWanted));
        int room = CharacterLimit > 0 ? Math.Max(0, CharacterLimit - Text.Length + (MarkEnd - MarkStart)) : MostPasted;
        if (clean.Length <= room) return clean;
        // Half of a pair is no letter.
        return clean[..(room > 0 && char.IsHighSurrogate(clean[room - 1]) ? room - 1 : room)];
    }

    private bool IsWanted(char letter) => (letter == '\n' || !char.IsControl(letter)) && Accepts?.Invoke(letter) != false;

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

    /// <summary>Emoji are words too. Their parts, and signs, go with the letter that they belong to.</summary>
    private bool IsWord(int at)
    {
        if (char.IsLetterOrDigit(Text[at]) || Text[at] == '_') return true;
        char first = Text[LetterBefore(at + 1)];
        return char.IsLetterOrDigit(first) || char.GetUnicodeCategory(first) is UnicodeCategory.Surrogate or UnicodeCategory.OtherSymbol;
    }

    /// <summary>
    /// From Hebrew to the scripts of India and Southeast Asia each sign of a letter has a key of its own, and a wrong one is taken back
    /// alone. So has the invisible one that parts Persian letters. Korean lies among them and goes by syllables.
    /// </summary>
    private static bool IsTypedInParts(char character) =>
        character is (>= '\u0590' and <= '\u1DFF' and not (>= '\u1100' and <= '\u11FF')) or '\u200C';

    private int LengthAt(int at) => at >= Text.Length ? 0 : StringInfo.GetNextTextElementLength(Text, at);

    /// <summary>Letters can only be counted forwards; a line is far enough back to begin.</summary>
    private int LetterBefore(int place)
    {
        if (place <= 1) return 0;
        int at = Text.LastIndexOf('\n', place - 2) + 1;
        while (at + LengthAt(at) < place) at += LengthAt(at);
        return at;
    }
}
