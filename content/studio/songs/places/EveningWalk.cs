using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// The song of the world map, which loops: two verses, a middle part, and the second verse again with the whole band.
/// </summary>
public static class EveningWalk
{
    public const int Beats = 128;

    private const string Opening = "E5:1.5 D5:.5 C5 G4 A4:1.5 C5:.5 E5:2 F5 E5:.5 D5:.5 C5 A4 ";
    internal static readonly Phrase Verse =
        Opening + "B4 D5 G4:2 E5:1.5 D5:.5 C5 G4 A4:1.5 C5:.5 E5 G5 F5:.5 E5:.5 D5 A4 C5 B4:3 -";
    internal static readonly Phrase Answer =
        Opening + "D5:1.5 E5:.5 G5:2 A5:1.5 G5:.5 E5 C5 A4:1.5 C5:.5 E5 D5 C5 D5:.5 E5:.5 D5 B4 C5:3 -";
    internal static readonly Phrase Sky = "A5:2 G5 F5 G5:1.5 E5:.5 C5:2 F5:2 E5 D5 E5:1.5 C5:.5 A4:2 "
        + "D5:1.5 E5:.5 F5 A5 G5:1.5 F5:.5 E5 C5 D5 E5:.5 F5:.5 A5 F5 G5:3 -";

    private static readonly Harmony verse = Harmony.Of("C Am7 F G C/E Am7 Dm7 G"),
        answer = Harmony.Of("C Am7 F G F Am7 Dm7:2 G:2 C");
    private static readonly Harmony sky = Harmony.Of("F C/E Dm7 Am Dm7 C/E F G7");

    public static Song Write()
    {
        var song = new Song(100, Beats);
        // First verse: the marimba, with a soft accompaniment.
        song.Play(0, Marimba, Verse.Swell(0.6, 1).WithDynamics(0.85), 0.7);
        song.Play(0, Pad, verse.Strum(), 0.7);
        song.Play(0, Harp, verse.Arpeggio("1-2-3-2-"), 0.4);
        song.Play(0, Bass, verse.Bass("1-------"), 0.5);
        song.Beat(0, Drums.SoftKick, "x...,...", 32, 0.9);
        song.Beat(16, Drums.Shaker, "x,o,", 16, 0.8, 0.25);
        song.Play(30, MusicBox, "D5:.5 G5:.5 B5", 0.8);

        // Second verse: flute, electric piano and more drums join.
        song.Play(32, Marimba, Answer.WithDynamics(0.85), 0.9);
        song.Play(32, Flute, answer.VoiceBelow(Answer.WithDynamics(0.85)), 0.4);
        song.Play(32, Pad, answer.Strum(), 0.8);
        song.Play(32, Keys, answer.Strum("..x-..o-"), 0.7);
        song.Play(32, Bass, answer.Bass("1--.5-1-"), 0.8);
        song.Beat(32, Drums.Kick, "x...o..,", 32, 0.8);
        song.Beat(32, Drums.Rim, "..x...x.", 32, 0.7);
        song.Beat(32, Drums.Shaker, "x,o,", 32, 0.9, 0.25);
        song.Play(62, MusicBox, "E5:.5 G5:.5 C6", 0.8);

        // Middle part: the flute plays a new tune.
        song.Play(64, Flute, Sky.Swell(0.7, 1.2).WithDynamics(0.85), 1.1);
        song.Play(64, MusicBox, Sky.Transpose(12).WithDynamics(0.3), 0.5);
        song.Play(64, Pad, sky.Strum(), 1);
        song.Play(64, Harp, sky.Arpeggio("12324232"), 0.85);
        song.Play(64, Bass, sky.Bass("1---5---"), 0.6);
        song.Beat(64, Drums.SoftKick, "x...o...", 28, 0.8);
        song.Beat(80, Drums.Hat, ",o,x", 14, 0.8);
        song.AddRiser(96, 3, 0.8);

        // Second verse again, with the whole band.
        song.Beat(96, Drums.Crash, "x", 0, 0.6);
        song.Play(96, Marimba, Answer.Swell(1.2, 0.7).WithDynamics(0.85), 1.1);
        song.Play(96, MusicBox, Answer.Transpose(12).WithDynamics(0.85), 0.55);
        song.Play(96, Horn, "E4:4 E4:4 F4:4 D4:4 C4:4 C4:4 F4:2 D4:2 E4:4", 0.6);
        song.Play(96, Pad, answer.Strum(), 0.9);
        song.Play(96, Keys, answer.Strum("X-.o-.x-"), 0.7);
        song.Play(96, Harp, answer.Arpeggio("12324232"), 0.7);
        song.Play(96, Bass, answer.Bass("1-.15-17"));
        song.Beat(96, Drums.Kick, "x...x..o", 30, 0.9);
        song.Beat(96, Drums.Clap, "..x...x.", 28, 0.7);
        song.Beat(96, Drums.Hat, ",x,X", 28, 0.8);
        song.Beat(96, Drums.Shaker, "x,o,", 28, 0.8, 0.25);
        return song;
    }

    /// <summary>
    /// Additional drums, heard while the planets move at double speed. They fit every part of the song: they last a quarter of
    /// its length, and loop.
    /// </summary>
    public static Song WriteDrums()
    {
        const int beats = Beats / 4;
        var song = new Song(100, beats);
        song.Beat(0, Drums.Kick, "x.,.x..,x.,.x.o.", beats, 0.8, 0.5);
        song.Beat(0, Drums.Rim, "..x...x...x..ox.", beats, 0.8, 0.5);
        song.Beat(0, Drums.Hat, "x,o,", beats, 0.9, 0.25);
        song.Beat(0, Drums.Shaker, ",x", beats, 0.8, 0.5);
        song.Beat(30, Drums.HighTom, "x,o", 1.5, 0.8, 0.5);
        song.Beat(31.5, Drums.LowTom, "x", 0.5, 0.9, 0.5);
        return song;
    }
}
