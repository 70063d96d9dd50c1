namespace Tessaroon.Studio;

/// <summary>
/// The picture of 9-X: one glass ball for the whole song. Each held note makes it larger and adds a planet on its orbit, until a
/// whole sky has room in it.
/// </summary>
internal sealed class GlassBall
{
    private const double BarBeats = 4, VerseBeats = 16, HoldBeat = 13, HoldBeats = 3, End = 152, LastTone = 8;
    /// <summary>
    /// Indices of verses: the one in which the large frog sleeps, the one in which the small frog blows, the one in which both
    /// blow, and the first without a held note.
    /// </summary>
    private const int Asleep = 5, SmallOne = 6, Both = 7, Held = 8;
    /// <summary>The ball's radius in the drawing.</summary>
    private const double Radius = 5;

    /// <summary>The ball at the beginning of each verse, and at the end. Its left edge stays at the pipe.</summary>
    private static readonly (double Radius, double X, double Y)[] balls =
    [
        (0.5, -6.5, -6.5), (1.5, -5.5, -6.2), (2.6, -4.5, -5.4), (3.2, -3, -5.9), (3.9, -2.3, -5.2), (4.6, -1.6, -4.5),
        (5, -1.2, -4.1), (8, 0.8, -1), (11, 3.6, 0.2), (13.5, 5.2, 0.5), (15.6, 7.2, 0.6),
    ];

    private readonly Stage stage;

    private GlassBall(Stage stage) => this.stage = stage;

    public static void Blow(Stage stage)
    {
        stage.Hang("9/main");
        var picture = new GlassBall(stage);
        picture.Show(0, balls[0]);
        for (int verse = 0; verse < balls.Length - 1; verse++)
        {
            double begin = verse * VerseBeats;
            // In verses without a held note, the ball grows in the first bar.
            if (verse < Held) picture.Grow(verse, begin + HoldBeat, HoldBeats);
            else picture.Grow(verse, begin, BarBeats);
            picture.Circle(verse, begin);
        }
        picture.Dim(SmallOne, "b4bcc8");
        picture.Dim(Held, "98a2b4");
        picture.Breathe();
        picture.Remember();
        picture.Shine();
    }

    private IEnumerable<Thing> Parts => stage.All("ball");

    private void Show(double beat, (double Radius, double X, double Y) ball)
    {
        foreach (Thing part in Parts) part.Go(beat, x: ball.X, y: ball.Y, size: SizeOf(part, ball.Radius), stays: true);
    }

    private void Grow(int verse, double beat, double beats)
    {
        (double radius, double x, double y) = balls[verse + 1];
        foreach (Thing part in Parts) part.Go(beat, beats, x, y, size: SizeOf(part, radius), stays: true);
        if (verse < Held) stage[$"ball-orbit-{verse}"].Go(beat, beats, opacity: 100, stays: true);
    }

    /// <summary>The size of a glow is its width in the view; that of a drawing is relative to its own size.</summary>
    private static double SizeOf(Thing part, double radius) => part.At(0).Picture == "glow" ? 4.6 * radius : radius / Radius;

    /// <summary>The planets in the ball move along their orbits, the inner ones faster.</summary>
    private void Circle(int verse, double begin)
    {
        for (int orbit = 0; orbit <= Math.Min(verse, Held - 1); orbit++)
        {
            double beatDeg = 13 - orbit;
            stage[$"ball-orbit-{orbit}"].Go(begin, VerseBeats, turn: beatDeg * (begin + VerseBeats), ease: "Linear");
        }
    }

    /// <summary>Dims the planets in the ball as they get larger, so that those on the path stay the brightest.</summary>
    private void Dim(int verse, string color)
    {
        foreach (Thing orbit in stage.All("ball-orbit")) orbit.Go(verse * VerseBeats, color: color, stays: true);
    }

    private void Breathe()
    {
        for (int verse = 0; verse < Held; verse++)
        {
            double begin = verse * VerseBeats, hold = begin + HoldBeat;
            if (verse < Asleep) Watch(hold);
            if (verse is < Asleep or Both) Puff("frog", "glassblower/frog", hold, verse == Both ? HoldBeats / 2 : HoldBeats);
            if (verse == SmallOne) Puff("froglet", "froglet/blow", hold, HoldBeats);
            if (verse == Both) Puff("froglet", "froglet/blow", hold + HoldBeats / 2, HoldBeats / 2);
        }
        Try(Asleep * VerseBeats);
        for (int verse = Held; verse < balls.Length - 1; verse++)
        {
            double begin = verse * VerseBeats;
            for (int pouch = 0; pouch < 4; pouch++) stage["frog"].Go(begin + pouch, picture: $"glassblower/frog-{3 - pouch}");
            stage["froglet"].Run(begin, Math.Min(begin + VerseBeats, End), 2, "froglet/sit", "froglet/look-up");
        }
    }

    /// <summary>A frog's pouch fills up beat by beat, and empties into the ball while the key is held.</summary>
    private void Puff(string who, string frames, double beat, double beats)
    {
        const int full = 3;
        for (int pouch = 1; pouch <= full; pouch++) stage[who].Go(beat - full + pouch - 1, picture: $"{frames}-{pouch}");
        for (int pouch = full; pouch >= 0; pouch--) stage[who].Go(beat + (full - pouch + 0.5) * beats / (full + 1), picture: $"{frames}-{pouch}");
    }

    private void Watch(double hold)
    {
        stage["froglet"].Go(hold, picture: "froglet/look-up");
        stage["froglet"].Go(hold + HoldBeats, picture: "froglet/cheer");
        stage["froglet"].Go(hold + HoldBeats + 2, picture: "froglet/sit");
    }

    /// <summary>While the large frog sleeps, the small one tries the pipe.</summary>
    private void Try(double begin)
    {
        string[] breath = ["frog-sleeps-0", "frog-sleeps-1", "frog-sleeps-2", "frog-sleeps-1"];
        stage["frog"].Run(begin, begin + VerseBeats, 1, [.. breath.Select(static frame => $"cooling/{frame}")]);
        double hold = begin + HoldBeat;
        stage["pipe"].Go(hold - 1, 1, -9.85, -7.9, turn: 6);
        Puff("froglet", "froglet/blow", hold, HoldBeats);
    }

    /// <summary>In this verse the song quotes 3-X, but its hammers rest. Only their coals glow, on every other beat.</summary>
    private void Remember()
    {
        const double begin = Asleep * VerseBeats;
        foreach (Thing coals in stage.All("coals"))
            for (double beat = begin; beat < begin + VerseBeats; beat += 2)
            {
                coals.Go(beat, 0.2, opacity: 52, ease: "OutQuad");
                coals.Go(beat + 0.22, 1.7, opacity: 26);
            }
    }

    /// <summary>At the end a sun appears in the middle of the ball, and its light grows while the last note sounds.</summary>
    private void Shine()
    {
        (double radius, _, _) = balls[^1];
        Thing sun = stage["ball-sun"], light = stage["ball-light"];
        sun.Go(End, opacity: 100, stays: true);
        sun.Go(End, size: 0.3 * radius / Radius);
        sun.Go(End + 0.02, 2, size: radius / Radius, ease: "OutBack");
        sun.Go(End, LastTone, turn: 45, ease: "OutSine");
        light.Go(End, size: 6, opacity: 50, stays: true);
        light.Go(End + 0.02, LastTone, size: 2 * radius, opacity: 75, ease: "OutSine", stays: true);
        foreach (Thing orbit in stage.All("ball-orbit")) orbit.Go(End, LastTone, color: "fff0d8", ease: "OutSine", stays: true);
        stage["frog"].Go(End, picture: "glassblower/frog-marvels", stays: true);
        stage["froglet"].Go(End, picture: "froglet/cheer", stays: true);
        stage["froglet"].Go(End + BarBeats, picture: "froglet/look-up", stays: true);
        stage["pipe"].Go(End, 1, -10.2, -8.9, turn: 2, ease: "OutQuad", stays: true);
    }
}
