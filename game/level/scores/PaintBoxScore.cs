using System.Globalization;

namespace Tessaroon;

/// <summary>The harmony of the level XN-X: its song plays it, its events change the colours with it, and each chord has a pan in the box.</summary>
public static class PaintBoxScore
{
    public const int LineBeats = 16;

    private const string Home = "F Dm7 Gm7 C7", Away = "Ab Fm7 Db Eb7", Running = "F:2 Dm7:2 Gm7:2 C7:2 F:2 Dm7:2 Gm7:2 C7:2";

    /// <summary>From left to right.</summary>
    private static readonly string[] pans = ["F", "Dm7", "Eb7", "Db", "Gm7", "Fm7", "C7", "Ab"];

    /// <summary>Line by line.</summary>
    public static readonly string[] Chords = [Home, Home, Home, Home, Away, Away, Home, Running];

    /// <summary>On which beats another pan is taken, and which.</summary>
    public static readonly (double Beat, int Pan)[] Changes = [.. ReadChords()];

    public static int Pans => pans.Length;
    /// <summary>The last chord washes all colours away.</summary>
    public static int LastBeat => Chords.Length * LineBeats + 8;

    /// <summary>From which pan the paint on the brush is.</summary>
    public static int PanAt(double beat)
    {
        int last = 0;
        foreach ((double from, int pan) in Changes)
            if (from <= beat + 0.01) last = pan;
        return last;
    }

    private static IEnumerable<(double Beat, int Pan)> ReadChords()
    {
        double beat = 0;
        foreach (string chord in Chords.SelectMany(static line => line.Split(' ')))
        {
            string[] parts = chord.Split(':');
            yield return (beat, Array.IndexOf(pans, parts[0]));
            beat += parts.Length > 1 ? double.Parse(parts[1], CultureInfo.InvariantCulture) : 4;
        }
    }
}
