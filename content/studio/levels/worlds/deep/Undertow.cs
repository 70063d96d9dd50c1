namespace Tessaroon.Studio;

/// <summary>The picture of 8-3: the current takes a tadpole along, and jellyfish pass it on, into the frog's jar.</summary>
internal static class Undertow
{
    private const double Current = 9, FirstField = 12, Flat = 27, Gone = 38, LastField = 39, Still = 54, InJar = 64.6, End = 66;
    private const double Holding = 60, Empty = 36;

    /// <summary>The beats on which jellyfish take the tadpole, each with the number of the jellyfish.</summary>
    private static readonly (double Beat, int Jelly)[] hands = [(27, 1), (30, 2), (33, 3), (36, 4), (54, 0), (57, 1), (60, 2), (63, 3)];

    public static void Drag(Stage stage)
    {
        stage.Hang("8/sub3");
        Set(stage);
        Pulse(stage);
        Stream(stage);
        foreach ((int i, (double beat, int jelly)) in hands.Index()) Take(stage, beat, jelly, beat is Flat or Still ? null : hands[i - 1].Jelly);
        Tumble(stage);
        Arrive(stage);
    }

    /// <summary>The tadpole swims towards the jar on its own, and has almost reached it when the current begins.</summary>
    private static void Set(Stage stage)
    {
        Thing tadpole = stage["tadpole"];
        tadpole.Run(0, End, 1, "froglet/tadpole-1", "froglet/tadpole-0");
        tadpole.Go(0, Current, -8.6, -6.9, ease: "OutSine");
        foreach (Thing weed in stage.All("kelp")) weed.Go(Current, picture: "undertow/kelp-1");
        tadpole.Go(Current + 0.02, FirstField - Current - 0.1, tadpole.At(FirstField).X, tadpole.At(FirstField).Y, ease: "InOutSine");
        tadpole.Go(Flat - 4, 4, tadpole.At(Flat).X, ease: "InOutSine");
        tadpole.Go(Gone - 1, 1.5, 21, ease: "InQuad");
    }

    /// <summary>The jellyfish contract in turn, two in each bar, except those that are busy with the tadpole.</summary>
    private static void Pulse(Stage stage)
    {
        const double apartBeats = 1.5, pulledBeats = 0.6;
        Thing[] jellies = [.. stage.All("jelly")];
        for (int i = 0; i * apartBeats < End; i++)
        {
            double beat = i * apartBeats;
            Thing jelly = jellies[i * 3 % jellies.Length];
            if (!jelly.IsSeen(beat) || hands.Any(hand => $"jelly-{hand.Jelly}" == jelly.Name && Math.Abs(hand.Beat - beat) < 4)) continue;
            jelly.Go(beat, picture: "undertow/jelly-1");
            jelly.Go(beat + pulledBeats, picture: "undertow/jelly-0");
        }
    }

    /// <summary>
    /// In the first and the third verse, each press moves the lines of the current on. In the others they are hidden.
    /// </summary>
    private static void Stream(Stage stage)
    {
        const double onward = 0.5;
        foreach (double verse in new[] { 0, Flat })
            foreach ((int i, Stage.Step step) in stage.Steps.Where(step => step.SongBeat >= verse && step.SongBeat < verse + FirstField).Index())
                foreach (Thing line in stage.All("stream"))
                    if (line.IsSeen(verse)) line.Go(step.SongBeat + 0.02, 0.4, line.At(verse).X + onward * (i + 1), ease: "OutQuad");
    }

    /// <summary>A jellyfish opens its arms to pass the tadpole on. The next one contracts, rises and glows.</summary>
    private static void Take(Stage stage, double beat, int taker, int? giver)
    {
        const double rise = 0.5, drift = 1, armsBelow = 1.4;
        Thing jelly = stage[$"jelly-{taker}"], gleam = stage[$"gleam-{taker}"];
        ThingState place = jelly.At(beat);
        if (giver is { } last)
        {
            stage[$"jelly-{last}"].Go(beat - drift, picture: "undertow/jelly-2");
            stage[$"jelly-{last}"].Go(beat + 1, picture: "undertow/jelly-0");
            stage[$"gleam-{last}"].Go(beat, 1, opacity: Empty);
        }
        stage["tadpole"].Go(beat - drift, drift, place.X, place.Y - armsBelow * place.Height, ease: "InOutSine", stays: true);
        jelly.Go(beat, picture: "undertow/jelly-1");
        jelly.Go(beat + 0.02, 0.8, y: place.Y + rise, ease: "OutBack");
        gleam.Go(beat + 0.02, 0.8, y: gleam.At(beat).Y + rise, opacity: Holding, ease: "OutBack");
        stage["tadpole"].Go(beat + 0.02, 0.8, y: place.Y - armsBelow * place.Height + rise, ease: "OutBack");
        jelly.Go(beat + 1.2, picture: "undertow/jelly-0");
    }

    /// <summary>The frog flutters like a flag on the last weed. Then he lets go, and turns over once as he drifts away.</summary>
    private static void Tumble(Stage stage)
    {
        const double beats = 12;
        Thing frog = stage["frog"];
        frog.Run(Flat, Still, 1, "undertow/flag-1", "undertow/flag-0");
        frog.Go(LastField, beats, 24, ease: "InOutSine");
        frog.Go(LastField, beats, turn: -363, ease: "Linear");
        frog.Go(Still, turn: 0);
    }

    /// <summary>
    /// The frog comes up out of the ground, and ducks when the end of the path passes over him. The tadpole swims into his jar.
    /// On the last note, all jellyfish light up at once, and then dim.
    /// </summary>
    private static void Arrive(Stage stage)
    {
        const double ducks = 62, up = 63.9, depth = 3.4;
        Thing frog = stage["frog"], tadpole = stage["tadpole"];
        double ground = frog.At(End).Y;
        frog.Go(Still, y: ground - depth);
        frog.Go(Still + 0.02, 0.8, y: ground, ease: "OutBack");
        frog.Go(ducks, 0.4, y: ground - depth, ease: "InOutSine");
        frog.Go(up, 0.5, y: ground, ease: "OutBack");
        tadpole.Go(InJar - 0.6, 0.6, 9.2, -7.2, ease: "InOutSine");
        tadpole.Go(InJar, opacity: 0, stays: true);
        frog.Go(InJar, picture: "undertow/hugs", stays: true);
        frog.Go(End, picture: "undertow/hugs-1");
        frog.Go(End + 1, picture: "undertow/hugs");
        stage["tadpole-gleam"].Go(InJar, 0.6, opacity: 40, stays: true);
        foreach (Thing gleam in stage.All("gleam"))
        {
            gleam.Go(End, 0.3, opacity: 100);
            gleam.Go(End + 0.4, 3, opacity: Holding);
        }
    }
}
