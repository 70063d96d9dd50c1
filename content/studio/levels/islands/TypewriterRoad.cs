namespace Tessaroon.Studio;

/// <summary>
/// The path is a page, and each step types a letter. All steps are half a turn, so that lines are straight. After a longer note,
/// the next letter is further away, like the space between two words.
/// </summary>
public static class TypewriterRoad
{
    private const string Ink = "1d1d2b", Desk = "2d4a44";
    private const double LineTiles = 2;
    /// <summary>
    /// How many lines at the beginning forgive misses, because letters in pairs and the moving carriage are still new.
    /// </summary>
    private const int TrialLines = 2;
    private static readonly int[] checkpoints = [3, 6, 10];

    public static readonly WorldLevel Level = new("XT/main", "Typewriter", TypewriterSong.Song)
    {
        Steps = ("Sidestick", "Stick", "Stick"), Onward = 1.4, HasView = false, TileSize = (0.94, 1.65), Coming = ("Fade", 10), Going = ("Fade", 1),
        Verses = [.. TypewriterSong.Song.Tunes.Select(Type)],
    };

    private static Verse Type(Phrase tune, int line)
    {
        string text = TypedLetter.Lines[line];
        double[] beats = [.. tune.Steps.Select(static note => note.Beat), tune.Beats], spaces = [.. Spaces(text, beats)];
        if (spaces.Length != beats.Length - 1)
            throw new FormatException($"\"{text}\" has {spaces.Length} letters, and its tune {beats.Length - 1} notes");
        return new Verse(line == 0 ? new Look(Ink, Desk, 145) : null)
        {
            Twirls = false, IsTrial = line < TrialLines, ToleranceBeats = 0.25, HasCheckpoint = checkpoints.Contains(line),
            Pace = static beats => beats > 2 ? 1 : 1 / beats, Circle = beat => spaces[Array.FindLastIndex(beats, other => other <= beat + 0.01)],
            Break = line == 0 ? null : new LineBreak(LineTiles, TypedLetter.BellBeats, TypedLetter.CarriageBeats),
        };
    }

    /// <summary>Distances between the letters, in tiles. Quick letters are close together, and words are further apart.</summary>
    private static IEnumerable<double> Spaces(string text, double[] beats)
    {
        const double least = 0.7, perBeat = 0.6, afterWord = 0.5;
        int note = 0;
        for (int i = 0; i < text.Length; i++)
        {
            if (!TypedLetter.IsTyped(text[i])) continue;
            double length = note + 1 < beats.Length ? beats[note + 1] - beats[note++] : 0;
            bool endsWord = text[i..].TakeWhile(static sign => sign != ' ').Count(TypedLetter.IsTyped) == 1;
            yield return length > 2 ? 1 : Math.Round(least + perBeat * length + (endsWord ? afterWord : 0), 2);
        }
    }
}
