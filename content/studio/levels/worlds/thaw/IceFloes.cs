namespace Tessaroon.Studio;

/// <summary>
/// The picture of 10-3: the sawfish that cut the bear loose in 4-1 pushes him home, a stretch with each long held note. Fish leap
/// around him. He notices neither.
/// </summary>
internal sealed class IceFloes
{
    private const double SecondVerseBeat = 28, LastVerseBeat = 56, EndBeat = 77;
    private const double StartX = -12, PushUnits = 3.4;

    /// <summary>The bear's ice floe, and everything on it.</summary>
    private static readonly string[] aboard = ["floe", "hole", "lantern", "sit", "scarf", "head", "hat", "rod", "thread", "bob", "arm"];

    private readonly Stage stage;
    /// <summary>X of the middle of the floe.</summary>
    private double floeX = StartX;

    private IceFloes(Stage stage) => this.stage = stage;

    public static void Play(Stage stage)
    {
        stage.Add("10/sub3");
        var picture = new IceFloes(stage);
        picture.OpenWater();
        foreach ((int i, (Stage.Step held, Stage.Step released)) in stage.Holds.Index())
        {
            if (held.Note.Beats > 3) picture.PushFloe(held.SongBeat, held.Note.Beats);
            else picture.LeapFish(held.SongBeat, released.SongBeat - held.SongBeat);
        }
        picture.SkipFish();
        picture.BobFloat();
        picture.ReachJetty();
    }

    /// <summary>
    /// In the second verse the ice drifts out of the picture. At the beginning of the second and the third verse, pieces of the
    /// bear's floe break off.
    /// </summary>
    private void OpenWater()
    {
        const double beats = 8, beyond = 27;
        foreach (Actor ice in stage.All("ice"))
        {
            double x = ice.At(0).X;
            ice.Go(SecondVerseBeat, beats, x: x < 0 ? -beyond : beyond, ease: "InOutSine", isEssential: true);
        }
        stage["jetty"].Go(SecondVerseBeat - 3, 3, opacity: 100);
        BreakFloe(SecondVerseBeat, 0, StartX + 2 * PushUnits);
        BreakFloe(LastVerseBeat, 2, StartX + 4 * PushUnits);
    }

    /// <summary>Two pieces drift off in front of the bear.</summary>
    private void BreakFloe(double beat, int firstChunk, double middleX)
    {
        const double beats = 10, distance = 7;
        foreach (int i in new[] { firstChunk, firstChunk + 1 })
        {
            Actor piece = stage[$"chunk-{i}"];
            double x = piece.At(0).X + middleX - StartX;
            piece.Go(beat, x: x, opacity: 100);
            piece.Go(beat + 0.02, beats, x: x + distance, turn: i % 2 == 0 ? 8 : -8, ease: "OutSine");
            piece.Go(beat + beats - 2, 2, opacity: 0);
        }
    }

    /// <summary>The sawfish pushes the floe for as long as the key is held.</summary>
    private void PushFloe(double beat, double beats)
    {
        Actor fish = stage["sawfish"];
        double behind = beat < SecondVerseBeat ? 4.65 : beat < LastVerseBeat ? 3.8 : 3.1;
        floeX += PushUnits;
        foreach (string name in aboard) stage[name].Go(beat, beats, x: stage[name].At(0).X + floeX - StartX, isEssential: true);
        fish.Go(beat, beats, x: floeX - behind, isEssential: true);
        fish.Go(beat, 0.5, y: fish.At(0).Y + 0.25, turn: -18, ease: "OutQuad");
        fish.Go(beat + beats - 0.5, 1.5, y: fish.At(0).Y - 0.35, turn: -10);
    }

    /// <summary>A fish leaps in an arc, and turns a somersault.</summary>
    private void LeapFish(double beat, double beats)
    {
        const double water = -7.1, height = 2.6, halfWidth = 2.3;
        // The fish leaps behind the bear's back as soon as there is room, and in front of him before that.
        double middle = floeX < 0 ? floeX + 8.6 : floeX - 9.4;
        Actor fish = stage["fish"], bow = stage["bow"];
        bow.Go(beat, x: middle, opacity: 0);
        bow.Go(beat + 0.02, beats / 2, opacity: 100);
        bow.Go(beat + beats, 1, opacity: 0);
        fish.Go(beat, x: middle - halfWidth, y: water, turn: 40, opacity: 100);
        fish.Go(beat + 0.02, beats - 0.02, x: middle + halfWidth, turn: -40 - 360, ease: "Linear");
        fish.Go(beat + 0.02, beats / 2 - 0.02, y: water + height, ease: "OutQuad");
        fish.Go(beat + beats / 2, beats / 2, y: water, ease: "InQuad");
        fish.Go(beat + beats, opacity: 0);
        Splash(0, beat, middle - halfWidth, 0.8);
        Splash(1, beat + beats, middle + halfWidth, 0.8);
    }

    private void Splash(int index, double beat, double x, double size)
    {
        Actor splash = stage[$"splash-{index}"];
        splash.Go(beat, x: x, size: 0.5 * size, opacity: 100);
        splash.Go(beat + 0.02, 0.6, size: size, ease: "OutQuad");
        splash.Go(beat + 0.3, 0.6, opacity: 0);
    }

    /// <summary>In runs of half beats, a small fish skips over the water behind the bear, from note to note.</summary>
    private void SkipFish()
    {
        const double half = 0.5, hopWidth = 1, height = 0.7, water = -6.6;
        Actor fish = stage["small-fish"];
        double x = 0, before = -1;
        foreach (Stage.Step step in stage.Steps.Where(static step => step.Note.Beats == half))
        {
            double beat = step.SongBeat;
            if (beat - before > half + 0.1) fish.Go(beat, x: x = beat < LastVerseBeat ? -11 : -7.5, y: water, opacity: 100);
            before = beat;
            fish.Go(beat, turn: 35);
            fish.Go(beat + 0.01, half - 0.02, x: x += hopWidth, turn: -35, ease: "Linear");
            fish.Go(beat + 0.01, half / 2 - 0.02, y: water + height, ease: "OutQuad");
            fish.Go(beat + half / 2, half / 2 - 0.01, y: water, ease: "InQuad");
            if (!stage.Steps.Any(next => next.Note.Beats == half && Math.Abs(next.SongBeat - beat - half) < 0.1)) fish.Go(beat + half, opacity: 0);
        }
    }

    /// <summary>The float bobs with each note.</summary>
    private void BobFloat()
    {
        Actor bob = stage["bob"];
        double home = bob.At(0).Y;
        foreach (Stage.Step step in stage.Steps.Where(static step => step.SongBeat < EndBeat))
        {
            bob.Go(step.SongBeat, 0.08, y: home + 0.2, ease: "OutQuad");
            bob.Go(step.SongBeat + 0.1, 0.5, y: home, ease: "OutBack");
        }
    }

    /// <summary>The floe touches the jetty, and the bear looks round for the first time.</summary>
    private void ReachJetty()
    {
        const double last = 0.75;
        Actor fish = stage["sawfish"];
        foreach (string name in aboard)
            stage[name].Go(EndBeat, 0.8, x: stage[name].At(0).X + floeX + last - StartX, ease: "OutBack", isEssential: true);
        stage["head"].Go(EndBeat + 1, picture: "thin-ice/head-back", isEssential: true);
        fish.Go(EndBeat, 0.8, x: floeX - 2.6, y: fish.At(0).Y + 0.5, turn: -4, ease: "OutBack", isEssential: true);
    }
}
