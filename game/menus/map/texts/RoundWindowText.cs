namespace Tessaroon;

/// <summary>
/// Writes a text into a round window: each line is as wide as the circle leaves it room, and shrinks alone, whatever the language.
/// The text itself stays unseen.
/// </summary>
public sealed class RoundWindowText : QuorBase
{
    private const float Radius = 76, LineShare = 1.22f, SmallestSize = 11, Usual = 20;
    /// <summary>Of four lines, which tell of a world that was won.</summary>
    private static readonly float[] sizesOfFour = [15, 19, 15, 20];

    public Text source = null!;
    private readonly List<Text> lines = [];
    private string? shown;
    private Color shownColor;

    public override void LateUpdate()
    {
        // Medals, and what a locked world asks for, take its place.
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

    /// <param name="index">Of the line.</param>
    /// <param name="words">What it says.</param>
    /// <param name="size">Of its letters, where there is room.</param>
    /// <param name="y">Its middle, from that of the window.</param>
    /// <param name="rows">A sentence may break.</param>
    private void Write(int index, string words, float size, float y, int rows)
    {
        Text line = lines[index];
        float height = rows * LineShare * size;
        // Letters leave the corners of their line free.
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
