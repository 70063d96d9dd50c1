namespace Tessaroon;

/// <summary>The player's results in a level: rows with a name on the left and a value on the right.</summary>
public sealed class ResultRows : QuorBase
{
    /// <summary>Separates a name from its value in a text.</summary>
    public const char ValueSeparator = '\t';

    private const float RowHeight = 32, TextSize = 16, MinTextSize = 11, Gap = 12;
    private readonly List<(Text Name, Text Value, Image Line)> rows = [];

    /// <param name="text">One line for each row.</param>
    public void Show(string text)
    {
        string[] lines = text.Split('\n');
        while (rows.Count < lines.Length) rows.Add(MakeRow(rows.Count));
        for (int i = 0; i < rows.Count; i++)
        {
            (Text name, Text value, Image line) = rows[i];
            name.Transform.Parent!.Object.SetActive(i < lines.Length);
            if (i >= lines.Length) continue;
            string[] parts = lines[i].Split(ValueSeparator, 2);
            name.Content = parts[0].TrimEnd();
            value.Content = parts.Length > 1 ? parts[1] : "";
            QelString.SetLocalizedFont(name);
            QelString.SetLocalizedFont(value);
            // Long names shrink before they reach the value.
            name.RectTransform.SizeDelta = new Vector2(parts.Length > 1 ? -value.PreferredSize.X - Gap : 0, RowHeight);
            line.Object.SetActive(i < lines.Length - 1);
        }
    }

    private (Text, Text, Image) MakeRow(int index)
    {
        RectTransform row = LevelPanelTemplate.MakeStrip(Transform, $"Row {index}", 6 - RowHeight * index, RowHeight);
        Text name = Widgets.Label(LevelPanelTemplate.MakeStrip(row, "Name", 0, RowHeight), TextSize, TextAlign.Left, Font.SemiBold);
        name.Color = Palette.Dim;
        name.Wraps = false;
        name.MinFontSize = MinTextSize;
        Text value = Widgets.Label(LevelPanelTemplate.MakeStrip(row, "Value", 0, RowHeight), TextSize, TextAlign.Right, Font.SemiBold);
        value.Wraps = false;
        Image line = Widgets.Plate(LevelPanelTemplate.MakeStrip(row, "Line", -RowHeight / 2, 1.5f), Palette.Line.WithAlpha(0.7f), 0);
        line.TakesPointer = false;
        return (name, value, line);
    }
}
