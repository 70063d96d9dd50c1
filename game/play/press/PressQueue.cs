namespace Tessaroon;

/// <summary>
/// Presses that haven't been judged yet. The controller adds them once a frame and takes them out one by one. Landing on a
/// midspin adds another one.
/// </summary>
internal sealed class PressQueue
{
    /// <summary>The real time of each press's frame.</summary>
    public List<double> Times { get; } = [];

    /// <summary>
    /// Number of presses in this frame beyond the key limit. Always 0 at present, because no limit is enforced.
    /// </summary>
    public int OverKeyLimitCount { get; set; }

    public bool IsEmpty => Times.Count == 0;

    public void Add(int count)
    {
        for (int i = 0; i < count; i++) Times.Add(Time.RealNow);
    }

    /// <summary>Removes the oldest press. Returns false if there is none.</summary>
    public bool TryDequeue()
    {
        if (IsEmpty) return false;
        Times.RemoveAt(0);
        return true;
    }

    /// <summary>Removes one of the presses beyond the key limit. Returns false if there is none.</summary>
    public bool TryDequeueOverKeyLimit()
    {
        if (OverKeyLimitCount < 1) return false;
        OverKeyLimitCount--;
        return true;
    }

    public void Clear() => Times.Clear();
}
