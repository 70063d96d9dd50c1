namespace Tessaroon;

/// <summary>What the song, path and script of T9 must agree on.</summary>
public static class PondScore
{
    private const int ChangeTile = 37, EndTile = 64;

    public static readonly LevelScore Normal = new()
    {
        Tempo = new((0, 120), (32, 90)),
        Sections = LevelScore.AdjacentSections(ChangeTile, EndTile),
        Tiles = [new(ChangeTile) { Beat = 32 }, new(EndTile) { Beat = 56 }],
    };
}
