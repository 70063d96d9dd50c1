/*
 * Builds the songs of world 2 as static data: each ShortSong takes a tempo, a key and the Lines it
 * plays in turn. Most lines are written out in place with `new`, so a change to one leaves the
 * others alone; only Tide and Flood are shared, and they must stand above SpringTide, because
 * static fields initialize in textual order. A note without a length lasts one beat and a chord
 * without one lasts a bar of four beats, so both strings of a line have to add up. The exception
 * is a song's last line, whose chords cover 12 beats and stop where the final eight-beat note
 * begins.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// World 2: a marimba, often over a slow bass, with glassy sounds above. The tempo never changes, but some tunes run over it in
/// half time or double time.
/// </summary>
public static class ReefSongs
{
    /// <summary>
    /// Thirteen notes of one beat and a last one of three make 16 beats, under four chords of one
    /// bar each. The last note starts at beat 13; the music box answers from 14 with four half
    /// beats and finishes with the line. Its notes E5 A5 C#6 E6 belong to the closing A7, so change
    /// them together with that chord. SlackWater's other lines are new and not copies of this one,
    /// so they repeat what they need, such as pad and bass, and a property they leave out is not
    /// taken from here.
    /// </summary>
    private static readonly Line wading = new("D5 F#5 A5 F#5 B5 A5 F#5 D5 E5 G5 B5 G5 A5 A4:3", "D Bm7 Em7 A7")
    {
        Leads = [Marimba.At(0.9), Harp.At(0.4).Low], Pad = Pad.At(1.4), Bass = "1---5---", BassPlayer = Bass.At(1.3),
        Beat = [(Drums.Rim, "..x...x."), (Drums.SoftKick, "x...o...")], Answer = (MusicBox, 14, "E5:.5 A5:.5 C#6:.5 E6:.5"),
    };

    /// <summary>Quick notes now and then, always from the beginning of a bar.</summary>
    public static readonly ShortSong SlackWater = new(96, "D",
        wading,
        new("D5:.5 E5:.5 F#5:.5 G5:.5 A5 D5 B4:.5 C#5:.5 D5:.5 E5:.5 F#5 D5 E5:.5 F#5:.5 G5:.5 A5:.5 B5 G5 F#5 E5:3", "D Bm7 G6 A7")
        {
            Leads = [Marimba, MusicBox.At(0.5).Low], Pad = Pad.At(1.2), SecondVoice = Harp.At(0.6), Bass = "1--15---", Strums = [(Keys, "..x-..xo")],
            Beat = [(Drums.Kick, "x...x..."), (Drums.Clap, "..o...x."), (Drums.Hat, ",oxo,oxo")],
            Answer = (MusicBox, 14, "C#5:.5 E5:.5 A5:.5 C#6:.5"),
        },
        new("A5:.5 F#5:.5 D5:.5 F#5:.5 A5:.5 F#5:.5 D5:.5 F#5:.5 B5:.5 G5:.5 D5:.5 G5:.5 B5:.5 G5:.5 D5:.5 G5:.5 "
            + "A5 F#5 E5 D5 E5 A5:3", "D G6 D/A A7")
        {
            Leads = [MusicBox.At(1.5), Harp.At(0.9).Low], Velocity = (0.8, 1), Bass = "1-5-1-5-", BassPlayer = Bass.At(1.2),
            Beat = [(Drums.SoftKick, "x......."), (Drums.Shaker, "o,x,")], RiserBeats = 4,
        },
        new("D5:.5 E5:.5 F#5:.5 G5:.5 A5 D5 B4:.5 C#5:.5 D5:.5 E5:.5 F#5 D5 E5:.5 F#5:.5 G5:.5 E5:.5 C#5 E5 D5:8", "D Bm7 A7")
        {
            Leads = [Marimba, Lead.At(0.6).Low], Velocity = (1.1, 1.2), SecondVoice = Harp, Bass = "1-.15-1-", Strums = [(Keys, ".x-..x-o")],
            Shaker = "o,x,", HasCrash = true, BeatVolume = 1,
            Beat = [(Drums.Kick, "x..xx..."), (Drums.Clap, "..x...x."), (Drums.Hat, "xoXoxoXo")],
        });

    /// <summary>
    /// So slow that the accompaniment is heard between the steps. Each bar lights one more room of a snail shell, and the bass
    /// enters with the fourth.
    /// </summary>
    public static readonly ShortSong SnailShell = new(96, "G",
        new("G5:2 D5:2 E5:2 B4:2 C5:2 E5:2 D5 D5:3", "G Em7 C6 D7")
        {
            Volume = 0.6, Leads = [Marimba.At(0.9), Flute.At(0.7).Low], Pad = Pad.At(1.2),
            Bass = "........ ........ ........ 1---8---", BassPlayer = Bass.At(1.6), Arpeggios = [(Harp.At(0.9), "1-2-3-2-")],
            Beat = [(Drums.SoftKick, "........ ........ ........ x......."), (Drums.Brush, "x...x...")],
        },
        new("G4 B4 D5:2 E5 D5 B4:2 C5 E5 G5:2 F#5 D5:3", "G Em7 C6 D7")
        {
            Leads = [Marimba, Flute.At(0.6).Low], Pad = Pad.At(1.2), SecondVoice = SoloStrings.At(0.5), Bass = "1---8-5-", BassPlayer = Bass.At(1.6),
            Volume = 0.8,
            Arpeggios = [(MusicBox.At(0.7), "3-4-5-4-")], Beat = [(Drums.SoftKick, "x...x..o"), (Drums.Rim, "..x...x."), (Drums.Shaker, "o,x,")],
            Answer = (MusicBox, 14, "A5:.5 F#5:.5 D5:.5 A5:.5"), RiserBeats = 3,
        },
        new("G5:2 D5:2 E5:2 B4:2 C5 E5 D5 F#5 G5:8", "G Em7 C:2 D7:2")
        {
            Leads = [Marimba, Lead.At(0.5).Low, Flute.At(0.5).Low], Velocity = (1.1, 1.2), SecondVoice = Harp, Bass = "1--15-1-",
            Strums = [(Keys, "..x-..x-")], Arpeggios = [(MusicBox.At(0.6), "34543454")],
            Beat = [(Drums.Kick, "x...x..o"), (Drums.Clap, "..x...x."), (Drums.Hat, "XoXoXoXo")],
            // A rising note for each of the eleven rooms that go dark, and the first phrase below them.
            ExtraParts =
            [
                (MusicBox.At(0.35), "-:12.5 G4:.5 A4:.5 B4:.5 D5:.5 E5:.5 G5:.5 A5:.5 B5:.5 D6:.5 E6:.5 G6:2"),
                (Marimba.At(0.7), "-:14 G5:2 D5:2"), (Flute.At(0.7).Low, "-:14 G5:2 D5"), (Harp.At(0.8), "-:14 G3 B3 D4 B3:3"),
                (Glass.At(0.5), "-:14 B4:3"),
            ],
        })
        { EndsSoftly = true };

    /// <summary>
    /// One bar of eight notes: four of half a beat, then .75 + .25 + .5 + .5, which makes 2 + 2 = 4
    /// beats. The long and the short note together fill one beat, so change them as a pair or
    /// everything after them shifts against the drums. The second and fourth lines of Surf begin
    /// with it and go on in the same rhythm, while the first and third have longer notes. The
    /// trailing space separates it from the notes appended there. In the last line two more bars
    /// follow, so the final E5 starts at beat 12, just after the written chords end.
    /// </summary>
    private const string Breaker = "B4:.5 E5:.5 F#5:.5 G5:.5 F#5:.75 G5:.25 F#5:.5 E5:.5 ";

    /// <summary>Waves come in, break in quick notes, and run back.</summary>
    public static readonly ShortSong Surf = new(96, "Em",
        new("E5 G5:.5 F#5:.5 E5 B4 C5 E5:.5 D5:.5 C5 G4 A4 C5:.5 E5:.5 G5 F#5:.5 E5:.5 F#5 B4:3", "Em C Am B7")
        {
            Leads = [Marimba, Harp.At(0.5).Low], Bass = "1--1..5.", Strums = [(Keys.At(0.8), "x-------")],
            Beat = [(Drums.SoftKick, "x..ox..."), (Drums.Rim, "..x...x."), (Drums.Shaker, "o,x,")],
            Answer = (MusicBox, 14, "D#5:.5 F#5:.5 A5:.5 B5:.5"),
        },
        new(Breaker + "G5:.5 F#5:.5 E5:.5 D5:.5 E5:.75 D5:.25 C5:.5 G4:.5 A4:.5 C5:.5 E5:.5 A5:.5 G5:.75 F#5:.25 E5:.5 G5:.5 "
            + "F#5:.5 D#5:.5 B4:.5 D#5:.5 F#5:.5 B5:1.5", "Em C Am B7")
        {
            Leads = [Marimba, Lead.At(0.4).Low], SecondVoice = Harp.At(0.6), Bass = "1.115.1.", Strums = [(Keys, "..x-..xo")],
            Answer = (MusicBox, 14, "F#5:.5 A5:.5 B5:.5"),
            Beat = [(Drums.Kick, "x..xx..o"), (Drums.Clap, "..x...x."), (Drums.Hat, "xoXoxoXo")], Shaker = "x,o,", HasCrash = true,
        },
        new("G5:2 F#5 E5 D5:2 B4:2 C5:2 E5 G5 F#5 B4:3", "G Bm C B7")
        {
            Leads = [MusicBox.At(1.6), Flute.At(0.8).Low], Velocity = (0.7, 0.9), Bass = "1-------", Arpeggios = [(Harp.At(0.8), "1-3-2-3-")],
            Beat = [(Drums.SoftKick, "x...,...")], RiserBeats = 4,
        },
        new(Breaker + "G5:.5 A5:.5 B5:.5 G5:.5 E5:.75 F#5:.25 G5:.5 E5:.5 A5:.5 G5:.5 F#5:.5 E5:.5 D#5:.75 E5:.25 F#5:.5 D#5:.5 E5:8",
            "Em C Am:2 B7:2")
        {
            Leads = [Marimba, Lead.At(0.7).Low], Velocity = (1.1, 1.2), SecondVoice = Harp, Bass = "11.15.1.", Strums = [(Keys, ".x-.x-xo")],
            Beat = [(Drums.Kick, "x..xx.x."), (Drums.Clap, "..x...x."), (Drums.Hat, "xoXoxoXo")], Shaker = "x,o,", HasCrash = true,
            BeatVolume = 1,
        });

    /// <summary>
    /// Two bars, 8 beats, which cover the ground that Tide takes 16 for. Tide's "C5 F5 A5:2" lasts
    /// four beats; here it is C5:.5 F5:.5 and then A5 split into .75 + .25, two beats in all. The
    /// chords shrink in the same way, from one bar each in Tide to two beats each in Flood. Both
    /// Flood and the last line of SpringTide begin with it, so its length must stay at 8 beats or
    /// their chords would no longer meet the tune.
    /// </summary>
    private const string Quick = "C5:.5 F5:.5 A5:.75 A5:.25 G5:.5 F5:.5 D5:.75 D5:.25 C5:.5 F5:.5 G5:.5 A5:.5 G5:.5 F5:.5 C5:.75 C5:.25 ";
    /// <summary>Short, short, long: the tune of 2-X in half time. <see cref="LightsOut"/> plays it as well.</summary>
    internal static readonly Line Tide = new("C5 F5 A5:2 G5 F5 D5:2 C5 F5 G5 A5 G5 C5:3", "F Bbmaj7 F/A C7")
    {
        Leads = [Marimba, Harp.At(0.4).Low], Pad = Pad.At(1.4), Bass = "1-------", Arpeggios = [(MusicBox.At(0.5), "3-4-5-4-")],
        Beat = [(Drums.SoftKick, "x.......")],
    };
    /// <summary>
    /// Quick and a second half of 8 beats make 16, under eight chords of two beats each. The last
    /// note is only 1.5 beats long and starts at beat 14.5, so the answer that SpringTide adds to
    /// its second use, at 14, begins half a beat before it. SpringTide plays this line three times,
    /// louder each time, by raising BeatVolume and changing the leads, while the drums, strums and
    /// crash stay the same. The third time the tune is cut after 12 beats for a long F5, and the
    /// chords are shortened to six to match.
    /// </summary>
    internal static readonly Line Flood = new(
        Quick + "D5:.5 F5:.5 Bb5:.75 A5:.25 A5:.5 G5:.5 F5:.75 D5:.25 F5:.5 G5:.5 A5:.5 C6:.5 G5:.5 C5:1.5", "F:2 Bb:2 F/A:2 C7:2 Bb:2 F/A:2 Gm7:2 C7:2")
    {
        Leads = [Marimba, Lead.At(0.6).Low], Velocity = (1, 1.15), SecondVoice = Harp.At(0.8), Bass = "11.15.1.", Strums = [(Keys, ".x-..x-o")],
        Beat = [(Drums.Kick, "x..xx..o"), (Drums.Clap, "..x...x."), (Drums.Hat, "xoXoxoXo")], Shaker = "x,o,", HasCrash = true,
    };

    /// <summary>2-X: the same tune in half time, in normal time and in double time, as the sea rises.</summary>
    public static readonly ShortSong SpringTide = new(96, "F",
        Tide,
        new("C5 F5 A5 A5:.5 G5:.5 F5 D5 F5 F5:.5 E5:.5 D5 F5 G5 A5:.5 G5:.5 F5 C5:3", "F Bbmaj7 Gm7 C7")
        {
            Leads = [Marimba, Flute.At(0.5).Low], SecondVoice = Harp.At(0.6), Pad = Pad.At(1.2), Bass = "1---5-1-", Strums = [(Keys, "..x-..x-")],
            Beat = [(Drums.Kick, "x...x..."), (Drums.Rim, "..x...x."), (Drums.Shaker, "o,x,")], Answer = (MusicBox, 14, "C6:.5 G5:.5 E5:.5 C5:.5"),
        },
        new("A5 C6 A5 G5:.5 F5:.5 Bb5 A5:.5 G5:.5 F5 D5 C5 D5:.5 F5:.5 G5 A5:.5 Bb5:.5 A5 G5:3", "F Bb6 Dm:2 Gm7:2 C7")
        {
            Leads = [Marimba, Lead.At(0.4).Low], SecondVoice = Harp.At(0.7), Pad = Pad.At(1.2), Bass = "1-.15-1-", Strums = [(Keys, "..x-..xo")],
            Beat = [(Drums.Kick, "x..xx..."), (Drums.Clap, "..x...x."), (Drums.Hat, ",oxo,oxo")], RiserBeats = 3,
        },
        Flood,
        new("A5:2 G5:2 F5:2 D5:2 Bb4:2 D5:2 C5 C5:3", "Dm Bbmaj7 Gm7 C7")
        {
            Leads = [MusicBox.At(1.4), Flute.Low], Velocity = (0.6, 0.8), Bass = "1-------", Arpeggios = [(Harp.At(0.7), "1-2-3-2-")],
            Beat = [(Drums.SoftKick, "x...,...")],
        },
        new("C5 F5 A5 C6 Bb5:.5 A5:.5 G5:.5 F5:.5 D5:.5 F5:.5 G5:.5 Bb5:.5 A5 G5 F5 D5 E5:.5 F5:.5 G5:.5 C5:.5 E5:.5 G5:1.5", "F Bb6 Dm7 C7")
        {
            Leads = [Marimba, Reed.At(0.5).Low], Velocity = (0.9, 1.1), SecondVoice = Harp.At(0.6), Pad = Pad.At(1.2), Bass = "1---5-1-",
            Strums = [(Keys, "x-..x-..")], Beat = [(Drums.Kick, "x...x..."), (Drums.Snare, "..o...x."), (Drums.Hat, ",o,x")], RiserBeats = 4,
        },
        Flood with { Leads = [Marimba, Lead.At(0.8).Low], BeatVolume = 1, Answer = (MusicBox, 14, "E6:.5 C6:.5 G5:.5 E5:.5") },
        Flood with
        {
            Tune = Quick + "D5:.5 F5:.5 Bb5:.75 A5:.25 G5:.5 Bb5:.5 A5:.75 G5:.25 F5:8", Chords = "F:2 Bb:2 F/A:2 C7:2 Bb:2 C7:2",
            Leads = [Marimba, Lead.At(0.9).Low, MusicBox.At(0.8).Low], Velocity = (1.15, 1.25), BeatVolume = 1.05,
        });
}
