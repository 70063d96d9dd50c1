/*
 * Builds a model of planets around a lamp and drives it with the lines of the song. Play adds an
 * orbit, an arm and a planet for each table row, invisible at first, and fades them in at their
 * moments. TurnPlanets then schedules the rotation, and LightPlanets the brightness up to the
 * finale. The three meet only in the tags, which end in the index of the row, so a new row is
 * picked up by all of them but also needs a chorus line to appear with.
 */
namespace Tessaroon.Studio;

/// <summary>
/// The orrery on the clockwork of 1-X: a lamp, and planets on arms. The first four appear while the wheels tick, two bars apart,
/// the others with one chorus each. They stay dark until the end of the path.
/// </summary>
internal static class Orrery
{
    /// <summary>
    /// Indices into the list of lines that SmallOrreryLevel passes to CreateStage. They must change
    /// together with that list.
    /// </summary>
    private const int RunsLine = 1, CalmLine = 2, ClimbLine = 3, ChorusLine = 4;
    private const double ArmOpacity = 12, RingOpacity = 7;
    private const string Amber = "ffcf78", Cream = "f6ecd8";
    private static readonly (double X, double Y) lamp = (0, -3.4);

    /// <summary>
    /// The planets from the lamp outwards: orbit in view units, size in percent, colours before and after the last tile, starting
    /// angle and speed.
    /// </summary>
    private static readonly (double Radius, double Size, string Dark, string Lit, double StartDeg, double DegPerBeat)[] planets =
    [
        (4.2, 10, "66443c", "e8a070", 60, 8), (6.2, 15, "2e5a5c", "8fd0b8", -80, 6.5), (8.4, 19, "6a4a34", "e8c070", 25, 5),
        (10.6, 14, "643a54", "d88ca8", -40, 4.2), (12.6, 34, "54447c", "b8a0e8", 75, 3.4), (14.6, 17, "3e5a40", "90c878", -65, 2.8),
        (16.4, 22, "683c38", "e88c70", 5, 2.3), (18.2, 13, "465474", "c8d8f0", -20, 2),
    ];

    /// <summary>A planet that is lit from below, by the lamp.</summary>
    private static readonly PaperPicture globe = new("globe", "")
    {
        Layers = [("b0a8c0", SvgPath.Disc(50, 50, 48)), ("ffffff", "M2 50A48 48 0 0 0 98 50Q50 8 2 50Z")],
    };
    /// <summary>
    /// The circle has a radius of 49 in a picture 100 wide, so it fills 98 percent of the width.
    /// Play makes up for that.
    /// </summary>
    private static readonly PaperPicture orbit = new("orbit", "") { Lines = "M50 1A49 49 0 1 0 50 99A49 49 0 1 0 50 1", PenWidth = 0.4f };

    public static readonly PaperPicture[] Pictures = [globe, orbit, CommonPictures.Disc, CommonPictures.Beam];

    public static void Play(Stage stage)
    {
        const int earlyPlanetCount = 4;
        const double lampBeat = 30, firstRunBeat = 32, twoBars = 8;
        for (int i = 0; i < planets.Length; i++)
        {
            (double radius, double size, string dark, _, double startDeg, _) = planets[i];
            string picture = i == 4 ? "ringed" : "globe";
            // The factor 2.04 is about 2 / 0.98: diameter instead of radius, enlarged for the
            // margin of the picture. For radius 4.2 this gives 8.57 units, of which the circle
            // takes 8.4.
            stage.Add($"orbit{i}", "orbit", lamp.X, lamp.Y, stage.PercentFor(2.04 * radius), Cream, 0, depth: 110);
            // The centre sits at half the radius and the length is the whole radius, so the arm
            // reaches from the lamp to the planet. Both share a "turn" tag and rotate as one, but
            // fade by separate tags.
            stage.AddWithPivot($"arm{i} turn{i}", "beam", lamp, radius / 2, startDeg, 1.2, Amber, 0, stage.PercentFor(radius), depth: 109);
            stage.AddWithPivot($"planet{i} turn{i}", picture, lamp, radius, startDeg, size, dark, 0, depth: 108);
            int first = i < earlyPlanetCount ? stage.StepAt(firstRunBeat + twoBars * i).Before.Tile
                : stage.FirstTileOf(ChorusLine + i - earlyPlanetCount);
            stage.Fade(first, $"orbit{i}", 2, RingOpacity);
            stage.Fade(first, $"arm{i}", 1, ArmOpacity);
            stage.Fade(first, $"planet{i}", 1, 100);
        }
        stage.Add("shine", "glow", lamp.X, lamp.Y, 160, Amber, 0, depth: 111);
        stage.Add("lamp", "disc", lamp.X, lamp.Y, 20, "6c4630", 0, depth: 106);
        // Same place and size as the lamp, so fading it in makes the lamp seem to burn.
        stage.Add("flame", "disc", lamp.X, lamp.Y, 20, Amber, 0, depth: 105);
        stage.Fade(stage.StepAt(lampBeat).Before.Tile, "lamp", 1, 100);
        TurnPlanets(stage);
        LightPlanets(stage);
    }

    private static void TurnPlanets(Stage stage)
    {
        // Running total of orbit time. Turn takes the whole angle since the start, so Go has to be
        // called in the order of the song.
        double beats = 0;
        // Each tick adds two beats of travel but lasts only one, which gives a jerk and a rest.
        // The innermost planet reaches -16 degrees, then -32.
        foreach (Stage.Step step in stage.Steps.Where(static step => step.Line == RunsLine && step.IsOnEvery(4))) Go(step.Tile, 2, 1, "OutBack");
        // Travel equals duration here, so the planets glide at exactly their speed from the table,
        // through the last line too. The lines between runs and choruses add nothing.
        for (int line = ChorusLine; line <= stage.Steps[^1].Line; line++)
            Go(stage.FirstTileOf(line), stage.LineBeats(line), stage.LineBeats(line), "Linear");

        void Go(int tile, double addedBeats, double turnBeats, string ease)
        {
            beats += addedBeats;
            for (int i = 0; i < planets.Length; i++) stage.Turn(tile, $"turn{i}", turnBeats, -planets[i].DegPerBeat * beats, ease);
        }
    }

    private static void LightPlanets(Stage stage)
    {
        int end = stage.Steps[^1].Tile;
        stage.Fade(stage.FirstTileOf(CalmLine), "shine", 4, 10);
        stage.Fade(stage.FirstTileOf(ClimbLine), "shine", 24, 24);
        stage.Fade(stage.FirstTileOf(ChorusLine), "flame", 1, 35);
        stage.ScaleTo(stage.FirstTileOf(ChorusLine), "shine", 2, 240);
        for (int i = 0; i < planets.Length; i++)
        {
            // The light spreads outwards: planet 0 starts at once and planet 7 after 1.75 beats.
            // Arms and orbits use the same delays to keep up with their planets.
            stage.Tint(end, $"planet{i}", 2, planets[i].Lit, delayBeats: 0.25 * i);
            stage.Fade(end, $"arm{i}", 2, 50, delayBeats: 0.25 * i);
            stage.Fade(end, $"orbit{i}", 2, 25, delayBeats: 0.25 * i);
        }
        stage.Fade(end, "flame", 1, 100);
        stage.Tint(end, "clockwork", 2, "86704e");
        stage.Fade(end, "shine", 2, 50);
    }
}
