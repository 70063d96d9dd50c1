namespace Tessaroon.Studio;

/// <summary>
/// A line that begins in a boat. The planets have come aboard on the last note before it. Its first notes are strokes of the
/// oars, on which the planets change seats. Then they go ashore, unless the song ends aboard.
/// </summary>
/// <param name="StrokeCount">The number of notes that are strokes.</param>
/// <param name="Distance">How far the boat carries the planets, in tiles.</param>
public sealed record BoatRide(int StrokeCount, double Distance)
{
    public const string Ease = "OutSine";
    /// <summary>The first tiles on the shore appear this many beats ahead, so that they are visible all the way.</summary>
    private const double ShoreBeatsAhead = 12;
    private const int EarlyShoreTileCount = 4;

    /// <summary>
    /// Whether the boat goes up instead of to the right. The planets must then come aboard and go ashore in a rest: elsewhere,
    /// the notes determine the direction of the path.
    /// </summary>
    public bool IsUpwards { get; init; }
    /// <summary>Whether the song ends aboard, on one more note after the boat has come to rest.</summary>
    public bool EndsSong { get; init; }

    public double HeadingDeg => IsUpwards ? 90 : 0;

    /// <summary>The number of notes that are played aboard, without the one on which the planets come aboard.</summary>
    private int NoteCount => EndsSong ? StrokeCount + 1 : StrokeCount;

    /// <summary>The tiles that are the boat's seats: from the one on which the planets come aboard to the last one.</summary>
    /// <param name="firstTile">The line's first tile.</param>
    public (int From, int To) SeatTiles(int firstTile) => (firstTile - 1, firstTile + NoteCount - 1);

    /// <summary>How far the boat has moved after this fraction of its way, in tiles to the right and up.</summary>
    public (double X, double Y) OffsetAt(double progress) => IsUpwards ? (0, Distance * progress) : (Distance * progress, 0);

    /// <summary>
    /// Index and length in beats of each stroke, and the fraction of the way that the boat has covered at its end.
    /// </summary>
    public IEnumerable<(int Stroke, double Beats, double Progress)> FindStrokes(IEnumerable<Note> tune)
    {
        Note[] strokes = [.. tune.Take(StrokeCount)];
        double end = strokes[^1].Beat + strokes[^1].Beats;
        return strokes.Select((note, i) => (i, note.Beats, (note.Beat + note.Beats) / end));
    }

    /// <param name="road">The path, which already contains the line.</param>
    /// <param name="firstTile">The line's first tile.</param>
    public void ApplyTo(Road road, int firstTile)
    {
        (int seat, int last) = SeatTiles(firstTile);
        road.SetDirectionAfterWait(seat, HeadingDeg);
        road.StepBackAndForth(seat, last);
        if (EndsSong) return;
        (double x, double y) = OffsetAt(1);
        road.SetDirectionAfterWait(last, 0);
        road.Jump(last, x, y);
    }

    /// <summary>Hides the tiles that are the boat's seats, and moves them along with the boat drawn in their place.</summary>
    public void WriteEvents(LevelDraft draft, int firstTile, Phrase tune, (string Animation, double Beats) appearance,
        (string Animation, double Beats) disappearance)
    {
        (int seat, int last) = SeatTiles(firstTile);
        for (int tile = seat; tile <= last; tile++) draft.Add(tile, "PositionTrack", ("opacity", 0), ("justThisTile", true));
        Animate(seat, "None", 0, "None");
        if (!EndsSong)
        {
            Animate(last + 1, appearance.Animation, ShoreBeatsAhead, disappearance.Animation);
            Animate(last + 1 + EarlyShoreTileCount, appearance.Animation, appearance.Beats, disappearance.Animation);
        }
        foreach ((int stroke, double beats, double progress) in FindStrokes(tune.PathNotes))
        {
            (double x, double y) = OffsetAt(progress);
            draft.Add(firstTile + stroke, "MoveTrack", ("startTile", new object[] { -1 - stroke, "ThisTile" }),
                ("endTile", new object[] { NoteCount - 1 - stroke, "ThisTile" }), ("duration", beats), ("positionOffset", new[] { x, y }),
                ("ease", Ease));
        }

        void Animate(int tile, string appearAnimation, double aheadBeats, string disappearAnimation) =>
            draft.Add(tile, "AnimateTrack", ("trackAnimation", appearAnimation),
                ("beatsAhead", aheadBeats), ("trackDisappearAnimation", disappearAnimation), ("beatsBehind", disappearance.Beats));
    }
}
