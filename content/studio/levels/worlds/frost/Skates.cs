namespace Tessaroon.Studio;

/// <summary>
/// The picture of 4-3: an elk learns to skate. He pushes off on the short notes and glides on the held ones, at first behind a
/// chair. When he can do without it, a hare takes the seat.
/// </summary>
internal sealed class Skates
{
    private const double SecondVerse = 12, LastVerse = 36, ChairStops = 28, SitsDown = 30, LastTone = 45;
    private const double WayX = 0, WayY = -7.9, ChairAhead = 3.3, SeatX = -10.6, SeatY = -9;
    private const int Tones = 10, PiecesPerTone = 3;

    private readonly Stage stage;
    private readonly Thing elk, chair;
    /// <summary>1 while the elk looks to the right, -1 to the left.</summary>
    private int side = 1;

    private Skates(Stage stage)
    {
        this.stage = stage;
        (elk, chair) = (stage["elk"], stage["chair"]);
    }

    public static void Play(Stage stage)
    {
        stage.Hang("4/sub3");
        var picture = new Skates(stage);
        int tone = 0;
        foreach (Stage.Step step in stage.Steps)
        {
            if (step.Note.Press == Press.Hold) picture.Glide(step.SongBeat, step.Note.Beats, tone++);
            else if (step.SongBeat == SitsDown) picture.Rest();
            else if (tone == Tones) picture.Spin(step);
            else if (step.SongBeat is < SitsDown or >= LastVerse) picture.Push(step.SongBeat, tone);
        }
        picture.BringHare();
        picture.RaiseSun();
    }

    /// <summary>The elk pushes off on the spot. At the beginning of the last verse, he first returns from the chair.</summary>
    private void Push(double beat, int tone)
    {
        (double x, double y) = WayOf(tone);
        double size = SizeAt(y);
        elk.Go(beat, picture: beat < LastVerse ? "first-skates/push" : "first-skates/glide", stays: beat == LastVerse);
        if (beat == LastVerse) elk.Go(beat, 0.9, x, y, ease: "OutSine", stays: true);
        elk.Go(beat, 0.12, width: side * size, height: 0.94 * size, ease: "OutQuad");
        elk.Go(beat + 0.14, 0.3, width: side * size, height: size, ease: "OutBack");
    }

    /// <summary>The elk glides along a tenth of a figure of eight, and leaves a line behind him.</summary>
    private void Glide(double from, double beats, int tone)
    {
        const int parts = 8;
        elk.Go(from, picture: from < SecondVerse ? "first-skates/glide-shy" : from < LastVerse ? "first-skates/glide" : "first-skates/free", stays: true);
        for (int part = 0; part < parts; part++)
        {
            (double begin, double end) = (from + beats * part / parts, from + beats * (part + 1) / parts);
            (double x, double y) = WayOf(tone + Slowing((part + 1.0) / parts));
            side = x > WayOf(tone + Slowing((double)part / parts)).X ? 1 : -1;
            bool isLast = part == parts - 1;
            elk.Go(begin, end - begin, x, y, width: side * SizeAt(y), height: SizeAt(y), ease: "Linear", stays: isLast);
            if (from < ChairStops) PushChair(begin, end - begin, x, y, isLast);
        }
        if (from == ChairStops) LeaveChair(from, beats);
        for (int piece = 0; piece < PiecesPerTone; piece++)
        {
            double passed = from + beats * Math.Asin((piece + 0.6) / PiecesPerTone) * 2 / Math.PI;
            stage[$"line-{tone * PiecesPerTone + piece}"].Go(passed, 0.2, opacity: 100, stays: true);
        }

        static double Slowing(double share) => Math.Sin(share * Math.PI / 2);
    }

    private void PushChair(double beat, double beats, double x, double y, bool stays) =>
        chair.Go(beat, beats, x + side * ChairAhead * SizeAt(y), y, width: side * SizeAt(y), height: SizeAt(y), ease: "Linear", stays: stays);

    /// <summary>The chair slides on by itself and turns round, so that the elk can sit down.</summary>
    private void LeaveChair(double beat, double beats)
    {
        chair.Go(beat, beats, SeatX, SeatY, ease: "OutSine", stays: true);
        chair.Go(beat + 1, 0.5, size: SizeAt(SeatY), ease: "InOutSine", stays: true);
    }

    /// <summary>The elk sits down, and his feet swing until the last verse.</summary>
    private void Rest()
    {
        elk.Go(SitsDown, 0.45, SeatX + 0.1, SeatY, size: SizeAt(SeatY), stays: true);
        elk.Go(SitsDown + 0.45, picture: "first-skates/rest", stays: true);
        elk.Run(SitsDown + 1, LastVerse, 1, "first-skates/rest-1", "first-skates/rest");
    }

    /// <summary>The position on the figure of eight after a number of held notes.</summary>
    private static (double X, double Y) WayOf(double tones)
    {
        const double halfWidth = 8.5, halfHeight = 1.56;
        double angle = 2 * Math.PI * tones / Tones;
        return (WayX + halfWidth * Math.Sin(angle), WayY - halfHeight * Math.Sin(2 * angle));
    }

    /// <summary>The scale of elk and chair: smaller on the far side of the figure of eight.</summary>
    private static double SizeAt(double y) => 0.95 - 0.05 * (y - WayY);

    /// <summary>
    /// After the last held note, the elk spins once with each note, and moves over to the hare, because text covers the middle of
    /// the ice at the end. On the last note he bows.
    /// </summary>
    private void Spin(Stage.Step step)
    {
        const double first = 42, x = -6.5, y = -8.7;
        double beat = step.SongBeat, share = (beat - first + step.Note.Beats) / (LastTone - first), half = 0.48 * Math.Min(1, step.Note.Beats);
        if (beat >= LastTone)
        {
            elk.Go(beat, picture: "first-skates/bow", stays: true);
            elk.Go(beat, 0.4, x, y, size: SizeAt(y), ease: "OutBack", stays: true);
            return;
        }
        elk.Go(beat, picture: "first-skates/glide");
        elk.Go(beat, step.Note.Beats, double.Lerp(WayX, x, share), double.Lerp(WayY, y, share), ease: "Linear");
        elk.Go(beat, half, width: -1);
        elk.Go(beat + half, half, width: 1);
    }

    /// <summary>The hare comes as soon as the chair is free.</summary>
    private void BringHare()
    {
        const double seatHeight = 2.2;
        Thing hare = stage["hare"];
        hare.Go(LastVerse, opacity: 100, stays: true);
        Hop(LastVerse, -14.6, -9, -8.2);
        Hop(LastVerse + 1, SeatX - 0.1, SeatY + seatHeight, -5.4);
        hare.Go(LastVerse + 2, picture: "snowed-in/hare-listen", stays: true);

        void Hop(double beat, double x, double y, double top)
        {
            hare.Go(beat, 0.8, x: x, ease: "Linear", stays: true);
            hare.Go(beat, 0.45, y: top, ease: "OutQuad");
            hare.Go(beat + 0.46, 0.34, y: y, ease: "InQuad", stays: true);
        }
    }

    private void RaiseSun()
    {
        const double barBeats = 3, low = 3, high = 6;
        for (double beat = LastVerse; beat <= LastTone; beat += barBeats)
        {
            double y = double.Lerp(low, high, (beat - LastVerse) / (LastTone - LastVerse));
            stage["sun"].Go(beat, 2, y: y, stays: true);
            stage["sunshine"].Go(beat, 2, y: y, opacity: 70, stays: true);
        }
    }
}
