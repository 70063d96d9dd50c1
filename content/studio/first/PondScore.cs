namespace Tessaroon;

/// <summary>What the song, path and script of T9 must agree on.</summary>
public static class PondScore
{
    private const int Change = 37, End = 64;

    public static readonly LevelScore Normal = new()
    {
        Tempo = new((0, 120), (32, 90)),
        Sections = LevelScore.AdjacentSections(Change, End),
        Tiles = [new(Change) { Beat = 32 }, new(End) { Beat = 56 }],
    };
}
