namespace Tessaroon.Studio;

/// <summary>The picture of 7-1: chimneys smoke with the tune, low notes on the left. Knocks make the lodgers look out.</summary>
internal static class Lodgers
{
    private const double EndBeat = 64;

    public static void Play(Stage stage)
    {
        stage.Add("7/sub1");
        PuffSmoke(stage);
        AnswerKnocks(stage, 0, EndBeat);
        PaperCat.LeadTheWay(stage);
    }

    /// <summary>
    /// From a beat on, each knock brings up another lodger. When all are up, further knocks make them jump in turn.
    /// </summary>
    public static void AnswerKnocks(Stage stage, double from, double end)
    {
        double[] knocks = [.. stage.MultitapSteps.Select(static step => step.SongBeat).Where(knock => knock >= from)];
        Actor[] lodgers = [.. stage.All("lodger")];
        for (int i = 0; i < lodgers.Length; i++)
            LookOut(lodgers[i], knocks[i], knocks.Where((_, count) => count > i && count % lodgers.Length == i), end);
    }

    /// <summary>Each note makes a chimney puff. The higher the note, the further to the right the chimney.</summary>
    private static void PuffSmoke(Stage stage)
    {
        const int lowestKey = 72, keys = 14, pots = 6, puffsOfPot = 2;
        const double risingBeats = 3, height = 5, drift = 0.8;
        int[] puffed = new int[pots];
        foreach (Stage.Step step in stage.Steps)
        {
            int pot = Math.Clamp((int)((step.Note.Key - lowestKey) * pots / keys), 0, pots - 1);
            Actor puff = stage[$"puff-{pot}-{puffed[pot]++ % puffsOfPot}"];
            ActorState home = puff.At(0);
            puff.Go(step.SongBeat, x: home.X, y: home.Y, size: home.Width, opacity: 50);
            puff.Go(step.SongBeat + 0.02, risingBeats, home.X + drift, home.Y + height, size: 4 * home.Width, opacity: 0, ease: "OutSine");
        }
    }

    /// <summary>
    /// The lodger comes up at its first knock, and nods with the song. Its later knocks and the end make it jump.
    /// </summary>
    private static void LookOut(Actor lodger, double knock, IEnumerable<double> laterKnocks, double end)
    {
        const double up = 2.6, jump = 0.7, noddingDeg = 6, settlingBeats = 0.6;
        double home = lodger.At(0).Y + up;
        lodger.Go(knock, settlingBeats, y: home, ease: "OutBack", isEssential: true);
        lodger.Sway(Math.Ceiling(knock / 2) * 2, end, 1, turn: noddingDeg);
        foreach (double next in laterKnocks.Append(end))
        {
            lodger.Go(next, 0.2, y: home + jump, ease: "OutQuad");
            lodger.Go(next + 0.22, settlingBeats, y: home, ease: "OutBounce");
        }
    }
}
