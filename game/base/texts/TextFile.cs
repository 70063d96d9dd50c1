namespace Tessaroon;

/// <summary>
/// Reads a file with a line "key = text" for each text. A line that begins with "#" is a comment, and "\n" starts a new
/// line within a text. An indented line "Language = text" translates the key above it, so that a translator can keep everything
/// in one file.
/// </summary>
internal static class TextFile
{
    public static IEnumerable<(string Key, LangCode Language, string Text)> Read(string name, string content, LangCode language)
    {
        string key = "";
        int lineNumber = 0;
        foreach (string line in content.Split('\n'))
        {
            lineNumber++;
            if (string.IsNullOrWhiteSpace(line) || line.TrimStart()[0] == '#') continue;
            int equals = line.IndexOf('=');
            if (equals < 0)
            {
                Log.Warning($"{name}, line {lineNumber}: \"{line.Trim()}\" has no \"=\" and is left out");
                continue;
            }
            string leftSide = line[..equals].Trim(), text = line[(equals + 1)..].Trim().Replace("\\n", "\n");
            LangCode textLanguage = language;
            if (!char.IsWhiteSpace(line[0])) key = leftSide;
            else if (key.Length == 0 || !Enum.TryParse(leftSide, out textLanguage))
            {
                Log.Warning($"{name}, line {lineNumber}: \"{leftSide}\" is no language and is left out");
                continue;
            }
            if (text.Length > 0 && text != Localization.EmptyCell) yield return (key, textLanguage, text);
        }
    }
}
