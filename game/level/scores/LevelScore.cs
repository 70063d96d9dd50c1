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
    public ExpectedTile[] Tiles { get; init; } = [];

    /// <summary>About three milliseconds in fast songs.</summary>
    private const double MinToleranceBeats = 0.01;

    /// <summary>Sections without gaps between them, from the start of the path, given by their last tiles.</summary>
    public static (int First, int Last)[] AdjacentSections(params int[] lastTiles) =>
        [.. lastTiles.Select((last, i) => (i == 0 ? 0 : lastTiles[i - 1], last))];

    /// <summary>Describes where a path doesn't match this score, with a line for each mistake.</summary>
    public IEnumerable<string> FindMismatches(IReadOnlyList<PathTile> path)
    {
        int last = Sections.Select(static section => section.Last).Concat(Tiles.Select(static tile => tile.Tile)).Max();
        if (last >= path.Count) yield return $"The road ends with tile {path.Count - 1}: {last} is expected";
        // A midspin passes too quickly to show a grade, and no run can begin on it.
        foreach (int tile in Sections.SelectMany(static section => new[] { section.First, section.Last }).Distinct())
            if (tile < path.Count && path[tile].IsMidspin) yield return $"Tile {tile} is a midspin and bounds a section";
        foreach (ExpectedTile expected in Tiles.OrderBy(static tile => tile.Tile))
        {
            if (expected.Tile >= path.Count) yield break;
            foreach (string mismatch in FindMismatches(expected, path)) yield return $"Tile {expected.Tile} {mismatch}";
        }
    }

    private static IEnumerable<string> FindMismatches(ExpectedTile expected, IReadOnlyList<PathTile> path)
    {
        PathTile tile = path[expected.Tile];
        double beats = expected.Tile + 1 < path.Count ? path[expected.Tile + 1].Beat - tile.Beat : 0;
        if (expected.Beat is { } beat && Math.Abs(tile.Beat - beat) > Math.Max(MinToleranceBeats, expected.ToleranceBeats))
            yield return $"lies on beat {FormatBeat(tile.Beat)}, not {(expected.ToleranceBeats > 0 ? "near " : "")}{FormatBeat(beat)}"
                + DescribeTileOnBeat(path, beat);
        if (expected.BeforeBeat is { } limit && tile.Beat > limit - MinToleranceBeats)
            yield return $"lies on beat {FormatBeat(tile.Beat)}, not before {FormatBeat(limit)}";
        if (expected.HoldBeats is { } held && !(tile.IsHold && Math.Abs(beats - held) < MinToleranceBeats))
            yield return tile.IsHold ? $"is held for {FormatBeat(beats)} beats, not for {FormatBeat(held)}"
                : $"is no hold, not a hold of {FormatBeat(held)}";
        if (expected.FreeRoamBeats is { } roamed && !(tile.FreeRoamSize.Columns > 0 && Math.Abs(beats - roamed) < MinToleranceBeats))
            yield return $"opens {(tile.FreeRoamSize.Columns > 0 ? $"a field for {FormatBeat(beats)} beats" : "no field")}, "
                + $"not one for {FormatBeat(roamed)}";
        if (tile.FreeRoamSize.Columns < expected.MinFreeRoamSize.Columns || tile.FreeRoamSize.Rows < expected.MinFreeRoamSize.Rows)
            yield return $"has a field of {tile.FreeRoamSize}, which is smaller than {expected.MinFreeRoamSize}";
        if (expected.IsMidspin is { } isMidspin && isMidspin != tile.IsMidspin)
            yield return tile.IsMidspin ? "is a midspin" : "is no midspin";
        if (expected.Planets is { } planets && planets != tile.Planets)
            yield return $"has {tile.Planets} planets, not {planets}";
    }

    /// <summary>
    /// Names the tile that is on this beat, if there is one. Its number shows how many tiles too many or too few the path has
    /// before it.
    /// </summary>
    private static string DescribeTileOnBeat(IReadOnlyList<PathTile> path, double beat)
    {
        int index = path.TakeWhile(tile => tile.Beat < beat - MinToleranceBeats).Count();
        return index < path.Count && Math.Abs(path[index].Beat - beat) < MinToleranceBeats ? $", where tile {index} lies" : "";
    }

    private static string FormatBeat(double beat) => Math.Round(beat, 3).ToString(CultureInfo.InvariantCulture);
}
