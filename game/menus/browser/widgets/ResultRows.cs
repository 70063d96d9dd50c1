namespace Tessaroon;

/// <summary>The player's results in a level: rows with a name on the left and a value on the right.</summary>
public sealed class ResultRows : QuorBase
{
    /// <summary>Separates a name from its value in a text.</summary>
    public const char Value = '\t';

    private const float Pitch = 32, Letters = 16, SmallestLetters = 11, Gap = 12;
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
            string[] parts = lines[i].Split(Value, 2);
            name.Content = parts[0].TrimEnd();
            value.Content = parts.Length > 1 ? parts[1] : "";
            QelString.SetLocalizedFont(name);
            QelString.SetLocalizedFont(value);
            // Long names shrink before they reach the value.
            name.RectTransform.SizeDelta = new Vector2(parts.Length > 1 ? -value.PreferredSize.X - Gap : 0, Pitch);
            line.Object.SetActive(i < lines.Length - 1);
        }
    }

    private (Text, Text, Image) MakeRow(int index)
    {
        RectTransform row = LevelPanelTemplate.Across(Transform, $"Row {index}", 6 - Pitch * index, Pitch);
        Text name = Widgets.Label(LevelPanelTemplate.Across(row, "Name", 0, Pitch), Letters, TextAlign.Left, Font.SemiBold);
        (name.Color, name.Wraps, name.SmallestSize) = (Palette.Dim, false, SmallestLetters);
        Text value = Widgets.Label(LevelPanelTemplate.Across(row, "Value", 0, Pitch), Letters, TextAlign.Right, Font.SemiBold);
        value.Wraps = false;
        Image line = Widgets.Plate(LevelPanelTemplate.Across(row, "Line", -Pitch / 2, 1.5f), Palette.Line.WithAlpha(0.7f), 0);
        line.TakesPointer = false;
        return (name, value, line);
    }
}
