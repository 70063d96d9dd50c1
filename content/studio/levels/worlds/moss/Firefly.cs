namespace Tessaroon.Studio;

/// <summary>The picture of 5-1: a third firefly sleeps in a lantern flower, and wakes up when a third planet joins.</summary>
internal static class Firefly
{
    private const double OpeningBeat = 19, SecondVerseBeat = 20, LastVerseBeat = 40, EndBeat = 50;
    /// <summary>The fireflies that take turns, in order: two in the first and the last verse, three in the second.</summary>
    private static readonly string[] pair = ["coral", "blue"], all = ["coral", "green", "blue"];

    public static void Play(Stage stage)
    {
        stage.Add("5/sub1");
        Undergrowth.Sway(stage, "far", EndBeat + 10);
        FlyToNotes(stage);
        OpenFlower(stage);
        LowerFlowerBy(stage, 36.3, 1.7, 5);
        LowerFlowerBy(stage, 44.2, 1.2, 0);
        GoToBed(stage);
        // The light wakes the toadstools, and they can't sit still either.
        foreach (string color in all) stage[$"hat-{color}"].PlayFrames(SecondVerseBeat, EndBeat, 2, $"fairy-ring/{color}-1", $"fairy-ring/{color}-0");
    }

    /// <summary>With each press, the next firefly flies to the height of the note, and hangs there until its next turn.</summary>
    private static void FlyToNotes(Stage stage)
    {
        stage["green"].Go(OpeningBeat - 1, x: 10.4, y: 4.9);
        foreach (Stage.Step step in stage.Steps.Where(static step => step.SongBeat < EndBeat))
        {
            string[] flies = step.Line == 1 ? all : pair;
            Actor fly = stage[flies[step.Tile % flies.Length]];
            double beat = step.SongBeat, homeX = fly.At(beat).X;
            double rise = (step.Note.Key - 74) / 4.0;
            fly.Go(beat, 0.5, homeX + 0.3 * rise, 5 + rise, turn: 4 * rise, picture: $"lantern-flower/fly-{fly.Name}-1", ease: "OutQuad");
            fly.Go(beat + 0.25, picture: $"lantern-flower/fly-{fly.Name}-0");
        }
    }

    private static void OpenFlower(Stage stage)
    {
        for (double beat = OpeningBeat - 3; beat < OpeningBeat; beat++)
        {
            SpreadPetals(stage, beat, 0.15, 3, 1, "OutQuad");
            SpreadPetals(stage, beat + 0.2, 0.5, 0, 1, "OutBack");
        }
        SpreadPetals(stage, OpeningBeat, 1, 24, 0.42, "OutBack", isEssential: true);
        stage["light"].Go(OpeningBeat, 0.5, opacity: 100);
        stage["asleep"].Go(OpeningBeat, 0.3, opacity: 0);
    }

    /// <summary>Lowers the flower where the path climbs through its place; a depth of 0 raises it again.</summary>
    private static void LowerFlowerBy(Stage stage, double beat, double beats, double depth)
    {
        foreach (string part in new[] { "stalk", "shine", "petal-back", "light", "petal-left", "petal-right", "petal-front", "asleep", "cap" })
            stage[part].Go(beat, beats, y: stage[part].At(beat).Y - depth, isEssential: true);
    }

    /// <summary>At the end the green firefly slips into the flower and closes it. The others sit down on the ferns.</summary>
    private static void GoToBed(Stage stage)
    {
        SpreadPetals(stage, LastVerseBeat, 2, 11, 0.8, "InOutSine", isEssential: true);
        Actor green = stage["green"];
        green.Go(LastVerseBeat - 3.9, 0.8, 14.6, 4);
        green.Go(LastVerseBeat - 3.1, 1.2, 10.8, -3.4, isEssential: true);
        green.Go(LastVerseBeat + 4.4, 1.2, 14, 4.4, isEssential: true);
        green.Go(EndBeat, 1, 10.4, 5, size: -0.6, turn: 0, isEssential: true);
        green.Go(EndBeat + 0.8, 0.4, opacity: 0, isEssential: true);
        SpreadPetals(stage, EndBeat + 0.8, 1.2, 0, 1, "OutBack", isEssential: true);
        stage["asleep"].Go(EndBeat + 1, 0.5, opacity: 100, isEssential: true);
        stage["shine"].Go(EndBeat + 0.8, 1, opacity: 75, isEssential: true);
        stage["shine"].Go(EndBeat + 2, 6, opacity: 30);
        stage["coral"].Go(EndBeat, 2, -12.4, -3.2, size: 0.8, turn: 0, isEssential: true);
        stage["blue"].Go(EndBeat + 0.5, 2, -9.4, -2.2, size: 0.8, turn: 0, isEssential: true);
    }

    private static void SpreadPetals(Stage stage, double beat, double beats, double deg, double frontHeight, string ease, bool isEssential = false)
    {
        stage["petal-left"].Go(beat, beats, turn: -deg, ease: ease, isEssential: isEssential);
        stage["petal-right"].Go(beat, beats, turn: deg, ease: ease, isEssential: isEssential);
        if (isEssential) stage["petal-front"].Go(beat, beats, height: frontHeight, ease: ease, isEssential: true);
    }
}
