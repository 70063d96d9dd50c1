namespace Tessaroon;

/// <summary>
/// One table of texts in all languages, as its file has them: a line "key = English text", below it, indented, a line
/// "Language = text" for each translation. "#" begins a remark, "\n" breaks a line of the text.
/// </summary>
internal sealed class TextTable
{
    private static readonly int languageCount = Enum.GetValues<LangCode>().Length;

    private readonly Dictionary<string, string?[]> texts = [];

    public IReadOnlyCollection<string> Keys => texts.Keys;

    /// <summary>The English text where the language has none; null for an unknown key.</summary>
    public string? Find(string key, LangCode language) =>
        texts.TryGetValue(key, out string?[]? columns) ? columns[(int)language] ?? columns[(int)LangCode.English] : null;

    /// <summary>Adds the texts of a file; of two equal keys the later one wins.</summary>
    public void Read(string file, string name)
    {
        string?[]? columns = null;
        int number = 0;
        foreach (ReadOnlySpan<char> line in file.AsSpan().EnumerateLines())
        {
            number++;
            if (line.IsWhiteSpace() || line.TrimStart()[0] == '#') continue;
            int equals = line.IndexOf('=');
            if (equals < 0)
            {
                Log.Warning($"{name}, line {number}: \"{line}\" has no \"=\" and is left out");
                continue;
            }
            string left = line[..equals].Trim().ToString(), text = line[(equals + 1)..].Trim().ToString().Replace("\\n", "\n");
            if (!char.IsWhiteSpace(line[0]))
            {
                texts[left] = columns = new string?[languageCount];
                columns[(int)LangCode.English] = text;
            }
            else if (columns == null || !Enum.TryParse(left, out LangCode language))
                Log.Warning($"{name}, line {number}: \"{left}\" is no language and is left out");
            else if (text != Localization.EmptyCell) columns[(int)language] = text;
        }
    }
}
