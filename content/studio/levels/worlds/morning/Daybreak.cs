namespace Tessaroon.Studio;

/// <summary>
/// The picture of 12-X: the sign GOOD NIGHT goes out, and the street of 12-2 wakes up, until GOOD MORNING hangs over it and the
/// child of 1-1 looks out of a window. <see cref="MorningLetters"/> brings the letters, <see cref="NightCompany"/> the figures.
/// </summary>
internal static class Daybreak
{
    public const double BarBeats = 4, EndBeat = 232;
    private const double SixBarsBeats = 24, FirstKnockBeat = 48, CatArrivalBeat = 192, WindowOpeningBeat = 200;

    public static void Play(Stage stage)
    {
        stage.Add("12/main");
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
        const double firstBeat = 4, apartBeats = 3, pulledUp = 28.5, above = 14;
        double beat = firstBeat;
        foreach (string sign in new[] { "good", "night" })
        {
            Actor glow = stage[sign + "-glow"];
            Actor[] letters = [.. stage.All(sign).Where(actor => actor != glow)];
            foreach ((int i, Actor letter) in letters.Index())
            {
                letter.Go(beat, opacity: 12);
                letter.Go(beat + 0.1, opacity: 60);
                letter.Go(beat + 0.25, 0.3, opacity: 0, isEssential: true);
                glow.Go(beat, 0.5, opacity: glow.At(0).Opacity * (letters.Length - 1 - i) / letters.Length, isEssential: true);
                beat += apartBeats;
            }
            stage[sign].Go(pulledUp, 1.6, y: above, ease: "InQuad");
        }
        Actor rope = stage["rope"];
        rope.Go(pulledUp, y: above, opacity: rope.At(EndBeat).Opacity);
        rope.Go(pulledUp + 0.5, 1.5, y: rope.At(EndBeat).Y, ease: "OutBack");
    }

    /// <summary>A beat after the knocks at each of the first three doors, the windows of one more house light up.</summary>
    private static void Knock(Stage stage)
    {
        int[] panes = [1, 2, 5];
        foreach ((int i, Stage.Step door) in DoorsOf(stage).Index().Take(panes.Length)) stage[$"panes-{panes[i]}"].Go(door.SongBeat + 1, 0.3, opacity: 36);
    }

    public static IEnumerable<Stage.Step> DoorsOf(Stage stage) =>
        stage.MultitapSteps.Where(static door => door.SongBeat is >= FirstKnockBeat and < FirstKnockBeat + 4 * BarBeats);

    /// <summary>Every six bars the cat leaps to the next roof, and at last onto the clothes line, as the last letter.</summary>
    private static void GoHome(Actor cat)
    {
        for (double beat = FirstKnockBeat; beat < CatArrivalBeat; beat += SixBarsBeats) Leap(cat, beat, cat.At(beat + 2 * BarBeats));
        Leap(cat, CatArrivalBeat, cat.At(CatArrivalBeat - 1) with { X = 12, Y = 6 });
    }

    private static void Leap(Actor cat, double landsOn, ActorState goal)
    {
        const double beats = 1;
        double from = landsOn - beats, top = Math.Max(cat.At(from).Y, goal.Y) + 1;
        cat.Go(from, picture: "cats/black-walk-0");
        cat.Go(from, beats, goal.X, ease: "Linear", isEssential: true);
        cat.Go(from, beats / 2, y: top, ease: "OutQuad");
        cat.Go(from + beats / 2, beats / 2, y: goal.Y, ease: "InQuad", isEssential: true);
        cat.Go(landsOn, picture: "cats/black-sits");
    }

    /// <summary>The shutters open, and the child waves. Its hand is the last thing that moves.</summary>
    private static void OpenWindow(Stage stage)
    {
        foreach (Actor shutter in stage.All("shutter"))
            shutter.Go(WindowOpeningBeat, 0.8, width: shutter.At(EndBeat).Width, ease: "OutBack", isEssential: true);
        stage["child"].PlayFrames(WindowOpeningBeat + 1, EndBeat + 3 * BarBeats, 1, "good-morning/child-1", "good-morning/child-0");
    }
}
