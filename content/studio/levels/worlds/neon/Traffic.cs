namespace Tessaroon.Studio;

/// <summary>The picture of 6-3: a few cars on an avenue, then a traffic jam, then only the trails of their lights.</summary>
internal static class Traffic
{
    private const double SecondVerse = 16, Jam = 32, Clearing = 48, LastVerse = 64, End = 76;
    /// <summary>
    /// How near a car is (1 divided by its distance) when it is at the horizon, and when it has left the picture at the bottom.
    /// </summary>
    private const double Horizon = 1 / 6.0, Passed = 1.6;
    /// <summary>A car first appears at its starting point, and begins to move this many beats later.</summary>
    private const double Then = 0.02;

    public static void Play(Stage stage)
    {
        stage.Hang("6/sub3");
        SendOff([.. stage.All("coming")], [.. stage.All("going")]);
        ILookup<bool, Thing> jam = stage.All("jam").ToLookup(Comes);
        // The car at the front of a lane comes and goes first.
        Thing[] coming = [.. jam[true].Reverse()], going = [.. jam[false]];
        Halt(coming);
        Halt(going);
        foreach (Thing car in going) car.Run(Jam, Clearing, 0.5, "rush-hour/waiting", "rush-hour/going");
        Clear(stage, coming, going);
        RideToBed(stage["bus"]);
    }

    private static bool Comes(Thing car) => car.At(Jam).X < 0;

    /// <summary>
    /// In the first verse, two cars pass in each bar after the first. In the second, one passes every two beats, and one more
    /// where two midspins follow each other.
    /// </summary>
    private static void SendOff(Thing[] coming, Thing[] going)
    {
        const double slowly = 6, quickly = 4;
        foreach ((int i, Thing car) in coming.Concat(going).Index()) Leave(car, 0, i % 2 == 0 ? quickly : slowly);
        foreach ((int i, double beat) in new[] { 4.0, 8, 12 }.Index())
        {
            Pass(coming[i % 2], beat, slowly);
            Pass(going[i % 2], beat, slowly);
        }
        foreach ((int i, double beat) in new[] { SecondVerse, 18, 20, 22, 24, 25, 26 }.Index())
            Pass((i % 2 == 0 ? coming : going)[(i / 2 + 1) % 2], beat, quickly);

        static void Pass(Thing car, double beat, double beats)
        {
            Enter(car, beat);
            Leave(car, beat + Then, beats - 2 * Then);
        }
    }

    /// <summary>The cars drive to their places one after the other. When the third verse begins, all of them stand.</summary>
    private static void Halt(Thing[] cars)
    {
        const double first = Jam - 4, apart = 0.3;
        foreach ((int i, Thing car) in cars.Index())
        {
            ThingState place = car.At(Jam);
            Enter(car, first + apart * i);
            car.Go(first + apart * i + Then, 4 - apart * i - 2 * Then, place.X, place.Y, place.Width, ease: "OutQuad");
        }
    }

    /// <summary>
    /// With the midspins of the fourth verse, the oncoming cars pass and the others drive off. Only the trails of their lights
    /// remain.
    /// </summary>
    private static void Clear(Stage stage, Thing[] coming, Thing[] going)
    {
        double[] midspins = [.. stage.Steps.Where(static step => step.Note.Press == Press.Midspin).Select(static step => step.SongBeat)
            .Where(static beat => beat is >= Clearing and < LastVerse)];
        foreach (Thing[] cars in new[] { coming, going })
            foreach ((Thing car, double beat) in cars.Zip(midspins)) Leave(car, beat, 2);
        foreach ((int i, Thing trail) in stage.All("trail").Index())
        {
            trail.Go(midspins[2 * i], 2, opacity: 100);
            trail.Go(End, 4, size: 0.01, ease: "InQuad");
        }
    }

    /// <summary>
    /// From the traffic jam on, the bus keeps an even pace, whatever the cars do. At the end its upper deck goes dark.
    /// </summary>
    private static void RideToBed(Thing bus)
    {
        Enter(bus, Jam - 4);
        foreach ((double from, double until, double near) in new[] { (Jam - 4, Jam, 0.45), (Jam, Clearing, 0.527), (Clearing, LastVerse, 0.603), (LastVerse, End, 0.66) })
            Drive(bus, from + Then, until - from - 2 * Then, near, "Linear");
        bus.Go(End + 1, picture: "rush-hour/bus-asleep", stays: true);
    }

    private static void Enter(Thing car, double beat)
    {
        Drive(car, beat, 0, Comes(car) ? Horizon : Passed, "Linear");
        car.Go(beat, opacity: 100);
    }

    private static void Leave(Thing car, double beat, double beats)
    {
        Drive(car, beat, beats, Comes(car) ? Passed : Horizon, Comes(car) ? "InCubic" : "OutCubic");
        car.Go(beat + beats, opacity: 0);
    }

    /// <summary>The car moves along its lane. All lanes meet a little below the middle of the picture.</summary>
    private static void Drive(Thing car, double beat, double beats, double near, string ease)
    {
        const double sizeNear = 1.25;
        ThingState place = car.At(Jam);
        double lane = place.X * sizeNear / place.Width;
        car.Go(beat, beats, lane * near, -0.2 - 9.8 * near, sizeNear * near, ease: ease);
    }
}
