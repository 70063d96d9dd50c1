using System.Globalization;

namespace Tessaroon;

/// <summary>The chords of the level XN-X. The song plays them, and each brings its colour from the paint box.</summary>
public static class PaintBoxScore
{
    public const int LineBeats = 16;

    private const string Home = "F Dm7 Gm7 C7", Away = "Ab Fm7 Db Eb7", Running = "F:2 Dm7:2 Gm7:2 C7:2 F:2 Dm7:2 Gm7:2 C7:2";

    /// <summary>The chords of the pans, from left to right.</summary>
    private static readonly string[] panChords = ["F", "Dm7", "Eb7", "Db", "Gm7", "Fm7", "C7", "Ab"];

    /// <summary>The chords of each line of the song, except for the last line.</summary>
    public static readonly string[] Chords = [Home, Home, Home, Home, Away, Away, Home, Running];

    /// <summary>The beats on which the brush changes to another pan, and the pan's index.</summary>
    public static readonly (double Beat, int Pan)[] PanChanges = [.. ReadChords()];

    public static int PanCount => panChords.Length;
    /// <summary>The beat of the last chord, which washes all colours away.</summary>
    public static int LastBeat => Chords.Length * LineBeats + 8;

    /// <summary>Index of the pan that the brush uses on a beat.</summary>
    public static int PanAt(double beat)
    {
        int last = 0;
        foreach ((double from, int pan) in PanChanges)
            if (from <= beat + 0.01) last = pan;
        return last;
    }

    private static IEnumerable<(double Beat, int Pan)> ReadChords()
    {
        double beat = 0;
        foreach (string chord in Chords.SelectMany(static line => line.Split(' ')))
        {
            string[] parts = chord.Split(':');
            yield return (beat, Array.IndexOf(panChords, parts[0]));
            beat += parts.Length > 1 ? double.Parse(parts[1], CultureInfo.InvariantCulture) : 4;
        }
    }
}
