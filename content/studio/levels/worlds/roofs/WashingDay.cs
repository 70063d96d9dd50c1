namespace Tessaroon.Studio;

/// <summary>The picture of 7-3: a yard full of washing. The sheet is a ghost, which the knocks slowly wake.</summary>
internal static class WashingDay
{
    private const double SecondVerse = 16, End = 64;

    public static void Dry(Stage stage)
    {
        stage.Hang("7/sub3");
        double[] knocks = [.. stage.Doors.Select(static door => door.SongBeat)];
        foreach ((Thing window, double knock) in stage.All("lit").Zip(knocks)) window.Go(knock, 0.3, opacity: 100, stays: true);
        Swing(stage);
        Hop(stage);
        WakeUp(stage["ghost"], stage["wash-cap"], knocks);
        PaperCat.GoAhead(stage);
    }

    /// <summary>The washing swings from side to side in two beats, most neighbours in opposite directions.</summary>
    private static void Swing(Stage stage)
    {
        const double beats = 2, deg = 7;
        foreach ((int i, Thing piece) in stage.All("wash").Concat(stage.All("below")).Index())
            piece.Sway(piece.Name.StartsWith("below", StringComparison.Ordinal) ? SecondVerse : 0, End, beats, turn: i % 2 == 0 ? deg : -deg);
    }

    /// <summary>The sparrows look up in turn, one on each note.</summary>
    private static void Hop(Stage stage)
    {
        const double upBeats = 0.4;
        Thing[] sparrows = [.. stage.All("sparrow")];
        foreach ((int i, Stage.Step step) in stage.Steps.Where(static step => step.SongBeat >= SecondVerse).Index())
        {
            Thing sparrow = sparrows[i % sparrows.Length];
            sparrow.Go(step.SongBeat, picture: "washing/sparrow-1");
            sparrow.Go(step.SongBeat + upBeats, picture: "washing/sparrow-0");
        }
    }

    /// <summary>
    /// The ghost opens one eye at the knocks of the second verse, and both from the third verse on. After the last knock it lets
    /// go, and takes the nightcap along to the moon.
    /// </summary>
    private static void WakeUp(Thing ghost, Thing cap, double[] knocks)
    {
        const double dozesOff = 2, moonX = 8.6, moonY = 4.4, flight = 3;
        ghost.Sway(0, SecondVerse, 4, turn: 2);
        foreach ((int i, double knock) in knocks.Where(static knock => knock > SecondVerse).Index())
        {
            bool isAwake = i > 1;
            ghost.Go(knock, picture: isAwake ? "washing/sheet-wakes" : "washing/sheet-peeks", stays: true);
            ghost.Go(knock, 0.15, turn: i % 2 == 0 ? 5 : -5, ease: "OutQuad");
            ghost.Go(knock + 0.2, 1.2, turn: 0, ease: "OutBack");
            if (!isAwake) ghost.Go(knock + dozesOff, picture: "washing/sheet-sleeps");
        }
        double leaves = knocks[^1] + 1;
        ghost.Go(leaves, picture: "washing/sheet-flies", stays: true);
        ghost.Go(leaves + 0.02, flight, moonX, moonY, turn: -8, ease: "InOutSine", stays: true);
        cap.Go(leaves + 0.02, flight, moonX + 0.1, moonY + 0.2, turn: 170, ease: "InOutSine", stays: true);
    }
}
