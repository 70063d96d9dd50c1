namespace Tessaroon.Studio;

/// <summary>
/// A line that begins in a boat. The planets have come aboard on the last note before it. Its first notes are strokes of the
/// oars, on which the planets change seats. Then they go ashore, unless the song ends aboard.
/// </summary>
/// <param name="Strokes">The number of notes that are strokes.</param>
/// <param name="Tiles">How far the boat carries the planets, in tiles.</param>
public sealed record Crossing(int Strokes, double Tiles)
{
    public const string Ease = "OutSine";
    /// <summary>The first tiles on the shore appear this many beats ahead, so that they are visible all the way.</summary>
    private const double ShoreBeats = 12;
    private const int ShoreTiles = 4;

    /// <summary>
    /// Whether the boat goes up instead of to the right. The planets must then come aboard and go ashore in a rest: elsewhere,
    /// the notes determine the direction of the path.
    /// </summary>
    public bool IsUpwards { get; init; }
    /// <summary>Whether the song ends aboard, on one more note after the boat has come to rest.</summary>
    public bool IsLast { get; init; }

    public double HeadDeg => IsUpwards ? 90 : 0;

    /// <summary>The number of notes that are played aboard, without the one on which the planets come aboard.</summary>
    private int Notes => IsLast ? Strokes + 1 : Strokes;

    /// <summary>The tiles that are the boat's seats: from the one on which the planets come aboard to the last one.</summary>
    /// <param name="first">The line's first tile.</param>
    public (int From, int To) Aboard(int first) => (first - 1, first + Notes - 1);

    /// <summary>How far the boat has moved after a share of its way, in tiles to the right and up.</summary>
    public (double X, double Y) At(double share) => IsUpwards ? (0, Tiles * share) : (Tiles * share, 0);

    /// <summary>
    /// Index and length in beats of each stroke, and the share of the way that the boat has covered at its end.
    /// </summary>
    public IEnumerable<(int Stroke, double Beats, double Share)> Surges(IEnumerable<Note> tune)
    {
        Note[] strokes = [.. tune.Take(Strokes)];
        double end = strokes[^1].Beat + strokes[^1].Beats;
        return strokes.Select((note, i) => (i, note.Beats, (note.Beat + note.Beats) / end));
    }

    /// <param name="road">The path, which already contains the line.</param>
    /// <param name="first">The line's first tile.</param>
    public void Board(Road road, int first)
    {
        (int seat, int last) = Aboard(first);
        road.BendAfter(seat, HeadDeg);
        road.Row(seat, last);
        if (IsLast) return;
        (double x, double y) = At(1);
        road.BendAfter(last, 0);
        road.Jump(last, x, y);
    }

    /// <summary>Hides the tiles that are the boat's seats, and moves them along with the boat drawn in their place.</summary>
    public void Sail(LevelSheet sheet, int first, Phrase tune, (string Way, double Beats) coming, (string Way, double Beats) going)
    {
        (int seat, int last) = Aboard(first);
        for (int tile = seat; tile <= last; tile++) sheet.Add(tile, "PositionTrack", ("opacity", 0), ("justThisTile", true));
        Animate(seat, "None", 0, "None");
        if (!IsLast)
        {
            Animate(last + 1, coming.Way, ShoreBeats, going.Way);
            Animate(last + 1 + ShoreTiles, coming.Way, coming.Beats, going.Way);
        }
        foreach ((int stroke, double beats, double share) in Surges(tune.Steps))
        {
            (double x, double y) = At(share);
            sheet.Add(first + stroke, "MoveTrack", ("startTile", new object[] { -1 - stroke, "ThisTile" }),
                ("endTile", new object[] { Notes - 1 - stroke, "ThisTile" }), ("duration", beats), ("positionOffset", new[] { x, y }), ("ease", Ease));
        }

        void Animate(int tile, string comes, double aheadBeats, string goes) => sheet.Add(tile, "AnimateTrack", ("trackAnimation", comes),
            ("beatsAhead", aheadBeats), ("trackDisappearAnimation", goes), ("beatsBehind", going.Beats));
    }
}
