namespace Tessaroon;

/// <summary>
/// What a story level's song, road and staging must agree on, written once: the studio lays song and road by it, the level's
/// script, the pause menu and the tests read it. The beat of each tile is in the tunes that the road follows, and so in the
/// level's file.
/// </summary>
public sealed partial class LevelScore
{
    /// <summary>Beat 0 is where tile 1 lies; the song counts in before it.</summary>
    public required TempoMap Tempo { get; init; }
    /// <summary>The first and the last tile of each graded section. Where sections meet, they share one.</summary>
    public required (int First, int Last)[] Sections { get; init; }
    /// <summary>What the staging expects of single tiles.</summary>
    public FixedTile[] Tiles { get; init; } = [];

    /// <summary>Sections that follow each other without a gap, from the first tile on.</summary>
    public static (int First, int Last)[] Joined(params int[] lastTiles) =>
        [.. lastTiles.Select((last, i) => (i == 0 ? 0 : lastTiles[i - 1], last))];
}
