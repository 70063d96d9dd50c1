namespace Tessaroon.Studio;

/// <summary>
/// The picture of 9-X: one glass ball for the whole song. Each held note makes it larger and adds a planet on its orbit, until a
/// whole sky has room in it.
/// </summary>
internal sealed class GlassBall
{
    private const double BarBeats = 4, VerseBeats = 16, HoldBeat = 13, HoldBeats = 3, EndBeat = 152, LastNoteBeats = 8;
    /// <summary>
    /// Indices of verses: the one in which the large frog sleeps, the one in which the small frog blows, the one in which both
    /// blow, and the first without a held note.
    /// </summary>
    private const int AsleepVerse = 5, SmallFrogVerse = 6, BothFrogsVerse = 7, FirstVerseWithoutHold = 8;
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

    public static void Play(Stage stage)
    {
        stage.Add("9/main");
        var picture = new GlassBall(stage);
        picture.PlaceBall(0, balls[0]);
        for (int verse = 0; verse < balls.Length - 1; verse++)
        {
            double begin = verse * VerseBeats;
            // In verses without a held note, the ball grows in the first bar.
            if (verse < FirstVerseWithoutHold) picture.GrowBall(verse, begin + HoldBeat, HoldBeats);
            else picture.GrowBall(verse, begin, BarBeats);
            picture.MovePlanets(verse, begin);
        }
        picture.DimPlanets(SmallFrogVerse, "b4bcc8");
        picture.DimPlanets(FirstVerseWithoutHold, "98a2b4");
        picture.AnimateFrogs();
        picture.GlowCoals();
        picture.ShowSun();
    }

    private IEnumerable<Actor> Parts => stage.All("ball");

    private void PlaceBall(double beat, (double Radius, double X, double Y) ball)
    {
        foreach (Actor part in Parts) part.Go(beat, x: ball.X, y: ball.Y, size: SizeOf(part, ball.Radius), isEssential: true);
    }

    private void GrowBall(int verse, double beat, double beats)
    {
        (double radius, double x, double y) = balls[verse + 1];
        foreach (Actor part in Parts) part.Go(beat, beats, x, y, size: SizeOf(part, radius), isEssential: true);
        if (verse < FirstVerseWithoutHold) stage[$"ball-orbit-{verse}"].Go(beat, beats, opacity: 100, isEssential: true);
    }

    /// <summary>The size of a glow is its width in the view; that of a drawing is relative to its own size.</summary>
    private static double SizeOf(Actor part, double radius) => part.At(0).Picture == "glow" ? 4.6 * radius : radius / Radius;

    /// <summary>The planets in the ball move along their orbits, the inner ones faster.</summary>
    private void MovePlanets(int verse, double begin)
    {
        for (int orbit = 0; orbit <= Math.Min(verse, FirstVerseWithoutHold - 1); orbit++)
        {
            double beatDeg = 13 - orbit;
            stage[$"ball-orbit-{orbit}"].Go(begin, VerseBeats, turn: beatDeg * (begin + VerseBeats), ease: "Linear");
        }
    }

    /// <summary>Dims the planets in the ball as they get larger, so that those on the path stay the brightest.</summary>
    private void DimPlanets(int verse, string color)
    {
        foreach (Actor orbit in stage.All("ball-orbit")) orbit.Go(verse * VerseBeats, color: color, isEssential: true);
    }

    private void AnimateFrogs()
    {
        for (int verse = 0; verse < FirstVerseWithoutHold; verse++)
        {
            double begin = verse * VerseBeats, hold = begin + HoldBeat;
            if (verse < AsleepVerse) CheerAfterHold(hold);
            if (verse is < AsleepVerse or BothFrogsVerse)
                FillPouch("frog", "glassblower/frog", hold, verse == BothFrogsVerse ? HoldBeats / 2 : HoldBeats);
            if (verse == SmallFrogVerse) FillPouch("froglet", "froglet/blow", hold, HoldBeats);
            if (verse == BothFrogsVerse) FillPouch("froglet", "froglet/blow", hold + HoldBeats / 2, HoldBeats / 2);
        }
        LetSmallFrogTry(AsleepVerse * VerseBeats);
        for (int verse = FirstVerseWithoutHold; verse < balls.Length - 1; verse++)
        {
            double begin = verse * VerseBeats;
            for (int pouch = 0; pouch < 4; pouch++) stage["frog"].Go(begin + pouch, picture: $"glassblower/frog-{3 - pouch}");
            stage["froglet"].PlayFrames(begin, Math.Min(begin + VerseBeats, EndBeat), 2, "froglet/sit", "froglet/look-up");
        }
    }

    /// <summary>A frog's pouch fills up beat by beat, and empties into the ball while the key is held.</summary>
    private void FillPouch(string figure, string frames, double beat, double beats)
    {
        const int full = 3;
        for (int pouch = 1; pouch <= full; pouch++) stage[figure].Go(beat - full + pouch - 1, picture: $"{frames}-{pouch}");
        for (int pouch = full; pouch >= 0; pouch--) stage[figure].Go(beat + (full - pouch + 0.5) * beats / (full + 1), picture: $"{frames}-{pouch}");
    }

    private void CheerAfterHold(double hold)
    {
        stage["froglet"].Go(hold, picture: "froglet/look-up");
        stage["froglet"].Go(hold + HoldBeats, picture: "froglet/cheer");
        stage["froglet"].Go(hold + HoldBeats + 2, picture: "froglet/sit");
    }

    /// <summary>While the large frog sleeps, the small one tries the pipe.</summary>
    private void LetSmallFrogTry(double begin)
    {
        string[] breath = ["frog-sleeps-0", "frog-sleeps-1", "frog-sleeps-2", "frog-sleeps-1"];
        stage["frog"].PlayFrames(begin, begin + VerseBeats, 1, [.. breath.Select(static frame => $"cooling/{frame}")]);
        double hold = begin + HoldBeat;
        stage["pipe"].Go(hold - 1, 1, -9.85, -7.9, turn: 6);
        FillPouch("froglet", "froglet/blow", hold, HoldBeats);
    }

    /// <summary>In this verse the song quotes 3-X, but its hammers rest. Only their coals glow, on every other beat.</summary>
    private void GlowCoals()
    {
        const double begin = AsleepVerse * VerseBeats;
        foreach (Actor coals in stage.All("coals"))
            for (double beat = begin; beat < begin + VerseBeats; beat += 2)
            {
                coals.Go(beat, 0.2, opacity: 52, ease: "OutQuad");
                coals.Go(beat + 0.22, 1.7, opacity: 26);
            }
    }

    /// <summary>At the end a sun appears in the middle of the ball, and its light grows while the last note sounds.</summary>
    private void ShowSun()
    {
        (double radius, _, _) = balls[^1];
        Actor sun = stage["ball-sun"], light = stage["ball-light"];
        sun.Go(EndBeat, opacity: 100, isEssential: true);
        sun.Go(EndBeat, size: 0.3 * radius / Radius);
        sun.Go(EndBeat + 0.02, 2, size: radius / Radius, ease: "OutBack");
        sun.Go(EndBeat, LastNoteBeats, turn: 45, ease: "OutSine");
        light.Go(EndBeat, size: 6, opacity: 50, isEssential: true);
        light.Go(EndBeat + 0.02, LastNoteBeats, size: 2 * radius, opacity: 75, ease: "OutSine", isEssential: true);
        foreach (Actor orbit in stage.All("ball-orbit")) orbit.Go(EndBeat, LastNoteBeats, color: "fff0d8", ease: "OutSine", isEssential: true);
        stage["frog"].Go(EndBeat, picture: "glassblower/frog-marvels", isEssential: true);
        stage["froglet"].Go(EndBeat, picture: "froglet/cheer", isEssential: true);
        stage["froglet"].Go(EndBeat + BarBeats, picture: "froglet/look-up", isEssential: true);
        stage["pipe"].Go(EndBeat, 1, -10.2, -8.9, turn: 2, ease: "OutQuad", isEssential: true);
    }
}
