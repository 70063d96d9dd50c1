namespace Tessaroon.Engine;

/// <summary>Letters and room: either the room follows the letters, or what has no room is left out.</summary>
public sealed partial class Text
{
    private const char Dots = '…';
    /// <summary>No place has room for more, and a stranger's file may hold a book.</summary>
    private const int MostLetters = 2000;

    /// <summary>Of the letters that are left of a name whose middle gives way.</summary>
    private const float EndShare = 0.4f;

    /// <summary>Between a text and one that gives way to it, in ems.</summary>
    private const float Gap = 0.25f;

    private bool fitsWidth, fitsHeight;

    public bool FitsWidth { get => fitsWidth; set => Rebreak(ref fitsWidth, value); }
    /// <summary>As high as its lines are, broken at its width.</summary>
    public bool FitsHeight { get => fitsHeight; set => Rebreak(ref fitsHeight, value); }

    /// <summary>Left out where its rectangle has no room for both, as a unit gives way to a long number.</summary>
    public Text? GivesWayTo { get; set; }

    /// <summary>Shows words of any length: where the room ends, even at the smallest size, they end in dots.</summary>
    /// <param name="frame">Makes the whole text of them, for words that stand between others or between tags.</param>
    /// <param name="keepsEnd">The middle gives way instead: names of files have their numbers at the end.</param>
    public void ShowWhatFits(string words, Func<string, string>? frame = null, bool keepsEnd = false)
    {
        int fitting = 0, tooMany = Math.Min(words.Length, MostLetters);
        Show(tooMany);
        if (FitsItsRoom) return;
        while (tooMany - fitting > 1)
        {
            int middle = (fitting + tooMany) / 2;
            Show(middle);
            if (FitsItsRoom) fitting = middle;
            else tooMany = middle;
        }
        Show(fitting);

        void Show(int letters)
        {
            string shown = Shorten(words, letters, keepsEnd);
            Content = frame == null ? shown : frame(shown);
        }
    }

    private static string Shorten(string words, int letters, bool keepsEnd)
    {
        if (letters == words.Length) return words;
        int end = keepsEnd ? (int)(EndShare * letters) : 0, start = letters - end;
        if (start > 0 && char.IsHighSurrogate(words[start - 1])) start--;
        if (end > 0 && char.IsLowSurrogate(words[^end])) end--;
        return words[..start].TrimEnd() + Dots + words[^end..].TrimStart();
    }

    private bool HasToGiveWay =>
        GivesWayTo is { } other && other.PreferredSize.X + Gap * size + PreferredSize.X > RectTransform.Size.X;
    private bool FitsItsRoom => LayOut().Fits(RectTransform.Size);

    internal bool Fits(int axis) => axis == 0 ? fitsWidth : fitsHeight;

    internal float ContentSize(int axis) => axis == 0 ? MathF.Ceiling(PreferredSize.X) : MathF.Ceiling(LayOut().Height);

    private void TellLayout()
    {
        if ((fitsWidth || fitsHeight) && Transform.Parent is RectTransform parent) LayoutList.Tell(parent.Layout);
    }
}
