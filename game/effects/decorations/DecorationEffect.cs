namespace Tessaroon;

/// <summary>
/// The base of effects that change tagged decorations over some time. It knows the tweens it has started itself: a run
/// that begins inside the song lands or places those, and leaves alone what other events have under way.
/// </summary>
public abstract class DecorationEffect : ffxPlusBase
{
    private readonly List<Tween> started = [];
    private int ended;

    protected TaggedDecorations Targets { get; private set; }

    /// <summary>A copy, since those that end leave the list.</summary>
    protected override IReadOnlyList<Tween?>? eventTweens => [.. started];

    public override void Decode(LevelEvent evnt)
    {
        Targets = TaggedDecorations.Of(evnt);
        duration = evnt.GetFloat("duration") * crotchet;
        ease = evnt.Get<Ease>("ease");
    }

    public override void StartEffect() => started.Clear();

    /// <summary>Starts a tween in the place of the one that runs on the same.</summary>
    protected void Run<T>(Dictionary<T, Tween> running, T type, scrDecoration decoration, Tween tween) where T : struct, Enum
    {
        Keep(tween);
        running[type] = tween.WithEase(ease).WithTarget(decoration).StartNow();
    }

    protected void Keep(Tween? tween)
    {
        if (tween is { IsAlive: true }) started.Add(tween.OnKill(ForgetEnded));
    }

    protected static Color? ColorIfUsed(LevelEvent evnt, string key) =>
        evnt.IsUsed(key) ? QelUtils.HexToColor(evnt.GetString(key)) : null;

    /// <summary>A level may have thousands of effects, each with a thousand tweens, which would all stay until its end.</summary>
    private void ForgetEnded()
    {
        if (++ended < started.Count) return;
        ended = 0;
        started.RemoveAll(static tween => !tween.IsAlive);
        started.TrimExcess();
    }
}
