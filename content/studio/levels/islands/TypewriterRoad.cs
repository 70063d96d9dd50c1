namespace Tessaroon.Studio;

/// <summary>
/// The path is a page, and each step types a letter. All steps are half a turn, so that lines are straight. After a longer note,
/// the next letter is further away, like the space between two words.
/// </summary>
public static class TypewriterRoad
{
    private const string Ink = "1d1d2b", Desk = "2d4a44";
    private const double LineSpacingTiles = 2;
    /// <summary>
    /// How many lines at the beginning forgive misses, because letters in pairs and the moving carriage are still new.
    /// </summary>
    private const int ForgivingLineCount = 2;
    private static readonly int[] checkpoints = [3, 6, 10];

    public static readonly WorldLevel Level = new("XT/main", "Typewriter", TypewriterSong.Song)
    {
        HitSounds = ("Sidestick", "Stick", "Stick"), HeadingWeight = 1.4, MovesCamera = false, TileSize = (0.94, 1.65),
        AppearAnimation = ("Fade", 10), DisappearAnimation = ("Fade", 1),
        Verses = [.. TypewriterSong.Song.Tunes.Select(Type)],
    };

    private static Verse Type(Phrase tune, int line)
    {
        string text = TypedMessage.Lines[line];
        double[] beats = [.. tune.PathNotes.Select(static note => note.Beat), tune.Beats], spaces = [.. TileDistances(text, beats)];
        if (spaces.Length != beats.Length - 1)
            throw new FormatException($"\"{text}\" has {spaces.Length} letters, and its tune {beats.Length - 1} notes");
        return new Verse(line == 0 ? new LevelStyle(Ink, Desk, 145) : null)
        {
            Twirls = false, ForgivesMisses = line < ForgivingLineCount, ToleranceBeats = 0.25, HasCheckpoint = checkpoints.Contains(line),
            Pace = static beats => beats > 2 ? 1 : 1 / beats, OrbitRadius = beat => spaces[Array.FindLastIndex(beats, other => other <= beat + 0.01)],
            LineBreak = line == 0 ? null : new LineBreak(LineSpacingTiles, TypedMessage.BellDelayBeats, TypedMessage.CarriageReturnBeats),
        };
    }

    /// <summary>Distances between the letters, in tiles. Quick letters are close together, and words are further apart.</summary>
    private static IEnumerable<double> TileDistances(string text, double[] beats)
    {
        const double minDistance = 0.7, perBeat = 0.6, afterWord = 0.5;
        int note = 0;
        for (int i = 0; i < text.Length; i++)
        {
            if (!TypedMessage.IsTyped(text[i])) continue;
            double length = note + 1 < beats.Length ? beats[note + 1] - beats[note++] : 0;
            bool endsWord = text[i..].TakeWhile(static character => character != ' ').Count(TypedMessage.IsTyped) == 1;
            yield return length > 2 ? 1 : Math.Round(minDistance + perBeat * length + (endsWord ? afterWord : 0), 2);
        }
    }
}
