namespace Tessaroon;

/// <summary>Positions and movements for tiles that appear or disappear.</summary>
internal static class TileAnimations
{
    public const float NearDistance = 4;
    public const float FarDistance = 8;
    private const float StrewnDeg = 75;

    public static float RandomTurn() => Chance.Range(-StrewnDeg, StrewnDeg);

    public static Vector3 RandomShift(float distance) =>
        new(Chance.Range(-distance, distance), Chance.Range(-distance, distance), 0);

    /// <summary>Places the tile at a random position around its usual one, and turns it.</summary>
    public static void Strew(scrFloor tile, float distance)
    {
        tile.Transform.Position = tile.startPos + RandomShift(distance);
        TurnFromRest(tile, RandomTurn());
    }

    public static void TurnFromRest(scrFloor tile, float deg)
    {
        tile.tweenRot = tile.startRot + new Vector3(0, 0, deg);
        tile.Transform.EulerDeg = tile.tweenRot;
    }

    public static void HideBySize(scrFloor tile) => tile.Transform.LocalScale = tile.Transform.LocalScale with { X = 0, Y = 0 };

    public static void Move(scrFloor tile, Vector3 to, float seconds, Ease ease)
    {
        Transform place = tile.Transform;
        tile.moveTweens.Replace(TweenType.Position,
            Tweens.To(() => place.Position, value => place.Position = value, to, seconds).WithEase(ease).WithTarget(place));
    }

    public static void Scale(scrFloor tile, Vector3 to, float seconds, Ease ease)
    {
        Transform place = tile.Transform;
        tile.moveTweens.Replace(TweenType.Scale,
            Tweens.To(() => place.LocalScale, value => place.LocalScale = value, to, seconds).WithEase(ease).WithTarget(place));
    }
}
