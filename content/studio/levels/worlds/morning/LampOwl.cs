namespace Tessaroon.Studio;

/// <summary>The picture of 12-2: an owl puts out the lamps of an old street, which wakes up without them.</summary>
internal static class LampOwl
{
    private const double SunriseBeat = 32, LastVerseBeat = 48, EndBeat = 60, BarBeats = 4;

    /// <summary>The beats on which the lamps go out, from left to right.</summary>
    private static readonly double[] lampOffBeats = [8, 20, 28, 40, 52, EndBeat];

    public static void Play(Stage stage)
    {
        stage.Add("12/sub2");
        for (int lamp = 0; lamp < lampOffBeats.Length; lamp++)
        {
            PutOut(stage, lamp);
            WakeUp(stage[$"panes-{lamp}"], lampOffBeats[lamp]);
            if (lamp + 1 < lampOffBeats.Length) WalkOn(stage, lamp);
        }
        AdvanceClock(stage);
        foreach ((int i, Actor wash) in stage.All("wash").Index()) wash.Sway(0, EndBeat + BarBeats, BarBeats, turn: i % 2 == 0 ? 5 : -5);
        foreach (Actor sun in stage.All("sun"))
        {
            sun.Go(SunriseBeat, y: -4, opacity: sun.At(LastVerseBeat).Opacity);
            sun.Go(SunriseBeat + 0.02, EndBeat - SunriseBeat, y: sun.At(LastVerseBeat).Y, ease: "OutSine");
        }
        // The second half of the path is hidden until half of the lamps are out, and then flickers on.
        stage.RevealPath(stage.StepAt(lampOffBeats[2]).Before.Tile, stage.FirstTileOf(2), stage.Steps[^1].Tile, "fff3e8");
        stage["owl"].Go(EndBeat + 1.5, picture: "lamp-street/owl-sleeps", isEssential: true);
    }

    /// <summary>The owl lifts her pole to the flame, and only a little smoke remains.</summary>
    private static void PutOut(Stage stage, int lamp)
    {
        const double reachingDeg = -16, carriedDeg = 8;
        double beat = lampOffBeats[lamp];
        stage["pole"].Go(beat - 0.5, 0.5, turn: reachingDeg, ease: "OutQuad");
        foreach (string light in new[] { "flame", "light", "shine" }) stage[$"{light}-{lamp}"].Go(beat, 0.2, opacity: 0, isEssential: true);
        stage["pole"].Go(beat + 1, 0.6, turn: carriedDeg);
        Actor smoke = stage["smoke"];
        smoke.Go(beat, x: stage[$"flame-{lamp}"].At(0).X, y: -9, opacity: 80);
        smoke.Go(beat + 0.02, 2, y: -7.6, opacity: 0, ease: "OutQuad");
    }

    private static void WakeUp(Actor panes, double beat)
    {
        const double dimOpacity = 40, brightOpacity = 60;
        panes.Go(beat + 1, 0.5, opacity: beat < LastVerseBeat ? dimOpacity : brightOpacity, isEssential: true);
        if (beat < LastVerseBeat) panes.Go(LastVerseBeat, 0.5, opacity: brightOpacity, isEssential: true);
    }

    /// <summary>The owl takes a step on each beat, and reaches the next lamp a beat before it goes out.</summary>
    private static void WalkOn(Stage stage, int lamp)
    {
        double from = lampOffBeats[lamp] + 2, steps = lampOffBeats[lamp + 1] - 1 - from, apart = LampX(lamp + 1) - LampX(lamp);
        for (int step = 1; step <= steps; step++)
        {
            double distance = LampX(lamp) - LampX(0) + apart * step / steps, beat = from + step - 1;
            foreach (Actor actor in new[] { stage["owl"], stage["pole"] })
                actor.Go(beat, 0.7, actor.At(0).X + distance, ease: "OutQuad", isEssential: step == steps);
            stage["owl"].Go(beat, picture: $"lamp-street/owl-{step % 2}");
        }

        double LampX(int which) => stage[$"lamp-{which}"].At(0).X;
    }

    /// <summary>The clock moves on a minute with each bar, from a quarter to six on, and the weathercock turns.</summary>
    private static void AdvanceClock(Stage stage)
    {
        const double quarterToDeg = 90, degPerMinute = 6;
        double[] cock = [0.8, 0.4, -0.4, -0.8];
        for (int bar = 1; bar * BarBeats <= EndBeat; bar++)
        {
            stage["minute"].Go(bar * BarBeats, 0.3, turn: quarterToDeg - degPerMinute * bar, ease: "OutBack");
            stage["cock"].Go(bar * BarBeats, 1, width: cock[bar % cock.Length]);
        }
    }
}
