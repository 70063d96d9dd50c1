using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>What a made-up player does with his keys, in order of song time.</summary>
internal sealed class KeyScript
{
    /// <summary>In turn, so that presses at one time stay several presses.</summary>
    private static readonly KeyCode[] keys =
        [KeyCode.F, KeyCode.J, KeyCode.D, KeyCode.K, KeyCode.S, KeyCode.L, KeyCode.G, KeyCode.H];

    private readonly KeyMoment[] moments;
    private int next;

    /// <summary>Each press goes down at a song time and up at another, which may be the same.</summary>
    public KeyScript(IEnumerable<(double Down, double Up)> presses) => moments = presses
        .SelectMany(static (press, i) => new[]
        {
            new KeyMoment(press.Down, keys[i % keys.Length], IsDown: true),
            new KeyMoment(Math.Max(press.Down, press.Up), keys[i % keys.Length], IsDown: false),
        })
        .OrderBy(static moment => moment.SongSeconds).ToArray();

    public bool IsOver => next >= moments.Length;
    public KeyMoment Next => moments[next];

    /// <summary>Presses always so many milliseconds late (negative: early), and lets go of holds as late.</summary>
    public static KeyScript Late(double milliseconds, IReadOnlyList<scrFloor> floors, double pitch, int fromTile = 0) =>
        Uneven([milliseconds], floors, pitch, fromTile);

    /// <summary>Each press late by the next of these, over and over.</summary>
    public static KeyScript Uneven(
        IReadOnlyList<double> milliseconds, IReadOnlyList<scrFloor> floors, double pitch, int fromTile = 0) =>
        new(PerfectPresses(floors, fromTile).Select((press, i) =>
        {
            double late = milliseconds[i % milliseconds.Count] / 1000 * pitch;
            return (press.Down + late, press.Up + late);
        }));

    /// <summary>A press a line: song time in seconds, and optionally the time of release.</summary>
    public static KeyScript Read(string path) => new(File.ReadLines(path)
        .Select(static line => line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        .Where(static parts => parts.Length > 0)
        .Select(parts => (Arguments.Number(parts[0], path), Arguments.Number(parts[^1], path))));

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

    /// <summary>
    /// One for each tile that needs it: tiles after a midspin come by themselves, unless the run begins on it or it opens a field, as
    /// do automatic ones.
    /// </summary>
    private static IEnumerable<(double Down, double Up)> PerfectPresses(IReadOnlyList<scrFloor> floors, int fromTile)
    {
        for (int i = fromTile + 1; i < floors.Count; i++)
        {
            scrFloor floor = floors[i], before = floors[i - 1];
            if (floor.auto || (before is { midSpin: true, freeroam: false } && i > fromTile + 1)) continue;
            double? endOfHold = EndOfHold(floors, i);
            // Letting go of a hold is the first tap on the tile after it, unless another hold follows.
            int taps = Math.Max(1, floor.tapsNeeded) - (before.holdLength >= 0 && endOfHold == null ? 1 : 0);
            for (int tap = 0; tap < taps; tap++) yield return (floor.entryTime, endOfHold ?? floor.entryTime);
        }
    }

    /// <summary>When the key goes up that reaches a tile, if that tile, or the one that a midspin leads to, is a hold.</summary>
    private static double? EndOfHold(IReadOnlyList<scrFloor> floors, int i)
    {
        while (floors[i].midSpin && i + 1 < floors.Count) i++;
        return floors[i].holdLength >= 0 && i + 1 < floors.Count ? floors[i + 1].entryTime : null;
    }
}
