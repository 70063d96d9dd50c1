namespace Tessaroon.Studio;

/// <summary>The picture of 8-1: a frog with an empty jar goes down in a diving bell, and finds a tadpole at the bottom.</summary>
internal static class DivingBell
{
    private const double VerseBeats = 12, BarBeats = 3, LastVerse = 48, LooksOut = 51, SwimsOut = 54, End = 57;

    public static void Sink(Stage stage)
    {
        stage.Hang("8/sub1");
        Rise(stage);
        Swing(stage);
        PullUp(stage);
        Breathe(stage);
        foreach (double field in new[] { VerseBeats, 3 * VerseBeats }) PassBelow(stage, field);
        Land(stage);
        Meet(stage);
    }

    /// <summary>The bell stays in view, while surface and rocks rise, near rocks faster than far ones.</summary>
    private static void Rise(Stage stage)
    {
        const double farRises = 5.6, nearRises = 8, sunRises = 2.5, boatRises = 4;
        foreach ((int verse, double beat) in stage.VerseBeats.Index())
        {
            double beats = Math.Min(VerseBeats, End - beat);
            foreach (Thing rock in stage.All("far")) RiseBy(rock, farRises);
            foreach (Thing rock in stage.All("near")) RiseBy(rock, nearRises);
            RiseBy(stage["surface"], sunRises);

            void RiseBy(Thing thing, double height) =>
                thing.Go(beat, beats, y: thing.At(0).Y + height * (verse + beats / VerseBeats), ease: "Linear", stays: true);
        }
        stage["boat"].Go(0, VerseBeats, y: stage["boat"].At(0).Y + boatRises, ease: "Linear");
        stage["ray"].Go(0, VerseBeats, -11.6, -1.8, ease: "Linear");
        stage["ray"].Run(0, VerseBeats, 1, "reef-life/ray-0", "reef-life/ray-1", "reef-life/ray-2", "reef-life/ray-1");
        stage["shoal"].Go(0, VerseBeats, 2, -5.8, ease: "Linear");
        foreach (string name in new[] { "ray", "shoal" }) stage[name].Go(VerseBeats - 2, 2, opacity: 0);
    }

    /// <summary>
    /// The bell and the jar swing in opposite directions, and take a bar from side to side. A shy octopus hides from the light.
    /// </summary>
    private static void Swing(Stage stage)
    {
        const double bellDeg = 3, lightDeg = 15;
        foreach (Thing part in stage.All("bell").Prepend(stage["bell"])) part.Sway(0, End, BarBeats, turn: bellDeg);
        stage["jar"].Sway(0, End, BarBeats, turn: -bellDeg);
        stage["beam-light"].Sway(0, End, BarBeats, turn: -lightDeg);
        Thing shy = stage["near-shy"];
        for (double beat = 5 * 2 * BarBeats; beat < LastVerse; beat += 2 * BarBeats)
        {
            shy.Go(beat, picture: "diving-bell/shy-1");
            shy.Go(beat + 2, picture: "diving-bell/shy-0");
        }
    }

    /// <summary>Pulls the bell up for a while, because the second open field comes into view where the bell hangs.</summary>
    private static void PullUp(Stage stage)
    {
        const double from = 28, beats = 1.5, height = 3.2;
        foreach (Thing part in stage.All("bell").Concat([stage["bell"], stage["jar"], stage["shine"], stage["beam-light"]]))
            part.Go(from, beats, y: part.At(from).Y + height);
    }

    /// <summary>A bubble rises on each note that is shorter than a beat.</summary>
    private static void Breathe(Stage stage)
    {
        const double risingBeats = 4, height = 6;
        Thing[] bubbles = [.. stage.All("bubble")];
        foreach ((int i, Stage.Step step) in stage.Steps.Where(static step => step.Note.Beats < 1).Index())
        {
            Thing bubble = bubbles[i % bubbles.Length];
            ThingState home = bubble.At(0);
            bubble.Go(step.SongBeat, x: home.X, y: home.Y - 1, opacity: 80);
            bubble.Go(step.SongBeat + 0.02, risingBeats, home.X + i % 3 - 1, home.Y + height, ease: "InSine");
        }
    }

    /// <summary>While the planets are in an open field, the whale passes below, and the frog looks the other way.</summary>
    private static void PassBelow(Stage stage, double field)
    {
        const double wayAcross = 54, before = 14, hand = 0.3;
        stage["bell-frog"].Go(field, width: -0.9, height: 0.9);
        stage["bell-frog"].Go(field + VerseBeats, size: 1);
        foreach (Thing part in new[] { stage["whale"], stage["whale-eye"] })
        {
            ThingState home = part.At(field);
            part.Go(field, x: home.X - before, y: home.Y);
            part.Go(field + 0.02, VerseBeats, home.X + wayAcross, ease: "Linear");
            for (double tone = field; tone < field + VerseBeats; tone += BarBeats)
            {
                part.Go(tone + 0.02, 1, y: home.Y + hand, ease: "OutQuad");
                part.Go(tone + 1.04, BarBeats - 1.04, y: home.Y - hand);
            }
        }
    }

    private static void Land(Stage stage)
    {
        const double depth = 7;
        foreach (Thing thing in stage.All("ground").Prepend(stage["ground"]))
            thing.Go(LastVerse + 0.02, LooksOut - LastVerse - 0.1, y: thing.At(LastVerse).Y + depth, ease: "OutQuad", stays: true);
    }

    private static void Meet(Stage stage)
    {
        Thing tadpole = stage["ground-tadpole"], frog = stage["bell-frog"];
        tadpole.Go(LooksOut, 0.6, 9.6, -6.8, ease: "OutBack", stays: true);
        frog.Go(LooksOut + 1, picture: "diving-bell/frog-nose", stays: true);
        tadpole.Run(SwimsOut, End + 8, 0.5, "froglet/tadpole-1", "froglet/tadpole-0");
        tadpole.Go(SwimsOut, 2.5, 8.2, -5.2, ease: "OutSine", stays: true);
        frog.Go(End, picture: "diving-bell/frog-glad", stays: true);
    }
}
