namespace Tessaroon.Studio;

/// <summary>The picture of 12-1: a cow on a bicycle delivers milk, and at every door one more cat follows her.</summary>
internal static class MilkRound
{
    private const double YardBeat = 32, LastVerseBeat = 48, EndBeat = 60, BarBeats = 4;
    /// <summary>Where bottles stand when the cow has just put them down.</summary>
    private const double MilkX = 5.6;

    public static void Play(Stage stage)
    {
        stage.Add("12/sub1");
        Stage.Step[] doors = [.. stage.MultitapSteps];
        Ride(stage, "night", 0, YardBeat, doors);
        Ride(stage, "late", LastVerseBeat, EndBeat, doors);
        foreach ((int i, Stage.Step door) in doors.Index()) Deliver(stage, i, door.SongBeat);
        Rest(stage);
        CountCats(stage);
    }

    private static string StreetOf(double beat) => beat < YardBeat ? "night" : "late";

    /// <summary>The street goes by, and stops for a beat at each door.</summary>
    private static void Ride(Stage stage, string street, double from, double until, Stage.Step[] doors)
    {
        const double wheelDegPerUnit = 75, unitsAfterLastDoor = 3;
        Actor[] houses = [.. stage.All(street)];
        double travelled = 0, startBeat = from;
        foreach ((int i, Stage.Step door) in doors.Index().Where(door => door.Item.SongBeat >= from && door.Item.SongBeat < until))
        {
            Roll(door.SongBeat, stage[$"{street}-door-{i}-milk"].At(from).X - MilkX);
            startBeat = door.SongBeat + 1;
        }
        if (startBeat < until) Roll(until, travelled + unitsAfterLastDoor);

        void Roll(double arrivalBeat, double totalDistance)
        {
            double beats = arrivalBeat - startBeat;
            foreach (Actor house in houses) house.Go(startBeat, beats, house.At(from).X - totalDistance, ease: "Linear");
            foreach (Actor wheel in stage.All("round-wheel"))
            {
                wheel.Go(startBeat, turn: 0);
                wheel.Go(startBeat + 0.01, beats - 0.01, turn: -wheelDegPerUnit * (totalDistance - travelled), ease: "Linear");
            }
            stage["round-cow"].PlayFrames(startBeat, arrivalBeat, 1, "milk-round/cow-0", "milk-round/cow-1");
            travelled = totalDistance;
        }
    }

    /// <summary>The cow leaves two bottles for two knocks. Soon a light goes on, somebody looks out, and a cat follows.</summary>
    private static void Deliver(Stage stage, int door, double beat)
    {
        string name = $"{StreetOf(beat)}-door-{door}";
        stage["round-cow"].Go(beat, picture: "milk-round/cow-stop");
        stage[name + "-milk"].Go(beat, opacity: 100, isEssential: true);
        stage[name + "-light"].Go(beat + 1, 0.3, opacity: 62, isEssential: true);
        stage[name + "-window"].Go(beat + 1, 0.3, opacity: 50, isEssential: true);
        stage[name + "-shade"].Go(beat + 1.5, 0.5, opacity: 100, isEssential: true);
        Actor cat = stage[$"cat-{door + 1}"];
        cat.Go(beat + 0.5, x: cat.At(beat).X - 5);
        cat.Go(beat + 0.5, 0.3, opacity: 100, isEssential: true);
        cat.Go(beat + 0.52, 1.5, cat.At(beat).X, ease: "OutSine");
    }

    /// <summary>In the yard, while the planets are in an open field, the cats drink in turn, one on each beat.</summary>
    private static void Rest(Stage stage)
    {
        foreach ((int i, Actor cat) in stage.All("laps").Index())
        {
            double home = cat.At(YardBeat).Y, first = YardBeat + i;
            stage.Repeat(first, LastVerseBeat, BarBeats, () =>
            {
                cat.Go(first, 0.3, y: home + 0.25, turn: 5, ease: "OutQuad");
                cat.Go(first + 0.9, 0.4, y: home, turn: 0);
            });
        }
    }

    /// <summary>The cats walk behind the cow. At the end they sit down, and she looks back at them.</summary>
    private static void CountCats(Stage stage)
    {
        string[] colors = ["black", "ginger", "grey"];
        foreach ((int i, Actor cat) in stage.All("cat").Index())
        {
            string color = colors[i % colors.Length];
            foreach ((double from, double until) in new[] { (0, YardBeat), (LastVerseBeat, EndBeat) })
                cat.PlayFrames(from, until, 1, $"cats/{color}-walk-{i % 2}", $"cats/{color}-walk-{1 - i % 2}");
            cat.Go(EndBeat + 0.5 * i, picture: $"cats/{color}-sits", isEssential: true);
        }
        foreach (Actor part in stage.All("round"))
            part.Go(EndBeat + 1, width: -part.At(EndBeat).Width, x: 2 * stage["round-bike"].At(EndBeat).X - part.At(EndBeat).X);
    }
}
