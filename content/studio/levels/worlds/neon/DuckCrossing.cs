/*
 * Plans a street scene in which the traffic light follows the song and the ducks follow a fixed
 * timetable. Play finds the long notes, turns each into a wait with a red light, and lets the shop
 * windows light up with the presses outside those waits. CrossStreet and CrossLater then move the
 * ducks at beats written down as constants, so a change to the long notes moves the lights but not
 * the ducks. The moves all go through Walk, Sit and Hop, or directly to the actors, and the last
 * ones come at EndBeat.
 */
namespace Tessaroon.Studio;

/// <summary>The picture of 6-2: ducks cross the street while the planets wait at a red light. One duckling is slower.</summary>
internal static class DuckCrossing
{
    private const double EndBeat = 60, Size = 0.95, LeftKerbX = -7.2, MiddleX = 1.6;

    private static readonly (string Lamp, string Color)[] lamps = [("red", "ff5c56"), ("amber", "ffc857"), ("green", "5fe0b0")];

    public static void Play(Stage stage)
    {
        const double minWaitBeats = 3;
        // Pairs each step with the one after it, because a wait lasts until the next press. The
        // last step has no partner, so a long note at the very end makes no wait.
        stage.Add("6/sub2");
        (double From, double Until)[] waits = [.. stage.Steps.Zip(stage.Steps.Skip(1)).Where(static pair => pair.First.Note.Beats >= minWaitBeats)
            .Select(static pair => (pair.First.SongBeat, pair.Second.SongBeat))];
        foreach ((double from, double until) in waits)
        {
            SwitchTrafficLight(stage, from - 1, "amber");
            SwitchTrafficLight(stage, from, "red");
            SwitchTrafficLight(stage, until, "green");
        }
        foreach ((string lamp, _) in lamps) SetLamp(stage, EndBeat, lamp, isLit: true);
        // The margins of 0.01 settle the presses on the edges. For a wait from 8 to 12, the press
        // at 7, when amber comes on, is left out, and the one at 12 counts as green.
        OpenShops(stage, beat => waits.Any(wait => beat > wait.From - 1.01 && beat < wait.Until - 0.01));
        CrossStreet(stage);
        CrossLater(stage);
        // At the end, the traffic light shows all its colours at once, and all ducks look at it.
        foreach (Actor duck in Family(stage)) duck.Go(EndBeat, width: -Size, isEssential: true);
    }

    /// <summary>
    /// The slow duckling has to stay last, since CrossStreet leaves it behind with SkipLast(1).
    /// </summary>
    private static IEnumerable<Actor> Family(Stage stage) => [stage["mother"], .. stage.All("duckling"), stage["slow"]];

    private static void SwitchTrafficLight(Stage stage, double beat, string to)
    {
        foreach ((string lamp, string color) in lamps)
        {
            SetLamp(stage, beat, lamp, lamp == to);
            // Only the lamp that is switched on colours the gleam and the puddle. They follow half
            // a beat later.
            if (lamp != to) continue;
            stage["gleam"].Go(beat + 0.5, color: color, isEssential: true);
            stage["puddle"].Go(beat + 0.5, color: color, isEssential: true);
        }
        // The ducks' own light is the reverse of the street's: they may go on red, and have to
        // stop on amber as well as on green.
        stage["ducks-light"].Go(beat, picture: to == "red" ? "red-light/duck-go" : "red-light/duck-stop", isEssential: true);
    }

    private static void SetLamp(Stage stage, double beat, string lamp, bool isLit)
    {
        // Each lamp needs a second actor with the same name and -glow at the end.
        stage[lamp].Go(beat, 0.2, opacity: isLit ? 100 : 0, isEssential: true);
        stage[lamp + "-glow"].Go(beat, 0.2, opacity: isLit ? 30 : 0, isEssential: true);
    }

    /// <summary>The shops light up from right to left, with the presses while the light is green.</summary>
    private static void OpenShops(Stage stage, Predicate<double> hasToWait)
    {
        double[] brightness = [24, 35, 50];
        Actor[] windows = [.. stage.All("lit")];
        double[] presses = [.. stage.Steps.Select(static step => step.SongBeat).Where(beat => beat < EndBeat && !hasToWait(beat))];
        // Three presses in a row brighten one window before the next gets its turn: press 7 sets
        // window 2 to 35. Take ends the list after three presses per window, so the index can't
        // run past the last one.
        foreach ((int i, double beat) in presses.Take(windows.Length * brightness.Length).Index())
            windows[i / brightness.Length].Go(beat, 0.3, opacity: brightness[i % brightness.Length]);
    }

    /// <summary>The duck and three ducklings cross one behind the other. The fourth looks at the light, and stays.</summary>
    private static void CrossStreet(Stage stage)
    {
        const double startBeat = 2, acrossBeat = 8, seatedBeat = 10;
        foreach (Actor duck in Family(stage).SkipLast(1))
        {
            ActorState from = duck.At(0), to = duck.At(16);
            // All walkers get the same 15.6 units in the same six beats, which keeps the gaps in
            // the row. They spread out to their own seats only on the next two beats.
            Walk(duck, startBeat, acrossBeat - startBeat, from.X + 15.6, stepBeats: 0.5);
            Walk(duck, acrossBeat, seatedBeat - acrossBeat, to.X, to.Y, stepBeats: 0.5);
            Sit(duck, seatedBeat);
        }
        Actor slow = stage["slow"];
        Walk(slow, startBeat, 1.5, LeftKerbX, stepBeats: 0.5);
        // The negative width mirrors the duckling, so that it looks the other way at the same
        // size.
        slow.Go(startBeat + 2.5, width: -Size);
        // The duck calls, and the slow duckling dares one step.
        Hop(stage["mother"], seatedBeat + 1);
        slow.Go(seatedBeat + 2, width: Size);
        // Dares 0.9 units from the kerb, from beat 12.5 to 13, and waits there until its first try
        // at beat 21.
        Walk(slow, seatedBeat + 2.5, 0.5, LeftKerbX + 0.9, stepBeats: 0.25);
    }

    /// <summary>The slow duckling tries to cross twice, but three beats aren't enough. Then the duck fetches it.</summary>
    private static void CrossLater(Stage stage)
    {
        const double fetchBeat = 34, togetherBeat = 40, acrossBeat = 44, seatedBeat = 46, waitingX = -9.6;
        Actor slow = stage["slow"], mother = stage["mother"];
        foreach (double startBeat in new[] { 21.0, 29.0 })
        {
            Walk(slow, startBeat, 1.2, MiddleX, stepBeats: 0.2);
            // For the try at beat 21, the way out ends at 22.2, the way back runs from 22.5 to
            // 23.8, and at 24 the duckling faces the street again.
            Walk(slow, startBeat + 1.5, 1.3, LeftKerbX, stepBeats: 0.2);
            slow.Go(startBeat + 1.5, width: -Size);
            slow.Go(startBeat + 3, width: Size);
        }
        mother.Go(fetchBeat, width: -Size);
        // The walk takes four beats and ends at 38. That leaves the duck one beat before she turns
        // round at 39, and another before both set off at 40.
        Walk(mother, fetchBeat, togetherBeat - fetchBeat - 2, waitingX, -8.2, stepBeats: 0.25);
        mother.Go(togetherBeat - 1, width: Size);
        foreach (Actor duck in new[] { mother, slow })
        {
            ActorState home = duck.At(EndBeat);
            // The duck starts at -9.6 and the duckling at -7.2, and they end at 7 and 9.4. Both
            // cover 16.6 units, so she stays 2.4 behind it all the way.
            Walk(duck, togetherBeat, acrossBeat - togetherBeat, duck == mother ? 7 : 9.4, stepBeats: 0.25);
            Walk(duck, acrossBeat, seatedBeat - acrossBeat, home.X, home.Y, stepBeats: 0.5);
            // Comes at the very beat on which the walk ends, so that the sitting picture follows
            // the last walking frame.
            Sit(duck, seatedBeat);
        }
    }

    private static void Walk(Actor duck, double beat, double beats, double x, double? y = null, double stepBeats = 0.5)
    {
        // Any actor that isn't called mother gets the pictures of a duckling.
        string kind = duck.Name == "mother" ? "red-light/duck" : "red-light/duckling";
        duck.Go(beat, beats, x, y, ease: "Linear");
        duck.PlayFrames(beat, beat + beats, stepBeats, kind + "-1", kind + "-0");
    }

    private static void Sit(Actor duck, double beat) =>
        duck.Go(beat, picture: duck.Name == "mother" ? "red-light/duck-sits" : "red-light/duckling-sits");

    private static void Hop(Actor duck, double beat)
    {
        double ground = duck.At(beat + EndBeat / 2).Y;
        // Slows down towards the top and speeds up on the way down, as a real jump does.
        duck.Go(beat, 0.2, y: ground + 0.5, ease: "OutQuad");
        duck.Go(beat + 0.2, 0.2, y: ground, ease: "InQuad");
    }
}
