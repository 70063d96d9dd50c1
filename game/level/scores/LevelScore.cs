using System.Globalization;

namespace Tessaroon;

/// <summary>
/// What song, path and script of a story level must agree on. The studio generates song and path from it; the level's script and
/// the tests read it. The beat of each tile comes from the tunes that the path follows, and is in the level's file.
/// </summary>
public sealed class LevelScore
{
    /// <summary>Beat 0 is on tile 1; the song's count-in comes before it.</summary>
    public required TempoMap Tempo { get; init; }
    /// <summary>The first and last tile of each graded section. Adjacent sections may share a tile.</summary>
    public required (int First, int Last)[] Sections { get; init; }
    /// <summary>Tiles that the script relies on.</summary>
    public FixedTile[] Tiles { get; init; } = [];

    /// <summary>Tolerance in beats; about three milliseconds in fast songs.</summary>
    private const double Same = 0.01;

    /// <summary>Sections without gaps between them, from the start of the path, given by their last tiles.</summary>
    public static (int First, int Last)[] Joined(params int[] lastTiles) =>
        [.. lastTiles.Select((last, i) => (i == 0 ? 0 : lastTiles[i - 1], last))];

    /// <summary>Describes where a path doesn't match this score, with a line for each mistake.</summary>
    public IEnumerable<string> FaultsOf(IReadOnlyList<RoadTile> road)
    {
        int last = Sections.Select(static section => section.Last).Concat(Tiles.Select(static tile => tile.Tile)).Max();
        if (last >= road.Count) yield return $"The road ends with tile {road.Count - 1}: {last} is expected";
        // A midspin passes too quickly to show a grade, and no run can begin on it.
        foreach (int tile in Sections.SelectMany(static section => new[] { section.First, section.Last }).Distinct())
            if (tile < road.Count && road[tile].IsMidspin) yield return $"Tile {tile} is a midspin and bounds a section";
        foreach (FixedTile wanted in Tiles.OrderBy(static tile => tile.Tile))
        {
            if (wanted.Tile >= road.Count) yield break;
            foreach (string fault in FaultsOf(wanted, road)) yield return $"Tile {wanted.Tile} {fault}";
        }
    }

    private static IEnumerable<string> FaultsOf(FixedTile wanted, IReadOnlyList<RoadTile> road)
    {
        RoadTile tile = road[wanted.Tile];
        double beats = wanted.Tile + 1 < road.Count ? road[wanted.Tile + 1].Beat - tile.Beat : 0;
        if (wanted.Beat is { } beat && Math.Abs(tile.Beat - beat) > Math.Max(Same, wanted.Within))
            yield return $"lies on beat {Text(tile.Beat)}, not {(wanted.Within > 0 ? "near " : "")}{Text(beat)}{Instead(road, beat)}";
        if (wanted.Before is { } limit && tile.Beat > limit - Same)
            yield return $"lies on beat {Text(tile.Beat)}, not before {Text(limit)}";
        if (wanted.HoldBeats is { } held && !(tile.IsHold && Math.Abs(beats - held) < Same))
            yield return tile.IsHold ? $"is held for {Text(beats)} beats, not for {Text(held)}" : $"is no hold, not a hold of {Text(held)}";
        if (wanted.FieldBeats is { } roamed && !(tile.Field.Columns > 0 && Math.Abs(beats - roamed) < Same))
            yield return $"opens {(tile.Field.Columns > 0 ? $"a field for {Text(beats)} beats" : "no field")}, not one for {Text(roamed)}";
        if (tile.Field.Columns < wanted.Field.Columns || tile.Field.Rows < wanted.Field.Rows)
            yield return $"has a field of {tile.Field}, which is smaller than {wanted.Field}";
        if (wanted.IsMidspin is { } isMidspin && isMidspin != tile.IsMidspin)
            yield return tile.IsMidspin ? "is a midspin" : "is no midspin";
        if (wanted.Planets is { } planets && planets != tile.Planets)
            yield return $"has {tile.Planets} planets, not {planets}";
    }

    /// <summary>
    /// Names the tile that is on this beat, if there is one. Its number shows how many tiles too many or too few the path has
    /// before it.
    /// </summary>
    private static string Instead(IReadOnlyList<RoadTile> road, double beat)
    {
        int there = road.TakeWhile(tile => tile.Beat < beat - Same).Count();
        return there < road.Count && Math.Abs(road[there].Beat - beat) < Same ? $", where tile {there} lies" : "";
    }

    private static string Text(double beat) => Math.Round(beat, 3).ToString(CultureInfo.InvariantCulture);
}
