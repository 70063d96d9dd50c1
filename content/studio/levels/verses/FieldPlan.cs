namespace Tessaroon.Studio;

/// <summary>
/// An open field in the road of a <see cref="WorldLevel"/>, drawn row by row from above: "." is a tile, "*" one with something on it, "@"
/// one that turns the planets round, and " " a hole. The first and the last column are the road's: a ">" where it comes in, and one where
/// it goes on.
/// </summary>
public sealed record FieldPlan(params string[] Rows)
{
    private const char Gate = '>', Hole = ' ', Thing = '*', Turn = '@';

    /// <summary>So long before the next note the planets are led back to the road.</summary>
    public int OutBeats { get; init; } = 3;

    public int Columns => Rows[0].Length - 2;
    /// <summary>From the row where one comes in, in tiles.</summary>
    public int Top => Rows.Length - 1 - Entry;
    /// <summary>From the row where one comes in to that where the road goes on, in tiles.</summary>
    public int Climb => RowOf(Columns + 1) - Entry;
    /// <summary>What stands on tiles, from the one where one comes in.</summary>
    public IEnumerable<(int X, int Y)> Things => Find(Thing).Select(place => (place.X, place.Y - Entry));

    private int Entry => RowOf(0);

    public void Open(Road road) => road.OpenField(Columns, Rows.Length, Entry, OutBeats, Climb);

    /// <summary>Gives the field of a tile its look, its holes and its turns.</summary>
    public void Cut(LevelSheet sheet, int tile, string color)
    {
        sheet.Add(tile, "ColorTrack", ("trackColor", color), ("trackStyle", "Gems"), ("justThisTile", true));
        foreach ((int x, int y) in Find(Hole)) sheet.Add(tile, "FreeRoamRemove", ("position", new[] { x, y }), ("size", new[] { 1, 1 }));
        foreach ((int x, int y) in Find(Turn)) sheet.Add(tile, "FreeRoamTwirl", ("position", new[] { x, y }));
    }

    /// <summary>Rows count from below.</summary>
    private int RowOf(int column) => Rows.Length - 1 - Array.FindIndex(Rows, row => row[column] == Gate);

    private IEnumerable<(int X, int Y)> Find(char sign) =>
        from y in Enumerable.Range(0, Rows.Length)
        from x in Enumerable.Range(0, Columns)
        where Rows[^(y + 1)][x + 1] == sign
        select (x, y);
}
