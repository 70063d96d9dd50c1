namespace Tessaroon;

/// <summary>Presses that wait for their judgement. The controller adds them once a frame and takes them out one by one.</summary>
internal sealed class PressQueue
{
    /// <summary>The real time of each press's frame.</summary>
    public List<double> Times { get; } = [];

    /// <summary>Presses of the frame beyond the key limit.</summary>
    public int OverLimit { get; set; }

    public bool IsEmpty => Times.Count == 0;

    public void Add(int count)
    {
        for (int i = 0; i < count; i++) Times.Add(Time.RealNow);
    }

    /// <summary>False when none waits.</summary>
    public bool Take()
    {
        if (IsEmpty) return false;
        Times.RemoveAt(0);
        return true;
    }

    /// <summary>One of those beyond the limit, if there is one.</summary>
    public bool TakeOverLimit()
    {
        if (OverLimit < 1) return false;
        OverLimit--;
        return true;
    }

    public void Clear() => Times.Clear();
}
