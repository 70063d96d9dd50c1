namespace Tessaroon.Studio;

/// <summary>
/// An open field in the path of a <see cref="WorldLevel"/>, drawn row by row from the top: "." is a tile, "*" a tile with a lamp,
/// "@" a tile that reverses the planets' direction, and " " a hole. In the first and the last column, ">" marks where the path
/// enters and leaves the field.
/// </summary>
public sealed record FieldPlan(params string[] Rows)
{
    private const char Gate = '>', Hole = ' ', Thing = '*', Turn = '@';

    /// <summary>How many beats before the next note the planets are led back to the path.</summary>
    public int OutBeats { get; init; } = 3;

    public int Columns => Rows[0].Length - 2;
    /// <summary>Height of the top row above the entrance, in tiles.</summary>
    public int Top => Rows.Length - 1 - Entry;
    /// <summary>Height of the exit above the entrance, in tiles.</summary>
    public int Climb => RowOf(Columns + 1) - Entry;
    /// <summary>Positions of the lamps, in tiles from the one that opens the field.</summary>
    public IEnumerable<(int X, int Y)> Things => Find(Thing).Select(place => (place.X, place.Y - Entry));

    private int Entry => RowOf(0);

    public void Open(Road road) => road.OpenField(Columns, Rows.Length, Entry, OutBeats, Climb);

    /// <summary>Sets the look, the holes and the turns of the field that opens on a tile.</summary>
    public void Cut(LevelSheet sheet, int tile, string color)
    {
        sheet.Add(tile, "ColorTrack", ("trackColor", color), ("trackStyle", "Gems"), ("justThisTile", true));
        foreach ((int x, int y) in Find(Hole)) sheet.Add(tile, "FreeRoamRemove", ("position", new[] { x, y }), ("size", new[] { 1, 1 }));
        foreach ((int x, int y) in Find(Turn)) sheet.Add(tile, "FreeRoamTwirl", ("position", new[] { x, y }));
    }

    /// <summary>The row in which a column has its entrance or exit, counted from the bottom.</summary>
    private int RowOf(int column) => Rows.Length - 1 - Array.FindIndex(Rows, row => row[column] == Gate);

    private IEnumerable<(int X, int Y)> Find(char sign) =>
        from y in Enumerable.Range(0, Rows.Length)
        from x in Enumerable.Range(0, Columns)
        where Rows[^(y + 1)][x + 1] == sign
        select (x, y);
}
