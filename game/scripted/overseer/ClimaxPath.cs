/*
 * Folds, flattens and sways the path around the climax. Update bends the four tiles on each frame
 * between beats 530 and 534; the action at 534 calls Flatten, which restores their positions and
 * angles and caches them, and Update then sways the longer stretch up to LastTile until beat
 * 583.9. Headings come from the tiles' start positions, so the fold doesn't affect them.
 */
namespace Tessaroon;

/// <summary>
/// Four tiles before the climax fold up at beat 530, snap flat at beat 534, and then sway with the tiles after them.
/// </summary>
public sealed class ClimaxPath : StoryPiece
{
    private const int FirstTile = 451, LastTile = 482;
    private const float BossFadeOutBeat = 558;

    public List<float> angleList = [0, 0, -90, -90];
    public float drunkVal = 0.3f;
    private readonly List<FloorRenderer> animatedFloors = [];
    private float exitDeg;
    private bool hasMovedCamera;

    private BossLevelScript Boss => (BossLevelScript)level;
    private float L => Boss.longVer;

    public override void SetUp()
    {
        for (int tile = FirstTile; tile < FirstTile + 4; tile++) animatedFloors.Add(lm.listFloors[tile].floorRenderer);
        exitDeg = -HeadingDeg(FirstTile + 3);
    }

    public override void RegisterActions()
    {
        // Both methods snap the path flat at once. They differ in how fast the Overseer appears: slowly with reduced effects.
        mbq(534, lowVfx ? FlattenFloors : FlattenFloorsQ, FlattenFloorsQ, 9999);
        mb(L + 562, DisableDrunk, 9999);
    }

    public override void Update()
    {
        if (songBeat is > 530 and < 534) Bend();
        else if (songBeat is > 534 and < 583.9) Drunk();
    }

    public void FlattenFloors() => Flatten(beats(4, 200));
    public void FlattenFloorsQ() => Flatten(0);

    private void Flatten(float bossFadeInSeconds)
    {
        // From beat 558 the figure fades out for good, so a run that starts at 560, say, must not
        // bring him back.
        if (Boss.isLongVersion && songBeat < BossFadeOutBeat) Boss.figure.Return(bossFadeInSeconds);
        foreach (FloorRenderer tile in animatedFloors) tile.Transform.LocalPosition = tile.Get<scrFloor>()!.startPos;
        for (int i = 0; i < animatedFloors.Count; i++) lm.listFloors[FirstTile + i].floorRenderer.SetAngle(EntryAngleRad(i), ExitAngleRad(i));
        // Comes after the tiles are back in place, since caching earlier would store folded
        // positions.
        level.CacheFloorPosition(FirstTile, LastTile);
    }

    public void Drunk()
    {
        for (int tile = FirstTile; tile <= LastTile; tile++)
        {
            // Resetting first keeps the sway of one frame from adding to that of the last.
            level.FloorResetPosition(lm.listFloors[tile]);
            level.FloorDrunkVibe(lm.listFloors[tile], drunkVal, 0, 6, 0, 1);
        }
    }

    /// <summary>
    /// Weakens the sway from 0.3 to 0.1 but doesn't end it; the beat limit in Update does.
    /// </summary>
    public void DisableDrunk() =>
        Tweens.To(() => drunkVal, value => drunkVal = value, 0.1f, beats(4, 37.5f)).WithEase(Ease.InOutCubic).WithTarget(level);

    private void Bend()
    {
        TileChain.UpdateFloorAnglesFromBack(animatedFloors, angleList, exitDeg);
        // The camera is moved once, on the first bent frame in which the player stands on
        // FirstTile or beyond.
        if (!hasMovedCamera && controller.currFloor is { seqID: >= FirstTile } tile) MoveCameraTo(tile);
    }

    /// <summary>The fold moves the planets away, on some screens out of view, so the camera follows immediately.</summary>
    private void MoveCameraTo(scrFloor tile)
    {
        hasMovedCamera = true;
        Vector3 position = tile.Transform.Position;
        // Shifts the start of the camera's move by as much as the tile has moved: a tile folded
        // from height 2 to 5 raises it by 3. Depth stays unchanged in both points.
        level.camy.frompos += (position - tile.startPos) with { Z = 0 };
        level.camy.topos = position with { Z = level.camy.topos.Z };
    }

    /// <summary>
    /// The entry side faces back along the previous step: a path running right, heading 0, enters
    /// at 180 degrees and leaves at 0.
    /// </summary>
    private float EntryAngleRad(int i) => (HeadingDeg(FirstTile + i - 1) + 180) * Rotations.DegToRad;
    private float ExitAngleRad(int i) => HeadingDeg(FirstTile + i) * Rotations.DegToRad;

    private float HeadingDeg(int tile)
    {
        Vector3 offset = lm.listFloors[tile + 1].startPos - lm.listFloors[tile].startPos;
        return MathF.Atan2(offset.Y, offset.X) * Rotations.RadToDeg;
    }
}
