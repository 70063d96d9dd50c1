using static Tessaroon.Studio.Daybreak;

namespace Tessaroon.Studio;

/// <summary>
/// The eleven letters of GOOD MORNING in <see cref="Daybreak"/>. Each of worlds 1 to 11 brings one in its own way, and each
/// letter is in its place when a verse begins.
/// </summary>
internal static class MorningLetters
{
    private const double FirstLetterBeat = 32, VerseBeats = 16, Size = 1.05;

    public static void Arrive(Stage stage)
    {
        Action<Stage, Actor, double>[] arrivals =
            [ComeDown, Creep, FloatUp, FlyUpHot, DriftIn, BeCarried, Flicker, LeapOverRoofs, Freeze, Uncurl, BeACat];
        foreach ((int i, Action<Stage, Actor, double> arrive) in arrivals.Index())
        {
            double beat = FirstLetterBeat + i * VerseBeats;
            Actor letter = stage[$"letter-{i}"];
            arrive(stage, letter, beat);
            Nod(stage, letter, beat + (i == arrivals.Length - 1 ? BarBeats : 0), i % 2 == 0 ? 1 : -1);
        }
        foreach ((int i, Stage.Step door) in DoorsOf(stage).Index()) Swing(stage["letter-1"], door.SongBeat, i % 2 == 0 ? 1 : -1);
        MakeRoom(stage);
    }

    /// <summary>
    /// The clothes line is pulled up on the last note, to make room for the text with the result. The title would reappear across
    /// the letters, so it is removed.
    /// </summary>
    private static void MakeRoom(Stage stage)
    {
        const double higher = 1.65;
        foreach (Actor actor in stage.All("letter").Append(stage["rope"]))
            actor.Go(EndBeat + 0.5, 1.5, y: actor.At(EndBeat).Y + higher, ease: "OutBack", isEssential: true);
        stage.AddEvent(stage.Steps[^1].Tile, "SetDefaultText", ("duration", 0), ("levelTitleText", ""));
    }

    /// <summary>The letter nods with each bar, in the opposite direction to its neighbours.</summary>
    private static void Nod(Stage stage, Actor letter, double from, int side)
    {
        const double nodDeg = 5;
        double homeDeg = letter.At(EndBeat).TurnDeg;
        stage.Repeat(from, EndBeat, BarBeats, () =>
        {
            letter.Go(from, 0.15, turn: homeDeg + side * nodDeg, ease: "OutQuad");
            letter.Go(from + 0.17, 1.8, turn: homeDeg, ease: "OutBack");
        });
    }

    private static void Swing(Actor letter, double beat, int side)
    {
        double[] turns = [16, -11, 7, -3];
        foreach ((int i, double turn) in turns.Index()) letter.Go(beat + 0.5 * i, 0.48, turn: side * turn);
    }

    /// <summary>The letter of the orrery comes down on a thread, and spins.</summary>
    private static void ComeDown(Stage stage, Actor letter, double beat)
    {
        const double beats = 2.2, above = 14, halfThread = 4.5;
        double homeY = letter.At(beat).Y, from = beat - beats;
        Actor thread = stage["thread"];
        letter.Go(from, y: above, opacity: 100);
        thread.Go(from, y: above + halfThread, opacity: 60);
        letter.Go(from + 0.02, beats, y: homeY, ease: "OutSine");
        thread.Go(from + 0.02, beats, y: homeY + halfThread, ease: "OutSine");
        for (int i = 0; i < 4; i++) letter.Go(from + 0.02 + i * beats / 4, beats / 4, width: i % 2 == 0 ? -Size : Size);
        thread.Go(beat + 0.5, 1.5, y: above + halfThread, ease: "InSine");
        thread.Go(beat + 2, opacity: 0);
    }

    /// <summary>The letter made of a snail's shell creeps along the line for almost a whole verse, from the far end.</summary>
    private static void Creep(Stage stage, Actor letter, double beat)
    {
        const double farEnd = 19, pushBeats = 2, middleY = 7.25, sag = 0.0012;
        double homeX = letter.At(beat).X, from = beat - VerseBeats + pushBeats;
        int pushes = (int)((beat - from) / pushBeats);
        letter.Go(from, x: farEnd, y: YAt(farEnd), opacity: 100);
        for (int i = 1; i <= pushes; i++)
        {
            double x = double.Lerp(farEnd, homeX, (double)i / pushes);
            letter.Go(from + 0.02 + (i - 1) * pushBeats, 1.6, x, YAt(x), turn: i % 2 == 0 ? 4 : -4);
        }

        static double YAt(double x) => middleY + sag * x * x;
    }

    /// <summary>The frog blows the letter, and it floats up.</summary>
    private static void FloatUp(Stage stage, Actor letter, double beat)
    {
        const double beats = 2.2, small = 0.45;
        ActorState home = letter.At(beat), ball = stage["ball"].At(beat);
        double from = beat - beats;
        letter.Go(from, x: ball.X, y: ball.Y + 0.6, size: small, opacity: 100);
        letter.Go(from + 0.02, beats, home.X, size: Size);
        letter.Go(from + 0.02, beats, y: home.Y, ease: "InOutQuad");
    }

    /// <summary>The fire throws the letter up, and it glows for another bar.</summary>
    private static void FlyUpHot(Stage stage, Actor letter, double beat)
    {
        const double beats = 1.6, top = 9.4;
        ActorState home = letter.At(beat);
        double from = beat - beats;
        letter.Go(from, x: stage["stoker"].At(beat).X, y: -7, turn: 200, opacity: 100, color: "ffc890");
        letter.Go(from + 0.02, beats, home.X, turn: home.TurnDeg, ease: "Linear");
        letter.Go(from + 0.02, 0.6 * beats, y: top, ease: "OutQuad");
        letter.Go(from + 0.6 * beats + 0.03, 0.4 * beats, y: home.Y, ease: "InQuad");
        letter.Go(beat + 0.1, BarBeats, color: "ffffff");
        stage["heat"].Go(beat, opacity: 80);
        stage["heat"].Go(beat + 0.02, BarBeats, opacity: 0);
    }

    private static void DriftIn(Stage stage, Actor letter, double beat)
    {
        const double beats = 5, beyond = 20;
        letter.Go(beat - beats, x: beyond, opacity: 100);
        letter.Go(beat - beats + 0.02, beats, letter.At(beat).X, ease: "OutSine");
    }

    /// <summary>The hedgehog carries the letter, and lets go of it when he has arrived.</summary>
    private static void BeCarried(Stage stage, Actor letter, double beat)
    {
        const double carryingBeats = 2.3, driftingBeats = 2.4, inFront = 2.6, higher = 1.2;
        ActorState home = letter.At(beat), hedgehog = stage["hedgehog"].At(beat);
        double releaseBeat = beat - driftingBeats;
        letter.Go(releaseBeat - carryingBeats, x: hedgehog.X + inFront - NightCompany.FlightDistance, y: hedgehog.Y + higher, opacity: 100);
        letter.Go(releaseBeat - carryingBeats + 0.02, carryingBeats, hedgehog.X + inFront, ease: "OutSine");
        letter.Go(releaseBeat + 0.04, driftingBeats, home.X);
        letter.Go(releaseBeat + 0.04, driftingBeats, y: home.Y, ease: "InQuad");
    }

    private static void Flicker(Stage stage, Actor letter, double beat)
    {
        foreach (double early in new[] { 3, 2, 1 })
            foreach (Actor light in new[] { letter, stage["shine"] })
            {
                light.Go(beat - early, opacity: light.At(beat).Opacity);
                light.Go(beat - early + 0.25, opacity: 0);
            }
    }

    /// <summary>
    /// This letter is a whale that leaps over the roofs. On its way up, a second picture shows it behind them, because the
    /// letters hang in front.
    /// </summary>
    private static void LeapOverRoofs(Stage stage, Actor letter, double beat)
    {
        const double beats = 2.4, top = 9.6;
        ActorState home = letter.At(beat);
        double from = beat - beats, highest = from + 0.6 * beats;
        foreach (Actor whale in new[] { letter, stage["whale"] })
        {
            bool isBehind = whale != letter;
            ActorState below = stage["whale"].At(beat);
            whale.Go(from, x: below.X, y: below.Y, turn: -40, opacity: isBehind ? 100 : 0);
            whale.Go(from + 0.02, beats, home.X, turn: home.TurnDeg, ease: "Linear");
            whale.Go(from + 0.02, 0.6 * beats, y: top, ease: "OutQuad");
            whale.Go(highest + 0.03, 0.4 * beats, y: home.Y, ease: "InQuad");
            whale.Go(highest, opacity: isBehind ? 0 : 100);
        }
    }

    /// <summary>The icicle grows for a bar, and then drips.</summary>
    private static void Freeze(Stage stage, Actor letter, double beat)
    {
        const double fallBeats = 1;
        letter.Go(beat - BarBeats, width: 0.5, height: 0.1, opacity: 100);
        letter.Go(beat - BarBeats + 0.02, BarBeats, width: Size, height: Size);
        Actor drop = stage["drop"];
        double tip = drop.At(beat).Y, first = beat + BarBeats;
        stage.Repeat(first, EndBeat, BarBeats, () =>
        {
            drop.Go(first, y: tip, opacity: 90);
            drop.Go(first + 0.02, fallBeats, y: tip - 5, opacity: 0, ease: "InQuad");
        });
    }

    private static void Uncurl(Stage stage, Actor letter, double beat)
    {
        letter.Go(beat - BarBeats, size: 0.1, turn: -170, opacity: 100);
        letter.Go(beat - BarBeats + 0.02, BarBeats, size: Size, turn: letter.At(beat).TurnDeg, ease: "OutSine");
    }

    /// <summary>The cat is the last letter, and swings on the line when she has landed.</summary>
    private static void BeACat(Stage stage, Actor letter, double beat) => Swing(letter, beat, 1);
}
