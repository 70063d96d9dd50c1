namespace Tessaroon;

/// <summary>
/// Base class of effects that make a tile sparkle when a planet lands. The story's background script provides the sparkles and
/// reuses them.
/// </summary>
public abstract class TileBurst : ffxPlusBase
{
    protected static readonly Color whiteClear = new(1, 1, 1, 0);

    public override bool runOnHit => true;

    /// <summary>Makes sparkles fly away in all directions and fade.</summary>
    protected void Throw(
        int count, Func<Vorivi_Sprite> take, float firstDeg, MinMaxCurve seconds, MinMaxCurve scale, MinMaxCurve distance,
        Color start)
    {
        for (int i = 0; i < count; i++)
            Throw(take(), firstDeg + 360 / count * i, Any(seconds) / cond.song.Pitch, Any(scale), Any(distance), start);
    }

    private void Throw(Vorivi_Sprite sparkle, float directionDeg, float seconds, float scale, float distance, Color start)
    {
        Transform place = sparkle.Transform;
        if (place.Parent is { } pool) pool.Position = Vector3.Zero;
        place.Position = Transform.Position;
        place.LocalScale = new Vector3(scale);
        // The sparkle may still be flying from an earlier burst.
        Tweens.Kill(place);
        Tweens.Kill(sparkle);
        place.MoveTo(place.Position + distance * Vector3.Transform(Vector3.UnitY, Rotations.AboutZDeg(directionDeg)), seconds,
            Ease.OutExpo);
        sparkle.render.Enabled = true;
        sparkle.materialColor = start;
        sparkle.FadeMaterial(whiteClear, seconds).WithEase(Ease.Linear).OnComplete(() => sparkle.render.Enabled = false);
    }

    private static float Any(MinMaxCurve range) => Chance.Range(range.Min, range.Max);
}
