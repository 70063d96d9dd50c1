namespace Tessaroon.Studio;

/// <summary>The picture of 8-3: the current takes a tadpole along, and jellyfish pass it on, into the frog's jar.</summary>
internal static class Undertow
{
    private const double WaterCurrentBeat = 9, FirstFieldBeat = 12, FlatBeat = 27, GoneBeat = 38, LastFieldBeat = 39, StillBeat = 54,
        InJarBeat = 64.6, EndBeat = 66;
    private const double HoldingGleamOpacity = 60, EmptyGleamOpacity = 36;

    /// <summary>The beats on which jellyfish take the tadpole, each with the number of the jellyfish.</summary>
    private static readonly (double Beat, int Jelly)[] handovers = [(27, 1), (30, 2), (33, 3), (36, 4), (54, 0), (57, 1), (60, 2), (63, 3)];

    public static void Play(Stage stage)
    {
        stage.Add("8/sub3");
        SwimToJar(stage);
        PulseJellyfish(stage);
        MoveCurrent(stage);
        foreach ((int i, (double beat, int jelly)) in handovers.Index())
            PassTadpole(stage, beat, jelly, beat is FlatBeat or StillBeat ? null : handovers[i - 1].Jelly);
        TumbleFrog(stage);
        ArriveAtJar(stage);
    }

    /// <summary>The tadpole swims towards the jar on its own, and has almost reached it when the current begins.</summary>
    private static void SwimToJar(Stage stage)
    {
        Actor tadpole = stage["tadpole"];
        tadpole.PlayFrames(0, EndBeat, 1, "froglet/tadpole-1", "froglet/tadpole-0");
        tadpole.Go(0, WaterCurrentBeat, -8.6, -6.9, ease: "OutSine");
        foreach (Actor weed in stage.All("kelp")) weed.Go(WaterCurrentBeat, picture: "undertow/kelp-1");
        tadpole.Go(WaterCurrentBeat + 0.02, FirstFieldBeat - WaterCurrentBeat - 0.1, tadpole.At(FirstFieldBeat).X, tadpole.At(FirstFieldBeat).Y,
            ease: "InOutSine");
        tadpole.Go(FlatBeat - 4, 4, tadpole.At(FlatBeat).X, ease: "InOutSine");
        tadpole.Go(GoneBeat - 1, 1.5, 21, ease: "InQuad");
    }

    /// <summary>The jellyfish contract in turn, two in each bar, except those that are busy with the tadpole.</summary>
    private static void PulseJellyfish(Stage stage)
    {
        const double apartBeats = 1.5, pulledBeats = 0.6;
        Actor[] jellies = [.. stage.All("jelly")];
        for (int i = 0; i * apartBeats < EndBeat; i++)
        {
            double beat = i * apartBeats;
            Actor jelly = jellies[i * 3 % jellies.Length];
            if (!jelly.IsVisible(beat) || handovers.Any(handover => $"jelly-{handover.Jelly}" == jelly.Name && Math.Abs(handover.Beat - beat) < 4)) continue;
            jelly.Go(beat, picture: "undertow/jelly-1");
            jelly.Go(beat + pulledBeats, picture: "undertow/jelly-0");
        }
    }

    /// <summary>
    /// In the first and the third verse, each press moves the lines of the current on. In the others they are hidden.
    /// </summary>
    private static void MoveCurrent(Stage stage)
    {
        const double unitsPerStep = 0.5;
        foreach (double verse in new[] { 0, FlatBeat })
            foreach ((int i, Stage.Step step) in stage.Steps.Where(step => step.SongBeat >= verse && step.SongBeat < verse + FirstFieldBeat).Index())
                foreach (Actor line in stage.All("stream"))
                    if (line.IsVisible(verse)) line.Go(step.SongBeat + 0.02, 0.4, line.At(verse).X + unitsPerStep * (i + 1), ease: "OutQuad");
    }

    /// <summary>A jellyfish opens its arms to pass the tadpole on. The next one contracts, rises and glows.</summary>
    private static void PassTadpole(Stage stage, double beat, int taker, int? giver)
    {
        const double rise = 0.5, driftBeats = 1, armsBelow = 1.4;
        Actor jelly = stage[$"jelly-{taker}"], gleam = stage[$"gleam-{taker}"];
        ActorState state = jelly.At(beat);
        if (giver is { } last)
        {
            stage[$"jelly-{last}"].Go(beat - driftBeats, picture: "undertow/jelly-2");
            stage[$"jelly-{last}"].Go(beat + 1, picture: "undertow/jelly-0");
            stage[$"gleam-{last}"].Go(beat, 1, opacity: EmptyGleamOpacity);
        }
        stage["tadpole"].Go(beat - driftBeats, driftBeats, state.X, state.Y - armsBelow * state.Height, ease: "InOutSine", isEssential: true);
        jelly.Go(beat, picture: "undertow/jelly-1");
        jelly.Go(beat + 0.02, 0.8, y: state.Y + rise, ease: "OutBack");
        gleam.Go(beat + 0.02, 0.8, y: gleam.At(beat).Y + rise, opacity: HoldingGleamOpacity, ease: "OutBack");
        stage["tadpole"].Go(beat + 0.02, 0.8, y: state.Y - armsBelow * state.Height + rise, ease: "OutBack");
        jelly.Go(beat + 1.2, picture: "undertow/jelly-0");
    }

    /// <summary>The frog flutters like a flag on the last weed. Then he lets go, and turns over once as he drifts away.</summary>
    private static void TumbleFrog(Stage stage)
    {
        const double beats = 12;
        Actor frog = stage["frog"];
        frog.PlayFrames(FlatBeat, StillBeat, 1, "undertow/flag-1", "undertow/flag-0");
        frog.Go(LastFieldBeat, beats, 24, ease: "InOutSine");
        frog.Go(LastFieldBeat, beats, turn: -363, ease: "Linear");
        frog.Go(StillBeat, turn: 0);
    }

    /// <summary>
    /// The frog comes up out of the ground, and ducks when the end of the path passes over him. The tadpole swims into his jar.
    /// On the last note, all jellyfish light up at once, and then dim.
    /// </summary>
    private static void ArriveAtJar(Stage stage)
    {
        const double duckingBeat = 62, risingBeat = 63.9, depth = 3.4;
        Actor frog = stage["frog"], tadpole = stage["tadpole"];
        double ground = frog.At(EndBeat).Y;
        frog.Go(StillBeat, y: ground - depth);
        frog.Go(StillBeat + 0.02, 0.8, y: ground, ease: "OutBack");
        frog.Go(duckingBeat, 0.4, y: ground - depth, ease: "InOutSine");
        frog.Go(risingBeat, 0.5, y: ground, ease: "OutBack");
        tadpole.Go(InJarBeat - 0.6, 0.6, 9.2, -7.2, ease: "InOutSine");
        tadpole.Go(InJarBeat, opacity: 0, isEssential: true);
        frog.Go(InJarBeat, picture: "undertow/hugs", isEssential: true);
        frog.Go(EndBeat, picture: "undertow/hugs-1");
        frog.Go(EndBeat + 1, picture: "undertow/hugs");
        stage["tadpole-gleam"].Go(InJarBeat, 0.6, opacity: 40, isEssential: true);
        foreach (Actor gleam in stage.All("gleam"))
        {
            gleam.Go(EndBeat, 0.3, opacity: 100);
            gleam.Go(EndBeat + 0.4, 3, opacity: HoldingGleamOpacity);
        }
    }
}
