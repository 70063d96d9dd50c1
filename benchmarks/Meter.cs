using System.Diagnostics;
using System.Globalization;

namespace Tessaroon.Benchmarks;

/// <summary>Times work and holds it against what a player may have to wait for it.</summary>
internal sealed class Meter
{
    private const int WarmUps = 3;
    private const int Rounds = 9;

    public bool IsOverLimit { get; private set; }

    /// <summary>Takes the middle of several rounds, so that one disturbance does not count.</summary>
    public void Measure(string what, double limitMs, Action work)
    {
        for (int i = 0; i < WarmUps; i++) work();
        var times = new double[Rounds];
        for (int i = 0; i < Rounds; i++)
        {
            GC.Collect();
            long start = Stopwatch.GetTimestamp();
            work();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        double middle = times[Rounds / 2];
        bool isSlow = middle > limitMs;
        IsOverLimit |= isSlow;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{what,-50} {middle,8:0.0} ms (best {times[0]:0.0}, limit {limitMs:0}){(isSlow ? "  TOO SLOW" : "")}"));
    }
}
