using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Creates and finds tweens. A tween created in a script's Update starts in the same frame, at time 0. Tweens run in order of
/// creation, so if two change the same value, the later one wins. Starting a tween never stops another.
/// </summary>
public static class Tweens
{
    private static readonly List<Tween> running = new(512);
    private static readonly Action advanceAll = static () => AdvanceAll(draws: true), startNew = static () => AdvanceAll(draws: false);
    private static bool needsCleanup;
    /// <summary>
    /// This many tweens at the start of the list must keep their index, usually because a loop is going through them.
    /// </summary>
    private static int fixedIndexCount;

    public static int LiveCount => running.Count(static tween => tween.IsAlive);

    public static Tween To(Func<float> get, Action<float> set, float end, float seconds) =>
        Add(new ValueTween<float>(get, set, end, seconds, TweenMaths.Float));
    public static Tween To(Func<double> get, Action<double> set, double end, float seconds) =>
        Add(new ValueTween<double>(get, set, end, seconds, TweenMaths.Double));
    public static Tween To(Func<int> get, Action<int> set, int end, float seconds) =>
        Add(new ValueTween<int>(get, set, end, seconds, TweenMaths.Int));
    public static Tween To(Func<Vector2> get, Action<Vector2> set, Vector2 end, float seconds) =>
        Add(new ValueTween<Vector2>(get, set, end, seconds, TweenMaths.Vector2));
    public static Tween To(Func<Vector3> get, Action<Vector3> set, Vector3 end, float seconds) =>
        Add(new ValueTween<Vector3>(get, set, end, seconds, TweenMaths.Vector3));
    public static Tween To(Func<Color> get, Action<Color> set, Color end, float seconds) =>
        Add(new ValueTween<Color>(get, set, end, seconds, TweenMaths.Color));
    /// <summary>Rotates to the end value by the shortest way.</summary>
    public static Tween To(Func<Quaternion> get, Action<Quaternion> set, Quaternion end, float seconds) =>
        Add(new ValueTween<Quaternion>(get, set, end, seconds, TweenMaths.Quaternion));

    /// <summary>Moves a value from where it is through all points in turn, along a curve or in straight lines.</summary>
    public static Tween Along(
        Func<Vector3> get, Action<Vector3> set, IReadOnlyList<Vector3> points, float seconds, bool isCurved = true) =>
        Add(new PathTween(get, set, seconds, points, isCurved));

    /// <summary>
    /// Shakes a value around its current one. The spread is how far each movement may deviate from the line of the last one.
    /// </summary>
    public static Tween Shake(
        Func<Vector3> get, Action<Vector3> set, float seconds, Vector3 strength,
        int shakes = 10, float spreadDeg = 90, bool fadesOut = true) =>
        Add(new ShakeTween(get, set, seconds, strength, shakes, spreadDeg, fadesOut));

    /// <summary>
    /// Pushes a value out and lets it swing back to where it was; elasticity 0 keeps it on the side of the push.
    /// </summary>
    public static Tween Punch(
        Func<Vector3> get, Action<Vector3> set, float seconds, Vector3 push, int swings = 10, float elasticity = 1) =>
        Add(new PunchTween(get, set, seconds, push, swings, elasticity));

    public static TweenGroup Group() => (TweenGroup)Add(new TweenGroup());

    /// <summary>
    /// Calls an action after some seconds of game time; 0 means in the next tween pass. With loops, calls it after each round.
    /// </summary>
    public static Tween Call(float seconds, Action action) => Add(new CallTween(seconds)).OnRoundEnd(action);

    /// <summary>
    /// Stops all tweens with this target or identifier, except steps of a group, or completes them first. True if there were any.
    /// </summary>
    public static bool Kill(object targetOrId, bool complete = false) => KillWhere(tween => Matches(tween, targetOrId), complete);

    public static void KillAll(bool complete = false) => KillWhere(static _ => true, complete);

    /// <summary>Runs an action and immediately completes all tweens that it starts. Endless ones are stopped.</summary>
    public static void RunAndComplete(Action action)
    {
        int firstNew = running.Count;
        RunWithFixedIndices(firstNew, action);
        RunWithFixedIndices(int.MaxValue, () =>
        {
            for (int i = firstNew; i < running.Count; i++)
                if (!running[i].IsInGroup) running[i].Kill(complete: true);
        });
    }

    /// <summary>Runs an action as if it had happened some seconds ago: tweens that it starts continue from there.</summary>
    /// <returns>The tweens that are still running, except endless ones.</returns>
    public static List<Tween> RunWithHeadStart(double seconds, Action action)
    {
        int firstNew = running.Count;
        RunWithFixedIndices(firstNew, action);
        RunWithFixedIndices(int.MaxValue, () => AdvanceFrom(firstNew, seconds));
        return [.. running.Skip(firstNew).Where(static tween =>
            tween is { IsPlaying: true, IsInGroup: false, IsUpdatedManually: false, TotalSecondsWithDelay: < double.PositiveInfinity })];
    }

    /// <summary>Kills all tweens that a pause would stop, but not those on real time.</summary>
    public static void KillAllPausable(bool complete = false) =>
        KillWhere(static tween => tween.Clock != TweenClock.Real, complete);

    public static void Complete(object targetOrId) => ForEach(tween => Matches(tween, targetOrId), static tween => tween.Complete());

    public static bool IsTweening(object targetOrId) => running.Exists(tween => tween.IsPlaying && Matches(tween, targetOrId));

    internal static void AddAgain(Tween tween)
    {
        // A tween that ended in this frame is still in the list.
        if (!running.Contains(tween)) running.Add(tween);
    }

    internal static void MoveToGroup(Tween tween)
    {
        tween.IsInGroup = true;
        needsCleanup = true;
    }

    /// <param name="draws">
    /// False for an undrawn frame, which only starts new tweens. Running ones catch up in the next drawn frame: scripts read most
    /// values a frame later, and an extra step in between would show as a stutter. New ones stay at time 0 until then, as if no
    /// press had split the frame.
    /// </param>
    internal static void RunPass(bool draws)
    {
        RunWithFixedIndices(running.Count, draws ? advanceAll : startNew);
        if (!needsCleanup) return;
        running.RemoveAll(static tween => !BelongsInList(tween));
        needsCleanup = false;
    }

    internal static void Clear() => running.Clear();

    private static void AdvanceAll(bool draws)
    {
        for (int i = 0, count = running.Count; i < count; i++)
        {
            Tween tween = running[i];
            if (tween.IsInGroup) continue;
            if (!tween.IsAlive)
            {
                needsCleanup = true;
                continue;
            }
            if (tween.IsUpdatedManually) continue;
            double seconds = tween.HasBeenAdvanced ? DeltaOf(tween.Clock) : 0;
            if (!draws && tween.HasBeenAdvanced)
            {
                tween.Postpone(seconds);
                continue;
            }
            tween.HasBeenAdvanced = draws;
            AdvanceSafely(tween, seconds);
            needsCleanup |= !tween.IsAlive;
        }
    }

    /// <summary>
    /// Advances the tweens from an index on. Those that a tween starts at its end are advanced by the rest of the time.
    /// </summary>
    private static void AdvanceFrom(int first, double seconds)
    {
        for (int i = first, count = running.Count; i < count; i++)
        {
            Tween tween = running[i];
            if (tween.IsInGroup || tween.IsUpdatedManually) continue;
            int next = running.Count;
            AdvanceSafely(tween, seconds);
            if (running.Count > next) AdvanceFrom(next, Math.Max(0, seconds - tween.TotalSecondsWithDelay));
        }
    }

    /// <summary>Advances a tween. If its value can't be read or written, the tween ends and the others continue.</summary>
    private static void AdvanceSafely(Tween tween, double seconds)
    {
        try
        {
            tween.Advance(seconds);
        }
        catch (Exception error)
        {
            Log.Exception(error, tween.Target);
            tween.Kill();
        }
    }

    private static Tween Add(Tween tween)
    {
        if (running.Count == running.Capacity) EnsureCapacity();
        running.Add(tween);
        return tween;
    }

    /// <summary>
    /// Removes dead tweens before the list grows: thousands of effects may replace each other's tweens by the million before the
    /// next pass.
    /// </summary>
    private static void EnsureCapacity()
    {
        int kept = Math.Min(fixedIndexCount, running.Count);
        for (int i = kept; i < running.Count; i++)
            if (BelongsInList(running[i])) running[kept++] = running[i];
        running.RemoveRange(kept, running.Count - kept);
        if (kept > running.Capacity / 2) running.Capacity *= 2;
    }

    private static bool BelongsInList(Tween tween) => tween.IsAlive && !tween.IsInGroup;

    private static void RunWithFixedIndices(int count, Action action)
    {
        int previous = fixedIndexCount;
        fixedIndexCount = Math.Max(previous, count);
        try
        {
            action();
        }
        finally
        {
            fixedIndexCount = previous;
        }
    }

    private static double DeltaOf(TweenClock clock) => clock switch
    {
        TweenClock.Game => Time.Delta,
        TweenClock.Real => Time.RealDelta,
        _ => Time.Scale > 0 ? Time.RealDelta : 0,
    };

    private static bool Matches(Tween tween, object targetOrId) =>
        ReferenceEquals(tween.Target, targetOrId) || targetOrId.Equals(tween.Identifier);

    private static bool KillWhere(Predicate<Tween> matches, bool complete)
    {
        bool any = false;
        ForEach(matches, tween =>
        {
            any = true;
            tween.Kill(complete);
        });
        return any;
    }

    private static void ForEach(Predicate<Tween> matches, Action<Tween> action)
    {
        RunWithFixedIndices(running.Count, () =>
        {
            for (int i = 0, count = running.Count; i < count && i < running.Count; i++)
                if (running[i] is { IsAlive: true, IsInGroup: false } tween && matches(tween)) action(tween);
        });
    }

    /// <summary>A tween that changes nothing: it only waits, and the action is called at its end.</summary>
    private sealed class CallTween(float seconds) : Tween(seconds)
    {
        protected override void ReadStart() { }
        protected override void Apply(float progress, int round, bool isReturning) { }
    }
}
