namespace Tessaroon;

/// <summary>
/// Lays the path as if the song had no cuts, and lets it tear, piece by piece, into the one that is played. A tear is complete
/// two beats before the planets cross it, and tiles that they may have reached by then don't move.
/// </summary>
public sealed class TornPath : StoryPiece
{
    private const float TearLeadBeats = 2;
    /// <summary>Where a third of the beat is missing, the planets turn by a third less than half a circle.</summary>
    private const double CutAngleRad = 2 * Math.PI / 3;

    internal readonly List<Tear> tears = [];
    /// <summary>The tiles' positions in the path as it is played.</summary>
    private Vector3[] finalPositions = [];
    /// <summary>The first tear that isn't complete, and how far it was open in the last frame.</summary>
    private int nextTear;
    private float lastOpenness = -1;
    /// <summary>The first tile that isn't in its final position yet.</summary>
    private int firstMovingTile;

    public override void Start()
    {
        List<scrFloor> path = lm.listFloors;
        finalPositions = [.. path.Select(static tile => tile.Transform.Position)];
        for (int tile = 2; tile < path.Count - 1; tile++)
        {
            if (Math.Abs(path[tile - 1].angleLength - CutAngleRad) > 0.01) continue;
            Vector3 straight = finalPositions[tile - 1] - finalPositions[tile - 2];
            float stepBeat = (float)level.BeatOf(path[tile]);
            tears.Add(new Tear(tile, MathF.Floor(stepBeat) - TearLeadBeats, finalPositions[tile] - finalPositions[tile - 1] - straight));
            StraightenTile(path[tile - 1], straight);
            StraightenTile(path[tile], straight);
        }
        Update();
    }

    public override void Update()
    {
        while (nextTear < tears.Count && OpennessOf(nextTear) >= 1)
        {
            nextTear++;
            lastOpenness = -1;
        }
        float openness = nextTear < tears.Count ? OpennessOf(nextTear) : 1;
        if (openness == lastOpenness) return;
        lastOpenness = openness;
        MoveTiles();
    }

    /// <summary>
    /// How far a tear is open. Tears behind the planets are complete, wherever a run begins, so that the planets never stand on
    /// moving tiles. With reduced effects all tears are complete from the start.
    /// </summary>
    internal float OpennessOf(int tear) => lowVfx || tears[tear].Tile <= controller.currentSeqID ? 1 : tears[tear].OpennessAt(songBeat);

    private void MoveTiles()
    {
        Vector3 shift = Vector3.Zero;
        int tear = nextTear;
        for (int tile = firstMovingTile; tile < finalPositions.Length; tile++)
        {
            if (tear < tears.Count && tears[tear].Tile == tile) shift -= (1 - OpennessOf(tear)) * tears[tear++].Offset;
            scrFloor floor = lm.listFloors[tile];
            floor.Transform.Position = floor.startPos = finalPositions[tile] + shift;
        }
        firstMovingTile = nextTear < tears.Count ? tears[nextTear].Tile : finalPositions.Length;
    }

    /// <summary>Ends a tile beside a tear straight, where it would bend towards the tile on the other side.</summary>
    private static void StraightenTile(scrFloor tile, Vector3 direction)
    {
        float headingDeg = MathF.Atan2(direction.Y, direction.X) * Rotations.RadToDeg;
        (tile.floorRenderer._angle0, tile.floorRenderer._angle1) = (headingDeg - 180, headingDeg);
    }
}
