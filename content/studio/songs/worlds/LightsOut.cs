namespace Tessaroon.Studio;

/// <summary>
/// B-X: the tunes of worlds 2 to 6, eight bars of each in its own rhythm, too fast for players to think about them.
/// </summary>
public static class LightsOut
{
    public static readonly ShortSong Song = new(150, "C",
        ReefSongs.Tide with { BeatVolume = 1, Bass = "1--15---", Beat = [(Drums.Kick, "x...x..."), (Drums.Hat, ",o,x,o,x")] },
        ReefSongs.Tide with { Tune = "C5 F5 A5 A5:.5 G5:.5 F5 D5 F5 F5:.5 E5:.5 D5 F5 G5 A5:.5 G5:.5 F5 C5:3", Chords = "F Bb Gm C",
            Bass = "1--15-1-", Beat = [(Drums.Kick, "x..xx..."), (Drums.Clap, "..x...x."), (Drums.Hat, "xoxoxoxo")] },
        KilnSongs.Shift, KilnSongs.Shift with { HasCrash = false },
        FrostSongs.Flower, FrostSongs.FlowerHome,
        MossSongs.Round with { Beat = [(Drums.Kick, "x.....x..o"), (Drums.Clap, "..o.x...x."), (Drums.Hat, "xoxoxoxoxo")] },
        MossSongs.Round with { Beat = [(Drums.Kick, "x..x..x..o"), (Drums.Clap, "..x.x...x."), (Drums.Hat, "xoXoxoxoXo")], RiserBeats = 4 },
        NeonSongs.Sign,
        NeonSongs.SignHigher with
        {
            Tune = "C5:.5~ D5:.5 E5 G5 A5:.5 G5:.5 A5:.5~ G5:.5 E5 C5 D5:.5 E5:.5 F5:.5~ G5:.5 A5 G5 B4 C5:8", Chords = "C Am F:2 G:2",
        });
}
