namespace Tessaroon.Studio;

/// <summary>
/// The picture of T3-1. The path leads over a beach and the water to an island, where somebody is already waiting.
/// </summary>
internal static class IslandBeach
{
    private const double FieldBeat = 16, HomeBeat = 48, LastNoteBeat = 64, EndBeat = 72;

    public static void Play(Stage stage)
    {
        stage.Add("T3/sub1");
        Hop(stage, "waving", 0, FieldBeat, 4, 0.3);
        Hop(stage, "waving", FieldBeat, HomeBeat, 4, 0.4);
        Hop(stage, "winner", HomeBeat, LastNoteBeat, 4, 0.5);
        Scuttle(stage, 0, FieldBeat);
        Scuttle(stage, HomeBeat, LastNoteBeat);
        foreach ((int i, Actor wave) in stage.All("wave").Index()) wave.Sway(FieldBeat, HomeBeat, 4, x: i % 2 == 0 ? 0.3 : -0.3);
        // One more lamp lights up on each beat.
        foreach ((int i, Actor lamp) in stage.All("lamp").Index())
            lamp.Go(HomeBeat + i, color: (i % 3) switch { 0 => "ffc857", 1 => "ff8fab", _ => "5fe0b0" }, isEssential: true);

        // The road on the sign is no longer crossed out.
        stage["sign"].Go(LastNoteBeat, picture: "no-road/sign-open", isEssential: true);
        stage["wheel"].Go(LastNoteBeat, EndBeat - LastNoteBeat, turn: -72, ease: "InOutSine");
        Hop(stage, "winner", LastNoteBeat, EndBeat, 2, 1.4);
    }

    private static void Hop(Stage stage, string name, double from, double until, double everyBeats, double height)
    {
        Actor jumper = stage[name];
        double ground = jumper.At(from).Y;
        stage.Repeat(from, until, everyBeats, () =>
        {
            jumper.Go(from, 0.4, y: ground + height, ease: "OutQuad");
            jumper.Go(from + 0.42, 0.4, y: ground, ease: "InQuad");
        });
    }

    /// <summary>The crab takes four steps to the left and four back, one on each beat.</summary>
    private static void Scuttle(Stage stage, double from, double until)
    {
        const double step = 0.7;
        const int steps = 4;
        Actor crab = stage["crab"];
        double home = crab.At(from).X;
        stage.Repeat(from, until, 2 * steps, () =>
        {
            for (int i = 0; i < 2 * steps; i++)
                crab.Go(from + i, 0.5, x: home - step * (i < steps ? i + 1 : 2 * steps - 1 - i), picture: i % 2 == 0 ? "crab/run-0" : "crab/rest", ease: "OutQuad");
        });
    }
}
