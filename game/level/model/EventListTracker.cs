namespace Tessaroon;

/// <summary>Remembers which events a list contained, to tell whether data derived from the list is outdated.</summary>
internal sealed class EventListTracker
{
    public LevelEvent[] Events { get; private set; } = [];

    /// <summary>Remembers the current events and returns whether they have changed. Their values aren't compared.</summary>
    public bool DetectChange(List<LevelEvent> current)
    {
        if (IsSame(current)) return false;
        Events = [.. current];
        return true;
    }

    private bool IsSame(List<LevelEvent> current)
    {
        if (current.Count != Events.Length) return false;
        for (int i = 0; i < Events.Length; i++)
            if (!ReferenceEquals(current[i], Events[i])) return false;
        return true;
    }
}
