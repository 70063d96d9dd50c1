using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// 1-1: usually one step on every beat. Each step is on a note of the tune, which begins with an upbeat and a leap of a fourth.
/// </summary>
public static class FirstLight
{
    // Each note of the tune is a step of the path. The long notes at the ends of lines let players rest.
    internal static readonly Phrase First = "G4 C5 D5 E5 G5 E5 D5 C5 A4 C5 D5 E5 D5 C5:3";
    internal static readonly Phrase Second = "G4 C5 D5 E5 G5 A5 G5 E5 C5 D5 E5 D5 B4 C5:3";
    internal static readonly Phrase High = "G5 A5 G5 F5 E5 G5 F5 E5 D5 F5 E5 D5 C5 D5:3";
    internal static readonly Phrase Last = "G4 C5 D5 E5 G5 A5 G5 A5 B5 C6:8";

    private static readonly Harmony first = Harmony.Of("C Am F:2 G:2 C"), second = Harmony.Of("C F G C"),
        high = Harmony.Of("F C/E Dm G");
    private static readonly Harmony last = Harmony.Of("C F:2 G:2");

    public static Song Write()
    {
        var song = new Song(100, 85, firstBar: 1);
        song.Play(0, Pad, "E4+G4:1", 0.6);
        song.Play(1, Pad, "C4+E4+G4:4", 0.7);
        song.Beat(0, Drums.SoftKick, "x", 4, 0.8, 1);

        // The tune almost alone, over a kick drum like a heartbeat.
        song.Play(4, Marimba, First.WithDynamics(), 0.7);
        song.Play(5, Pad, first.Strum(), 0.8);
        song.Play(5, Bass, first.Bass("1---5---"), 0.5);
        song.Beat(4, Drums.SoftKick, "x", 14, 0.8, 1);
        song.Play(18, MusicBox, "E5:.5 G5:.5 C6", 0.7);

        // Harp and hi-hat join.
        song.Play(20, Marimba, Second.WithDynamics(), 0.85);
        song.Play(21, Pad, second.Strum(), 0.8);
        song.Play(21, Harp, second.Arpeggio("12324232"));
        song.Play(21, Bass, second.Bass("1--15-1-"), 0.8);
        song.Beat(21, Drums.Kick, "x...x...", 14, 0.7);
        song.Beat(21, Drums.Hat, ".o.x.o.x", 14, 0.8);
        song.Play(34, MusicBox, "E5:.5 G5:.5 C6:.5 E6:.5", 0.8);

        // The climax: syncopated chords, and a slow line on the flute.
        song.Play(36, Marimba, High.WithDynamics());
        song.Play(37, Pad, high.Strum());
        song.Play(37, Keys, high.Strum("o-x-.xo-"));
        song.Play(37, Flute, "C5:4 G4:4 A4:4 B4:4", 0.7);
        song.Play(37, Bass, high.Bass("1-.15-17"));
        song.Beat(37, Drums.Kick, "x...x..o", 12);
        song.Beat(37, Drums.Clap, "..x...x.", 12, 0.8);
        song.Beat(37, Drums.Hat, "oxoxoxox", 12);
        song.Play(50, Harp, "G4:.5 B4:.5 D5:.5 F5:.5");
        song.AddRiser(53, 3);

        // The tune returns, with the whole band.
        song.Beat(53, Drums.Crash, "x");
        song.Play(52, Marimba, First.WithDynamics());
        song.Play(53, Flute, first.VoiceBelow("C5 D5 E5 G5 E5 D5 C5 A4 C5 D5 E5 D5 C5:3"), 0.8);
        PlayFullBand(song, 53, 13, first);
        song.Play(66, MusicBox, "E5:.5 G5:.5 C6:.5 G5:.5", 0.9);

        song.Play(68, Marimba, Last.WithDynamics(), 1.15);
        song.Play(69, Horn, "E4:4 F4:2 G4:2", 0.9);
        PlayFullBand(song, 69, 8, last);
        PlayLastChord(song, 77, "C");
        return song;
    }

    private static void PlayFullBand(Song song, double beat, double beats, Harmony chords)
    {
        song.Play(beat, Pad, chords.Strum());
        song.Play(beat, Harp, chords.Arpeggio("12324232"));
        song.Play(beat, Bass, chords.Bass("1-.15-18"));
        song.Beat(beat, Drums.Kick, "x...x..o", beats);
        song.Beat(beat, Drums.Clap, "..x...x.", beats);
        song.Beat(beat, Drums.Hat, "oxoxoxox", beats);
        song.Beat(beat, Drums.Shaker, "xoxo", beats, 1, 0.25);
    }
}
