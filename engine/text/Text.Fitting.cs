namespace Tessaroon.Engine;

/// <summary>Letters and room: either the room follows the letters, or what has no room is left out.</summary>
public sealed partial class Text
{
    private const char Dots = '…';
    /// <summary>No place has room for more, and a stranger's file may hold a book.</summary>
    private const int MostLetters = 2000;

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
    public void ShowWhatFits(string words, Func<string, string>? frame = null)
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
            if (letters > 0 && char.IsHighSurrogate(words[letters - 1])) letters--;
            string shown = letters == words.Length ? words : words[..letters].TrimEnd() + Dots;
            Content = frame == null ? shown : frame(shown);
        }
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
