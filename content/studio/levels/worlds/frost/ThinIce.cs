namespace Tessaroon.Studio;

/// <summary>The picture of 4-1: a bear fishes on the ice. While a key is held, a sawfish saws in a circle around him.</summary>
internal sealed class ThinIce
{
    private const double RoundX = -9, RoundY = -7.7, Size = 0.95, Closed = 39, Push = 42, LastTone = 45;
    private const int Cuts = 18;

    /// <summary>The ice floe that is cut out, and everything on it that drifts off with it.</summary>
    private static readonly string[] aboard = ["floe", "hole", "lantern", "sit", "scarf", "head", "hat", "rod", "thread", "bob", "arm"];

    private readonly Stage stage;

    private ThinIce(Stage stage) => this.stage = stage;

    public static void Play(Stage stage)
    {
        stage.Hang("4/sub1");
        var picture = new ThinIce(stage);
        picture.Rise();
        int cut = 0;
        foreach ((Stage.Step held, _) in stage.Holds)
        {
            picture.Saw(held.SongBeat, cut, (int)held.Note.Beats);
            cut += (int)held.Note.Beats;
        }
        picture.Fish();
        picture.Drift();
    }

    /// <summary>The sun stays behind the mountains in the first verse, and then rises a little with each bar.</summary>
    private void Rise()
    {
        const double secondVerse = 12, barBeats = 3, low = 0.4, high = 4.4;
        for (double beat = secondVerse; beat < LastTone; beat += barBeats)
        {
            double y = double.Lerp(low, high, (beat - secondVerse + barBeats) / (LastTone - secondVerse));
            stage["sun"].Go(beat, 2, y: y, stays: true);
            stage["sunshine"].Go(beat, 2, y: y, opacity: 40 + 8 * y, stays: true);
        }
    }

    /// <summary>The saw goes up and down once a beat, and leaves a cut. When the key is released, it sinks and waits.</summary>
    private void Saw(double from, int firstCut, int beats)
    {
        const double up = Size, down = 0.7, waiting = 0.24, leanDeg = 5, trembleDeg = 3;
        // The second half of the circle is behind the bear.
        bool isFar = firstCut >= Cuts / 2;
        (Thing saw, Thing chips) = isFar ? (stage["saw-far"], stage["chips-far"]) : (stage["saw-near"], stage["chips-near"]);
        (double x, double y) = Along(firstCut);
        saw.Go(from, 0, x, y, opacity: 100);
        if (isFar) stage["saw-near"].Go(from, opacity: 0, stays: true);
        for (int i = 0; i < beats; i++)
        {
            double beat = from + i;
            (x, y) = Along(firstCut + i);
            chips.Go(beat, 0, x, y, size: 0.7, opacity: 100);
            chips.Go(beat + 0.02, 0.5, y: y + 0.5, size: 1.1, ease: "OutQuad");
            chips.Go(beat + 0.2, 0.4, opacity: 0);
            (x, y) = Along(firstCut + i + 1);
            saw.Go(beat + 0.02, 0.98, x, y, ease: "Linear");
            saw.Go(beat, 0.2, width: Size, height: up, ease: "OutQuad");
            saw.Go(beat + 0.4, 0.5, width: Size, height: down);
            for (int side = 0; side < 4; side++) saw.Go(beat + side / 4.0, 0.25, turn: leanDeg + (side % 2 == 0 ? trembleDeg : -trembleDeg));
            stage[$"cut-{firstCut + i}"].Go(beat + 0.4, 0.5, opacity: 100, stays: true);
        }
        double end = from + beats;
        saw.Go(end, 0.4, width: Size, height: waiting, turn: leanDeg, ease: "OutBack");
        Look(end);

        // The bear looks round when the saw has stopped, and never sees it at work.
        void Look(double beat)
        {
            if (beat >= Closed) return;
            stage["head"].Go(beat, picture: "thin-ice/head-back");
            stage["head"].Go(beat + 1, picture: "thin-ice/head");
        }
    }

    /// <summary>The point on the circle after a number of cuts. They begin on the left, and pass the near side first.</summary>
    private static (double X, double Y) Along(int cuts)
    {
        const double startDeg = 168, halfWidth = 6, halfHeight = 1.6;
        (double sin, double cos) = Math.SinCos((startDeg - 360.0 * cuts / Cuts) * Math.PI / 180);
        return (RoundX + Size * halfWidth * cos, RoundY - Size * halfHeight * sin);
    }

    /// <summary>The float bobs with each note, until the circle is closed.</summary>
    private void Fish()
    {
        Thing bob = stage["bob"];
        double home = bob.At(0).Y;
        foreach (Stage.Step step in stage.Steps.Where(static step => step.SongBeat < Closed))
        {
            bob.Go(step.SongBeat, 0.08, y: home + 0.2, ease: "OutQuad");
            bob.Go(step.SongBeat + 0.1, 0.5, y: home, ease: "OutBack");
        }
    }

    /// <summary>
    /// The sawfish has cut the full circle, and pushes the floe away. The bear likes the place, and lifts his hat.
    /// </summary>
    private void Drift()
    {
        const double water = 1;
        foreach (Thing thing in stage.All("cut").Append(stage["saw-far"])) thing.Go(Closed, 0.5, opacity: 0, stays: true);
        stage["water"].Go(Closed, water, opacity: 100, ease: "OutQuad", stays: true);
        stage["floe"].Go(Closed, 0.5, opacity: 100, stays: true);
        Ride(Closed, water, 0.1, 0, "InOutSine");
        foreach ((int i, Stage.Step step) in stage.Steps.Where(static step => step.SongBeat is > Closed + 0.9 and < LastTone).Index())
            Ride(step.SongBeat, 0.9, 0.15 * (i + 1), i % 2 == 0 ? -1.5 : 1.5, "OutQuad");

        Thing fish = stage["sawfish"];
        fish.Go(Push, opacity: 100, stays: true);
        fish.Go(Push, 0.6, height: 0.65, ease: "OutBack", stays: true);
        foreach (Stage.Step step in stage.Steps.Where(static step => step.SongBeat > Push + 0.9))
        {
            fish.Go(step.SongBeat, 0.2, x: fish.At(0).X + 0.35, ease: "OutQuad");
            fish.Go(step.SongBeat + 0.2, 0.7, x: fish.At(0).X);
        }
        const double right = 0.86;
        Ride(LastTone, 0.8, right, -2, "OutQuad");
        IceFisher.LiftHat(stage, LastTone, RoundX + right, RoundY + 0.1, 0.9 * Size);
    }

    /// <summary>Moves the floe and all on it to the right of where it was cut out, and turns it about its middle.</summary>
    private void Ride(double beat, double beats, double right, double turnDeg, string ease)
    {
        const double share = 0.9;
        (double sin, double cos) = Math.SinCos(turnDeg * Math.PI / 180);
        foreach (string name in aboard)
        {
            Thing thing = stage[name];
            ThingState home = thing.At(0);
            double x = share * (home.X - RoundX), y = share * (home.Y - RoundY);
            thing.Go(beat, beats, RoundX + right + cos * x - sin * y, RoundY + 0.1 + sin * x + cos * y, width: share * home.Width,
                height: share * home.Height, turn: home.TurnDeg + turnDeg, ease: ease, stays: true);
        }
    }
}
