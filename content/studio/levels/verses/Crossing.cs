namespace Tessaroon.Studio;

/// <summary>
/// A line that begins in a boat: the planets have come aboard on the last note before it, and its first notes are strokes of the oars, on
/// which they change seats. Then they go ashore.
/// </summary>
/// <param name="Strokes">So many notes.</param>
/// <param name="Tiles">So far the boat takes them.</param>
public sealed record Crossing(int Strokes, double Tiles)
{
    public const string Ease = "OutSine";
    /// <summary>The first tiles ashore are seen as long as the way there takes.</summary>
    private const double ShoreBeats = 12;
    private const int ShoreTiles = 4;

    /// <summary>The boat goes up: the planets come aboard and go ashore in a rest, or they could not turn.</summary>
    public bool IsUpwards { get; init; }
    /// <summary>The song ends aboard: on one more note, when the boat has come to rest.</summary>
    public bool IsLast { get; init; }

    public double HeadDeg => IsUpwards ? 90 : 0;

    /// <summary>Notes that are played aboard, without the one on which the planets come.</summary>
    private int Notes => IsLast ? Strokes + 1 : Strokes;

    /// <summary>Its seats: the tile on which the planets come aboard, and the last one.</summary>
    /// <param name="first">The line's first tile.</param>
    public (int From, int To) Aboard(int first) => (first - 1, first + Notes - 1);

    /// <summary>After a share of its way, to the right and up, in tiles.</summary>
    public (double X, double Y) At(double share) => IsUpwards ? (0, Tiles * share) : (Tiles * share, 0);

    /// <summary>Each stroke, how many beats it lasts, and after which share of the way the boat comes to rest.</summary>
    public IEnumerable<(int Stroke, double Beats, double Share)> Surges(IEnumerable<Note> tune)
    {
        Note[] strokes = [.. tune.Take(Strokes)];
        double end = strokes[^1].Beat + strokes[^1].Beats;
        return strokes.Select((note, i) => (i, note.Beats, (note.Beat + note.Beats) / end));
    }

    /// <param name="road">On which the line has been laid.</param>
    /// <param name="first">Its first tile.</param>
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

    /// <summary>The seats are tiles that go along with the boat, and one sees the boat in their place.</summary>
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
