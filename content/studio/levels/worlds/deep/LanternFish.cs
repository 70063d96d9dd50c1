namespace Tessaroon.Studio;

/// <summary>
/// The picture of 8-2: a small light dances to the tune, and a tadpole follows it. In the end the light turns out to belong to a
/// huge fish, which hums the tune.
/// </summary>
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

    /// <summary>
    /// The light moves from side to side, as high as each note, and the tadpole follows half a beat later. In the last verse, in
    /// which the fish is in full view, the light keeps still.
    /// </summary>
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

    /// <summary>On each note, one of the small fish brightens. Twice in each bar, some worms on the sea floor glow.</summary>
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

    /// <summary>In the last verse, the fish's jaw moves with the tune, and the fish opens its eye, wide at the end.</summary>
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
