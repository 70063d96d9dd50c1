namespace Tessaroon;

/// <summary>
/// Lays the path as if the song had no cuts, and lets it tear, piece by piece, into the one that is played. A tear is complete
/// two beats before the planets cross it, and tiles that they may have reached by then don't move.
/// </summary>
public sealed class TornRoad : StoryPiece
{
    private const float AheadBeats = 2;
    /// <summary>Where a third of the beat is missing, the planets turn by a third less than half a circle.</summary>
    private const double CutAngle = 2 * Math.PI / 3;

    internal readonly List<Tear> tears = [];
    /// <summary>The tiles' positions in the path as it is played.</summary>
    private Vector3[] places = [];
    /// <summary>The first tear that isn't complete, and how far it was open in the last frame.</summary>
    private int next;
    private float share = -1;
    /// <summary>The first tile that isn't in its final position yet.</summary>
    private int loose;

    public override void Start()
    {
        List<scrFloor> road = lm.listFloors;
        places = [.. road.Select(static tile => tile.Transform.Position)];
        for (int tile = 2; tile < road.Count - 1; tile++)
        {
            if (Math.Abs(road[tile - 1].angleLength - CutAngle) > 0.01) continue;
            Vector3 straight = places[tile - 1] - places[tile - 2];
            float stepBeat = (float)level.BeatOf(road[tile]);
            tears.Add(new Tear(tile, MathF.Floor(stepBeat) - AheadBeats, places[tile] - places[tile - 1] - straight));
            Cut(road[tile - 1], straight);
            Cut(road[tile], straight);
        }
        Update();
    }

    public override void Update()
    {
        while (next < tears.Count && Share(next) >= 1)
        {
            next++;
            share = -1;
        }
        float now = next < tears.Count ? Share(next) : 1;
        if (now == share) return;
        share = now;
        Lay();
    }

    /// <summary>
    /// How far a tear is open. Tears behind the planets are complete, wherever a run begins, so that the planets never stand on
    /// moving tiles. With reduced effects all tears are complete from the start.
    /// </summary>
    internal float Share(int tear) => lowVfx || tears[tear].Tile <= controller.currentSeqID ? 1 : tears[tear].ShareAt(songBeat);

    private void Lay()
    {
        Vector3 shift = Vector3.Zero;
        int tear = next;
        for (int tile = loose; tile < places.Length; tile++)
        {
            if (tear < tears.Count && tears[tear].Tile == tile) shift -= (1 - Share(tear)) * tears[tear++].Way;
            scrFloor moved = lm.listFloors[tile];
            moved.Transform.Position = moved.startPos = places[tile] + shift;
        }
        loose = next < tears.Count ? tears[next].Tile : places.Length;
    }

    /// <summary>Ends a tile beside a tear straight, where it would bend towards the tile on the other side.</summary>
    private static void Cut(scrFloor tile, Vector3 way)
    {
        float headingDeg = MathF.Atan2(way.Y, way.X) * Rotations.RadToDeg;
        (tile.floorRenderer._angle0, tile.floorRenderer._angle1) = (headingDeg - 180, headingDeg);
    }
}
