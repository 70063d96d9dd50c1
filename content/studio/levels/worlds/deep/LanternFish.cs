namespace Tessaroon.Studio;

/// <summary>The picture of 8-2: a light dances to the tune, and the tadpole follows it. In the end one sees whose light it is, and that he hums.</summary>
internal static class LanternFish
{
    private const double LastVerse = 57, End = 66, BarBeats = 3;

    public static void Lead(Stage stage)
    {
        stage.Hang("8/sub2");
        Dance(stage);
        LightUp(stage);
        foreach ((int i, Thing fish) in stage.All("minnow").Index()) fish.Sway(0, End, BarBeats, x: 0.9, y: i % 2 == 0 ? 0.3 : -0.3);
        Hum(stage);
    }

    /// <summary>As high as the note, and from side to side; the tadpole comes half a beat later. He who carries the light holds it still.</summary>
    private static void Dance(Stage stage)
    {
        const double unitsPerKey = 0.14, middleKey = 74, aside = 1.4, swimsBehind = 2.8, lateBeats = 0.5;
        Thing lure = stage["lure"], shine = stage["shine"], tadpole = stage["tadpole"];
        ThingState home = lure.At(0);
        foreach ((int i, Stage.Step step) in stage.Steps.Where(static step => step.SongBeat < LastVerse - BarBeats).Index())
        {
            double x = home.X + aside * Math.Sin(0.7 * i), y = home.Y + unitsPerKey * (step.Note.Key - middleKey);
            foreach (Thing part in (Thing[])[lure, shine]) part.Go(step.SongBeat, 0.6, x, y, ease: "OutQuad");
            tadpole.Go(step.SongBeat + lateBeats, 0.9, x - swimsBehind, y - 0.8, ease: "OutSine");
        }
        tadpole.Run(0, End + 8, 0.5, "froglet/tadpole-1", "froglet/tadpole-0");
        ThingState held = lure.At(LastVerse);
        tadpole.Go(LastVerse, 2, held.X - swimsBehind, held.Y - 0.4, stays: true);
    }

    /// <summary>On each note one of the small ones looks up, and on each strong beat worms on the ground shine.</summary>
    private static void LightUp(Stage stage)
    {
        const double looksBeats = 0.6, bright = 44;
        Thing[] minnows = [.. stage.All("minnow")], gleams = [.. stage.All("gleam")];
        foreach ((int i, Stage.Step step) in stage.Steps.Index())
        {
            Thing minnow = minnows[i * 5 % minnows.Length];
            minnow.Go(step.SongBeat, picture: "angler/minnow-1");
            minnow.Go(step.SongBeat + looksBeats, picture: "angler/minnow-0");
        }
        for (double beat = 0; beat < End; beat += BarBeats / 2)
        {
            Thing gleam = gleams[(int)(beat / BarBeats * 2) * 3 % gleams.Length];
            gleam.Go(beat, opacity: bright);
            gleam.Go(beat + 0.02, 2 * BarBeats, opacity: 0);
        }
    }

    /// <summary>His jaw goes with the tune. He opens one eye for his guest, and a wide one when it is over.</summary>
    private static void Hum(Stage stage)
    {
        const double openDeg = 9, opens = 0.12, looks = 60;
        Thing jaw = stage["jaw"], eye = stage["eye"];
        foreach (Stage.Step step in stage.Steps.Where(static step => step.SongBeat >= LastVerse))
        {
            jaw.Go(step.SongBeat, opens, turn: openDeg, ease: "OutQuad");
            jaw.Go(step.SongBeat + opens + 0.02, 0.3, turn: 0);
        }
        stage["fin"].Sway(LastVerse, End + 8, BarBeats / 2, turn: 12);
        eye.Go(looks, picture: "angler/eye-1", stays: true);
        eye.Go(End, picture: "angler/eye-2", stays: true);
    }
}
