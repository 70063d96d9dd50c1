namespace Tessaroon.Studio;

/// <summary>The picture of 5-X: a canon on up to three strings of lanterns. Moths carry in the second and the third.</summary>
internal static class Canon
{
    private const double VerseBeats = 20, EndBeat = 150, AsleepOpacity = 40;
    private static readonly string[] voices = ["coral", "blue", "gold"];
    /// <summary>How many strings hang in each verse.</summary>
    private static readonly int[] strings = [1, 2, 1, 2, 1, 2, 3, 3];
    /// <summary>The verses with the tune of the canon, whose notes are the lanterns on the strings.</summary>
    private static readonly int[] themes = [0, 1, 3, 6, 7];

    public static void Play(Stage stage)
    {
        stage.Add("5/main");
        Undergrowth.Sway(stage, "far", EndBeat + 5);
        NodMushrooms(stage);
        for (int voice = 0; voice < voices.Length; voice++)
        {
            FlapMoths(stage, voices[voice]);
            Actor[] lanterns = [.. stage.All(voices[voice]).Where(static actor => char.IsDigit(actor.Name[^1]))];
            bool hangs = voice == 0;
            for (int verse = 0; verse < strings.Length; verse++)
            {
                double begin = verse * VerseBeats;
                bool sings = voice < strings[verse];
                if (sings && !hangs) CarryIn(stage, voices[voice], lanterns, begin);
                if (!sings && hangs) CarryOut(stage, voices[voice], lanterns, begin);
                hangs = sings;
                if (!sings) continue;
                if (themes.Contains(verse)) Sing(stage, lanterns, begin, voice * Undergrowth.BarBeats);
                else GlowFaintly(stage, lanterns, begin);
            }
            foreach (Actor lantern in lanterns) Light(lantern, EndBeat, isLast: true);
        }
    }

    /// <summary>All mushrooms nod on the first of five beats, neighbours to opposite sides.</summary>
    private static void NodMushrooms(Stage stage) => stage.Repeat(0, EndBeat + Undergrowth.BarBeats, Undergrowth.BarBeats, () =>
    {
        foreach ((int i, Actor mushroom) in stage.All("mushroom").Index())
        {
            mushroom.Go(0, 0.2, turn: i % 2 == 0 ? -5 : 5, ease: "OutQuad");
            mushroom.Go(0.25, 1.4, turn: 0, ease: "OutBack");
        }
    });

    /// <summary>
    /// Until the verse ends, each note lights its lantern, as many beats later as this voice is behind the first.
    /// </summary>
    private static void Sing(Stage stage, Actor[] lanterns, double begin, double late)
    {
        foreach (Actor lantern in lanterns) lantern.Go(begin, 0.4, opacity: 0);
        Stage.Step[] tune = [.. stage.Steps.Where(static step => step.Line == 0)];
        double end = Math.Min(begin + VerseBeats, EndBeat);
        foreach ((Actor lantern, Stage.Step step) in lanterns.Zip(tune))
            if (begin + late + step.SongBeat is var beat && beat < end) Light(lantern, beat, isLast: beat + 1.1 > end);
    }

    /// <param name="beat">The beat on which the lantern lights up.</param>
    /// <param name="isLast">Whether the lantern stays lit, because the verse or the level ends.</param>
    private static void Light(Actor lantern, double beat, bool isLast)
    {
        ActorState state = lantern.At(0);
        lantern.Go(beat, size: 1.25 * state.Width, opacity: 100, color: "fff4e8", isEssential: beat == EndBeat);
        lantern.Go(beat + 0.02, 1, size: state.Width, color: state.Color, ease: "OutQuad", isEssential: beat == EndBeat);
        if (!isLast) lantern.Go(beat + 1.05, 10, opacity: AsleepOpacity);
    }

    /// <summary>In verses with another tune, a faint light runs along the string with each bar.</summary>
    private static void GlowFaintly(Stage stage, Actor[] lanterns, double begin) =>
        stage.Repeat(begin, begin + VerseBeats, Undergrowth.BarBeats, () =>
        {
            foreach ((int i, Actor lantern) in lanterns.Index())
            {
                double beat = begin + Undergrowth.BarBeats * i / lanterns.Length;
                lantern.Go(beat, 0.8, opacity: 70, ease: "OutQuad");
                lantern.Go(beat + 0.85, 3.5, opacity: AsleepOpacity / 2);
            }
        });

    // How strings come and go.

    /// <summary>How far above its place a string waits; how far its right end is tilted up when it comes; its length.</summary>
    private const double WaitingOffsetY = 9, FarEndUpDeg = 12, CordUnits = 18.27;

    private static void FlapMoths(Stage stage, string voice)
    {
        stage[$"{voice}-left"].PlayFrames(0, EndBeat + Undergrowth.BarBeats, 1, "canon-garland/moth-0", "canon-garland/moth-1");
        stage[$"{voice}-right"].PlayFrames(0, EndBeat + Undergrowth.BarBeats, 1, "canon-garland/moth-1", "canon-garland/moth-0");
    }

    /// <summary>A string comes down in the bar before its voice joins, its right end half a bar late.</summary>
    private static void CarryIn(Stage stage, string voice, Actor[] lanterns, double begin)
    {
        const double half = Undergrowth.BarBeats / 2, slope = FarEndUpDeg * Math.PI / 180;
        double beat = begin - Undergrowth.BarBeats;
        Actor cord = stage[$"{voice}-cord"], left = stage[$"{voice}-left"], right = stage[$"{voice}-right"];
        cord.Go(beat - 0.1, turn: FarEndUpDeg);
        cord.Go(beat, half, y: cord.At(0).Y - WaitingOffsetY, isEssential: true);
        cord.Go(beat + half, half - 0.1, turn: 0);
        left.Go(beat, half, y: left.At(0).Y - WaitingOffsetY, isEssential: true);
        right.Go(beat, half, y: right.At(0).Y - WaitingOffsetY + CordUnits * Math.Sin(slope));
        right.Go(beat + half, half - 0.1, y: right.At(0).Y - WaitingOffsetY, isEssential: true);
        foreach (Actor lantern in lanterns) lantern.Go(begin - 0.1, opacity: AsleepOpacity, isEssential: true);
    }

    /// <summary>A string goes up and out of the picture when a verse without its voice begins.</summary>
    private static void CarryOut(Stage stage, string voice, Actor[] lanterns, double beat)
    {
        foreach (Actor lantern in lanterns) lantern.Go(beat, 0.3, opacity: 0, isEssential: true);
        foreach (string part in new[] { "cord", "left", "right" })
            stage[$"{voice}-{part}"].Go(beat + 0.3, 3, y: stage[$"{voice}-{part}"].At(0).Y, isEssential: true);
    }
}
