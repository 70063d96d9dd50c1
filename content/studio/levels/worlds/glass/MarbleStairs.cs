namespace Tessaroon.Studio;

/// <summary>The picture of 9-2: marbles fall down stairs into a jar, until a small frog in it can look over the rim.</summary>
internal sealed class MarbleStairs
{
    private const double BarBeats = 3, SecondVerseBeat = 24, QuietVerseBeat = 48, LastVerseBeat = 60, EndBeat = 69;
    /// <summary>
    /// The step on which each bar's marble lands first, counted from the lowest, which is 0. In the first two verses, a higher
    /// tune means a higher step.
    /// </summary>
    private static readonly int[] firstSteps = [3, 4, 5, 6, 5, 4, 3, 2];
    /// <summary>The colours in which steps light up, one for each kind of marble.</summary>
    private static readonly string[] lights = ["b47a61", "ac9851", "5298af", "9078c0"];

    private const double JarX = -11.1, JarY = -9.3, RimY = -1.86, HandX = 9.3, HandY = -5.2;
    /// <summary>
    /// Depth of the water at the start, how much each marble adds, and the depths at which the jar gets narrow and is full.
    /// </summary>
    private const double FirstDepth = 1.9, DepthOfMarble = 0.3, ShoulderDepth = 5.8, FullDepth = 7.3;
    /// <summary>Widths of the water's surface in the neck of the jar, one for each marble that raises it there.</summary>
    private static readonly double[] neckWidths = [0.99, 0.96, 0.87, 0.82, 0.82];

    private readonly Stage stage;
    private int marblesInJar;

    private MarbleStairs(Stage stage) => this.stage = stage;

    public static void Play(Stage stage)
    {
        stage.Add("9/sub2");
        var picture = new MarbleStairs(stage);
        for (double bar = 0; bar < EndBeat; bar += BarBeats)
            if (bar is < QuietVerseBeat or >= LastVerseBeat)
                picture.BringMarble(bar, firstSteps[(int)(bar % SecondVerseBeat / BarBeats) % firstSteps.Length]);
        picture.MoveTadpole();
        picture.JumpForRim();
        picture.ComeOut();
    }

    /// <summary>
    /// The frog throws a marble in time to land on the stairs with the bar. It falls one step on each beat, and into the jar when
    /// the next bar begins.
    /// </summary>
    private void BringMarble(double bar, int firstStep)
    {
        const double thrownAheadBeats = 2, landingHeight = 0.58;
        Actor marble = stage[$"flying-{marblesInJar % 2}"];
        string picture = stage[$"marble-{marblesInJar}"].At(bar).Picture;
        ThrowMarble(bar - thrownAheadBeats, picture);
        marble.Go(bar - thrownAheadBeats, x: HandX, y: HandY, opacity: 100, picture: picture);
        (double x, double y) = StepPosition(firstStep);
        Fly(marble, bar - thrownAheadBeats + 0.02, thrownAheadBeats - 0.02, x, y + landingHeight, Math.Min(9, y + 3));
        for (int beat = 0; beat < BarBeats; beat++)
        {
            (x, y) = StepPosition(firstStep - beat);
            LightStep(bar + beat, firstStep - beat, lights[marblesInJar % lights.Length]);
            bool isLast = beat == BarBeats - 1;
            (double nextX, double nextY) = isLast ? (JarX, JarY + DepthAfter(marblesInJar)) : StepPosition(firstStep - beat - 1);
            Fly(marble, bar + beat + 0.02, 0.98, nextX, isLast ? nextY : nextY + landingHeight, Math.Max(y, RimY) + (isLast ? 2 : 1.4));
            marble.Go(bar + beat, 1, turn: 120 * (beat + 1), ease: "Linear");
        }
        marble.Go(bar + BarBeats, opacity: 0);
        SinkMarble(bar + BarBeats);
    }

    private void ThrowMarble(double beat, string picture)
    {
        stage["frog"].Go(beat, picture: "marble-stairs/frog-throws");
        stage["frog"].Go(beat + 1, picture: "marble-stairs/frog-holds");
        stage["held"].Go(beat, opacity: 0);
        stage["held"].Go(beat + 1, opacity: 100, picture: $"marble-stairs/marble-{(picture[^1] - '0' + 1) % lights.Length}");
    }

    private static (double X, double Y) StepPosition(int step) => (-6.6 + 2.9 * step, -3.4 + 1.35 * step);

    private static void Fly(Actor actor, double beat, double beats, double x, double y, double top)
    {
        const double risingFraction = 0.4;
        actor.Go(beat, beats, x, ease: "Linear");
        actor.Go(beat, risingFraction * beats, y: top, ease: "OutQuad");
        actor.Go(beat + risingFraction * beats, (1 - risingFraction) * beats, y: y, ease: "InQuad");
    }

    private void LightStep(double beat, int step, string color)
    {
        (double x, double y) = StepPosition(step);
        stage["lit"].Go(beat, x: x, y: y, width: stage[$"step-{step}"].At(beat).Width, height: 1.5, opacity: 100, color: color);
        stage["lit"].Go(beat + 0.1, 0.85, opacity: 0);
    }

    /// <summary>The water splashes and rises, and the marble sinks to its place.</summary>
    private void SinkMarble(double beat)
    {
        double surface = JarY + DepthAfter(marblesInJar);
        stage["splash"].Go(beat, y: surface + 0.1, size: 0.4, opacity: 80);
        stage["splash"].Go(beat + 0.02, 0.4, size: 0.9, ease: "OutQuad");
        stage["splash"].Go(beat + 0.2, 0.4, opacity: 0);
        Actor marble = stage[$"marble-{marblesInJar}"];
        ActorState state = marble.At(beat);
        marble.Go(beat, opacity: 100, isEssential: true);
        marble.Go(beat, x: JarX, y: surface - 0.3);
        marble.Go(beat + 0.02, 1.2, state.X, state.Y, ease: "OutQuad");

        marblesInJar++;
        RaiseWater(beat, DepthAfter(marblesInJar));
    }

    private void RaiseWater(double beat, double depth)
    {
        const double heightAsDrawn = 2;
        int neck = (int)Math.Round((depth - ShoulderDepth) / DepthOfMarble) - 1;
        stage["water"].Go(beat, 1, height: Math.Min(depth, ShoulderDepth) / heightAsDrawn, ease: "OutBack", isEssential: true);
        stage["surface"].Go(beat, 1, y: JarY + depth, width: neck < 0 ? 1 : neckWidths[neck], height: 1, ease: "OutBack", isEssential: true);
        if (neck >= 0) stage["neck"].Go(beat + 0.3, opacity: 100, picture: $"marble-stairs/neck-{neck}", isEssential: true);
    }

    private static double DepthAfter(int marbles) => Math.Min(FirstDepth + DepthOfMarble * marbles, FullDepth);

    /// <summary>The tadpole swims to and fro below the surface, and its tail moves with the beat.</summary>
    private void MoveTadpole()
    {
        const double aside = 0.9, size = 1.15;
        Actor froglet = stage["froglet"];
        froglet.PlayFrames(0, SecondVerseBeat, 1, "froglet/tadpole-0", "froglet/tadpole-1");
        froglet.PlayFrames(SecondVerseBeat, QuietVerseBeat, 1, "froglet/legs-0", "froglet/legs-1");
        for (int bar = 0; bar < QuietVerseBeat / BarBeats; bar++)
        {
            double beat = bar * BarBeats;
            int side = bar % 2 == 0 ? -1 : 1;
            froglet.Go(beat, size: side * size);
            froglet.Go(beat, 2.8, JarX + side * aside);
            froglet.Go(beat, 1, y: JarY + DepthAfter(bar) - 1, isEssential: true);
        }
        froglet.Go(QuietVerseBeat, x: JarX, size: size);
    }

    /// <summary>In the quiet verse, the small frog jumps for the rim on the last beat of a bar, higher each time.</summary>
    private void JumpForRim()
    {
        Actor froglet = stage["froglet"];
        double home = froglet.At(QuietVerseBeat).Y;
        for (int jump = 0; jump < 3; jump++)
        {
            double beat = QuietVerseBeat + BarBeats * jump + 2;
            froglet.Go(beat, picture: "froglet/hop");
            froglet.Go(beat, 0.4, y: home + 0.7 + 0.5 * jump, ease: "OutQuad");
            froglet.Go(beat + 0.4, 0.5, y: home, ease: "InQuad");
            froglet.Go(beat + 0.9, picture: "froglet/look-up");
            stage["splash"].Go(beat + 0.9, y: JarY + DepthAfter(marblesInJar) - 0.5, size: 0.6, opacity: 60);
            stage["splash"].Go(beat + 1, 0.3, opacity: 0);
        }
    }

    /// <summary>At the end the small frog jumps out of the jar onto the lowest step, which lights up.</summary>
    private void ComeOut()
    {
        Actor froglet = stage["froglet"];
        (double x, double y) = StepPosition(0);
        foreach (string part in new[] { "peek", "hands" }) stage[part].Go(EndBeat + 0.5, opacity: 0, isEssential: true);
        froglet.Go(EndBeat + 0.5, x: JarX, y: RimY - 1, size: 1.15, opacity: 100, picture: "froglet/hop", isEssential: true);
        Fly(froglet, EndBeat + 0.52, 0.98, x, y, 0.6);
        froglet.Go(EndBeat + 1.5, x: x, y: y, picture: "froglet/cheer", isEssential: true);
        froglet.Go(EndBeat + 3.5, picture: "froglet/sit", isEssential: true);
        LightStep(EndBeat + 1.5, 0, lights[0]);
        stage["lit"].Go(EndBeat + 1.6, 5, opacity: 0);
    }
}
