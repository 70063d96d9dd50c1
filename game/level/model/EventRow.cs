namespace Tessaroon;

/// <summary>Knows which events a list held when it was last asked: what is made from a long list stays until others are in it.</summary>
internal sealed class EventRow
{
    public LevelEvent[] Events { get; private set; } = [];

    /// <summary>Takes the list in and says whether it holds others than before. Compares without a look into the events.</summary>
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
