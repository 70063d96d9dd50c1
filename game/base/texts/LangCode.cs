namespace Tessaroon;

/// <summary>The languages of the game's texts. Each has a folder of this name in <c>content/localization</c>.</summary>
public enum LangCode
{
    English = 0,
    Korean = 1,
    ChineseSimplified = 2,
    ChineseTraditional = 3,
    Spanish = 4,
    Portuguese = 5,
    Japanese = 6,
    Polish = 7,
    Russian = 8,
    Romanian = 9,
    Vietnamese = 10,
    French = 11,
    Czech = 12,
    German = 13,
    Ukranian = 14,
}
