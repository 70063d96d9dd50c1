namespace Tessaroon;

/// <summary>
/// Shows the chosen shapes: diamonds and a circle grow out of the tile and fade away, a heart stays until the next run.
/// </summary>
public sealed class ffxPADiamond : FigureEffect
{
    /// <summary>Size of a diamond or circle at scale 1, in world units.</summary>
    private const float Size = 9;
    private const float HeartSize = 0.6f;

    public bool hideDiamond;
    public bool doubleDiamond;
    public bool circle;
    public bool heart;

    public override void StartEffect()
    {
        if (!hideDiamond) Grow(Figure.Diamond, Transform.Rotation, scale: 1, seconds: 3, fadeDelay: 1, fadeSeconds: 1);
        if (doubleDiamond) Grow(Figure.Diamond, Transform.Rotation, scale: 1.5f, seconds: 2.5f, fadeDelay: 0.75f, fadeSeconds: 1);
        if (circle) Grow(Figure.Circle, Quaternion.Identity, scale: 1, seconds: 10, fadeDelay: 1, fadeSeconds: 2);
        if (heart) Spawn(Figure.Heart, Transform.Position + new Vector3(0, 0.5f, 0), Quaternion.Identity, HeartSize);
    }

    /// <summary>All times are at pitch 1.</summary>
    private void Grow(Figure figure, Quaternion rotation, float scale, float seconds, float fadeDelay, float fadeSeconds)
    {
        float pitch = cond.song.Pitch;
        SpriteRenderer renderer = Spawn(figure, Transform.Position, rotation, Size);
        Transform transform = renderer.Transform;
        transform.LocalScale = new Vector3(0, 0, 1);
        Tweens.To(() => transform.LocalScale, value => transform.LocalScale = value, new Vector3(scale, scale, 1), seconds / pitch)
            .WithEase(Ease.OutExpo).WithTarget(transform);
        Tweens.To(() => renderer.Color, value => renderer.Color = value, Color.White.WithAlpha(0), fadeSeconds / pitch)
            .WithDelay(fadeDelay / pitch).WithTarget(renderer).OnComplete(() => renderer.Object.Destroy());
    }
}
