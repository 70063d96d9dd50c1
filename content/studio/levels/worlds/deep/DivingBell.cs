namespace Tessaroon.Studio;

/// <summary>The picture of 8-1: a frog with an empty jar goes down in a diving bell, and finds a tadpole at the bottom.</summary>
internal static class DivingBell
{
    private const double VerseBeats = 12, BarBeats = 3, LastVerseBeat = 48, LookOutBeat = 51, SwimOutBeat = 54, EndBeat = 57;

    public static void Play(Stage stage)
    {
        stage.Add("8/sub1");
        RaiseSurroundings(stage);
        SwingBell(stage);
        PullUpBell(stage);
        RaiseBubbles(stage);
        foreach (double fieldBeat in new[] { VerseBeats, 3 * VerseBeats }) PassWhaleBelow(stage, fieldBeat);
        ReachGround(stage);
        MeetTadpole(stage);
    }

    /// <summary>The bell stays in view, while surface and rocks rise, near rocks faster than far ones.</summary>
    private static void RaiseSurroundings(Stage stage)
    {
        const double farRisePerVerse = 5.6, nearRisePerVerse = 8, surfaceRisePerVerse = 2.5, boatRise = 4;
        foreach ((int verse, double beat) in stage.VerseStartBeats.Index())
        {
            double beats = Math.Min(VerseBeats, EndBeat - beat);
            foreach (Actor rock in stage.All("far")) RiseBy(rock, farRisePerVerse);
            foreach (Actor rock in stage.All("near")) RiseBy(rock, nearRisePerVerse);
            RiseBy(stage["surface"], surfaceRisePerVerse);

            void RiseBy(Actor actor, double height) =>
                actor.Go(beat, beats, y: actor.At(0).Y + height * (verse + beats / VerseBeats), ease: "Linear", isEssential: true);
        }
        stage["boat"].Go(0, VerseBeats, y: stage["boat"].At(0).Y + boatRise, ease: "Linear");
        stage["ray"].Go(0, VerseBeats, -11.6, -1.8, ease: "Linear");
        stage["ray"].PlayFrames(0, VerseBeats, 1, "reef-life/ray-0", "reef-life/ray-1", "reef-life/ray-2", "reef-life/ray-1");
        stage["shoal"].Go(0, VerseBeats, 2, -5.8, ease: "Linear");
        foreach (string name in new[] { "ray", "shoal" }) stage[name].Go(VerseBeats - 2, 2, opacity: 0);
    }

    /// <summary>
    /// The bell and the jar swing in opposite directions, and take a bar from side to side. A shy octopus hides from the light.
    /// </summary>
    private static void SwingBell(Stage stage)
    {
        const double bellSwayDeg = 3, lightSwayDeg = 15;
        foreach (Actor part in stage.All("bell").Prepend(stage["bell"])) part.Sway(0, EndBeat, BarBeats, turn: bellSwayDeg);
        stage["jar"].Sway(0, EndBeat, BarBeats, turn: -bellSwayDeg);
        stage["beam-light"].Sway(0, EndBeat, BarBeats, turn: -lightSwayDeg);
        Actor shy = stage["near-shy"];
        for (double beat = 5 * 2 * BarBeats; beat < LastVerseBeat; beat += 2 * BarBeats)
        {
            shy.Go(beat, picture: "diving-bell/shy-1");
            shy.Go(beat + 2, picture: "diving-bell/shy-0");
        }
    }

    /// <summary>Pulls the bell up for a while, because the second open field comes into view where the bell hangs.</summary>
    private static void PullUpBell(Stage stage)
    {
        const double from = 28, beats = 1.5, height = 3.2;
        foreach (Actor part in stage.All("bell").Concat([stage["bell"], stage["jar"], stage["shine"], stage["beam-light"]]))
            part.Go(from, beats, y: part.At(from).Y + height, isEssential: true);
    }

    /// <summary>A bubble rises on each note that is shorter than a beat.</summary>
    private static void RaiseBubbles(Stage stage)
    {
        const double risingBeats = 4, height = 6;
        Actor[] bubbles = [.. stage.All("bubble")];
        foreach ((int i, Stage.Step step) in stage.Steps.Where(static step => step.Note.Beats < 1).Index())
        {
            Actor bubble = bubbles[i % bubbles.Length];
            ActorState home = bubble.At(0);
            bubble.Go(step.SongBeat, x: home.X, y: home.Y - 1, opacity: 80);
            bubble.Go(step.SongBeat + 0.02, risingBeats, home.X + i % 3 - 1, home.Y + height, ease: "InSine");
        }
    }

    /// <summary>While the planets are in an open field, the whale passes below, and the frog looks the other way.</summary>
    private static void PassWhaleBelow(Stage stage, double fieldBeat)
    {
        const double endDistance = 54, startDistance = 14, bobHeight = 0.3;
        stage["bell-frog"].Go(fieldBeat, width: -0.9, height: 0.9);
        stage["bell-frog"].Go(fieldBeat + VerseBeats, size: 1);
        foreach (Actor part in new[] { stage["whale"], stage["whale-eye"] })
        {
            ActorState home = part.At(fieldBeat);
            part.Go(fieldBeat, x: home.X - startDistance, y: home.Y);
            part.Go(fieldBeat + 0.02, VerseBeats, home.X + endDistance, ease: "Linear");
            for (double beat = fieldBeat; beat < fieldBeat + VerseBeats; beat += BarBeats)
            {
                part.Go(beat + 0.02, 1, y: home.Y + bobHeight, ease: "OutQuad");
                part.Go(beat + 1.04, BarBeats - 1.04, y: home.Y - bobHeight);
            }
        }
    }

    private static void ReachGround(Stage stage)
    {
        const double depth = 7;
        foreach (Actor actor in stage.All("ground").Prepend(stage["ground"]))
            actor.Go(LastVerseBeat + 0.02, LookOutBeat - LastVerseBeat - 0.1, y: actor.At(LastVerseBeat).Y + depth, ease: "OutQuad",
                isEssential: true);
    }

    private static void MeetTadpole(Stage stage)
    {
        Actor tadpole = stage["ground-tadpole"], frog = stage["bell-frog"];
        tadpole.Go(LookOutBeat, 0.6, 9.6, -6.8, ease: "OutBack", isEssential: true);
        frog.Go(LookOutBeat + 1, picture: "diving-bell/frog-nose", isEssential: true);
        tadpole.PlayFrames(SwimOutBeat, EndBeat + 8, 0.5, "froglet/tadpole-1", "froglet/tadpole-0");
        tadpole.Go(SwimOutBeat, 2.5, 8.2, -5.2, ease: "OutSine", isEssential: true);
        frog.Go(EndBeat, picture: "diving-bell/frog-glad", isEssential: true);
    }
}
