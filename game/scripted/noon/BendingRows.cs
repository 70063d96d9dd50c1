namespace Tessaroon;

/// <summary>
/// The first four tiles of each phrase, except the first phrase, begin as a straight row and bend into their turns before the
/// planets come. With reduced effects, they don't move.
/// </summary>
public sealed class BendingRows : StoryPiece
{
    private const int Tiles = 4;
    private const float FirstBeat = 8, LastBeat = 56, Phrase = 8;
    /// <summary>
    /// When a row begins to bend, so that the player sees it, and when it is done, so that there is time to read it. In beats
    /// before the row is reached.
    /// </summary>
    private const float Bends = 5, Lies = 2;

    private sealed class Row
    {
        public readonly List<FloorRenderer> Floors = [];
        public float EntryDeg, Bent;
        public List<float> Turns = [];
        public readonly List<float> Angles = [];
    }

    private readonly List<Row> rows = [];

    public override void WriteBeats()
    {
        if (lowVfx) return;
        for (float beat = FirstBeat; beat <= LastBeat; beat += Phrase)
        {
            var row = new Row();
            (row.EntryDeg, row.Turns) = TileChain.Read(level.TileOn(beat), Tiles, row.Floors);
            rows.Add(row);
            mb(beat - Bends, () => Bend(row, beats(Bends - Lies)), beat - Lies);
            mb(beat - Lies, () => Settle(row), 999);
        }
    }

    public override void Start()
    {
        foreach (Row row in rows) Lay(row);
    }

    public override void Update()
    {
        foreach (Row row in rows)
            if (row.Bent is > 0 and < 1) Lay(row);
    }

    private void Bend(Row row, float seconds) =>
        Tweens.To(() => row.Bent, share => row.Bent = share, 0.999f, seconds).WithEase(Ease.InOutCubic).WithTarget(level);

    private static void Settle(Row row)
    {
        row.Bent = 1;
        Lay(row);
    }

    private static void Lay(Row row)
    {
        row.Angles.Clear();
        for (int i = 0; i < Tiles; i++) row.Angles.Add(row.Turns[i] * row.Bent);
        TileChain.UpdateFloorAngles(row.Floors, row.Angles, row.EntryDeg);
    }
}
