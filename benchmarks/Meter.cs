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
    public double Measure(string name, double limitMs, Action work, Action? prepare = null)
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
        Check(name, times[Rounds / 2], "ms", limitMs);
        return times[Rounds / 2];
    }

    /// <summary>Prints a figure, and whether it exceeds its limit.</summary>
    public void Check(string name, double value, string unit, double limit)
    {
        bool isOver = value > limit;
        IsOverLimit |= isOver;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{name,-50} {value,8:G3} {unit} (limit {limit}){(isOver ? "  OVER THE LIMIT" : "")}"));
    }

    /// <summary>The median of many single runs, which other programs on the machine affect least.</summary>
    public static double MedianMs(int runs, Action work)
    {
        for (int i = 0; i < runs / 4 + 30; i++) work();
        var times = new double[runs];
        for (int i = 0; i < runs; i++)
        {
            long start = Stopwatch.GetTimestamp();
            work();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return times[runs / 2];
    }

    /// <summary>Measures two actions in turn, so that other programs on the machine affect both.</summary>
    public static (double FirstMs, double SecondMs) MedianMs(int runs, Action first, Action second)
    {
        var times = new double[2, runs];
        for (int i = -runs / 4; i < runs; i++)
        {
            for (int action = 0; action < 2; action++)
            {
                long start = Stopwatch.GetTimestamp();
                (action == 0 ? first : second)();
                if (i >= 0) times[action, i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }
        }
        double MedianOf(int action) => Enumerable.Range(0, runs).Select(i => times[action, i]).Order().ElementAt(runs / 2);
        return (MedianOf(0), MedianOf(1));
    }

    public static double AllocatedBytesPerRun(int runs, Action work)
    {
        for (int i = 0; i < 300; i++) work();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < runs; i++) work();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)runs;
    }
}
