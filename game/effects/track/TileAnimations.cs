/*
 * Sets a tile's transform at once or starts a tween on it. Scatter and the two Set methods give a
 * pose immediately, while Move and Scale file their tween in the tile's moveTweens by property,
 * where Replace completes the previous one of that property. Offsets count from the rest pose in
 * startPos and startRot, so repeated calls do not add up.
 */
namespace Tessaroon;

/// <summary>Positions and movements for tiles that appear or disappear.</summary>
internal static class TileAnimations
{
    public const float NearScatterDistance = 4;
    public const float FarScatterDistance = 8;
    private const float MaxScatterDeg = 75;

    public static float RandomTurnDeg() => Chance.Range(-MaxScatterDeg, MaxScatterDeg);

    public static Vector3 RandomOffset(float distance) =>
        new(Chance.Range(-distance, distance), Chance.Range(-distance, distance), 0);

    /// <summary>Places the tile at a random position around its usual one, and turns it.</summary>
    public static void Scatter(scrFloor tile, float distance)
    {
        tile.Transform.Position = tile.startPos + RandomOffset(distance);
        SetRotationFromRest(tile, RandomTurnDeg());
    }

    public static void SetRotationFromRest(scrFloor tile, float deg)
    {
        // TweenRot is written together with the transform because ffxMoveFloorPlus starts its
        // turns from tweenRot; an angle set only on the transform would make the next turn jump.
        tile.tweenRot = tile.startRot + new Vector3(0, 0, deg);
        tile.Transform.EulerDeg = tile.tweenRot;
    }

    /// <summary>
    /// Z keeps its value; only the two visible axes collapse.
    /// </summary>
    public static void SetScaleToZero(scrFloor tile) => tile.Transform.LocalScale = tile.Transform.LocalScale with { X = 0, Y = 0 };

    public static void Move(scrFloor tile, Vector3 to, float seconds, Ease ease)
    {
        Transform transform = tile.Transform;
        tile.moveTweens.Replace(TweenType.Position,
            Tweens.To(() => transform.Position, value => transform.Position = value, to, seconds).WithEase(ease).WithTarget(transform));
    }

    public static void Scale(scrFloor tile, Vector3 to, float seconds, Ease ease)
    {
        Transform transform = tile.Transform;
        tile.moveTweens.Replace(TweenType.Scale,
            Tweens.To(() => transform.LocalScale, value => transform.LocalScale = value, to, seconds).WithEase(ease).WithTarget(transform));
    }
}
