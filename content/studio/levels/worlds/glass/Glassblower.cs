namespace Tessaroon.Studio;

/// <summary>The picture of 9-1: while a key is held, a frog blows a glass ball. The three balls become lamps.</summary>
internal static class Glassblower
{
    private const double BarBeats = 4, LastVerseBeat = 48, EndBeat = 60, PipeDeg = -12, BallRadius = 2;
    /// <summary>The frame in which the frog's pouch is full.</summary>
    private const int FullPouchFrame = 3;
    private static readonly (double X, double Y) pipeEnd = (-1.1, -6.65);

    public static void Play(Stage stage)
    {
        stage.Add("9/sub1");
        Actor frog = stage["frog"];
        double rested = 0;
        foreach ((int i, (Stage.Step held, _)) in stage.Holds.Index())
        {
            double beat = held.SongBeat, beats = held.Note.Beats;
            // The frog's throat moves with the beat until it takes a breath.
            frog.PlayFrames(rested, beat - FullPouchFrame, 1, "glassblower/frog-1", "glassblower/frog-0");
            for (int pouch = 1; pouch <= FullPouchFrame; pouch++) frog.Go(beat - FullPouchFrame + pouch - 1, picture: $"glassblower/frog-{pouch}");
            BlowBall(stage, i, beat, beats);
            rested = beat + beats + 2;
        }
        stage["froglet"].PlayFrames(0, EndBeat + BarBeats, 1, "froglet/tadpole-0", "froglet/tadpole-1");
        MoveHouse(stage);
        LightBalls(stage);
    }

    private static void BlowBall(Stage stage, int i, double beat, double beats)
    {
        const double first = 0.1, coolingBeats = 7;
        Actor ball = stage[$"ball-{i}"], heat = stage["heat"], frog = stage["frog"];
        double letGo = beat + beats;
        ActorState home = ball.At(letGo);
        (double smallX, double smallY) = AtPipe(first);
        (double x, double y) = AtPipe(home.Height);
        for (int pouch = FullPouchFrame; pouch >= 0; pouch--)
            frog.Go(beat + (FullPouchFrame - pouch + 0.5) * beats / (FullPouchFrame + 1), picture: $"glassblower/frog-{pouch}");
        ball.Go(beat, x: smallX, y: smallY, size: first, opacity: 100, color: "ffb060", isEssential: true);
        ball.Go(beat + 0.02, beats - 0.02, x, y, size: home.Height, ease: "Linear", isEssential: true);
        heat.Go(beat, x: smallX, y: smallY, size: 3);
        heat.Go(beat + 0.02, beats - 0.02, x, y, size: 9 * home.Height, opacity: 50, ease: "Linear");

        // The ball leaves the pipe, and cools on its way to the cord.
        if (letGo < LastVerseBeat) frog.Go(letGo, picture: "glassblower/frog-sighs");
        ball.Go(letGo, x: home.X, y: home.Y, color: home.Color, isEssential: true);
        ball.Go(letGo, x: x, y: y, color: "ffb060");
        ball.Go(letGo + 0.02, coolingBeats, home.X, ease: "InOutSine");
        ball.Go(letGo + 0.02, coolingBeats, y: home.Y, color: home.Color, ease: "InOutQuad");
        heat.Go(letGo, 2, opacity: 0);
        Actor cord = stage[$"cord-{i}"];
        cord.Go(letGo, opacity: 0);
        cord.Go(letGo + coolingBeats - 1, 1, opacity: 100);
    }

    /// <summary>The middle of a ball whose edge touches the pipe.</summary>
    private static (double X, double Y) AtPipe(double size)
    {
        (double sin, double cos) = Math.SinCos(PipeDeg * Math.PI / 180);
        return (pipeEnd.X + BallRadius * size * cos, pipeEnd.Y + BallRadius * size * sin);
    }

    /// <summary>After the last ball, the frog takes its pipe and hops to the right, where it can see the lamps.</summary>
    private static void MoveHouse(Stage stage)
    {
        const int hops = 8;
        const double height = 0.8, pipeAhead = 2.4;
        Actor frog = stage["frog"], pipe = stage["pipe"];
        ActorState from = frog.At(0), to = frog.At(LastVerseBeat), leaning = pipe.At(LastVerseBeat);
        frog.Go(LastVerseBeat, x: from.X, size: from.Width);
        pipe.Go(LastVerseBeat, x: from.X + pipeAhead);
        for (int i = 0; i < hops; i++)
        {
            double beat = LastVerseBeat + i + 0.02, x = double.Lerp(from.X, to.X, (i + 1.0) / hops);
            foreach ((Actor actor, double ahead, double ground) in new[] { (frog, 0, to.Y), (pipe, pipeAhead, leaning.Y) })
            {
                actor.Go(beat, 0.6, x + ahead, ease: "Linear");
                actor.Go(beat, 0.3, y: ground + height, ease: "OutQuad");
                actor.Go(beat + 0.3, 0.3, y: ground, ease: "InQuad");
            }
        }
        frog.Go(LastVerseBeat + hops, size: to.Width);
    }

    /// <summary>With each bar of the last verse, one more ball gets a flame. All balls swing, and flare up at the end.</summary>
    private static void LightBalls(Stage stage)
    {
        for (int i = 0; i < 3; i++)
        {
            double beat = LastVerseBeat + BarBeats * i;
            Actor flame = stage[$"flame-{i}"], shine = stage[$"shine-{i}"];
            double size = flame.At(beat).Height, width = shine.At(beat).Width;
            flame.Go(beat, opacity: 100, isEssential: true);
            flame.Go(beat, size: 0.2);
            flame.Go(beat + 0.02, 1, size: size, ease: "OutBack");
            shine.Go(beat, 1, opacity: 34, isEssential: true);
            flame.Go(EndBeat, 0.3, size: 1.5 * size, ease: "OutQuad");
            flame.Go(EndBeat + 0.4, 4, size: size);
            shine.Go(EndBeat, 0.3, size: 1.7 * width, opacity: 62, ease: "OutQuad");
            shine.Go(EndBeat + 0.4, 5, size: 1.2 * width, opacity: 44);
            SwingLamp(stage, i);
        }
    }

    /// <summary>The lamp swings from the ceiling, a beat from side to side.</summary>
    private static void SwingLamp(Stage stage, int i)
    {
        const double deg = 2;
        Actor cord = stage[$"cord-{i}"];
        (double from, double until) = (LastVerseBeat + (i == 2 ? 8 : 0), EndBeat + BarBeats);
        cord.Sway(from, until, 1, turn: deg);
        foreach (string part in new[] { "ball", "flame", "shine" })
        {
            Actor actor = stage[$"{part}-{i}"];
            actor.Sway(from, until, 1, x: (cord.At(from).Y - actor.At(from).Y) * deg * Math.PI / 180);
        }
    }
}
