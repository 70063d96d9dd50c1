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
    protected void Emit(
        int count, Func<Vorivi_Sprite> getSparkle, float firstDeg, MinMaxCurve seconds, MinMaxCurve scale, MinMaxCurve distance,
        Color startColor)
    {
        for (int i = 0; i < count; i++)
            Emit(getSparkle(), firstDeg + 360 / count * i, RandomIn(seconds) / cond.song.Pitch, RandomIn(scale), RandomIn(distance), startColor);
    }

    private void Emit(Vorivi_Sprite sparkle, float directionDeg, float seconds, float scale, float distance, Color startColor)
    {
        Transform transform = sparkle.Transform;
        if (transform.Parent is { } pool) pool.Position = Vector3.Zero;
        transform.Position = Transform.Position;
        transform.LocalScale = new Vector3(scale);
        // The sparkle may still be flying from an earlier burst.
        Tweens.Kill(transform);
        Tweens.Kill(sparkle);
        transform.MoveTo(transform.Position + distance * Vector3.Transform(Vector3.UnitY, Rotations.AboutZDeg(directionDeg)), seconds,
            Ease.OutExpo);
        sparkle.render.Enabled = true;
        sparkle.materialColor = startColor;
        sparkle.FadeMaterial(whiteClear, seconds).WithEase(Ease.Linear).OnComplete(() => sparkle.render.Enabled = false);
    }

    private static float RandomIn(MinMaxCurve range) => Chance.Range(range.Min, range.Max);
}
