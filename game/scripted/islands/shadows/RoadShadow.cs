namespace Tessaroon;

/// <summary>The path's shadow on the wall. It reaches beyond the visible tiles, so it tells players the next turn.</summary>
public sealed class RoadShadow(Lamplight lamp) : StoryPiece
{
    private const float BehindBeats = 3, AheadBeats = 11, Width = 0.62f, SwingWay = 0.3f;
    private static readonly Vector3 fallen = new(0.28f, -0.42f, 0);
    private static readonly Color near = Color.Hex("5a2a3c58"), far = Color.Hex("5a2a3c20");

    [Part] private Transform hands = null!;

    private LineRenderer line = null!;
    private double[] beatsOfTiles = [];
    /// <summary>The last tile before the shadow begins.</summary>
    private int first;

    public override void SetUp()
    {
        beatsOfTiles = [.. lm.listFloors.Select(level.BeatOf)];
        line = new SceneObject("Road Shadow", hands).Add<LineRenderer>();
        (line.IsInWorldSpace, line.StartWidth, line.EndWidth, line.StartColor, line.EndColor) = (true, Width, Width, near, far);
        (line.SortingLayerName, line.SortingOrder) = ("Bg", 302);
    }

    public override void Update()
    {
        double from = Math.Max(0, songBeat) - BehindBeats, to = Math.Max(0, songBeat) + AheadBeats;
        while (first + 2 < beatsOfTiles.Length && beatsOfTiles[first + 1] <= from) first++;
        Vector3 shift = fallen - new Vector3(SwingWay * lamp.Swing, 0, 0);
        line.Points.Clear();
        line.Points.Add(PlaceOn(first, from) + shift);
        for (int tile = first; tile + 1 < beatsOfTiles.Length && beatsOfTiles[tile] < to; tile++) line.Points.Add(PlaceOn(tile, to) + shift);
    }

    /// <summary>The position on the way from a tile to the next one, on a beat.</summary>
    private Vector3 PlaceOn(int tile, double beat)
    {
        double share = (beat - beatsOfTiles[tile]) / (beatsOfTiles[tile + 1] - beatsOfTiles[tile]);
        return Vector3.Lerp(lm.listFloors[tile].startPos, lm.listFloors[tile + 1].startPos, (float)Math.Clamp(share, 0, 1));
    }
}
