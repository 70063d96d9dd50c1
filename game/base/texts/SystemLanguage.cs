namespace Tessaroon;

/// <summary>The languages a system may run in, as far as texts or saves know them; saved by name.</summary>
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
