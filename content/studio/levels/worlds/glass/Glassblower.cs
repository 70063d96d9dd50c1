namespace Tessaroon.Studio;

/// <summary>The picture of 9-1: while a key is held, a frog blows a glass ball. The three balls become lamps.</summary>
internal static class Glassblower
{
    private const double BarBeats = 4, LastVerse = 48, End = 60, PipeDeg = -12, BallRadius = 2;
    /// <summary>The frame in which the frog's pouch is full.</summary>
    private const int FullPouch = 3;
    private static readonly (double X, double Y) pipeEnd = (-1.1, -6.65);

    public static void Play(Stage stage)
    {
        stage.Hang("9/sub1");
        Thing frog = stage["frog"];
        double rested = 0;
        foreach ((int i, (Stage.Step held, _)) in stage.Holds.Index())
        {
            double beat = held.SongBeat, beats = held.Note.Beats;
            // The frog's throat moves with the beat until it takes a breath.
            frog.Run(rested, beat - FullPouch, 1, "glassblower/frog-1", "glassblower/frog-0");
            for (int pouch = 1; pouch <= FullPouch; pouch++) frog.Go(beat - FullPouch + pouch - 1, picture: $"glassblower/frog-{pouch}");
            Blow(stage, i, beat, beats);
            rested = beat + beats + 2;
        }
        stage["froglet"].Run(0, End + BarBeats, 1, "froglet/tadpole-0", "froglet/tadpole-1");
        MoveHouse(stage);
        Light(stage);
    }

    private static void Blow(Stage stage, int i, double beat, double beats)
    {
        const double first = 0.1, coolingBeats = 7;
        Thing ball = stage[$"ball-{i}"], heat = stage["heat"], frog = stage["frog"];
        double letGo = beat + beats;
        ThingState home = ball.At(letGo);
        (double smallX, double smallY) = AtPipe(first);
        (double x, double y) = AtPipe(home.Height);
        for (int pouch = FullPouch; pouch >= 0; pouch--)
            frog.Go(beat + (FullPouch - pouch + 0.5) * beats / (FullPouch + 1), picture: $"glassblower/frog-{pouch}");
        ball.Go(beat, x: smallX, y: smallY, size: first, opacity: 100, color: "ffb060", stays: true);
        ball.Go(beat + 0.02, beats - 0.02, x, y, size: home.Height, ease: "Linear", stays: true);
        heat.Go(beat, x: smallX, y: smallY, size: 3);
        heat.Go(beat + 0.02, beats - 0.02, x, y, size: 9 * home.Height, opacity: 50, ease: "Linear");

        // The ball leaves the pipe, and cools on its way to the cord.
        if (letGo < LastVerse) frog.Go(letGo, picture: "glassblower/frog-sighs");
        ball.Go(letGo, x: home.X, y: home.Y, color: home.Color, stays: true);
        ball.Go(letGo, x: x, y: y, color: "ffb060");
        ball.Go(letGo + 0.02, coolingBeats, home.X, ease: "InOutSine");
        ball.Go(letGo + 0.02, coolingBeats, y: home.Y, color: home.Color, ease: "InOutQuad");
        heat.Go(letGo, 2, opacity: 0);
        Thing cord = stage[$"cord-{i}"];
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
        Thing frog = stage["frog"], pipe = stage["pipe"];
        ThingState from = frog.At(0), to = frog.At(LastVerse), leaning = pipe.At(LastVerse);
        frog.Go(LastVerse, x: from.X, size: from.Width);
        pipe.Go(LastVerse, x: from.X + pipeAhead);
        for (int i = 0; i < hops; i++)
        {
            double beat = LastVerse + i + 0.02, x = double.Lerp(from.X, to.X, (i + 1.0) / hops);
            foreach ((Thing thing, double ahead, double ground) in new[] { (frog, 0, to.Y), (pipe, pipeAhead, leaning.Y) })
            {
                thing.Go(beat, 0.6, x + ahead, ease: "Linear");
                thing.Go(beat, 0.3, y: ground + height, ease: "OutQuad");
                thing.Go(beat + 0.3, 0.3, y: ground, ease: "InQuad");
            }
        }
        frog.Go(LastVerse + hops, size: to.Width);
    }

    /// <summary>With each bar of the last verse, one more ball gets a flame. All balls swing, and flare up at the end.</summary>
    private static void Light(Stage stage)
    {
        for (int i = 0; i < 3; i++)
        {
            double beat = LastVerse + BarBeats * i;
            Thing flame = stage[$"flame-{i}"], shine = stage[$"shine-{i}"];
            double size = flame.At(beat).Height, width = shine.At(beat).Width;
            flame.Go(beat, opacity: 100, stays: true);
            flame.Go(beat, size: 0.2);
            flame.Go(beat + 0.02, 1, size: size, ease: "OutBack");
            shine.Go(beat, 1, opacity: 34, stays: true);
            flame.Go(End, 0.3, size: 1.5 * size, ease: "OutQuad");
            flame.Go(End + 0.4, 4, size: size);
            shine.Go(End, 0.3, size: 1.7 * width, opacity: 62, ease: "OutQuad");
            shine.Go(End + 0.4, 5, size: 1.2 * width, opacity: 44);
            Swing(stage, i);
        }
    }

    /// <summary>The lamp swings from the ceiling, a beat from side to side.</summary>
    private static void Swing(Stage stage, int i)
    {
        const double deg = 2;
        Thing cord = stage[$"cord-{i}"];
        (double from, double until) = (LastVerse + (i == 2 ? 8 : 0), End + BarBeats);
        cord.Sway(from, until, 1, turn: deg);
        foreach (string part in new[] { "ball", "flame", "shine" })
        {
            Thing thing = stage[$"{part}-{i}"];
            thing.Sway(from, until, 1, x: (cord.At(from).Y - thing.At(from).Y) * deg * Math.PI / 180);
        }
    }
}
