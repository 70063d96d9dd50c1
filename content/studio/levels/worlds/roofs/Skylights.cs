namespace Tessaroon.Studio;

/// <summary>
/// The picture of 7-2: a roof from above. The first six knocks each open a skylight, and in the room below somebody begins to
/// waltz.
/// </summary>
internal static class Skylights
{
    private const double BarBeats = 3, VerseBeats = 24, End = 69, OpeningBeats = 0.5;
    private const int Windows = 6;

    public static void Wake(Stage stage)
    {
        stage.Hang("7/sub2");
        double[] knocks = [.. stage.Doors.Select(static door => door.SongBeat)];
        for (int i = 0; i < Windows; i++)
        {
            Open(stage, i, knocks[i]);
            Waltz(stage[$"window-{i}-pair"], knocks[i] + OpeningBeats, knocks[Windows..]);
        }
        LeavePrints(stage);
        Smoke(stage);
        PaperCat.GoAhead(stage);
    }

    /// <summary>The pane turns about its right edge, and stands open there.</summary>
    private static void Open(Stage stage, int window, double knock)
    {
        const double edge = 2.4, shutterEdge = 2.7, closed = 0.02;
        Thing pane = stage[$"window-{window}-pane"], shutter = stage[$"window-{window}-shutter"];
        ThingState place = shutter.At(0);
        pane.Go(knock, OpeningBeats, place.X + edge, width: closed, ease: "InQuad", stays: true);
        pane.Go(knock + OpeningBeats, opacity: 0, stays: true);
        shutter.Go(knock + OpeningBeats, x: place.X + shutterEdge, width: closed, opacity: 100, stays: true);
        shutter.Go(knock + OpeningBeats + 0.02, 0.3, place.X, width: place.Width, ease: "OutBack", stays: true);
        stage[$"window-{window}-glow"].Go(knock, OpeningBeats, opacity: 42, stays: true);
    }

    /// <summary>
    /// The dancers turn by about a sixth of a circle on each beat, a little more on the first of three. When all skylights are
    /// open, each knock reverses them.
    /// </summary>
    private static void Waltz(Thing pair, double from, double[] turnings)
    {
        const double strongDeg = 70, weakDeg = 55;
        double turn = pair.At(0).TurnDeg;
        for (double beat = Math.Ceiling(from); beat < End; beat++)
        {
            int way = turnings.Count(turning => turning <= beat) % 2 == 0 ? -1 : 1;
            turn += way * (beat % BarBeats == 0 ? strongDeg : weakDeg);
            pair.Go(beat, 0.7, turn: turn, ease: "OutQuad");
        }
    }

    /// <summary>Paw prints light up from left to right, one on each beat: a large one and two small ones in a bar.</summary>
    private static void LeavePrints(Stage stage)
    {
        const double fresh = 26, old = 8;
        Thing[] prints = [.. stage.All("print")];
        for (int beat = 0; beat < End; beat++)
        {
            Thing print = prints[beat % prints.Length];
            print.Go(beat, 0.15, opacity: fresh);
            print.Go(beat + BarBeats, 5, opacity: old);
        }
    }

    /// <summary>The chimney puffs at the beginning of each bar, with one more puff in each verse.</summary>
    private static void Smoke(Stage stage)
    {
        const double apartBeats = 0.5, risingBeats = 2.2, startX = 14.5, startY = -6.7;
        foreach ((int i, Thing puff) in stage.All("smoke").Index())
        {
            double from = i * VerseBeats;
            ThingState last = stage["smoke-2"].At(End);
            stage.Repeat(from + i * apartBeats, End + 6, BarBeats, () =>
            {
                double beat = from + i * apartBeats;
                puff.Go(beat, x: startX, y: startY, size: 0.4, opacity: 40);
                puff.Go(beat + 0.02, risingBeats, last.X, last.Y, size: last.Width, opacity: 0, ease: "OutSine");
            });
        }
    }
}
