namespace Tessaroon.Engine;

/// <summary>
/// A typeface by family and weight. Characters that it lacks come from the system's fonts. The language ("ja", "ko", "zh-Hans",
/// "zh-Hant") selects the form of characters that several languages share; if it is empty, it is guessed from the text.
/// </summary>
public sealed record Font(string Family, int Weight, string Language = "")
{
    public static readonly Font Regular = new("OpenSans", 400);
    public static readonly Font SemiBold = new("OpenSans", 600);
    public static readonly Font Bold = new("OpenSans", 700);

    /// <summary>Language of texts that neither name one nor reveal it, such as a title with only Chinese characters.</summary>
    public static string DefaultLanguage { get; set; } = "";
}
