namespace Tessaroon.Studio;

/// <summary>The picture of 3-3: in bars with three steps, three embers jump in turn, until each has found its lantern.</summary>
internal static class ThreeEmbers
{
    /// <summary>A third of a bar, in beats.</summary>
    private const double ThirdOfBarBeats = 4 / 3.0;
    private const double EndBeat = 60, LastNoteBeats = 8;
    /// <summary>The top of the skate, from which the embers jump to their lanterns, and the highest point of that jump.</summary>
    private const double SkateX = -10.54, SkateY = 1.5, TopY = 8.2;
    /// <summary>The bars with three steps, and which ember jumps on each of them.</summary>
    private static readonly (double Bar, int[] Embers)[] turns =
        [(4, [0, 1, 2]), (20, [1, 2, 0]), (24, [1, 2, 0]), (32, [0, 2, 1]), (36, [0, 2, 1]), (52, [0, 2, 2])];
    /// <summary>The beats on which each ember lands on the skate and in its lantern.</summary>
    private static readonly (double Skate, double Lantern)[] arrivals = [(24, 28), (36, 40), (52 + 2 * ThirdOfBarBeats, 56)];

    public static void Play(Stage stage)
    {
        stage.Add("3/sub3");
        TurnGrindstone(stage);
        foreach ((double bar, int[] embers) in turns)
            foreach ((int i, int ember) in embers.Index()) Jump(stage, ember, bar + i * ThirdOfBarBeats);
        foreach (Stage.Step step in stage.Steps.Where(static step => !turns.Any(turn => step.SongBeat >= turn.Bar - 0.01 && step.SongBeat < turn.Bar + 3.99)))
        {
            // In the last bar, each ember has two steps.
            if (step.SongBeat is > 55.9 and < EndBeat - 0.1)
                Hop(stage, (int)Math.Round((step.SongBeat - 56) * 1.5) % 3, step.SongBeat, step.Note.Beats);
            else NodEmbers(stage, step.SongBeat);
        }
        for (int ember = 0; ember < 3; ember++)
        {
            Hop(stage, ember, EndBeat, 1);
            Flare(stage[$"light-{ember}"], EndBeat);
        }
    }

    private static void TurnGrindstone(Stage stage)
    {
        const double degPerBeat = -30;
        foreach (string part in new[] { "stone", "crank" })
        {
            double home = stage[part].At(0).TurnDeg;
            stage[part].Go(0, EndBeat, turn: home + degPerBeat * EndBeat, ease: "Linear");
            stage[part].Go(EndBeat, LastNoteBeats, turn: home + degPerBeat * (EndBeat + LastNoteBeats / 2), ease: "OutQuad");
        }
        stage["skate"].Sway(0, EndBeat, 0.5, turn: 1);
    }

    private static void Jump(Stage stage, int ember, double beat)
    {
        (double skate, double lantern) = arrivals[ember];
        double landing = beat + ThirdOfBarBeats;
        if (Math.Abs(landing - skate) < 0.01) Fly(stage[$"ember-{ember}"], beat, SkateX, SkateY, SkateY + 1.5);
        else if (Math.Abs(landing - lantern) < 0.01) FlyHome(stage, ember, beat);
        else Hop(stage, ember, beat, ThirdOfBarBeats);
    }

    private static void FlyHome(Stage stage, int ember, double beat)
    {
        double landing = beat + ThirdOfBarBeats;
        ActorState home = stage[$"ember-{ember}"].At(landing);
        Fly(stage[$"ember-{ember}"], beat, home.X, home.Y, TopY);
        stage[$"way-{ember}"].Go(beat, opacity: 60);
        stage[$"way-{ember}"].Go(landing, 0.5, opacity: 0);
        Flare(stage[$"light-{ember}"], landing + 0.02);
        SwingLantern(stage, ember, landing + 0.02);
    }

    private static void Flare(Actor light, double beat)
    {
        ActorState home = light.At(beat);
        light.Go(beat, size: 1.4 * home.Width, opacity: 80);
        light.Go(beat + 0.05, 2, size: home.Width, opacity: home.Opacity, ease: "OutQuad");
    }

    /// <summary>The ember flies in an arc. On the way to its lantern, a dotted line in the picture shows the same arc.</summary>
    private static void Fly(Actor ember, double beat, double x, double y, double top)
    {
        ember.Go(beat, ThirdOfBarBeats, x, ease: "Linear");
        ember.Go(beat, ThirdOfBarBeats / 2, y: top, ease: "OutQuad");
        ember.Go(beat + ThirdOfBarBeats / 2, ThirdOfBarBeats / 2, y: y, ease: "InQuad");
        ember.Go(beat, picture: "ember/glow-1");
        ember.Go(beat + ThirdOfBarBeats, picture: "ember/glow-0");
    }

    /// <summary>The ember hops on the spot: high on the floor, only a little in its lantern.</summary>
    private static void Hop(Stage stage, int ember, double beat, double beats)
    {
        Actor actor = stage[$"ember-{ember}"];
        bool isHome = beat >= arrivals[ember].Lantern - 0.01;
        double ground = actor.At(beat).Y;
        actor.Go(beat + 0.02, beats / 2 - 0.02, y: ground + (isHome ? 0.7 : 2.4), ease: "OutQuad");
        actor.Go(beat + beats / 2, beats / 2, y: ground, ease: "InQuad");
        actor.Go(beat, picture: "ember/glow-1");
        actor.Go(beat + beats, picture: "ember/glow-0");
        if (isHome) SwingLantern(stage, ember, beat);
    }

    /// <summary>The lantern swings from the beam, to the right and back.</summary>
    private static void SwingLantern(Stage stage, int ember, double beat)
    {
        const double deg = 3, cord = 5.5;
        Actor lantern = stage[$"lantern-{ember}"];
        double x = lantern.At(beat).X, aside = cord * Math.Sin(deg * Math.PI / 180);
        lantern.Go(beat, 0.5, x + aside, turn: deg, ease: "OutSine");
        lantern.Go(beat + 0.5, 1.5, x, turn: 0, ease: "OutBack");
    }

    private static void NodEmbers(Stage stage, double beat)
    {
        foreach (Actor ember in stage.All("ember"))
        {
            ember.Go(beat, picture: "ember/glow-2");
            ember.Go(beat + 0.3, picture: "ember/glow-0");
        }
    }
}
