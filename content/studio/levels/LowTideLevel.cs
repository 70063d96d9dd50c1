namespace Tessaroon.Studio;

/// <summary>The road of T2: it runs on to the right, past everything that keeps one awake.</summary>
internal static class LowTideLevel
{
    public static readonly Look Look = new("f4ead6", "1b1a48", 130);

    public static LevelSheet Make(LevelScore score, int difficulty, Phrase[] steps)
    {
        var level = new Scenery("Low Tide", "main.ogg", score.Tempo, difficulty, "00000000", Look)
        {
            Road = new Road { Tempo = score.Tempo, Onward = 6 },
        };
        level.AnimateTiles("Fade", 10, "Fade", 8);
        int[] tiles = Array.ConvertAll(steps, phrase => level.Road.Follow(phrase, mayTwirl: true));
        foreach ((_, int last) in score.Sections[..^1]) level.Road.LeaveRoomAbove(last);
        level.Road.Lay(level.Sheet);
        for (int i = 0; i < steps.Length; i++)
            level.Drum(tiles[i], steps[i], static note => note.Press == Press.Midspin ? "Sidestick" : "ShakerLoud");
        return level.Sheet;
    }
}
