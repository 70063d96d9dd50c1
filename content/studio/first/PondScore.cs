namespace Tessaroon;

/// <summary>T9: what the song, the road and everything around it agree on.</summary>
public static class PondScore
{
    private const int Change = 37, End = 64;

    public static readonly LevelScore Normal = new()
    {
        Tempo = new((0, 120), (32, 90)),
        Sections = LevelScore.Joined(Change, End),
        Tiles = [new(Change) { Beat = 32 }, new(End) { Beat = 56 }],
    };
}
