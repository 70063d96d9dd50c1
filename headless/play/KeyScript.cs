using System.Globalization;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>What a made-up player does with his keys, in order of song time.</summary>
internal sealed class KeyScript
{
    /// <summary>In turn, so that presses at one time stay several presses.</summary>
    private static readonly KeyCode[] keys =
        [KeyCode.F, KeyCode.J, KeyCode.D, KeyCode.K, KeyCode.S, KeyCode.L, KeyCode.G, KeyCode.H];

    private readonly List<KeyMoment> moments = [];
    private int next, lastKey;

    public bool IsOver => next >= moments.Count;
    public KeyMoment Next => moments[next];

    /// <summary>
    /// Presses once for each tile that needs it, always so many milliseconds late, and lets go of holds as late. Tiles after
    /// a midspin come by themselves, as do automatic ones.
    /// </summary>
    public static KeyScript Late(double milliseconds, IReadOnlyList<scrFloor> floors, double pitch)
    {
        var script = new KeyScript();
        double late = milliseconds / 1000 * pitch;
        for (int i = 1; i < floors.Count; i++)
        {
            scrFloor floor = floors[i], before = floors[i - 1];
            if (floor.auto || before.midSpin) continue;
            double at = floor.entryTime + late;
            // Letting go of a hold is the first tap on the tile after it.
            int taps = Math.Max(1, floor.tapsNeeded) - (before.holdLength >= 0 && floor.holdLength < 0 ? 1 : 0);
            for (int tap = 0; tap < taps; tap++) script.Press(at, EndOfHold(floors, i) + late ?? at);
        }
        return script.InOrder();
    }

    /// <summary>A press a line: song time in seconds, and optionally the time of release.</summary>
    public static KeyScript Read(string path)
    {
        var script = new KeyScript();
        foreach (string line in File.ReadLines(path))
        {
            string[] parts = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (parts.Length == 0) continue;
            double down = Number(parts[0], path);
            script.Press(down, parts.Length > 1 ? Number(parts[1], path) : down);
        }
        return script.InOrder();
    }

    public void Play(double songSeconds, HeadlessHost host)
    {
        for (; !IsOver && Next.SongSeconds <= songSeconds; next++)
        {
            if (Next.IsDown) host.Press(Next.Key);
            else host.Release(Next.Key);
        }
    }

    /// <summary>Leaves out what lies before a time, for runs that begin there.</summary>
    public void SkipTo(double songSeconds)
    {
        while (!IsOver && Next.SongSeconds < songSeconds) next++;
    }

    /// <summary>When the key goes up that reaches a tile, if that tile, or the one that a midspin leads to, is a hold.</summary>
    private static double? EndOfHold(IReadOnlyList<scrFloor> floors, int i)
    {
        while (floors[i].midSpin && i + 1 < floors.Count) i++;
        return floors[i].holdLength >= 0 && i + 1 < floors.Count ? floors[i + 1].entryTime : null;
    }

    private void Press(double down, double up)
    {
        KeyCode key = keys[lastKey++ % keys.Length];
        moments.Add(new KeyMoment(down, key, IsDown: true));
        moments.Add(new KeyMoment(Math.Max(down, up), key, IsDown: false));
    }

    private KeyScript InOrder()
    {
        var sorted = moments.OrderBy(static moment => moment.SongSeconds).ToList();
        moments.Clear();
        moments.AddRange(sorted);
        return this;
    }

    private static double Number(string text, string path) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double value)
            ? value : throw new UsageException($"\"{text}\" in {path} is no time");
}
