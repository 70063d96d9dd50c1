namespace Tessaroon;

/// <summary>
/// Shows a text in a round window. Each line is as wide as the circle allows at its height, and shrinks on its own if it is too
/// long. The source text itself isn't drawn.
/// </summary>
public sealed class RoundWindowText : QuorBase
{
    private const float Radius = 76, LineHeightFactor = 1.22f, MinFontSize = 11, DefaultFontSize = 20;
    /// <summary>Font sizes of four lines, which are the results of a completed world.</summary>
    private static readonly float[] resultFontSizes = [15, 19, 15, 20];

    public Text source = null!;
    private readonly List<Text> lines = [];
    private string? lastContent;
    private Color lastColor;

    public override void LateUpdate()
    {
        // The source is inactive while medals are shown instead: the player's, or those that a locked world requires.
        string content = source.Object.IsActive ? source.Content : "";
        if (lastContent == content && lastColor == source.Color) return;
        (lastContent, lastColor) = (content, source.Color);
        string[] textLines = lastContent.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        while (lines.Count < textLines.Length) lines.Add(MakeLine());
        for (int i = 0; i < lines.Count; i++) lines[i].Object.SetActive(i < textLines.Length);
        if (textLines.Length == 1) SetLine(0, textLines[0], DefaultFontSize, 0, maxRows: 2);
        else
        {
            float[] fontSizes = textLines.Length == resultFontSizes.Length ? resultFontSizes : [.. textLines.Select(static _ => DefaultFontSize)];
            float top = LineHeightFactor * fontSizes.Sum() / 2;
            for (int i = 0; i < textLines.Length; i++)
            {
                SetLine(i, textLines[i], fontSizes[i], top - LineHeightFactor * fontSizes[i] / 2, maxRows: 1);
                top -= LineHeightFactor * fontSizes[i];
            }
        }
    }

    /// <param name="fontSize">The font size, if the line has enough room for it.</param>
    /// <param name="y">The middle of the line, relative to that of the window.</param>
    /// <param name="maxRows">If there is more than one, the text may wrap.</param>
    private void SetLine(int index, string content, float fontSize, float y, int maxRows)
    {
        Text line = lines[index];
        float height = maxRows * LineHeightFactor * fontSize;
        // Letters don't fill the corners of their line, so these may reach beyond the circle.
        float cornerY = MathF.Abs(y) + height / 2 - 0.22f * fontSize;
        line.RectTransform.AnchoredPosition = new Vector2(0, y);
        line.RectTransform.SizeDelta =
            new Vector2(2 * MathF.Sqrt(Math.Max(1, Radius * Radius - cornerY * cornerY)), maxRows * 1.5f * fontSize);
        line.Size = fontSize;
        line.Wraps = maxRows > 1;
        line.MinFontSize = MinFontSize;
        line.Content = content;
        line.Color = source.Color;
    }

    private Text MakeLine()
    {
        Text line = WorldTexts.AddTo(
            Widgets.Area(Transform, "Line", new Vector2(0.5f), Vector2.Zero, Vector2.Zero), DefaultFontSize, Color.White);
        QelString.SetLocalizedFont(line);
        return line;
    }
}
