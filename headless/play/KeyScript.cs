using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>The key presses and releases of a simulated player, in order of song time.</summary>
internal sealed class KeyScript
{
    /// <summary>The keys take turns, so that presses at the same time still count as several.</summary>
    private static readonly KeyCode[] keys =
        [KeyCode.F, KeyCode.J, KeyCode.D, KeyCode.K, KeyCode.S, KeyCode.L, KeyCode.G, KeyCode.H];

    private readonly KeyChange[] changes;
    private int nextIndex;

    /// <summary>Each press consists of the song times at which its key goes down and up, which may be the same.</summary>
    public KeyScript(IEnumerable<(double Down, double Up)> presses) => changes = presses
        .SelectMany(static (press, i) => new[]
        {
            new KeyChange(press.Down, keys[i % keys.Length], IsDown: true),
            new KeyChange(Math.Max(press.Down, press.Up), keys[i % keys.Length], IsDown: false),
        })
        .OrderBy(static change => change.SongSeconds).ToArray();

    public bool IsOver => nextIndex >= changes.Length;
    public KeyChange Next => changes[nextIndex];

    /// <summary>Hits each tile a number of milliseconds late (negative: early), and releases holds equally late.</summary>
    public static KeyScript WithDelay(double milliseconds, IReadOnlyList<scrFloor> floors, double pitch, int fromTile = 0) =>
        WithDelays([milliseconds], floors, pitch, fromTile);

    /// <summary>Delays each press by the next value of the list, which is repeated.</summary>
    public static KeyScript WithDelays(
        IReadOnlyList<double> milliseconds, IReadOnlyList<scrFloor> floors, double pitch, int fromTile = 0) =>
        new(PerfectPresses(floors, fromTile).Select((press, i) =>
        {
            double delay = milliseconds[i % milliseconds.Count] / 1000 * pitch;
            return (press.Down + delay, press.Up + delay);
        }));

    /// <summary>Reads one press per line: song time in seconds, and optionally the time of release.</summary>
    public static KeyScript Read(string path) => new(File.ReadLines(path)
        .Select(static line => line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        .Where(static parts => parts.Length > 0)
        .Select(parts => (Arguments.ParseNumber(parts[0], path), Arguments.ParseNumber(parts[^1], path))));

    public void Play(double songSeconds, HeadlessHost host)
    {
        for (; !IsOver && Next.SongSeconds <= songSeconds; nextIndex++)
        {
            if (Next.IsDown) host.Press(Next.Key);
            else host.Release(Next.Key);
        }
    }

    /// <summary>Skips everything before a time, for runs that begin there.</summary>
    public void SkipTo(double songSeconds)
    {
        while (!IsOver && Next.SongSeconds < songSeconds) nextIndex++;
    }

    /// <summary>
    /// The presses that hit each tile exactly. Automatic tiles need none. Nor do tiles after a midspin, unless the run begins on
    /// the midspin or it opens a field.
    /// </summary>
    private static IEnumerable<(double Down, double Up)> PerfectPresses(IReadOnlyList<scrFloor> floors, int fromTile)
    {
        for (int i = fromTile + 1; i < floors.Count; i++)
        {
            scrFloor floor = floors[i], previous = floors[i - 1];
            if (floor.auto || (previous is { midSpin: true, freeroam: false } && i > fromTile + 1)) continue;
            double? endOfHold = HoldEndSeconds(floors, i);
            // Releasing a hold is the first tap on the next tile, unless another hold follows.
            int taps = Math.Max(1, floor.tapsNeeded) - (previous.holdLength >= 0 && endOfHold == null ? 1 : 0);
            for (int tap = 0; tap < taps; tap++) yield return (floor.entryTime, endOfHold ?? floor.entryTime);
        }
    }

    /// <summary>
    /// When to release the key that was pressed for a tile. Null unless this tile, or the one that a midspin leads to, is a hold.
    /// </summary>
    private static double? HoldEndSeconds(IReadOnlyList<scrFloor> floors, int i)
    {
        while (floors[i].midSpin && i + 1 < floors.Count) i++;
        return floors[i].holdLength >= 0 && i + 1 < floors.Count ? floors[i + 1].entryTime : null;
    }
}
