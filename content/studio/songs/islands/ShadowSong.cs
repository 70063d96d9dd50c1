/*
 * Builds the song by copying and changing: bird is written out in full, refrain, dog and snail
 * copy it, hare copies dog, and dance copies refrain. A copy keeps whatever it doesn't name, so an
 * edit to bird reaches the later lines that don't replace that value. Static fields are set from
 * top to bottom, so each base must stand above its copies, and Song below them all. A note without
 * a length counts as one beat, and the tune of each line adds up to 16 beats, four bars of four.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// A habanera in which each animal has its own rhythm: the bird flutters in pairs, the dog barks twice, the snail holds long
/// notes, and the hare doubles back. The refrain is in major, and at the end it becomes a dance for the whole band.
/// </summary>
public static class ShadowSong
{
    /// <summary>
    /// Three bars of 1.5 + .5 + .5 + .5 + 1 beats, so whoever appends an ending must add exactly
    /// four more, as refrain does with D5 D5:3. The trailing space keeps the last note apart from
    /// that ending.
    /// </summary>
    private const string Refrain = "F#5:1.5 G5:.5 A5:.5 G5:.5 F#5 B5:1.5 A5:.5 G5:.5 F#5:.5 E5 G5:1.5 F#5:.5 E5:.5 D5:.5 C#5 ";
    /// <summary>
    /// Also twelve beats, three times one long note and six halves; dance supplies the fourth bar.
    /// </summary>
    private const string Dance = "F#5 F#5:.5 G5:.5 A5:.5 G5:.5 F#5:.5 A5:.5 B5 B5:.5 A5:.5 G5:.5 F#5:.5 E5:.5 F#5:.5 G5 G5:.5 F#5:.5 E5:.5 D5:.5 C#5:.5 E5:.5 ";

    /// <summary>Clarinet and harp, with castanets for the beating wings.</summary>
    private static readonly Line bird = new("D5:1.5 E5:.5 F5 A5 G5:1.5 F5:.5 E5 G5 F5:1.5 E5:.5 D5 F5 E5 C#5:3", "Dm A7/C# Dm A7")
    {
        StepBeats = 0.25, Volume = 0.7, Leads = [Reed.At(1.1), Harp.At(0.7)], Velocity = (0.8, 1), Pad = Pad.At(0.5), Bass = "1-----5-8---5---",
        BassPlayer = UprightBass, Strums = [(Harp.At(0.8), "....x-......x-..")],
        Beat = [(Drums.SoftKick, "x.......o......."), (Drums.Castanets, "......o.x...o...")], Answer = (MusicBox, 14, "A5:.5 G5:.5 E5:.5 C#5:.5"),
    };
    /// <summary>
    /// The answer changes along with the key: bird's ends on C#5 over A7, while this line closes on
    /// D and needs F#5 and D5. StepBeats still comes from bird, so sixteen characters of a quarter
    /// beat fill one bar.
    /// </summary>
    private static readonly Line refrain = bird with
    {
        Tune = Refrain + "D5 D5:3", Chords = "D G A7 D", Volume = 0.85, Leads = [Reed, Flute.At(0.9), Harp.At(0.7)], SecondVoice = Harp.At(0.8),
        Velocity = (0.95, 1.1), Pad = Pad.At(0.7), Strums = [(Dulcimer.At(0.8), "....x-....x-x-..")], Shaker = "o,x,",
        Beat = [(Drums.Kick, "x.....o.x......."), (Drums.Castanets, "x..ox.x.x.oox..."), (Drums.Clap, "....o.......o...")],
        Answer = (MusicBox, 14, "A5:.5 F#5:.5 D5:.5 E5:.5"),
    };
    /// <summary>
    /// The answer repeats the tune's opening bark, A4 A4 D5, which lasts two beats and so fills
    /// beats 14 to 16 under the held D5.
    /// </summary>
    private static readonly Line dog = bird with
    {
        Tune = "A4:.5 A4:.5 D5 F5:.5 E5:.5 D5 Bb4:.5 Bb4:.5 D5 G5:.5 F5:.5 D5 C#5:.5 C#5:.5 E5 A5:.5 G5:.5 E5 D5:.5 D5:.5 D5:3",
        Chords = "Dm Gm A7 Dm", Volume = 0.8, Leads = [MutedTrumpet.At(1.1), Marimba.At(0.4)], Velocity = (0.9, 1.1), Pad = Pad.At(0.6),
        Strums = [(Dulcimer.At(0.8), "....x-......x-..")],
        Beat = [(Drums.Kick, "x.....o.x......."), (Drums.Castanets, "....x.......x.oo"), (Drums.Rim, "......o.......o.")],
        Answer = (Reed.Low, 14, "A4:.5 A4:.5 D5"),
    };
    /// <summary>
    /// Answer is set to null because bird's would otherwise be inherited and sound over the last
    /// bar.
    /// </summary>
    private static readonly Line snail = bird with
    {
        Tune = "F5:3_ E5 D5:3_ C5 Bb4:3_ D5 C5:3_ A4", Chords = "F Dm Bb C", Volume = 0.6, Leads = [Reed.At(1.1), Flute.At(0.6)],
        Velocity = (0.7, 0.85),
        Pad = Pad.At(0.8), Bass = "1-------8-------", Strums = [], Arpeggios = [(Harp.At(0.6), "1.2.3.4.5.4.3.2.")], Answer = null, RiserBeats = 2,
        Beat = [(Drums.SoftKick, "x..............."), (Drums.Brush, "........o...,...")],
    };
    /// <summary>
    /// Bass and step length reach this line from bird by way of dog.
    /// </summary>
    private static readonly Line hare = dog with
    {
        Tune = "D5 F5:.5~ E5:.5 D5 A4 D5 F5:.5~ G5:.5 A5 F5 Bb5 G5:.5~ F5:.5 E5 G5 C#5:.5 E5:.5 G5:.5 Bb5:.5 A5:2", Chords = "Dm Dm Gm A7",
        Volume = 0.85, Leads = [Marimba, Reed.At(0.7)], SecondVoice = Harp.At(0.7), Velocity = (0.9, 1.15), Answer = null, RiserBeats = 2,
        Pad = Pad.At(0.3),
        Strums = [], Beat = [(Drums.SoftKick, "x.....o.x......."), (Drums.Castanets, "x...x.oox...x.oo")],
    };
    /// <summary>
    /// The last bar splits into D:2 A7:2, so the harmony leads back to the D that opens the next
    /// line.
    /// </summary>
    private static readonly Line dance = refrain with
    {
        Tune = Dance + "D5:.5 E5:.5 F#5:.5 G5:.5 A5:2", Chords = "D G A7 D:2 A7:2", Volume = 1,
        Leads = [MutedTrumpet.At(0.9), Reed.At(0.7), Lead.At(0.5)], SecondVoice = Reed.At(0.6), Velocity = (1.1, 1.2), HasCrash = true,
        BeatVolume = 1,
        Answer = null, Arpeggios = [(Flute.At(0.6), "5...4...5...6...")],
        Beat = [(Drums.Kick, "x.....x.x...x..."), (Drums.Castanets, "x..ox.x.x.oox.oo"), (Drums.Clap, "....x.......x..."), (Drums.OpenHat, "..x...x...x...x.")],
    };

    /// <summary>
    /// In the line for all four animals, bar one has the bird's pairs, bar two the dog's repeated
    /// notes, bar three the snail's three-beat F5, and bar four the hare's E5 G5:.5~ F5:.5 figure.
    /// Keep each at four beats, or the chords Dm Gm Bb A7 no longer change with the animals.
    /// </summary>
    public static readonly ShortSong Song = new(104, "D",
        bird,
        refrain,
        dog,
        // A second dog answers the first.
        dog with
        {
            Tune = "F5:.5 F5:.5 A5 C5:.5 C5:.5 F5 E5:.5 E5:.5 G5 C5:.5 C5:.5 E5 D5:.5 D5:.5 F5 A4:.5 A4:.5 D5 E5:.5 F5:.5 G5:.5 F5:.5 E5 A4",
            Chords = "F C/E Dm A7", Leads = [MutedTrumpet, Reed.At(0.7)], SecondVoice = Harp.At(0.7), Answer = null, Shaker = "o,x,",
        },
        snail,
        hare,
        // All four animals, a bar each.
        hare with
        {
            Tune = "D5:.5 F5:.5 E5:.5 G5:.5 F5 A5 G5:.5 G5:.5 Bb5 D5:.5 D5:.5 G5 F5:3_ D5 E5 G5:.5~ F5:.5 E5 C#5", Chords = "Dm Gm Bb A7",
            Leads = [Reed, MutedTrumpet.At(0.6), Marimba.At(0.5)], RiserBeats = 4, Pad = Pad.At(0.8), Shaker = "o,x,",
            Strums = [(Dulcimer.At(0.8), "....x-......x-..")],
            Beat = [(Drums.Kick, "x.....o.x......."), (Drums.Castanets, "x...x.oox...x.oo"), (Drums.Rim, "......o.......o.")],
        },
        dance,
        dance with
        {
            Tune = "F#5 F#5:.5 G5:.5 A5:.5 G5:.5 F#5:.5 A5:.5 B5:.5 A5:.5 G5:.5 F#5:.5 E5:.5 C#5:.5 D5:.5 E5:.5 D5:8", Chords = "D G:2 A7:2 D",
            BeatVolume = 1.05, Leads = [MutedTrumpet, Reed.At(0.8), Lead.At(0.6), MusicBox.At(0.5)],
        });
}
