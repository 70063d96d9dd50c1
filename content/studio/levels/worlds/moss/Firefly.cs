namespace Tessaroon.Studio;

/// <summary>The picture of 5-1: a third firefly sleeps in a lantern flower, and wakes up when a third planet joins.</summary>
internal static class Firefly
{
    private const double Opens = 19, SecondVerse = 20, LastVerse = 40, End = 50;
    /// <summary>The fireflies that take turns, in order: two in the first and the last verse, three in the second.</summary>
    private static readonly string[] left = ["coral", "blue"], all = ["coral", "green", "blue"];

    public static void Play(Stage stage)
    {
        stage.Hang("5/sub1");
        Undergrowth.Sway(stage, "far", End + 10);
        Fly(stage);
        Wake(stage);
        Bow(stage, 36.3, 1.7, 5);
        Bow(stage, 44.2, 1.2, 0);
        GoToBed(stage);
        // The light wakes the toadstools, and they can't sit still either.
        foreach (string color in all) stage[$"hat-{color}"].Run(SecondVerse, End, 2, $"fairy-ring/{color}-1", $"fairy-ring/{color}-0");
    }

    /// <summary>With each press, the next firefly flies to the height of the note, and hangs there until its next turn.</summary>
    private static void Fly(Stage stage)
    {
        stage["green"].Go(Opens - 1, x: 10.4, y: 4.9);
        foreach (Stage.Step step in stage.Steps.Where(static step => step.SongBeat < End))
        {
            string[] flies = step.Line == 1 ? all : left;
            Thing fly = stage[flies[step.Tile % flies.Length]];
            double beat = step.SongBeat, homeX = fly.At(beat).X;
            double rise = (step.Note.Key - 74) / 4.0;
            fly.Go(beat, 0.5, homeX + 0.3 * rise, 5 + rise, turn: 4 * rise, picture: $"lantern-flower/fly-{fly.Name}-1", ease: "OutQuad");
            fly.Go(beat + 0.25, picture: $"lantern-flower/fly-{fly.Name}-0");
        }
    }

    private static void Wake(Stage stage)
    {
        for (double beat = Opens - 3; beat < Opens; beat++)
        {
            Spread(stage, beat, 0.15, 3, 1, "OutQuad");
            Spread(stage, beat + 0.2, 0.5, 0, 1, "OutBack");
        }
        Spread(stage, Opens, 1, 24, 0.42, "OutBack", stays: true);
        stage["light"].Go(Opens, 0.5, opacity: 100);
        stage["asleep"].Go(Opens, 0.3, opacity: 0);
    }

    /// <summary>Lowers the flower where the path climbs through its place; a depth of 0 raises it again.</summary>
    private static void Bow(Stage stage, double beat, double beats, double depth)
    {
        foreach (string part in new[] { "stalk", "shine", "petal-back", "light", "petal-left", "petal-right", "petal-front", "asleep", "cap" })
            stage[part].Go(beat, beats, y: stage[part].At(beat).Y - depth, stays: true);
    }

    /// <summary>At the end the green firefly slips into the flower and closes it. The others sit down on the ferns.</summary>
    private static void GoToBed(Stage stage)
    {
        Spread(stage, LastVerse, 2, 11, 0.8, "InOutSine", stays: true);
        Thing green = stage["green"];
        green.Go(LastVerse - 3.9, 0.8, 14.6, 4);
        green.Go(LastVerse - 3.1, 1.2, 10.8, -3.4, stays: true);
        green.Go(LastVerse + 4.4, 1.2, 14, 4.4, stays: true);
        green.Go(End, 1, 10.4, 5, size: -0.6, turn: 0, stays: true);
        green.Go(End + 0.8, 0.4, opacity: 0, stays: true);
        Spread(stage, End + 0.8, 1.2, 0, 1, "OutBack", stays: true);
        stage["asleep"].Go(End + 1, 0.5, opacity: 100, stays: true);
        stage["shine"].Go(End + 0.8, 1, opacity: 75, stays: true);
        stage["shine"].Go(End + 2, 6, opacity: 30);
        stage["coral"].Go(End, 2, -12.4, -3.2, size: 0.8, turn: 0, stays: true);
        stage["blue"].Go(End + 0.5, 2, -9.4, -2.2, size: 0.8, turn: 0, stays: true);
    }

    private static void Spread(Stage stage, double beat, double beats, double deg, double frontHeight, string ease, bool stays = false)
    {
        stage["petal-left"].Go(beat, beats, turn: -deg, ease: ease, stays: stays);
        stage["petal-right"].Go(beat, beats, turn: deg, ease: ease, stays: stays);
        if (stays) stage["petal-front"].Go(beat, beats, height: frontHeight, ease: ease, stays: true);
    }
}
