/*
 * Builds the songs of world 12 as static data, each a ShortSong made of Lines that hold a tune,
 * chords and accompaniment. Most songs keep shared base lines in private fields and derive further
 * ones using `with`, which carries over every property that is not named. Static fields initialize
 * from top to bottom, so a base line has to stand above the lines and songs that read it, while
 * string constants may stand anywhere. The closing lines of GoodMorning pass through
 * TransposeUpWholeTone, which moves the Tune alone, so their chords, answers and extra parts are
 * already written at the higher pitch.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// World 12: the street of world 6 at daybreak. In 12-X its tune wakes up on a piano, and gradually the whole band joins.
/// </summary>
public static class MorningSongs
{
    /// <summary>
    /// One bar of four beats: 1 + .5 + .5 + 1 + 1, as a note without a length lasts one beat. The
    /// trailing space matters, because the next notes are appended directly and "F5" would
    /// otherwise run into "Bb5".
    /// </summary>
    private const string Whistle = "C5 F5:.5 G5:.5 A5 F5 ";

    /// <summary>
    /// The tune fills 16 beats, Whistle being bars one and three, and the four chords last a bar
    /// each. MilkRound's third line keeps these chords but replaces the tune by a single F5:16 and
    /// gives the melody to the music box as an extra part. Both must stay 16 beats long to remain
    /// together. Its bottle part rests three beats and plays one, so it sounds on the last beat of
    /// each bar.
    /// </summary>
    private static readonly Line whistling = new(Whistle + "Bb5 A5:.5 G5:.5 F5 D5 " + Whistle + "G5 C6:3=", "F6 Bb6 F6 C7")
    {
        Volume = 0.8, Leads = [Flute.At(1.1), Marimba.At(0.6), Piano.At(0.7).Low], Bass = "1---5---", BassPlayer = UprightBass.At(1.2),
        Arpeggios = [(Piano.At(0.7), "1.3.2.3.")], Beat = [(Drums.SoftKick, "x...x..."), (Drums.Rim, "..o...o.")],
    };
    /// <summary>
    /// Tune, chords and the upright bass come from `whistling`, so a change there is heard here
    /// too. Lists such as Leads and Arpeggios are replaced whole, not extended: the harp takes the
    /// place of the piano figure, and an instrument that should stay must be named again.
    /// </summary>
    private static readonly Line walking = whistling with
    {
        Volume = 0.95, Leads = [Marimba, Flute.At(0.9), Piano.At(0.8).Low], SecondVoice = Reed.At(0.6), Bass = "1.-15.1.",
        Strums = [(Keys, "..x-..x-")],
        Arpeggios = [(Harp, "12324232")], Beat = [(Drums.Kick, "x...x..o"), (Drums.Clap, "..o...x."), (Drums.Hat, "oxoxoxox")], Shaker = "oXox",
    };

    /// <summary>Two knocks at each door, for two bottles. In the yard the planets roam a field, to the same tune.</summary>
    public static readonly ShortSong MilkRound = new(144, "F",
        whistling,
        walking with { Tune = Whistle + "Bb5 A5:.5 G5:.5 F5 D5= " + Whistle + "G5 C6:3=", SilentBeats = 2 },
        whistling with
        {
            Tune = "F5:16", Volume = 0.75, Leads = [Flute.At(0.5)],
            ExtraParts = [(MusicBox, Whistle + "Bb5 A5:.5 G5:.5 F5 D5 " + Whistle + "G5 C6:3"), (Bottle, "-:3 A4 -:3 F4 -:3 A4 -:3 C5")],
            Arpeggios = [(Piano.At(0.6), "12324232")], Beat = [(Drums.Shaker, "o,x,o,x,")], RiserBeats = 4,
        },
        walking with
        {
            Tune = "C5 F5:.5 G5:.5 A5 F5= Bb5 A5:.5 G5:.5 F5 D5= C5 F5:.5 G5:.5 A5 E5= F5:8", Chords = "F6 Bb6 F6:2 C7:2",
            Volume = 1.05, HasCrash = true,
        });

    /// <summary>
    /// The whole band at first, then fewer and fewer instruments, until little more than the piano is left and it is day.
    /// </summary>
    public static readonly ShortSong StreetLamps = new(144, "D",
        new(Lamps + "E5 C#5:3", "D Bm7 D A7")
        {
            Volume = 1.05, Leads = [SoloStrings.At(0.8), Piano, Vibes.At(0.7).Low], SecondVoice = Horn.At(0.7), Bass = "1--15-1-",
            Arpeggios = [(Harp, "12324232")],
            Beat = [(Drums.Kick, "x...x..."), (Drums.Snare, "..o...x."), (Drums.Hat, "xoxoxoxo")], Shaker = "oXox", SilentBeats = 2,
        },
        new(Lamps + "E5 A5:3", "D Bm7 D A7")
        {
            Volume = 0.85, Leads = [Piano, Flute.At(0.7), Vibes.At(0.7).Low], SecondVoice = Reed.At(0.6), Bass = "1---5---",
            Arpeggios = [(Harp, "12324232")],
            Beat = [(Drums.SoftKick, "x...x..."), (Drums.Brush, "..x...x.")], Answer = (MusicBox, 14, "A5:.5 E5:.5 C#5"),
        },
        new("B5 A5:.5 G5:.5 D5 G5 A5 G5:.5 F#5:.5 D5 F#5 G5 F#5:.5 E5:.5 B4 D5 C#5 E5:3", "G6 D/F# Em7 A7")
        {
            Volume = 0.6, Leads = [Piano, Vibes.At(0.8)], Bass = "1---5---", BassPlayer = UprightBass.At(0.9),
            Arpeggios = [(Harp.At(0.8), "1.3.2.3.")], Beat = [(Drums.Brush, "..o...o.")], Answer = (MusicBox, 14, "C#6:.5 E6:.5 A5"),
        },
        new("A5 F#5:.5 E5:.5 D5 F#5 B5 A5:.5 G5:.5 F#5 D5 A5 F#5:.5 E5:.5 D5 C#5 D5:8", "D Bm7 D:2 A7:2")
        {
            Volume = 0.5, Leads = [Piano.At(1.2)], SecondVoice = Piano.At(0.7), Velocity = (0.9, 0.7), BassPlayer = Piano.At(0.8),
        })
    { EndsSoftly = true, LastChordVolume = 0.6 };

    /// <summary>
    /// Three bars, 12 beats, to which a line adds a fourth such as "E5 C#5:3". StreetLamps can use
    /// it from above only because it is a constant; a static readonly string here would still be
    /// null when that song is built. The song's last line writes the notes out, since its third bar
    /// ends on C#5 instead of F#5 to lead into the final D5.
    /// </summary>
    private const string Lamps = "A5 F#5:.5 E5:.5 D5 F#5 B5 A5:.5 G5:.5 F#5 D5 A5 F#5:.5 E5:.5 D5 F#5 ";

    /// <summary>
    /// Each half of the tune is a note of five beats and three of one beat, and the chords are cut
    /// the same way: 5 + 3 + 5 + 3 = 16. The harmony therefore changes when the long note ends, one
    /// beat after a bar has begun. A copy with an evenly barred tune has to replace the chords too,
    /// as FirstTram's third line does.
    /// </summary>
    private static readonly Line rolling = new("G4:5_ B4 E5 D5 C5:5_ E5 F#5 A5", "G:5 Em7:3 C6:5 D7:3")
    {
        Volume = 0.8, Leads = [Accordion, Piano.At(0.8), Marimba.At(0.5)], Bass = "1.1.5.1.", Arpeggios = [(Dulcimer.At(0.9), "12321232")],
        Beat = [(Drums.SoftKick, "x...x..."), (Drums.Rim, ".,x,.,xo")], Shaker = "oXox",
    };
    /// <summary>
    /// Tune and Chords are replaced together, because the 5 + 3 chords of `rolling` would not fit
    /// these even bars. The empty Arpeggios list removes the inherited dulcimer, while the shaker
    /// stays as it was.
    /// </summary>
    private static readonly Line riding = rolling with
    {
        Tune = "B4:.5 D5:.5 G5 D5 B4 C5:.5 E5:.5 G5 E5 C5 D5:.5 F#5:.5 A5 F#5 D5 G5 D5:3", Chords = "G C6 D7 G", Volume = 0.95,
        Leads = [Trumpet.At(0.7), Piano, Marimba.At(0.6).Low], SecondVoice = Horn.At(0.8), Strums = [(Keys, ".x-.x-.x")], Arpeggios = [],
        Beat = [(Drums.Kick, "x.x.x.x."), (Drums.Snare, "..x...x."), (Drums.Hat, "xoXoxoXo")], Answer = (MusicBox, 14, "D6:.5 D6:.5 G5"),
    };

    /// <summary>The tram starts with long held notes, rolls, and stops for passengers.</summary>
    public static readonly ShortSong FirstTram = new(144, "G",
        rolling,
        riding with { SilentBeats = 2, Answer = null },
        rolling with
        {
            Tune = "B4:.5 D5:.5 G5 B5 G5 C5:.5 E5:.5 G5 C6 G5 D5:.5 F#5:.5 A5 C6 A5 B5 D5:3", Chords = "G C6 D7 G",
            Answer = (MusicBox, 14, "D6:.5 B5:.5 G5"), Leads = [Flute.At(1.2), Piano, Marimba.Low], Arpeggios = [(Harp, "13243243")],
        },
        rolling with { Volume = 0.9, Leads = [Accordion, Trumpet.At(0.5), Piano.Low], SecondVoice = Horn.At(0.7), RiserBeats = 3 },
        riding with
        {
            Tune = "B4:.5 D5:.5 G5 D5 B5 C5:.5 E5:.5 G5 E5 C6 B5 A5:.5 G5:.5 A5 F#5 G5:8", Chords = "G C6 G:2 D7:2",
            Volume = 1.05, HasCrash = true, Answer = null,
        });

    /// <summary>
    /// Two bars, 8 beats, ending in a space so that an ending can be appended. It is a private copy
    /// of the phrase in NeonSongs, so changing one does not change the other.
    /// </summary>
    private const string Home = "C5 D5:.5 E5:.5 G5 A5:.5 G5:.5 E5 D5:.5 C5:.5 A4 G4:.5 A4:.5 ";
    /// <summary>
    /// The notes of Home in the same order with each length doubled, 1 to 2 and .5 to 1, which
    /// makes four bars out of two. Chords for it must cover 16 beats. GoodMorning opens with it and
    /// returns to it near the end.
    /// </summary>
    private const string HomeSlowly = "C5:2 D5 E5 G5:2 A5 G5 E5:2 D5 C5 A4:2 G4 A4 ";
    /// <summary>
    /// Same notes and lengths as Home, but with "=" after G5 and A4. Keep the two in step, because
    /// the line that uses this one has chords and a horn part counted for the same 8 beats.
    /// </summary>
    private const string Knocking = "C5 D5:.5 E5:.5 G5= A5:.5 G5:.5 E5 D5:.5 C5:.5 A4= G4:.5 A4:.5 ";
    /// <summary>
    /// Both endings last 8 beats and complete Home to 16. The first closes on C5 and G5, which fit
    /// a C chord; the second closes on G5 and D5, so a line that takes it also changes its last
    /// chord from C to G7. Neither has a trailing space, as nothing follows them.
    /// </summary>
    private const string RestingEnd = "C5 D5:.5 E5:.5 D5 E5:.5 D5:.5 C5 G5:3", RisingEnd = "C5 D5:.5 E5:.5 F5 G5:.5 A5:.5 G5 D5:3";

    /// <summary>
    /// Twice as long as most lines here: 16 beats of HomeSlowly and 16 more, under eight chords of
    /// one bar each. It sets no drums, so copies have none unless they add them. In `Pad =
    /// Pad.At(0.7)` the left side is the property of the line and the right side the instrument
    /// from Band.
    /// </summary>
    private static readonly Line alone = new(HomeSlowly + "C5:2 D5 E5 D5:2 E5 D5 C5:2 G5:6", "C G/B Am7 F6 F6 G7 C G7")
    {
        Volume = 0.85, Leads = [Piano.At(1.2)], Bass = "1-------", BassPlayer = Piano.At(0.6), Pad = Pad.At(0.7),
        Arpeggios = [(Piano.At(0.4), "1-2-3-2-")],
    };
    /// <summary>
    /// Chords add up to the 16 beats of the tune: 4 + 4 + 2 + 2 + 4. SilentBeats = 2 passes to
    /// every copy, so lines that should run on without it set 0 themselves, as those of worlds 9
    /// and 11 do. The line of world 10 stretches the first note of each Home bar from one beat to
    /// five, which turns 8 beats into 16.
    /// </summary>
    private static readonly Line waking = new(Home + RestingEnd, "C Am7 F6:2 G7:2 C")
    {
        Volume = 0.7, Leads = [Piano, Marimba.At(0.6), Marimba.At(0.5).Low], Bass = "1---5---", Arpeggios = [(Harp, "12324232")],
        Beat = [(Drums.SoftKick, "x...x..."), (Drums.Brush, "..x...x.")], SilentBeats = 2,
    };
    /// <summary>
    /// Keeps the tune, chords, harp and SilentBeats of `waking`, and replaces the leads, bass and
    /// drums. GoodMorning uses it once with RisingEnd and new chords, and once with the inherited
    /// tune at a lower volume.
    /// </summary>
    private static readonly Line everybody = waking with
    {
        Volume = 0.82, Leads = [Lead.At(0.7), Piano, Marimba.At(0.6).Low], SecondVoice = Horn.At(0.9), Velocity = (1, 1.15), Bass = "1.118.1.",
        HasCrash = true,
        Strums = [(Keys.At(1.2), ".x-.x-.x")], Shaker = "oXoX",
        Beat = [(Drums.Kick, "x.x.x.xo"), (Drums.Snare, "..x...x."), (Drums.Clap, "..x...x."), (Drums.Hat, "xoXoxoXo")],
    };
    /// <summary>
    /// GoodMorning passes each copy of this line through TransposeUpWholeTone, so write its tune in
    /// C but its chords, answers and extra parts in D. For example, HomeSlowly stands over C G/B
    /// Am7 F6 in `alone`, and over D A/C# Bm7 G6 here, while its first C5 becomes D5. SilentBeats
    /// goes back to 0 so that these lines follow one another without the inherited two beats.
    /// </summary>
    private static readonly Line together = everybody with
    {
        Volume = 1.05, Leads = [SoloStrings, Trumpet.At(0.6), Piano, Marimba.At(0.6).Low], SecondVoice = Accordion.At(0.7), BeatVolume = 1,
        SilentBeats = 0,
    };

    /// <summary>12-X: the tune of 6-X. Each world since then plays it in its own way, and at last all of them together.</summary>
    public static readonly ShortSong GoodMorning = new(144, "D",
        alone,
        waking,
        // World 7: somebody knocks.
        waking with
        {
            Tune = "C5 D5:.5 E5:.5 G5 G5= E5 D5:.5 C5:.5 A4 A4= C5 D5:.5 E5:.5 D5 D5= C5 G5:3==", Leads = [Reed.At(1.1), Vibes, Marimba.At(0.6).Low],
            BassPlayer = UprightBass, Beat = [(Drums.SoftKick, "x...x..."), (Drums.Brush, "o,X,o,Xo")],
        },
        // World 9: a breath in glass.
        waking with
        {
            Tune = "C5 E5 G5 A5 E5 C5 A4 G4 C5 E5 D5 G5 C5 G5:3", Leads = [Glass.At(1.3), Piano, Vibes.At(0.6).Low], Strums = [(Bottle, "..x...x.")],
            SilentBeats = 0, RiserBeats = 3,
        },
        everybody with { Tune = Home + RisingEnd, Chords = "C Am7 F6:2 G7:2 G7" },
        // World 10: the ice drifts off.
        waking with
        {
            Tune = "C5:5_ D5:.5 E5:.5 G5 A5:.5 G5:.5 E5:5_ D5:.5 C5:.5 A4 G4:.5 A4:.5", Chords = "C:5 G7:3 Am7:5 F6:3",
            Volume = 0.8, Leads = [Accordion.At(1.2), Piano.At(0.7), Horn.At(0.6).Low],
            Arpeggios = [(Dulcimer, "12324232"), (WaterDrop.At(0.6), "1...3...")], Shaker = "oXox", Bass = "1.1.5.1.",
        },
        // World 11: seeds fly away, and companions join them.
        waking with
        {
            Tune = "E5 F5:.5 G5:.5 B5 C6:.5 B5:.5 G5 F5:.5 E5:.5 C5 B4:.5 C5:.5 E5 F5:.5 G5:.5 F5 G5:.5 F5:.5 E5 B5:3",
            Chords = "Em7 Am7 F6:2 G7:2 Em7", Leads = [Flute.At(1.2), Piano, Marimba.Low], Shaker = "oXoX", SilentBeats = 0, RiserBeats = 3,
        },
        everybody with { Volume = 0.9, SilentBeats = 3 },
        // World 8: open water.
        alone with
        {
            Tune = "A4:16", Chords = "Am7 Em7 F6 Dm7", Leads = [SoloStrings.At(0.5).Low], Pad = Pad.At(0.9), BassPlayer = Bass.At(0.8),
            ExtraParts = [(SoloStrings.At(1.3).Low, "A4:2 B4 C5 E5:2 F5 E5 C5:2 B4 A4 F4:2 E4 F4"), (Whale.At(0.6), "-:6 E5:2 -:6 A4:2")],
        },
        waking with
        {
            Tune = "A4 C5 E5 A5 G5 E5 C5 E5 F5 A5 C6 A5 G5 A5:3", Chords = "Am7 C F6 G:1 A7:3",
            Volume = 0.8, Leads = [Piano, SoloStrings.At(0.8), Marimba.At(0.6).Low], SecondVoice = Reed.At(0.6),
            Beat = [(Drums.Kick, "x...x..."), (Drums.Snare, "....,,oo")], RiserBeats = 8, SilentBeats = 1,
        },
        TransposeUpWholeTone(together with { Tune = Knocking + RisingEnd, Chords = "D Bm7 G6:2 A7:2 A7",
            ExtraParts = [(Horn, "F#5:4 D5:4 B4:2 C#5:2 E5:4")] }),
        TransposeUpWholeTone(together with
        {
            Tune = "C5 D5:.5 E5:.5 G5 A5:.5 G5:.5 A5 G5:.5 E5:.5 C5 D5:.5 E5:.5 F5 G5:.5 A5:.5 G5 F5:.5 E5:.5 D5 G5:3", Chords = "D Bm7 G6 A7",
            ExtraParts = [(Horn, "F#5:4 F#5:4 G5:4 A5:4")], Answer = (MusicBox, 14, "E6:.5 C#6:.5 A5"),
        }),
        // The piano's first line again, now with the whole band.
        TransposeUpWholeTone(together with
        {
            Tune = HomeSlowly, Chords = "D A/C# Bm7 G6", Volume = 1.15, Leads = [SoloStrings.At(1.1), Trumpet.At(0.8), Horn.Low, Piano],
            Arpeggios = [(Harp.At(1.2), "12324232"), (Vibes.At(0.8), "43234323")],
        }),
        TransposeUpWholeTone(alone with { Tune = "C5:2 D5 E5 D5:2 E5 D5 C5:8", Chords = "G6 A7" }))
    { EndsSoftly = true, LastChordVolume = 0.6 };

    /// <summary>The sun is up, so the tune is a whole tone higher.</summary>
    private static Line TransposeUpWholeTone(Line line) => line with { Tune = line.Tune.Transpose(2) };
}
