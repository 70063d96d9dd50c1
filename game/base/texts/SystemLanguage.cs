namespace Tessaroon;

/// <summary>System languages that the game distinguishes. Saves store them by name.</summary>
public enum SystemLanguage
{
    Unknown = 0,
    English,
    Chinese,
    ChineseSimplified,
    ChineseTraditional,
    Korean,
    Japanese,
    Spanish,
    Portuguese,
    French,
    Polish,
    Romanian,
    Russian,
    Vietnamese,
    Czech,
    German,
    Ukrainian,
}
