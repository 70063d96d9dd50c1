namespace Tessaroon;

/// <summary>One line of news, with the page it leads to and its colours.</summary>
public sealed record NewsData(string text, string url, string defaultColor, string clickableColor, string hoveredColor)
{
    /// <summary>Reads the news in a language. Null if the feed has none, or is invalid.</summary>
    public static NewsData? Read(string feed, SystemLanguage language)
    {
        Dictionary<string, object?>? languages;
        try
        {
            languages = Json.ParseObject(feed);
        }
        catch (FormatException)
        {
            return null;
        }
        if (languages?.GetValueOrDefault(language.ToString()) is not Dictionary<string, object?> entry) return null;
        string GetString(string name) => entry.GetValueOrDefault(name) as string ?? "";
        return new NewsData(GetString("text"), GetString("url"), GetString("defaultColor"), GetString("clickableColor"),
            GetString("hoveredColor"));
    }
}
