namespace Tessaroon;

/// <summary>
/// Shows a text in a round window. Each line is as wide as the circle allows at its height, and shrinks on its own if it is too
/// long. The source text itself isn't drawn.
/// </summary>
public sealed class RoundWindowText : QuorBase
{
    private const float Radius = 76, LineShare = 1.22f, SmallestSize = 11, Usual = 20;
    /// <summary>Font sizes of four lines, which are the results of a completed world.</summary>
    private static readonly float[] sizesOfFour = [15, 19, 15, 20];

    public Text source = null!;
    private readonly List<Text> lines = [];
    private string? shown;
    private Color shownColor;

    public override void LateUpdate()
    {
        // The source is inactive while medals are shown instead: the player's, or those that a locked world requires.
        string content = source.Object.IsActive ? source.Content : "";
        if (shown == content && shownColor == source.Color) return;
        (shown, shownColor) = (content, source.Color);
        string[] words = shown.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        while (lines.Count < words.Length) lines.Add(MakeLine());
        for (int i = 0; i < lines.Count; i++) lines[i].Object.SetActive(i < words.Length);
        if (words.Length == 1) Write(0, words[0], Usual, 0, rows: 2);
        else
        {
            float[] sizes = words.Length == sizesOfFour.Length ? sizesOfFour : [.. words.Select(static _ => Usual)];
            float top = LineShare * sizes.Sum() / 2;
            for (int i = 0; i < words.Length; i++)
            {
                Write(i, words[i], sizes[i], top - LineShare * sizes[i] / 2, rows: 1);
                top -= LineShare * sizes[i];
            }
        }
    }

    /// <param name="size">The font size, if the line has enough room for it.</param>
    /// <param name="y">The middle of the line, relative to that of the window.</param>
    /// <param name="rows">If there is more than one, the text may wrap.</param>
    private void Write(int index, string words, float size, float y, int rows)
    {
        Text line = lines[index];
        float height = rows * LineShare * size;
        // Letters don't fill the corners of their line, so these may reach beyond the circle.
        float far = MathF.Abs(y) + height / 2 - 0.22f * size;
        line.RectTransform.AnchoredPosition = new Vector2(0, y);
        line.RectTransform.SizeDelta =
            new Vector2(2 * MathF.Sqrt(Math.Max(1, Radius * Radius - far * far)), rows * 1.5f * size);
        (line.Size, line.Wraps, line.SmallestSize, line.Content, line.Color) = (size, rows > 1, SmallestSize, words, source.Color);
    }

    private Text MakeLine()
    {
        Text line = MapWriting.Write(
            Widgets.Area(Transform, "Line", new Vector2(0.5f), Vector2.Zero, Vector2.Zero), Usual, Color.White);
        QelString.SetLocalizedFont(line);
        return line;
    }
}
