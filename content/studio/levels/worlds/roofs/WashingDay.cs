namespace Tessaroon.Studio;

/// <summary>The picture of 7-3: a yard full of washing. The sheet is a ghost, which the knocks slowly wake.</summary>
internal static class WashingDay
{
    private const double SecondVerseBeat = 16, EndBeat = 64;

    public static void Play(Stage stage)
    {
        stage.Add("7/sub3");
        double[] knocks = [.. stage.MultitapSteps.Select(static step => step.SongBeat)];
        foreach ((Actor window, double knock) in stage.All("lit").Zip(knocks)) window.Go(knock, 0.3, opacity: 100, isEssential: true);
        SwingWashing(stage);
        RaiseSparrowHeads(stage);
        WakeUp(stage["ghost"], stage["wash-cap"], knocks);
        PaperCat.LeadTheWay(stage);
    }

    /// <summary>The washing swings from side to side in two beats, most neighbours in opposite directions.</summary>
    private static void SwingWashing(Stage stage)
    {
        const double beats = 2, deg = 7;
        foreach ((int i, Actor piece) in stage.All("wash").Concat(stage.All("below")).Index())
            piece.Sway(piece.Name.StartsWith("below", StringComparison.Ordinal) ? SecondVerseBeat : 0, EndBeat, beats, turn: i % 2 == 0 ? deg : -deg);
    }

    /// <summary>The sparrows look up in turn, one on each note.</summary>
    private static void RaiseSparrowHeads(Stage stage)
    {
        const double upBeats = 0.4;
        Actor[] sparrows = [.. stage.All("sparrow")];
        foreach ((int i, Stage.Step step) in stage.Steps.Where(static step => step.SongBeat >= SecondVerseBeat).Index())
        {
            Actor sparrow = sparrows[i % sparrows.Length];
            sparrow.Go(step.SongBeat, picture: "washing/sparrow-1");
            sparrow.Go(step.SongBeat + upBeats, picture: "washing/sparrow-0");
        }
    }

    /// <summary>
    /// The ghost opens one eye at the knocks of the second verse, and both from the third verse on. After the last knock it lets
    /// go, and takes the nightcap along to the moon.
    /// </summary>
    private static void WakeUp(Actor ghost, Actor cap, double[] knocks)
    {
        const double peekBeats = 2, moonX = 8.6, moonY = 4.4, flightBeats = 3;
        ghost.Sway(0, SecondVerseBeat, 4, turn: 2);
        foreach ((int i, double knock) in knocks.Where(static knock => knock > SecondVerseBeat).Index())
        {
            bool isAwake = i > 1;
            ghost.Go(knock, picture: isAwake ? "washing/sheet-wakes" : "washing/sheet-peeks", isEssential: true);
            ghost.Go(knock, 0.15, turn: i % 2 == 0 ? 5 : -5, ease: "OutQuad");
            ghost.Go(knock + 0.2, 1.2, turn: 0, ease: "OutBack");
            if (!isAwake) ghost.Go(knock + peekBeats, picture: "washing/sheet-sleeps");
        }
        double leaves = knocks[^1] + 1;
        ghost.Go(leaves, picture: "washing/sheet-flies", isEssential: true);
        ghost.Go(leaves + 0.02, flightBeats, moonX, moonY, turn: -8, ease: "InOutSine", isEssential: true);
        cap.Go(leaves + 0.02, flightBeats, moonX + 0.1, moonY + 0.2, turn: 170, ease: "InOutSine", isEssential: true);
    }
}
