namespace Tessaroon.Studio;

/// <summary>
/// The wheels and the column below the orrery of 1-X. They appear one by one with the bars, and turn like the song: by a tooth on
/// strong beats, not at all in the quiet verse, by a tooth with each note of the climb, and without a stop in the choruses.
/// </summary>
internal static class Clockwork
{
    /// <summary>The wheels in order of appearance. Neighbours mesh. Only wide screens show the outermost ones.</summary>
    private static readonly (int Teeth, double X, double Y)[] wheels =
    [
        (24, -23.4, -10.6), (12, -17.3, -9), (24, -11.2, -10.6), (12, -5.1, -9), (18, 0, -10.2), (12, 5.1, -9), (24, 11.2, -10.6),
        (12, 17.3, -9), (24, 23.4, -10.6),
    ];
    private const double UnitsPerTooth = 0.175, PitchRadius = 42;

    private static readonly PaperPicture column = new("column", "M44 0H56V74Q58 86 72 90V100H28V90Q42 86 44 74Z", "M38 14H62V20H38ZM40 62H60V68H40Z");

    public static readonly PaperPicture[] Pictures = [Wheel(12), Wheel(18), Wheel(24), column];

    public static void Play(Stage stage)
    {
        const double barBeats = 4;
        int bars = wheels.Length - 2;
        string[] woods = ["302c4c", "2a4266", "2b2843", "3f285e", "522b50", "582a46", "5e2b3a", "602d2c", "3a3164"];
        double turnDeg = 0;
        for (int i = 0; i < wheels.Length; i++)
        {
            (int teeth, double x, double y) = wheels[i];
            if (i > 0) turnDeg = MeshedTurnDeg(wheels[i - 1], turnDeg, wheels[i]);
            double size = stage.PercentFor(100 * UnitsPerTooth * teeth / PitchRadius);
            stage.AddWithPivot($"clockwork wheel{i}", $"wheel{teeth}", (x, y), 0, turnDeg, size, woods[0], 0, depth: 106);
            stage.Fade(stage.StepAt(barBeats * Math.Clamp(i - 1, 0, bars - 1)).Before.Tile, $"wheel{i}", 1, 100);
        }
        stage.Add("clockwork column", "column", 0, -6.9, 56, woods[0], 0, 70, depth: 107);
        stage.Fade(stage.StepAt(barBeats * bars).Before.Tile, "column", 2, 100);
        for (int line = 1; line < woods.Length; line++) stage.Tint(stage.FirstTileOf(line), "clockwork", 4, woods[line]);
        TurnWheels(stage);
    }

    private static void TurnWheels(Stage stage)
    {
        const int calmLine = 2, climbLine = 3;
        double teeth = 0;
        foreach (Stage.Step step in stage.Steps)
            if (step.Line < calmLine && step.IsOnEvery(2) || step.Line == climbLine) Go(step, 1, 0.5, "OutBack");
        // The wheels turn a little faster in each chorus.
        for (int line = climbLine + 1; line <= stage.Steps[^1].Line; line++)
            Go(stage.Steps.First(step => step.Line == line), stage.LineBeats(line) * (0.5 + 0.1 * (line - climbLine)), stage.LineBeats(line),
                "Linear");

        void Go(Stage.Step step, double addedTeeth, double beats, string ease)
        {
            teeth += addedTeeth;
            for (int i = 0; i < wheels.Length; i++)
                stage.Turn(step.Tile, $"wheel{i}", beats, (i % 2 == 0 ? -360 : 360) * teeth / wheels[i].Teeth, ease);
        }
    }

    /// <summary>The angle of the next wheel at which its gaps meet the teeth of this one.</summary>
    private static double MeshedTurnDeg((int Teeth, double X, double Y) wheel, double turnDeg, (int Teeth, double X, double Y) next)
    {
        double directionDeg = Math.Atan2(next.Y - wheel.Y, next.X - wheel.X) * 180 / Math.PI, pitch = 360.0 / wheel.Teeth,
            nextPitch = 360.0 / next.Teeth;
        double past = (directionDeg - 90 - turnDeg) / pitch;
        return (directionDeg + 90 + (past - Math.Floor(past) + 0.5) * nextPitch) % nextPitch;
    }

    private static PaperPicture Wheel(int teeth)
    {
        const double toothHeightFactor = 58, hub = 7, disc = 33;
        string holes = string.Concat(Enumerable.Range(0, 5).Select(static i => Math.SinCos(Math.Tau * i / 5))
            .Select(static direction => SvgPath.Disc(50 + 20 * direction.Sin, 50 - 20 * direction.Cos, 7)));
        string rim = SvgPath.Gear(teeth, PitchRadius - toothHeightFactor / teeth, PitchRadius + toothHeightFactor / teeth)
            + SvgPath.Disc(50, 50, disc);
        return new PaperPicture($"wheel{teeth}", rim + SvgPath.Disc(50, 50, hub), SvgPath.Disc(50, 50, disc) + holes + SvgPath.Disc(50, 50, hub));
    }
}
