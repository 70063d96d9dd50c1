namespace Tessaroon;

/// <summary>The text tables. Files with a section's name belong to it, others to <see cref="Translations"/>.</summary>
public enum LangSection
{
    Translations = 0,
    /// <summary>Descriptions of featured level files.</summary>
    FeaturedClassic = 689075173,
    FeaturedTech = 1941387755,
}
