namespace Tessaroon;

/// <summary>
/// Base class of effects that change tagged decorations over time. Keeps track of the tweens that it has started itself, so that
/// a start in the middle of the song completes or advances only these, and not those of other events.
/// </summary>
public abstract class DecorationEffect : ffxPlusBase
{
    private readonly List<Tween> started = [];
    private int ended;

    protected TaggedDecorations Targets { get; private set; }

    /// <summary>A copy, because tweens that end are removed from the list.</summary>
    protected override IReadOnlyList<Tween?>? eventTweens => [.. started];

    public override void Decode(LevelEvent evnt)
    {
        Targets = TaggedDecorations.Of(evnt);
        duration = evnt.GetFloat("duration") * crotchet;
        ease = evnt.Get<Ease>("ease");
    }

    public override void StartEffect() => started.Clear();

    /// <summary>Starts a tween and stores it as the running one of its property. Callers end the previous one first.</summary>
    protected void Run<T>(Dictionary<T, Tween> running, T type, scrDecoration decoration, Tween tween) where T : struct, Enum
    {
        Keep(tween);
        running[type] = tween.WithEase(ease).WithTarget(decoration).WithId(this).StartNow();
    }

    protected void Keep(Tween? tween)
    {
        if (tween is { IsAlive: true }) started.Add(tween.OnKill(ForgetEnded));
    }

    protected static Color? ColorIfUsed(LevelEvent evnt, string key) =>
        evnt.IsUsed(key) ? QelUtils.HexToColor(evnt.GetString(key)) : null;

    /// <summary>
    /// Releases ended tweens. A level may have thousands of effects with a thousand tweens each, which would otherwise stay in
    /// memory until the level ends.
    /// </summary>
    private void ForgetEnded()
    {
        if (++ended < started.Count) return;
        ended = 0;
        started.RemoveAll(static tween => !tween.IsAlive);
        started.TrimExcess();
    }
}
