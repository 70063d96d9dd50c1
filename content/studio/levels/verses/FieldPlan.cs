namespace Tessaroon.Studio;

/// <summary>
/// An open field in the path of a <see cref="WorldLevel"/>, drawn row by row from the top: "." is a tile, "*" a tile with a lamp,
/// "@" a tile that reverses the planets' direction, and " " a hole. In the first and the last column, ">" marks where the path
/// enters and leaves the field.
/// </summary>
public sealed record FieldPlan(params string[] Rows)
{
    private const char Gate = '>', Hole = ' ', Lamp = '*', Twirl = '@';

    /// <summary>How many beats before the next note the planets are led back to the path.</summary>
    public int ReturnBeats { get; init; } = 3;

    public int Columns => Rows[0].Length - 2;
    /// <summary>Height of the top row above the entrance, in tiles.</summary>
    public int Top => Rows.Length - 1 - EntryRow;
    /// <summary>Height of the exit above the entrance, in tiles.</summary>
    public int ExitRise => FindGateRow(Columns + 1) - EntryRow;
    /// <summary>Positions of the lamps, in tiles from the one that opens the field.</summary>
    public IEnumerable<(int X, int Y)> Lamps => FindTiles(Lamp).Select(position => (position.X, position.Y - EntryRow));

    private int EntryRow => FindGateRow(0);

    public void AddTo(Road road) => road.OpenField(Columns, Rows.Length, EntryRow, ReturnBeats, ExitRise);

    /// <summary>Sets the look, the holes and the twirls of the field that opens on a tile.</summary>
    public void WriteEvents(LevelDraft draft, int tile, string color)
    {
        draft.Add(tile, "ColorTrack", ("trackColor", color), ("trackStyle", "Gems"), ("justThisTile", true));
        foreach ((int x, int y) in FindTiles(Hole)) draft.Add(tile, "FreeRoamRemove", ("position", new[] { x, y }), ("size", new[] { 1, 1 }));
        foreach ((int x, int y) in FindTiles(Twirl)) draft.Add(tile, "FreeRoamTwirl", ("position", new[] { x, y }));
    }

    /// <summary>The row in which a column has its entrance or exit, counted from the bottom.</summary>
    private int FindGateRow(int column) => Rows.Length - 1 - Array.FindIndex(Rows, row => row[column] == Gate);

    private IEnumerable<(int X, int Y)> FindTiles(char character) =>
        from y in Enumerable.Range(0, Rows.Length)
        from x in Enumerable.Range(0, Columns)
        where Rows[^(y + 1)][x + 1] == character
        select (x, y);
}
