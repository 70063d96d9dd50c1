namespace Tessaroon;

/// <summary>Remembers which events a list contained, to tell whether data derived from the list is outdated.</summary>
internal sealed class EventRow
{
    public LevelEvent[] Events { get; private set; } = [];

    /// <summary>Remembers the current events and returns whether they have changed. Their values aren't compared.</summary>
    public bool Take(List<LevelEvent> now)
    {
        if (IsSame(now)) return false;
        Events = [.. now];
        return true;
    }

    private bool IsSame(List<LevelEvent> now)
    {
        if (now.Count != Events.Length) return false;
        for (int i = 0; i < Events.Length; i++)
            if (!ReferenceEquals(now[i], Events[i])) return false;
        return true;
    }
}
