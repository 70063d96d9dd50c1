using System.Diagnostics;
using System.Globalization;

namespace Tessaroon.Benchmarks;

/// <summary>Measures work, and compares the result with the limit for it.</summary>
internal sealed class Meter
{
    private const int WarmUps = 3;
    private const int Rounds = 9;

    public bool IsOverLimit { get; private set; }

    /// <summary>Measures the median of several rounds, so that a single disturbance doesn't count.</summary>
    /// <param name="prepare">Runs before each round and isn't measured.</param>
    public double Measure(string what, double limitMs, Action work, Action? prepare = null)
    {
        for (int i = 0; i < WarmUps; i++)
        {
            prepare?.Invoke();
            work();
        }
        var times = new double[Rounds];
        for (int i = 0; i < Rounds; i++)
        {
            prepare?.Invoke();
            GC.Collect();
            long start = Stopwatch.GetTimestamp();
            work();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        Check(what, times[Rounds / 2], "ms", limitMs);
        return times[Rounds / 2];
    }

    /// <summary>Prints a figure, and whether it exceeds its limit.</summary>
    public void Check(string what, double value, string unit, double limit)
    {
        bool isOver = value > limit;
        IsOverLimit |= isOver;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{what,-50} {value,8:G3} {unit} (limit {limit}){(isOver ? "  OVER THE LIMIT" : "")}"));
    }

    /// <summary>The median of many single runs, which other programs on the machine affect least.</summary>
    public static double MedianMs(int count, Action work)
    {
        for (int i = 0; i < count / 4 + 30; i++) work();
        var times = new double[count];
        for (int i = 0; i < count; i++)
        {
            long start = Stopwatch.GetTimestamp();
            work();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return times[count / 2];
    }

    /// <summary>Measures two actions in turn, so that other programs on the machine affect both.</summary>
    public static (double FirstMs, double SecondMs) MedianMs(int count, Action first, Action second)
    {
        var times = new double[2, count];
        for (int i = -count / 4; i < count; i++)
        {
            for (int side = 0; side < 2; side++)
            {
                long start = Stopwatch.GetTimestamp();
                (side == 0 ? first : second)();
                if (i >= 0) times[side, i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }
        }
        double MiddleOf(int side) => Enumerable.Range(0, count).Select(i => times[side, i]).Order().ElementAt(count / 2);
        return (MiddleOf(0), MiddleOf(1));
    }

    public static double BytesPerRound(int count, Action work)
    {
        for (int i = 0; i < 300; i++) work();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < count; i++) work();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)count;
    }
}
