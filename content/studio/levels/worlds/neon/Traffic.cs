namespace Tessaroon.Studio;

/// <summary>The picture of 6-3: a few cars on an avenue, then a traffic jam, then only the trails of their lights.</summary>
internal static class Traffic
{
    private const double SecondVerseBeat = 16, JamBeat = 32, ClearingBeat = 48, LastVerseBeat = 64, EndBeat = 76;
    /// <summary>
    /// How near a car is (1 divided by its distance) when it is at the horizon, and when it has left the picture at the bottom.
    /// </summary>
    private const double HorizonScale = 1 / 6.0, PassedScale = 1.6;
    /// <summary>A car first appears at its starting point, and begins to move this many beats later.</summary>
    private const double GapBeats = 0.02;

    public static void Play(Stage stage)
    {
        stage.Add("6/sub3");
        SendCars([.. stage.All("coming")], [.. stage.All("going")]);
        ILookup<bool, Actor> jam = stage.All("jam").ToLookup(IsComing);
        // The car at the front of a lane comes and goes first.
        Actor[] coming = [.. jam[true].Reverse()], going = [.. jam[false]];
        FormJam(coming);
        FormJam(going);
        foreach (Actor car in going) car.PlayFrames(JamBeat, ClearingBeat, 0.5, "rush-hour/waiting", "rush-hour/going");
        ClearJam(stage, coming, going);
        DriveBus(stage["bus"]);
    }

    private static bool IsComing(Actor car) => car.At(JamBeat).X < 0;

    /// <summary>
    /// In the first verse, two cars pass in each bar after the first. In the second, one passes every two beats, and one more
    /// where two midspins follow each other.
    /// </summary>
    private static void SendCars(Actor[] coming, Actor[] going)
    {
        const double slowBeats = 6, quickBeats = 4;
        foreach ((int i, Actor car) in coming.Concat(going).Index()) Leave(car, 0, i % 2 == 0 ? quickBeats : slowBeats);
        foreach ((int i, double beat) in new[] { 4.0, 8, 12 }.Index())
        {
            Pass(coming[i % 2], beat, slowBeats);
            Pass(going[i % 2], beat, slowBeats);
        }
        foreach ((int i, double beat) in new[] { SecondVerseBeat, 18, 20, 22, 24, 25, 26 }.Index())
            Pass((i % 2 == 0 ? coming : going)[(i / 2 + 1) % 2], beat, quickBeats);

        static void Pass(Actor car, double beat, double beats)
        {
            Enter(car, beat);
            Leave(car, beat + GapBeats, beats - 2 * GapBeats);
        }
    }

    /// <summary>The cars drive to their places one after the other. When the third verse begins, all of them stand.</summary>
    private static void FormJam(Actor[] cars)
    {
        const double firstBeat = JamBeat - 4, apartBeats = 0.3;
        foreach ((int i, Actor car) in cars.Index())
        {
            ActorState state = car.At(JamBeat);
            Enter(car, firstBeat + apartBeats * i);
            car.Go(firstBeat + apartBeats * i + GapBeats, 4 - apartBeats * i - 2 * GapBeats, state.X, state.Y, state.Width, ease: "OutQuad");
        }
    }

    /// <summary>
    /// With the midspins of the fourth verse, the oncoming cars pass and the others drive off. Only the trails of their lights
    /// remain.
    /// </summary>
    private static void ClearJam(Stage stage, Actor[] coming, Actor[] going)
    {
        double[] midspins = [.. stage.Steps.Where(static step => step.Note.Press == Press.Midspin).Select(static step => step.SongBeat)
            .Where(static beat => beat is >= ClearingBeat and < LastVerseBeat)];
        foreach (Actor[] cars in new[] { coming, going })
            foreach ((Actor car, double beat) in cars.Zip(midspins)) Leave(car, beat, 2);
        foreach ((int i, Actor trail) in stage.All("trail").Index())
        {
            trail.Go(midspins[2 * i], 2, opacity: 100);
            trail.Go(EndBeat, 4, size: 0.01, ease: "InQuad");
        }
    }

    /// <summary>
    /// From the traffic jam on, the bus keeps an even pace, whatever the cars do. At the end its upper deck goes dark.
    /// </summary>
    private static void DriveBus(Actor bus)
    {
        Enter(bus, JamBeat - 4);
        foreach ((double from, double until, double scale) in new[] { (JamBeat - 4, JamBeat, 0.45), (JamBeat, ClearingBeat, 0.527),
            (ClearingBeat, LastVerseBeat, 0.603), (LastVerseBeat, EndBeat, 0.66) })
            Drive(bus, from + GapBeats, until - from - 2 * GapBeats, scale, "Linear");
        bus.Go(EndBeat + 1, picture: "rush-hour/bus-asleep", isEssential: true);
    }

    private static void Enter(Actor car, double beat)
    {
        Drive(car, beat, 0, IsComing(car) ? HorizonScale : PassedScale, "Linear");
        car.Go(beat, opacity: 100);
    }

    private static void Leave(Actor car, double beat, double beats)
    {
        Drive(car, beat, beats, IsComing(car) ? PassedScale : HorizonScale, IsComing(car) ? "InCubic" : "OutCubic");
        car.Go(beat + beats, opacity: 0);
    }

    /// <summary>The car moves along its lane. All lanes meet a little below the middle of the picture.</summary>
    private static void Drive(Actor car, double beat, double beats, double scale, string ease)
    {
        const double fullSize = 1.25;
        ActorState state = car.At(JamBeat);
        double lane = state.X * fullSize / state.Width;
        car.Go(beat, beats, lane * scale, -0.2 - 9.8 * scale, fullSize * scale, ease: ease);
    }
}
