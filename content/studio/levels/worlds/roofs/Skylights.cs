namespace Tessaroon.Studio;

/// <summary>
/// The picture of 7-2: a roof from above. The first six knocks each open a skylight, and in the room below somebody begins to
/// waltz.
/// </summary>
internal static class Skylights
{
    private const double BarBeats = 3, VerseBeats = 24, EndBeat = 69, OpeningBeats = 0.5;
    private const int WindowCount = 6;

    public static void Play(Stage stage)
    {
        stage.Add("7/sub2");
        double[] knocks = [.. stage.MultitapSteps.Select(static step => step.SongBeat)];
        for (int i = 0; i < WindowCount; i++)
        {
            OpenPane(stage, i, knocks[i]);
            Waltz(stage[$"window-{i}-pair"], knocks[i] + OpeningBeats, knocks[WindowCount..]);
        }
        LeavePrints(stage);
        PuffSmoke(stage);
        PaperCat.LeadTheWay(stage);
    }

    /// <summary>The pane turns about its right edge, and stands open there.</summary>
    private static void OpenPane(Stage stage, int window, double knock)
    {
        const double edge = 2.4, shutterEdge = 2.7, closed = 0.02;
        Actor pane = stage[$"window-{window}-pane"], shutter = stage[$"window-{window}-shutter"];
        ActorState state = shutter.At(0);
        pane.Go(knock, OpeningBeats, state.X + edge, width: closed, ease: "InQuad", isEssential: true);
        pane.Go(knock + OpeningBeats, opacity: 0, isEssential: true);
        shutter.Go(knock + OpeningBeats, x: state.X + shutterEdge, width: closed, opacity: 100, isEssential: true);
        shutter.Go(knock + OpeningBeats + 0.02, 0.3, state.X, width: state.Width, ease: "OutBack", isEssential: true);
        stage[$"window-{window}-glow"].Go(knock, OpeningBeats, opacity: 42, isEssential: true);
    }

    /// <summary>
    /// The dancers turn by about a sixth of a circle on each beat, a little more on the first of three. When all skylights are
    /// open, each knock reverses them.
    /// </summary>
    private static void Waltz(Actor pair, double from, double[] turnings)
    {
        const double strongDeg = 70, weakDeg = 55;
        double turn = pair.At(0).TurnDeg;
        for (double beat = Math.Ceiling(from); beat < EndBeat; beat++)
        {
            int direction = turnings.Count(turning => turning <= beat) % 2 == 0 ? -1 : 1;
            turn += direction * (beat % BarBeats == 0 ? strongDeg : weakDeg);
            pair.Go(beat, 0.7, turn: turn, ease: "OutQuad");
        }
    }

    /// <summary>Paw prints light up from left to right, one on each beat: a large one and two small ones in a bar.</summary>
    private static void LeavePrints(Stage stage)
    {
        const double freshOpacity = 26, oldOpacity = 8;
        Actor[] prints = [.. stage.All("print")];
        for (int beat = 0; beat < EndBeat; beat++)
        {
            Actor print = prints[beat % prints.Length];
            print.Go(beat, 0.15, opacity: freshOpacity);
            print.Go(beat + BarBeats, 5, opacity: oldOpacity);
        }
    }

    /// <summary>The chimney puffs at the beginning of each bar, with one more puff in each verse.</summary>
    private static void PuffSmoke(Stage stage)
    {
        const double apartBeats = 0.5, risingBeats = 2.2, startX = 14.5, startY = -6.7;
        foreach ((int i, Actor puff) in stage.All("smoke").Index())
        {
            double from = i * VerseBeats;
            ActorState last = stage["smoke-2"].At(EndBeat);
            stage.Repeat(from + i * apartBeats, EndBeat + 6, BarBeats, () =>
            {
                double beat = from + i * apartBeats;
                puff.Go(beat, x: startX, y: startY, size: 0.4, opacity: 40);
                puff.Go(beat + 0.02, risingBeats, last.X, last.Y, size: last.Width, opacity: 0, ease: "OutSine");
            });
        }
    }
}
