namespace Tessaroon.Studio;

/// <summary>
/// The picture of 8-2: a small light dances to the tune, and a tadpole follows it. In the end the light turns out to belong to a
/// huge fish, which hums the tune.
/// </summary>
internal static class LanternFish
{
    private const double LastVerseBeat = 57, EndBeat = 66, BarBeats = 3;

    public static void Play(Stage stage)
    {
        stage.Add("8/sub2");
        MoveLight(stage);
        BrightenMinnows(stage);
        foreach ((int i, Actor fish) in stage.All("minnow").Index()) fish.Sway(0, EndBeat, BarBeats, x: 0.9, y: i % 2 == 0 ? 0.3 : -0.3);
        MoveJaw(stage);
    }

    /// <summary>
    /// The light moves from side to side, as high as each note, and the tadpole follows half a beat later. In the last verse, in
    /// which the fish is in full view, the light keeps still.
    /// </summary>
    private static void MoveLight(Stage stage)
    {
        const double unitsPerKey = 0.14, middleKey = 74, aside = 1.4, swimsBehind = 2.8, lateBeats = 0.5;
        Actor lure = stage["lure"], shine = stage["shine"], tadpole = stage["tadpole"];
        ActorState home = lure.At(0);
        foreach ((int i, Stage.Step step) in stage.Steps.Where(static step => step.SongBeat < LastVerseBeat - BarBeats).Index())
        {
            double x = home.X + aside * Math.Sin(0.7 * i), y = home.Y + unitsPerKey * (step.Note.Key - middleKey);
            foreach (Actor part in (Actor[])[lure, shine]) part.Go(step.SongBeat, 0.6, x, y, ease: "OutQuad");
            tadpole.Go(step.SongBeat + lateBeats, 0.9, x - swimsBehind, y - 0.8, ease: "OutSine");
        }
        tadpole.PlayFrames(0, EndBeat + 8, 0.5, "froglet/tadpole-1", "froglet/tadpole-0");
        ActorState held = lure.At(LastVerseBeat);
        tadpole.Go(LastVerseBeat, 2, held.X - swimsBehind, held.Y - 0.4, isEssential: true);
    }

    /// <summary>On each note, one of the small fish brightens. Twice in each bar, some worms on the sea floor glow.</summary>
    private static void BrightenMinnows(Stage stage)
    {
        const double brightBeats = 0.6, bright = 44;
        Actor[] minnows = [.. stage.All("minnow")], gleams = [.. stage.All("gleam")];
        foreach ((int i, Stage.Step step) in stage.Steps.Index())
        {
            Actor minnow = minnows[i * 5 % minnows.Length];
            minnow.Go(step.SongBeat, picture: "angler/minnow-1");
            minnow.Go(step.SongBeat + brightBeats, picture: "angler/minnow-0");
        }
        for (double beat = 0; beat < EndBeat; beat += BarBeats / 2)
        {
            Actor gleam = gleams[(int)(beat / BarBeats * 2) * 3 % gleams.Length];
            gleam.Go(beat, opacity: bright);
            gleam.Go(beat + 0.02, 2 * BarBeats, opacity: 0);
        }
    }

    /// <summary>In the last verse, the fish's jaw moves with the tune, and the fish opens its eye, wide at the end.</summary>
    private static void MoveJaw(Stage stage)
    {
        const double openDeg = 9, openingBeats = 0.12, eyeOpenBeat = 60;
        Actor jaw = stage["jaw"], eye = stage["eye"];
        foreach (Stage.Step step in stage.Steps.Where(static step => step.SongBeat >= LastVerseBeat))
        {
            jaw.Go(step.SongBeat, openingBeats, turn: openDeg, ease: "OutQuad");
            jaw.Go(step.SongBeat + openingBeats + 0.02, 0.3, turn: 0);
        }
        stage["fin"].Sway(LastVerseBeat, EndBeat + 8, BarBeats / 2, turn: 12);
        eye.Go(eyeOpenBeat, picture: "angler/eye-1", isEssential: true);
        eye.Go(EndBeat, picture: "angler/eye-2", isEssential: true);
    }
}
