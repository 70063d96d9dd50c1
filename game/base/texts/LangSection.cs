namespace Tessaroon;

/// <summary>The text tables; each has a file of its name.</summary>
public enum LangSection
{
    Translations = 0,
    /// <summary>Descriptions of featured level files.</summary>
    FeaturedClassic = 689075173,
    FeaturedTech = 1941387755,
}
