namespace Tessaroon.Studio;

/// <summary>The picture of 4-1: a bear fishes on the ice. While a key is held, a sawfish saws in a circle around him.</summary>
internal sealed class ThinIce
{
    private const double CircleX = -9, CircleY = -7.7, Size = 0.95, ClosedBeat = 39, PushBeat = 42, LastNoteBeat = 45;
    private const int CutCount = 18;

    /// <summary>The ice floe that is cut out, and everything on it that drifts off with it.</summary>
    private static readonly string[] aboard = ["floe", "hole", "lantern", "sit", "scarf", "head", "hat", "rod", "thread", "bob", "arm"];

    private readonly Stage stage;

    private ThinIce(Stage stage) => this.stage = stage;

    public static void Play(Stage stage)
    {
        stage.Add("4/sub1");
        var picture = new ThinIce(stage);
        picture.RaiseSun();
        int cut = 0;
        foreach ((Stage.Step held, _) in stage.Holds)
        {
            picture.SawIce(held.SongBeat, cut, (int)held.Note.Beats);
            cut += (int)held.Note.Beats;
        }
        picture.BobFloat();
        picture.DriftOff();
    }

    /// <summary>The sun stays behind the mountains in the first verse, and then rises a little with each bar.</summary>
    private void RaiseSun()
    {
        const double secondVerseBeat = 12, barBeats = 3, low = 0.4, high = 4.4;
        for (double beat = secondVerseBeat; beat < LastNoteBeat; beat += barBeats)
        {
            double y = double.Lerp(low, high, (beat - secondVerseBeat + barBeats) / (LastNoteBeat - secondVerseBeat));
            stage["sun"].Go(beat, 2, y: y, isEssential: true);
            stage["sunshine"].Go(beat, 2, y: y, opacity: 40 + 8 * y, isEssential: true);
        }
    }

    /// <summary>The saw goes up and down once a beat, and leaves a cut. When the key is released, it sinks and waits.</summary>
    private void SawIce(double from, int firstCut, int beats)
    {
        const double raisedHeight = Size, loweredHeight = 0.7, waitingHeight = 0.24, leanDeg = 5, trembleDeg = 3;
        // The second half of the circle is behind the bear.
        bool isFar = firstCut >= CutCount / 2;
        (Actor saw, Actor chips) = isFar ? (stage["saw-far"], stage["chips-far"]) : (stage["saw-near"], stage["chips-near"]);
        (double x, double y) = Along(firstCut);
        saw.Go(from, 0, x, y, opacity: 100);
        if (isFar) stage["saw-near"].Go(from, opacity: 0, isEssential: true);
        for (int i = 0; i < beats; i++)
        {
            double beat = from + i;
            (x, y) = Along(firstCut + i);
            chips.Go(beat, 0, x, y, size: 0.7, opacity: 100);
            chips.Go(beat + 0.02, 0.5, y: y + 0.5, size: 1.1, ease: "OutQuad");
            chips.Go(beat + 0.2, 0.4, opacity: 0);
            (x, y) = Along(firstCut + i + 1);
            saw.Go(beat + 0.02, 0.98, x, y, ease: "Linear");
            saw.Go(beat, 0.2, width: Size, height: raisedHeight, ease: "OutQuad");
            saw.Go(beat + 0.4, 0.5, width: Size, height: loweredHeight);
            for (int side = 0; side < 4; side++) saw.Go(beat + side / 4.0, 0.25, turn: leanDeg + (side % 2 == 0 ? trembleDeg : -trembleDeg));
            stage[$"cut-{firstCut + i}"].Go(beat + 0.4, 0.5, opacity: 100, isEssential: true);
        }
        double end = from + beats;
        saw.Go(end, 0.4, width: Size, height: waitingHeight, turn: leanDeg, ease: "OutBack");
        LookRound(end);

        // The bear looks round when the saw has stopped, and never sees it at work.
        void LookRound(double beat)
        {
            if (beat >= ClosedBeat) return;
            stage["head"].Go(beat, picture: "thin-ice/head-back");
            stage["head"].Go(beat + 1, picture: "thin-ice/head");
        }
    }

    /// <summary>The point on the circle after a number of cuts. They begin on the left, and pass the near side first.</summary>
    private static (double X, double Y) Along(int cuts)
    {
        const double startDeg = 168, halfWidth = 6, halfHeight = 1.6;
        (double sin, double cos) = Math.SinCos((startDeg - 360.0 * cuts / CutCount) * Math.PI / 180);
        return (CircleX + Size * halfWidth * cos, CircleY - Size * halfHeight * sin);
    }

    /// <summary>The float bobs with each note, until the circle is closed.</summary>
    private void BobFloat()
    {
        Actor bob = stage["bob"];
        double home = bob.At(0).Y;
        foreach (Stage.Step step in stage.Steps.Where(static step => step.SongBeat < ClosedBeat))
        {
            bob.Go(step.SongBeat, 0.08, y: home + 0.2, ease: "OutQuad");
            bob.Go(step.SongBeat + 0.1, 0.5, y: home, ease: "OutBack");
        }
    }

    /// <summary>
    /// The sawfish has cut the full circle, and pushes the floe away. The bear likes the place, and lifts his hat.
    /// </summary>
    private void DriftOff()
    {
        const double openingBeats = 1;
        foreach (Actor actor in stage.All("cut").Append(stage["saw-far"])) actor.Go(ClosedBeat, 0.5, opacity: 0, isEssential: true);
        stage["water"].Go(ClosedBeat, openingBeats, opacity: 100, ease: "OutQuad", isEssential: true);
        stage["floe"].Go(ClosedBeat, 0.5, opacity: 100, isEssential: true);
        MoveFloe(ClosedBeat, openingBeats, 0.1, 0, "InOutSine");
        foreach ((int i, Stage.Step step) in stage.Steps.Where(static step => step.SongBeat is > ClosedBeat + 0.9 and < LastNoteBeat).Index())
            MoveFloe(step.SongBeat, 0.9, 0.15 * (i + 1), i % 2 == 0 ? -1.5 : 1.5, "OutQuad");

        Actor fish = stage["sawfish"];
        fish.Go(PushBeat, opacity: 100, isEssential: true);
        fish.Go(PushBeat, 0.6, height: 0.65, ease: "OutBack", isEssential: true);
        foreach (Stage.Step step in stage.Steps.Where(static step => step.SongBeat > PushBeat + 0.9))
        {
            fish.Go(step.SongBeat, 0.2, x: fish.At(0).X + 0.35, ease: "OutQuad");
            fish.Go(step.SongBeat + 0.2, 0.7, x: fish.At(0).X);
        }
        const double right = 0.86;
        MoveFloe(LastNoteBeat, 0.8, right, -2, "OutQuad");
        IceFisher.LiftHat(stage, LastNoteBeat, CircleX + right, CircleY + 0.1, 0.9 * Size);
    }

    /// <summary>Moves the floe and all on it to the right of where it was cut out, and turns it about its middle.</summary>
    private void MoveFloe(double beat, double beats, double right, double turnDeg, string ease)
    {
        const double scale = 0.9;
        (double sin, double cos) = Math.SinCos(turnDeg * Math.PI / 180);
        foreach (string name in aboard)
        {
            Actor actor = stage[name];
            ActorState home = actor.At(0);
            double x = scale * (home.X - CircleX), y = scale * (home.Y - CircleY);
            actor.Go(beat, beats, CircleX + right + cos * x - sin * y, CircleY + 0.1 + sin * x + cos * y, width: scale * home.Width,
                height: scale * home.Height, turn: home.TurnDeg + turnDeg, ease: ease, isEssential: true);
        }
    }
}
