namespace Tessaroon;

/// <summary>
/// T1: inside the clockwork. Sections end on tiles where a tune of the studio's songs <c>Mainspring</c> and
/// <c>MainspringWound</c> begins.
/// </summary>
public static class MainspringScore
{
    public static readonly LevelScore Normal = new()
    {
        Tempo = 166.25,
        Sections = LevelScore.AdjacentSections(61, 100, 137, 177, 211, 223),
        Tiles = [new(1) { Beat = 0 }, new(223) { Beat = 224 }],
    };

    public static readonly LevelScore Extra = new()
    {
        Tempo = 174,
        Sections = LevelScore.AdjacentSections(61, 106, 146, 187, 219, 264, 340, 408),
        Tiles = [new(1) { Beat = 0 }, new(408) { Beat = 380 }],
    };
}
