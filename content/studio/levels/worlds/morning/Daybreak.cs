namespace Tessaroon.Studio;

/// <summary>
/// The picture of 12-X: the sign GOOD NIGHT goes out, and the street of 12-2 wakes up, until GOOD MORNING hangs over it and the
/// child of 1-1 looks out of a window. <see cref="MorningLetters"/> brings the letters, <see cref="NightCompany"/> the figures.
/// </summary>
internal static class Daybreak
{
    public const double BarBeats = 4, End = 232;
    private const double SixBars = 24, Knocks = 48, CatArrives = 192, WindowOpens = 200;

    public static void Play(Stage stage)
    {
        stage.Hang("12/main");
        SayGoodNight(stage);
        MorningLetters.Arrive(stage);
        NightCompany.PassBy(stage);
        NightCompany.Gather(stage);
        Knock(stage);
        GoHome(stage["cat"]);
        OpenWindow(stage);
    }

    /// <summary>The letters go out three beats apart. Then both signs are pulled up, and a clothes line comes down.</summary>
    private static void SayGoodNight(Stage stage)
    {
        const double first = 4, apart = 3, pulledUp = 28.5, above = 14;
        double beat = first;
        foreach (string sign in new[] { "good", "night" })
        {
            Thing glow = stage[sign + "-glow"];
            Thing[] letters = [.. stage.All(sign).Where(thing => thing != glow)];
            foreach ((int i, Thing letter) in letters.Index())
            {
                letter.Go(beat, opacity: 12);
                letter.Go(beat + 0.1, opacity: 60);
                letter.Go(beat + 0.25, 0.3, opacity: 0, stays: true);
                glow.Go(beat, 0.5, opacity: glow.At(0).Opacity * (letters.Length - 1 - i) / letters.Length, stays: true);
                beat += apart;
            }
            stage[sign].Go(pulledUp, 1.6, y: above, ease: "InQuad");
        }
        Thing rope = stage["rope"];
        rope.Go(pulledUp, y: above, opacity: rope.At(End).Opacity);
        rope.Go(pulledUp + 0.5, 1.5, y: rope.At(End).Y, ease: "OutBack");
    }

    /// <summary>A beat after the knocks at each of the first three doors, the windows of one more house light up.</summary>
    private static void Knock(Stage stage)
    {
        int[] panes = [1, 2, 5];
        foreach ((int i, Stage.Step door) in DoorsOf(stage).Index().Take(panes.Length)) stage[$"panes-{panes[i]}"].Go(door.SongBeat + 1, 0.3, opacity: 36);
    }

    public static IEnumerable<Stage.Step> DoorsOf(Stage stage) => stage.Doors.Where(static door => door.SongBeat is >= Knocks and < Knocks + 4 * BarBeats);

    /// <summary>Every six bars the cat leaps to the next roof, and at last onto the clothes line, as the last letter.</summary>
    private static void GoHome(Thing cat)
    {
        for (double beat = Knocks; beat < CatArrives; beat += SixBars) Leap(cat, beat, cat.At(beat + 2 * BarBeats));
        Leap(cat, CatArrives, cat.At(CatArrives - 1) with { X = 12, Y = 6 });
    }

    private static void Leap(Thing cat, double landsOn, ThingState goal)
    {
        const double beats = 1;
        double from = landsOn - beats, top = Math.Max(cat.At(from).Y, goal.Y) + 1;
        cat.Go(from, picture: "cats/black-walk-0");
        cat.Go(from, beats, goal.X, ease: "Linear", stays: true);
        cat.Go(from, beats / 2, y: top, ease: "OutQuad");
        cat.Go(from + beats / 2, beats / 2, y: goal.Y, ease: "InQuad", stays: true);
        cat.Go(landsOn, picture: "cats/black-sits");
    }

    /// <summary>The shutters open, and the child waves. Its hand is the last thing that moves.</summary>
    private static void OpenWindow(Stage stage)
    {
        foreach (Thing shutter in stage.All("shutter")) shutter.Go(WindowOpens, 0.8, width: shutter.At(End).Width, ease: "OutBack", stays: true);
        stage["child"].Run(WindowOpens + 1, End + 3 * BarBeats, 1, "good-morning/child-1", "good-morning/child-0");
    }
}
