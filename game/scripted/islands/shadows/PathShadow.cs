namespace Tessaroon;

/// <summary>The path's shadow on the wall. It reaches beyond the visible tiles, so it tells players the next turn.</summary>
public sealed class PathShadow(Lamplight lamp) : StoryPiece
{
    private const float BehindBeats = 3, AheadBeats = 11, Width = 0.62f, SwingDistance = 0.3f;
    private static readonly Vector3 shadowOffset = new(0.28f, -0.42f, 0);
    private static readonly Color nearColor = Color.Hex("5a2a3c58"), farColor = Color.Hex("5a2a3c20");

    [Part] private Transform hands = null!;

    private LineRenderer line = null!;
    private double[] tileBeats = [];
    /// <summary>The last tile before the shadow begins.</summary>
    private int firstTile;

    public override void SetUp()
    {
        tileBeats = [.. lm.listFloors.Select(level.BeatOf)];
        line = new SceneObject("Road Shadow", hands).Add<LineRenderer>();
        line.IsInWorldSpace = true;
        line.StartWidth = Width;
        line.EndWidth = Width;
        line.StartColor = nearColor;
        line.EndColor = farColor;
        (line.SortingLayerName, line.SortingOrder) = ("Bg", 302);
    }

    public override void Update()
    {
        double from = Math.Max(0, songBeat) - BehindBeats, to = Math.Max(0, songBeat) + AheadBeats;
        while (firstTile + 2 < tileBeats.Length && tileBeats[firstTile + 1] <= from) firstTile++;
        Vector3 shift = shadowOffset - new Vector3(SwingDistance * lamp.SwingPosition, 0, 0);
        line.Points.Clear();
        line.Points.Add(PositionAt(firstTile, from) + shift);
        for (int tile = firstTile; tile + 1 < tileBeats.Length && tileBeats[tile] < to; tile++) line.Points.Add(PositionAt(tile, to) + shift);
    }

    /// <summary>The position on the way from a tile to the next one, on a beat.</summary>
    private Vector3 PositionAt(int tile, double beat)
    {
        double fraction = (beat - tileBeats[tile]) / (tileBeats[tile + 1] - tileBeats[tile]);
        return Vector3.Lerp(lm.listFloors[tile].startPos, lm.listFloors[tile + 1].startPos, (float)Math.Clamp(fraction, 0, 1));
    }
}
