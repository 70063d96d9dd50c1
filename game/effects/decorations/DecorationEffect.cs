namespace Tessaroon;

/// <summary>
/// Base class of effects that change tagged decorations over time. Keeps track of the tweens that it has started itself, so that
/// a start in the middle of the song completes or advances only these, and not those of other events.
/// </summary>
public abstract class DecorationEffect : ffxPlusBase
{
    private readonly List<Tween> startedTweens = [];
    private int endedTweenCount;

    protected TaggedDecorations Targets { get; private set; }

    /// <summary>A copy, because tweens that end are removed from the list.</summary>
    protected override IReadOnlyList<Tween?>? eventTweens => [.. startedTweens];

    public override void Decode(LevelEvent evnt)
    {
        Targets = TaggedDecorations.Of(evnt);
        duration = evnt.GetFloat("duration") * crotchet;
        ease = evnt.Get<Ease>("ease");
    }

    public override void StartEffect() => startedTweens.Clear();

    /// <summary>Starts a tween and stores it as the running one of its property. Callers end the previous one first.</summary>
    protected void StartTween<T>(Dictionary<T, Tween> runningTweens, T type, scrDecoration decoration, Tween tween) where T : struct, Enum
    {
        RegisterTween(tween);
        runningTweens[type] = tween.WithEase(ease).WithTarget(decoration).WithId(this).StartNow();
    }

    protected void RegisterTween(Tween? tween)
    {
        if (tween is { IsAlive: true }) startedTweens.Add(tween.OnKill(ReleaseEndedTweens));
    }

    protected static Color? ColorIfUsed(LevelEvent evnt, string key) =>
        evnt.IsUsed(key) ? QelUtils.HexToColor(evnt.GetString(key)) : null;

    /// <summary>
    /// Releases ended tweens. A level may have thousands of effects with a thousand tweens each, which would otherwise stay in
    /// memory until the level ends.
    /// </summary>
    private void ReleaseEndedTweens()
    {
        if (++endedTweenCount < startedTweens.Count) return;
        endedTweenCount = 0;
        startedTweens.RemoveAll(static tween => !tween.IsAlive);
        startedTweens.TrimExcess();
    }
}
