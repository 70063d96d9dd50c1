namespace Tessaroon.Engine;

/// <summary>
/// A typeface by family and weight; what it lacks is looked up in the system's fonts. The language ("ja", "ko",
/// "zh-Hans", "zh-Hant") decides between the forms of characters that several share; empty, the text itself does.
/// </summary>
public sealed record Font(string Family, int Weight, string Language = "")
{
    public static readonly Font Regular = new("OpenSans", 400);
    public static readonly Font SemiBold = new("OpenSans", 600);
    public static readonly Font Bold = new("OpenSans", 700);

    /// <summary>For texts that neither name a language nor show one, such as a title of Chinese characters alone.</summary>
    public static string UsualLanguage { get; set; } = "";
}
