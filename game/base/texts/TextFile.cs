namespace Tessaroon;

/// <summary>
/// Reads a file with a line "key = text" for each text. A line that begins with "#" is a comment, and "\n" starts a new
/// line within a text. An indented line "Language = text" translates the key above it, so that a translator can keep everything
/// in one file.
/// </summary>
internal static class TextFile
{
    public static IEnumerable<(string Key, LangCode Language, string Text)> Read(string name, string file, LangCode language)
    {
        string key = "";
        int number = 0;
        foreach (string line in file.Split('\n'))
        {
            number++;
            if (string.IsNullOrWhiteSpace(line) || line.TrimStart()[0] == '#') continue;
            int equals = line.IndexOf('=');
            if (equals < 0)
            {
                Log.Warning($"{name}, line {number}: \"{line.Trim()}\" has no \"=\" and is left out");
                continue;
            }
            string left = line[..equals].Trim(), text = line[(equals + 1)..].Trim().Replace("\\n", "\n");
            LangCode spoken = language;
            if (!char.IsWhiteSpace(line[0])) key = left;
            else if (key.Length == 0 || !Enum.TryParse(left, out spoken))
            {
                Log.Warning($"{name}, line {number}: \"{left}\" is no language and is left out");
                continue;
            }
            if (text.Length > 0 && text != Localization.EmptyCell) yield return (key, spoken, text);
        }
    }
}
