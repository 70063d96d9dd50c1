namespace Tessaroon;

/// <summary>
/// The first four tiles of each phrase, except the first phrase, begin as a straight row and bend into their turns before the
/// planets come. With reduced effects, they don't move.
/// </summary>
public sealed class BendingRows : StoryPiece
{
    private const int TilesPerRow = 4;
    private const float FirstBeat = 8, LastBeat = 56, PhraseBeats = 8;
    /// <summary>
    /// When a row begins to bend, so that the player sees it, and when it is done, so that there is time to read it. In beats
    /// before the row is reached.
    /// </summary>
    private const float BendLeadBeats = 5, DoneLeadBeats = 2;

    private sealed class Row
    {
        public readonly List<FloorRenderer> Floors = [];
        public float EntryDeg, BendProgress;
        public List<float> Turns = [];
        public readonly List<float> Angles = [];
    }

    private readonly List<Row> rows = [];

    public override void RegisterActions()
    {
        if (lowVfx) return;
        for (float beat = FirstBeat; beat <= LastBeat; beat += PhraseBeats)
        {
            var row = new Row();
            (row.EntryDeg, row.Turns) = TileChain.Read(level.FirstTileFrom(beat), TilesPerRow, row.Floors);
            rows.Add(row);
            mb(beat - BendLeadBeats, () => Bend(row, beats(BendLeadBeats - DoneLeadBeats)), beat - DoneLeadBeats);
            mb(beat - DoneLeadBeats, () => FinishBend(row), 999);
        }
    }

    public override void Start()
    {
        foreach (Row row in rows) UpdateTiles(row);
    }

    public override void Update()
    {
        foreach (Row row in rows)
            if (row.BendProgress is > 0 and < 1) UpdateTiles(row);
    }

    private void Bend(Row row, float seconds) =>
        Tweens.To(() => row.BendProgress, progress => row.BendProgress = progress, 0.999f, seconds).WithEase(Ease.InOutCubic).WithTarget(level);

    private static void FinishBend(Row row)
    {
        row.BendProgress = 1;
        UpdateTiles(row);
    }

    private static void UpdateTiles(Row row)
    {
        row.Angles.Clear();
        for (int i = 0; i < TilesPerRow; i++) row.Angles.Add(row.Turns[i] * row.BendProgress);
        TileChain.UpdateFloorAngles(row.Floors, row.Angles, row.EntryDeg);
    }
}
