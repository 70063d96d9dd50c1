namespace Tessaroon.Studio;

/// <summary>What stands in the street of <see cref="MorningLevels"/>.</summary>
internal static class MorningPictures
{
    internal static readonly PaperPicture Bottle = new("bottle", "M38 4H62V14H38ZM26 46H74V88Q74 96 66 96H34Q26 96 26 88Z",
        "M40 14H60V22Q74 30 74 46H26Q26 30 40 22Z");
    /// <summary>A shop with a flat above it, and what shines behind its windows.</summary>
    internal static readonly PaperPicture Front = new("front",
        "M2 100V14H98V100ZM14 26V46H30V26ZM42 26V46H58V26ZM70 26V46H86V26ZM14 60V82H58V60ZM70 60V100H86V60Z", "M0 6H100V14H0Z");
    internal static readonly PaperPicture Flat = new("flat", "M14 26H30V46H14ZM42 26H58V46H42ZM70 26H86V46H70Z");
    internal static readonly PaperPicture Shop = new("shop", "M14 60H58V82H14ZM70 60H86V100H70Z");
    internal static readonly PaperPicture Tram = new("tram",
        "M2 80V34Q2 20 10 20H90Q98 20 98 34V80ZM7 32V54H19V32ZM23 32V54H35V32ZM39 32V54H61V32ZM65 32V54H77V32ZM81 32V54H93V32Z",
        "M14 80H26V90H14ZM74 80H86V90H74ZM40 20L50 8L60 20Z");
}
