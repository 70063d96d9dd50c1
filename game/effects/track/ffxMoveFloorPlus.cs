namespace Tessaroon;

/// <summary>Moves, turns, scales and fades a range of tiles (MoveTrack events).</summary>
public sealed class ffxMoveFloorPlus : ffxPlusBase
{
    public scrLevelMaker levelMaker = null!;
    public int start;
    public int end;
    /// <summary>In world units, from each tile's place at the level's start.</summary>
    public Vector2 targetPos;
    public bool positionUsed = true;
    public float targetRot;
    public bool rotationUsed = true;
    /// <summary>One value for both axes, on effects placed by hand.</summary>
    public float targetScale = float.NaN;
    public Vector2 targetScaleV2;
    public bool scaleUsed = true;
    public float targetOpacity;
    public bool opacityUsed = true;
    public int gapLength;

    public override void StartEffect() { } // declared only
}
