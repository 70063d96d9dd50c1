namespace Tessaroon;

/// <summary>T9: what the song, the road and everything around it agree on.</summary>
public static class PondScore
{
    public static readonly LevelScore Normal = new()
    {
        Tempo = new((0, 120), (32, 90)),
        Sections = LevelScore.Joined(37, 64),
        Tiles = [new(37) { Beat = 32 }, new(64) { Beat = 56 }],
    };
}
