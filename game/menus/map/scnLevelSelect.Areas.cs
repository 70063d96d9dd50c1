namespace Tessaroon;

/// <summary>The parts of the map, each with a point at which planets arrive.</summary>
public sealed partial class scnLevelSelect
{
    /// <summary>
    /// Numbers for <see cref="JumpWithKey"/> beyond those of the keys. They lead to the entrance of an island, or to the exit on
    /// the island itself.
    /// </summary>
    public const int CrownEntrance = 50, CrownExit = 51, LyrrixEntrance = 52, LyrrixExit = 53;

    private const float PositionToleranceSquared = 1e-10f;

    private static readonly Dictionary<string, Vector2> jumpPositions = new()
    {
        [$"{CrownEntrance}"] = new(10, -2), [$"{CrownExit}"] = new(0, 21),
        [$"{LyrrixEntrance}"] = new(8, -2), [$"{LyrrixExit}"] = new(-25, 27),
    };

    public Vector2 originPosition, xtraIslandPosition = new(0, 9), crownIslandPosition = new(0, 23),
        changingRoomPosition = new(0, -6), changingRoom2Position = new(0, -19), lyrrixIslandPosition = new(-25, 27);

    private bool inCrownIsland => IsAround(crownIslandPosition, 5, -2, 6);
    public bool inExtraIsland => IsAround(xtraIslandPosition, 5, -1, 6);
    private bool inLyrrixIsland => IsAround(lyrrixIslandPosition, 4, -7, 0);
    public bool inCrownIslandPosition => IsAt(crownIslandPosition);
    public bool inExtraIslandPosition => IsAt(xtraIslandPosition);
    public bool inLyrrixIslandPosition => IsAt(lyrrixIslandPosition);

    /// <param name="key">One of these numbers, such as <see cref="CrownEntrance"/>.</param>
    public static Vector2 JumpPositionFor(int key) => jumpPositions[$"{key}"];

    /// <summary>Whether the planets are in the row of worlds that begins with the seventh, or near it.</summary>
    private bool IsInLowerRow => planetTransform.Position is { X: > 2, Y: < -3.5f };

    private bool IsOnMovingTile => chosenplanet.currfloor.OrNull()?.Get<scrMenuMovingFloor>() != null;

    private Vector2? AnchorOf(PositionState area) => area switch
    {
        PositionState.Origin => originPosition,
        PositionState.ChangingRoom => changingRoomPosition,
        PositionState.ChangingRoom2 => changingRoom2Position,
        PositionState.XtraIsland => xtraIslandPosition,
        PositionState.CrownIsland => crownIslandPosition,
        PositionState.LyrrixIsland => lyrrixIslandPosition,
        _ => null,
    };

    private bool IsAround(Vector2 anchor, int rangeX, int minOffsetY, int maxOffsetY)
    {
        Vector2 offset = planetTransform.Position.xy() - anchor;
        return MathF.Abs(MathF.Round(offset.X)) <= rangeX && MathF.Round(offset.Y) >= minOffsetY && MathF.Round(offset.Y) <= maxOffsetY;
    }

    private bool IsAt(Vector2 anchor) => Vector3.DistanceSquared(planetTransform.Position, new Vector3(anchor, 0)) < PositionToleranceSquared;
}
