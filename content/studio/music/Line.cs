using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// A line of a <see cref="ShortSong"/>: its tune, which is also the road, the chords below it, and who plays what. Figures are
/// in steps of half a beat unless said; see <see cref="Harmony"/> and <see cref="Song.Beat"/>.
/// </summary>
public sealed record Line(Phrase Tune, string Chords)
{
    public const string LowestChordKey = "E3";
    /// <summary>High enough for small loudspeakers.</summary>
    private const string LowestBassKey = "C2";
    /// <summary>So long before the player knocks somebody shows how it is done.</summary>
    public const double ShownBeats = 3;

    public double BarBeats { get; init; } = 4;
    /// <summary>
    /// The tempo breathes: on these beats of the line it stands at so many percent of the song's, and glides between them. Let each
    /// line begin where the one before ended.
    /// </summary>
    public (double Beat, double Percent)[] Breath { get; init; } = [];
    /// <summary>Of all figures but the shaker's.</summary>
    public double StepBeats { get; init; } = 0.5;
    /// <summary>How loudly all of them play: soft lines make room for what comes after them.</summary>
    public double Level { get; init; } = 1;
    /// <summary>How firmly the tune begins and ends.</summary>
    public (double From, double To) Force { get; init; } = (0.9, 1.1);
    public required Instrument[] Sung { get; init; }
    /// <summary>Sings along, a third to a sixth below.</summary>
    public Instrument? Below { get; init; }
    /// <summary>What somebody else says where the tune rests.</summary>
    public (Instrument Who, double Beat, Phrase What)? Answer { get; init; }
    /// <summary>
    /// Who has a voice of his own beside the tune, or comes in for single notes, by the beats of the line. In a song's last one they play
    /// on into its last chord.
    /// </summary>
    public (Instrument Who, Phrase What)[] Guests { get; init; } = [];

    public Instrument Pad { get; init; } = Band.Pad;
    public string Bass { get; init; } = "1-------";
    public Instrument BassPlayer { get; init; } = Band.Bass;
    public (Instrument Who, string Figure)[] Broken { get; init; } = [];
    public (Instrument Who, string Rhythm)[] Struck { get; init; } = [];

    public (Drum Drum, string Steps)[] Beat { get; init; } = [];
    public string Shaker { get; init; } = "";
    public double ShakerStepBeats { get; init; } = 0.25;
    public double BeatLevel { get; init; } = 0.9;
    public bool HasCrash { get; init; }
    /// <summary>Air that rises towards the next line.</summary>
    public double RiseBeats { get; init; }
    /// <summary>At the end of the line, where only its last note is left: something new comes next.</summary>
    public double SilentBeats { get; init; }

    /// <summary>The share of the song's tempo on a beat of the line.</summary>
    public double BreathAt(double beat)
    {
        int next = Array.FindIndex(Breath, point => point.Beat > beat);
        if (next <= 0) return Breath.Length == 0 ? 1 : Breath[next == 0 ? 0 : ^1].Percent / 100;
        (double from, double percent) = Breath[next - 1];
        double share = (beat - from) / (Breath[next].Beat - from);
        return (percent + (Breath[next].Percent - percent) * share * share * (3 - 2 * share)) / 100;
    }

    /// <param name="song">Where it is played.</param>
    /// <param name="beat">Its first beat.</param>
    /// <param name="beats">So long the band plays: less than the tune, whose last note rings.</param>
    public void Play(Song song, double beat, double beats)
    {
        Harmony chords = Harmony.Of(Chords, LowestChordKey);
        Phrase tune = Tune.Swell(Force.From, Force.To).Sung(0.7);
        // A step may lie on the weakest note, so none is much softer than the others.
        foreach (Instrument singer in Sung) Give(singer.Exact with { Lean = singer.Lean / 2 }, tune);
        if (Below != null) Give(Below.Exact, chords.Under(new Phrase([.. tune.Notes.Where(note => note.Beat < beats)], beats)));
        foreach ((Instrument who, Phrase what) in Guests) Give(who, what);
        if (Answer is { } answer) song.Play(beat + answer.Beat, answer.Who, answer.What, Level);
        foreach (Note door in Tune.Steps.Where(static note => note.Taps > 1)) Knock(song, beat + door.Beat, door.Taps);

        double silence = Tune.Beats - SilentBeats;
        Accompany(Pad, chords.Strum());
        Accompany(BassPlayer, chords.Bass(Bass, StepBeats, lowest: LowestBassKey));
        foreach ((Instrument who, string figure) in Broken) Accompany(who, chords.Break(figure, StepBeats));
        foreach ((Instrument who, string rhythm) in Struck) Accompany(who, chords.Strum(rhythm, StepBeats));

        double beatLevel = BeatLevel * Level, beatBeats = Math.Min(beats, silence);
        if (HasCrash) song.Beat(beat, Drums.Crash, "x", 0, beatLevel);
        foreach ((Drum drum, string steps) in Beat) song.Beat(beat, drum, steps, beatBeats, beatLevel, StepBeats);
        if (Shaker != "") song.Beat(beat, Drums.Shaker, Shaker, beatBeats, beatLevel, ShakerStepBeats);
        if (RiseBeats > 0) song.RiseTo(beat + beats, RiseBeats);

        void Give(Instrument who, Phrase what) => song.Play(beat, who, what, Level);
        void Accompany(Instrument who, Phrase what) => Give(who, what.Until(silence));
    }

    /// <summary>As quickly as one taps, the last on the beat; what is shown before begins on the beat.</summary>
    private void Knock(Song song, double beat, int times)
    {
        const double apart = 0.2, shown = 0.45;
        for (int i = 0; i < times; i++)
        {
            song.Beat(beat - apart * i, Drums.Knock, "x", 0, (i == 0 ? 1.1 : 0.75) * Level);
            song.Beat(beat - ShownBeats + apart * i, Drums.Knock, "x", 0, shown * Level);
        }
    }
}
