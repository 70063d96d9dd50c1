namespace Tessaroon;

/// <summary>What happens on which beat. The short names are written hundreds of times in each story level.</summary>
public abstract partial class PemmelBGScript
{
    public readonly List<ActionEntry> beatActions = [];
    public readonly List<ActionEntryArg> beatActionArgs = [];
    public readonly List<ActionEntry> beatUpdates = [];
    /// <summary>The first entries that have not been passed.</summary>
    public int curActionB, curActionBArgs;
    private readonly List<Tween> held = [];

    /// <summary>Once, on a beat; see <see cref="ActionEntry"/> for what a late start does with it.</summary>
    public void mb(float b, Action a, float persist) => beatActions.Add(new ActionEntry(b, a, persist));

    /// <summary>
    /// Once, on a beat; a start behind it, but before <paramref name="persist"/>, finds it done by <paramref name="atOnce"/>.
    /// </summary>
    public void mbq(float b, Action a, Action atOnce, float persist) => beatActions.Add(new ActionEntry(b, a, persist, atOnce));

    /// <summary>Once, on a beat, with numbers.</summary>
    public void mba(float b, Action<List<float>> a, List<float> args, float persist) =>
        beatActionArgs.Add(new ActionEntryArg(b, a, args, persist));

    /// <summary>In every frame from one beat until another.</summary>
    public void mu(float t, Action a, float persist) => beatUpdates.Add(new ActionEntry(t, a, persist));
    public void mpf(float t, Action a, float persist) => mu(t, a, persist);

    /// <summary>Entries of one beat keep the order in which they were written down.</summary>
    public void SortTables()
    {
        Sort(beatActions, static entry => entry.fTime);
        Sort(beatActionArgs, static entry => entry.fTime);
    }

    private void ReadTables(double beat)
    {
        for (; curActionB < beatActions.Count && beat >= beatActions[curActionB].fTime; curActionB++)
        {
            ActionEntry entry = beatActions[curActionB];
            if (!IsDue(entry.fTime, entry.fPersist, beat)) continue;
            if (lastBeat < entry.fTime) Run(entry.aFunc, entry.aFunc, entry.fTime);
            else RunLate(entry.atOnce ?? entry.aFunc, entry.aFunc, entry.fTime);
        }
        for (; curActionBArgs < beatActionArgs.Count && beat >= beatActionArgs[curActionBArgs].fTime; curActionBArgs++)
        {
            ActionEntryArg entry = beatActionArgs[curActionBArgs];
            if (!IsDue(entry.fTime, entry.fPersist, beat)) continue;
            if (lastBeat < entry.fTime) Run(() => entry.aFunc(entry.args), entry.aFunc, entry.fTime);
            else RunLate(() => entry.aFunc(entry.args), entry.aFunc, entry.fTime);
        }
        for (int i = 0; i < beatUpdates.Count; i++)
        {
            ActionEntry entry = beatUpdates[i];
            if (entry.fTime <= beat && beat < entry.fPersist) Run(entry.aFunc, entry.aFunc, entry.fTime);
        }
    }

    /// <summary>Who begins in the middle sees each movement as far as it would have come, at the tempo in which it began.</summary>
    private void RunLate(Action action, Delegate written, double beat)
    {
        var tempos = new TempoMap([.. bpms]);
        double seconds = tempos.Seconds(beat, songBeat - beat) / rate;
        float bpmNow = currentBPM;
        currentBPM = (float)tempos.BpmAt(beat);
        Run(() => HoldUntilPlay(Tweens.RunSince(seconds, action)), written, beat);
        currentBPM = bpmNow;
    }

    /// <summary>However long the player waits before a first press in the middle, nothing runs ahead of the song.</summary>
    private void HoldUntilPlay(List<Tween> movements)
    {
        if (spawnFloor <= 0 || controller.currentState != States.Start) return;
        movements.ForEach(static tween => tween.Pause());
        held.AddRange(movements);
    }

    private void LetGo()
    {
        held.ForEach(static tween => tween.Play());
        held.Clear();
    }

    /// <summary>What fails on one beat must not stop the rest of the level.</summary>
    /// <param name="written">What the script wrote down, for its name.</param>
    private void Run(Action action, Delegate written, double beat)
    {
        try
        {
            action();
        }
        catch (Exception error)
        {
            Log.Exception(error, $"{GetType().Name}, {written.Method.Name} of beat {beat}");
        }
    }

    private bool IsDue(double time, double persist, double beat) => beat < persist || persist < 0 && lastBeat < time;

    private static void Sort<T>(List<T> table, Func<T, double> time)
    {
        List<T> sorted = [.. table.OrderBy(time)];
        table.Clear();
        table.AddRange(sorted);
    }
}
