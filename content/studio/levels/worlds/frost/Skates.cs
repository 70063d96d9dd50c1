namespace Tessaroon.Studio;

/// <summary>
/// The picture of 4-3: an elk learns to skate. He pushes off on the short notes and glides on the held ones, at first behind a
/// chair. When he can do without it, a hare takes the seat.
/// </summary>
internal sealed class Skates
{
    private const double SecondVerseBeat = 12, LastVerseBeat = 36, ChairStopBeat = 28, SittingBeat = 30, LastNoteBeat = 45;
    private const double CentreX = 0, CentreY = -7.9, ChairAhead = 3.3, SeatX = -10.6, SeatY = -9;
    private const int HeldNoteCount = 10, PiecesPerNote = 3;

    private readonly Stage stage;
    private readonly Actor elk, chair;
    /// <summary>1 while the elk looks to the right, -1 to the left.</summary>
    private int side = 1;

    private Skates(Stage stage)
    {
        this.stage = stage;
        (elk, chair) = (stage["elk"], stage["chair"]);
    }

    public static void Play(Stage stage)
    {
        stage.Add("4/sub3");
        var picture = new Skates(stage);
        int heldNote = 0;
        foreach (Stage.Step step in stage.Steps)
        {
            if (step.Note.Press == Press.Hold) picture.Glide(step.SongBeat, step.Note.Beats, heldNote++);
            else if (step.SongBeat == SittingBeat) picture.SitDown();
            else if (heldNote == HeldNoteCount) picture.SpinElk(step);
            else if (step.SongBeat is < SittingBeat or >= LastVerseBeat) picture.PushOff(step.SongBeat, heldNote);
        }
        picture.BringHare();
        picture.RaiseSun();
    }

    /// <summary>The elk pushes off on the spot. At the beginning of the last verse, he first returns from the chair.</summary>
    private void PushOff(double beat, int heldNote)
    {
        (double x, double y) = PositionAfter(heldNote);
        double size = SizeAt(y);
        elk.Go(beat, picture: beat < LastVerseBeat ? "first-skates/push" : "first-skates/glide", isEssential: beat == LastVerseBeat);
        if (beat == LastVerseBeat) elk.Go(beat, 0.9, x, y, ease: "OutSine", isEssential: true);
        elk.Go(beat, 0.12, width: side * size, height: 0.94 * size, ease: "OutQuad");
        elk.Go(beat + 0.14, 0.3, width: side * size, height: size, ease: "OutBack");
    }

    /// <summary>The elk glides along a tenth of a figure of eight, and leaves a line behind him.</summary>
    private void Glide(double from, double beats, int heldNote)
    {
        const int parts = 8;
        elk.Go(from, picture: from < SecondVerseBeat ? "first-skates/glide-shy" : from < LastVerseBeat ? "first-skates/glide" : "first-skates/free",
            isEssential: true);
        for (int part = 0; part < parts; part++)
        {
            (double begin, double end) = (from + beats * part / parts, from + beats * (part + 1) / parts);
            (double x, double y) = PositionAfter(heldNote + Slowing((part + 1.0) / parts));
            side = x > PositionAfter(heldNote + Slowing((double)part / parts)).X ? 1 : -1;
            bool isLast = part == parts - 1;
            elk.Go(begin, end - begin, x, y, width: side * SizeAt(y), height: SizeAt(y), ease: "Linear", isEssential: isLast);
            if (from < ChairStopBeat) PushChair(begin, end - begin, x, y, isLast);
        }
        if (from == ChairStopBeat) LeaveChair(from, beats);
        for (int piece = 0; piece < PiecesPerNote; piece++)
        {
            double passed = from + beats * Math.Asin((piece + 0.6) / PiecesPerNote) * 2 / Math.PI;
            stage[$"line-{heldNote * PiecesPerNote + piece}"].Go(passed, 0.2, opacity: 100, isEssential: true);
        }

        static double Slowing(double progress) => Math.Sin(progress * Math.PI / 2);
    }

    private void PushChair(double beat, double beats, double x, double y, bool isEssential) =>
        chair.Go(beat, beats, x + side * ChairAhead * SizeAt(y), y, width: side * SizeAt(y), height: SizeAt(y), ease: "Linear",
            isEssential: isEssential);

    /// <summary>The chair slides on by itself and turns round, so that the elk can sit down.</summary>
    private void LeaveChair(double beat, double beats)
    {
        chair.Go(beat, beats, SeatX, SeatY, ease: "OutSine", isEssential: true);
        chair.Go(beat + 1, 0.5, size: SizeAt(SeatY), ease: "InOutSine", isEssential: true);
    }

    /// <summary>The elk sits down, and his feet swing until the last verse.</summary>
    private void SitDown()
    {
        elk.Go(SittingBeat, 0.45, SeatX + 0.1, SeatY, size: SizeAt(SeatY), isEssential: true);
        elk.Go(SittingBeat + 0.45, picture: "first-skates/rest", isEssential: true);
        elk.PlayFrames(SittingBeat + 1, LastVerseBeat, 1, "first-skates/rest-1", "first-skates/rest");
    }

    /// <summary>The position on the figure of eight after a number of held notes.</summary>
    private static (double X, double Y) PositionAfter(double heldNotes)
    {
        const double halfWidth = 8.5, halfHeight = 1.56;
        double angle = 2 * Math.PI * heldNotes / HeldNoteCount;
        return (CentreX + halfWidth * Math.Sin(angle), CentreY - halfHeight * Math.Sin(2 * angle));
    }

    /// <summary>The scale of elk and chair: smaller on the far side of the figure of eight.</summary>
    private static double SizeAt(double y) => 0.95 - 0.05 * (y - CentreY);

    /// <summary>
    /// After the last held note, the elk spins once with each note, and moves over to the hare, because text covers the middle of
    /// the ice at the end. On the last note he bows.
    /// </summary>
    private void SpinElk(Stage.Step step)
    {
        const double firstBeat = 42, x = -6.5, y = -8.7;
        double beat = step.SongBeat, progress = (beat - firstBeat + step.Note.Beats) / (LastNoteBeat - firstBeat),
            half = 0.48 * Math.Min(1, step.Note.Beats);
        if (beat >= LastNoteBeat)
        {
            elk.Go(beat, picture: "first-skates/bow", isEssential: true);
            elk.Go(beat, 0.4, x, y, size: SizeAt(y), ease: "OutBack", isEssential: true);
            return;
        }
        elk.Go(beat, picture: "first-skates/glide");
        elk.Go(beat, step.Note.Beats, double.Lerp(CentreX, x, progress), double.Lerp(CentreY, y, progress), ease: "Linear");
        elk.Go(beat, half, width: -1);
        elk.Go(beat + half, half, width: 1);
    }

    /// <summary>The hare comes as soon as the chair is free.</summary>
    private void BringHare()
    {
        const double seatHeight = 2.2;
        Actor hare = stage["hare"];
        hare.Go(LastVerseBeat, opacity: 100, isEssential: true);
        Hop(LastVerseBeat, -14.6, -9, -8.2);
        Hop(LastVerseBeat + 1, SeatX - 0.1, SeatY + seatHeight, -5.4);
        hare.Go(LastVerseBeat + 2, picture: "snowed-in/hare-listen", isEssential: true);

        void Hop(double beat, double x, double y, double top)
        {
            hare.Go(beat, 0.8, x: x, ease: "Linear", isEssential: true);
            hare.Go(beat, 0.45, y: top, ease: "OutQuad");
            hare.Go(beat + 0.46, 0.34, y: y, ease: "InQuad", isEssential: true);
        }
    }

    private void RaiseSun()
    {
        const double barBeats = 3, low = 3, high = 6;
        for (double beat = LastVerseBeat; beat <= LastNoteBeat; beat += barBeats)
        {
            double y = double.Lerp(low, high, (beat - LastVerseBeat) / (LastNoteBeat - LastVerseBeat));
            stage["sun"].Go(beat, 2, y: y, isEssential: true);
            stage["sunshine"].Go(beat, 2, y: y, opacity: 70, isEssential: true);
        }
    }
}
