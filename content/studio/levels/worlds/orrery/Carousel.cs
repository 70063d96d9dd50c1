namespace Tessaroon.Studio;

/// <summary>
/// The merry-go-round below the path of 1-3. It turns like the planets, and as fast: twirls turn the horses round, unless they
/// follow each other quickly, and quick lines make them gallop. Each new line but the last lights two more lamps above. From the
/// middle of the level on, figures from this world's levels ride by.
/// </summary>
internal static class Carousel
{
    private const string Amber = "ffcf78", Brass = "c89858", Leather = "c86858", Wood = "6a2c26", Cloth = "a04c3c";
    private const int HorseCount = 24;
    private const double HorseSize = 42;
    /// <summary>The merry-go-round's middle is far below the view, so that the horses stand nearly upright.</summary>
    private const double Radius = 36, MiddleY = -43.4, DegPerBeat = 4;

    private static readonly PaperPicture
        horse = new("horse", "")
        {
            Layers =
            [
                (Brass, "M46.5 0H51.5V100H46.5Z"), ("f0d8c0", "M22 52Q6 46 3 76Q14 74 22 62Z"),
                ("d8b8a0", "M22 60L14 74L4 84L9 89L22 80L34 66ZM62 66L70 80L66 93L73 94L79 78L74 62Z"),
                ("fff0dc", "M20 54Q32 44 58 47Q64 42 67 30Q70 18 82 17L86 11L88 19L97 33Q96 40 89 39L80 36Q82 54 76 62Q70 69 60 68L72 84L68 90L54 71"
                    + "L36 69L32 82L20 92L15 87L25 76L22 66Z"),
                (Leather, "M62 46Q58 24 82 15Q74 24 73 34Q72 44 62 46Z"), (Leather, "M38 45Q48 50 59 46L57 60Q47 64 39 60Z"),
                ("5a2c34", SvgPath.Disc(84.5, 26, 2)),
            ],
        },
        rim = new("rim", "M0 59A389 389 0 0 1 400 59V64A389 389 0 0 0 0 64Z", "M0 59A389 389 0 0 1 400 59V100H0Z") { AspectRatio = 4 },
        drum = new("drum", "")
        {
            Layers =
            [
                ("ffffff", "M0 0H100V100H0Z"), ("c0a8a8", "M0 0H6V100H0ZM94 0H100V100H94ZM34.5 0H36V100H34.5ZM64 0H65.5V100H64ZM0 62H100V64H0ZM0 78H100V79H0Z"),
            ],
        },
        mirrors = new("mirrors", "")
        {
            Layers =
            [
                ("ffd890", Mirror(20, 22) + Mirror(50, 22) + Mirror(80, 22)), ("8c7cb8", Mirror(20, 17.6) + Mirror(50, 17.6) + Mirror(80, 17.6)),
                ("d8d0f0", Glint(20) + Glint(50) + Glint(80)),
            ],
        },
        canopy = new("canopy", AlternateScallops(0), AlternateScallops(1)) { AspectRatio = 4 };

    public static readonly PaperPicture[] Pictures = [horse, rim, drum, mirrors, canopy, CommonPictures.Disc];

    public static void Play(Stage stage)
    {
        const int slowLine = 4, againLine = 5;
        stage.Add("rim", "rim", 0, MiddleY + Radius - 4.3, 104, Wood, 100, depth: 105);
        // Add another piece of the canopy on each side, for very wide windows.
        foreach (double x in (double[])[-37.04, 0, 37.04]) stage.Add("canopy", "canopy", x, 10.2, 104, Cloth, 40, 36, depth: 109);
        stage.Add("drum", "drum", 0, 0, 140, Cloth, 34, 230, depth: 111);
        stage.Add("mirrors", "mirrors", 0, 3.4, 140, "ffffff", 28, 230, depth: 110);
        Paint(slowLine, "3a2860", "6a50a0");
        Paint(againLine, Wood, Cloth);
        AddHorses(stage);
        double deg = 0;
        foreach ((double from, double to, bool isCounterclockwise) in Rounds(stage)) deg = TurnHorses(stage, from, to, isCounterclockwise, deg);
        foreach ((Stage.Step step, double beat, double after) in stage.RegularBeats(1))
            for (int side = 0; side < 2; side++)
                stage.Move(step.Tile, $"side{side}", step.Pace, 0, ((int)beat + side) % 2 == 0 ? 0.25 : -0.15, delayBeats: after);
        LightLamps(stage);

        void Paint(int line, string wood, string cloth)
        {
            stage.Tint(stage.FirstTileOf(line), "rim", 4, wood);
            stage.Tint(stage.FirstTileOf(line), "canopy", 4, cloth);
            stage.Tint(stage.FirstTileOf(line), "drum", 4, cloth);
        }
    }

    /// <summary>Every fourth horse is there from the start, the others join with the second and the third line.</summary>
    private static void AddHorses(Stage stage)
    {
        string[] colors = ["e8b48c", "c890a8", "a8a0d0", "d8b070"];
        // Figures on horses that are in view at the end.
        (int HorseIndex, string Picture, double Size, double Above)[] riders =
            [(18, "frog", 19, 3.1), (19, "rider", 34, 3.1), (20, "bear", 24, 2.8), (21, "frog", 19, 3.1)];
        for (int i = 0; i < HorseCount; i++)
        {
            int line = i % 4 == 0 ? 0 : i % 4 == 2 ? 1 : 2;
            string tags = $"wheel horses side{i % 2} line{line}", color = colors[i % colors.Length];
            stage.AddWithPivot(tags, "horse", (0, MiddleY), Radius + 1.6, 360.0 * i / HorseCount, HorseSize, color, line == 0 ? 100 : 0, depth: 107);
        }
        foreach ((int horseIndex, string picture, double size, double above) in riders)
            stage.AddWithPivot($"wheel side{horseIndex % 2}", picture, (0, MiddleY), Radius + above, 360.0 * horseIndex / HorseCount, size, "ffffff",
                100, depth: 106);
        for (int line = 1; line < 3; line++) stage.Fade(stage.FirstTileOf(line), $"line{line}", 2, 100);
    }

    /// <summary>The lamps light up from the outside in, a pair with each new line of the song but the last.</summary>
    private static void LightLamps(Stage stage)
    {
        const int pairs = 8;
        const double apart = 1.852, low = 8.5;
        for (int i = 0; i < pairs; i++)
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                double x = side * apart * (pairs + 1 - i);
                stage.Add($"lamp{i}", "disc", x, low, 3.4, Amber, 25, depth: 106);
                stage.Add($"shine{i}", "glow", x, low, 24, Amber, 0, depth: 108);
            }
        for (int i = 0; i < pairs; i++)
        {
            stage.Fade(stage.FirstTileOf(i + 1), $"lamp{i}", 0.3, 75);
            stage.Fade(stage.FirstTileOf(i + 1), $"shine{i}", 0.3, 40);
        }
    }

    /// <summary>The stretches between twirls. If twirls follow each other quickly, the wheel keeps its direction.</summary>
    private static IEnumerable<(double From, double To, bool IsCounterclockwise)> Rounds(Stage stage)
    {
        const double minTwirlGapBeats = 2;
        double end = stage.Steps[^1].SongBeat + 8, from = 0;
        double[] twirlBeats = [.. stage.TwirlSteps.Select(static step => step.SongBeat), end];
        bool isCounterclockwise = false;
        for (int i = 0; i < twirlBeats.Length - 1; i++)
        {
            bool turnsBack = i % 2 == 0;
            if (twirlBeats[i + 1] - twirlBeats[i] < minTwirlGapBeats || turnsBack == isCounterclockwise) continue;
            yield return (from, twirlBeats[i], isCounterclockwise);
            (from, isCounterclockwise) = (twirlBeats[i], turnsBack);
        }
        yield return (from, end, isCounterclockwise);
    }

    private static double TurnHorses(Stage stage, double from, double to, bool isCounterclockwise, double deg)
    {
        (Stage.Step step, double after) = stage.StepAt(from);
        stage.StretchTo(step.Tile, "horses", 0.3, isCounterclockwise ? -HorseSize : HorseSize, HorseSize);
        // Lines have their own pace, and the merry-go-round follows it.
        Stage.Step[] ridden = [.. stage.Steps.Where(step => step.SongBeat >= from && step.SongBeat < to)];
        for (int first = 0, i = 0; i < ridden.Length; i++)
        {
            if (i + 1 < ridden.Length && ridden[i + 1].Pace == ridden[first].Pace) continue;
            double beats = ridden[first].Pace * (Math.Min(to, ridden[i].SongBeat + ridden[i].Note.Beats) - ridden[first].SongBeat);
            deg += (isCounterclockwise ? 1 : -1) * DegPerBeat * beats;
            stage.Turn(ridden[first].Tile, "wheel", beats, deg, "Linear");
            first = i + 1;
        }
        return deg;
    }

    /// <summary>The outline of a mirror. Its picture gets stretched in height.</summary>
    private static string Mirror(double x, double breadth) => FormattableString.Invariant(
        $"M{x - breadth / 2} 40A{breadth / 2} {0.42 * breadth} 0 1 0 {x + breadth / 2} 40A{breadth / 2} {0.42 * breadth} 0 1 0 {x - breadth / 2} 40Z");

    private static string Glint(int x) => $"M{x - 6} 42L{x + 2} 34H{x + 5}L{x - 5} 44Z";

    /// <summary>Every second scallop of the canopy.</summary>
    private static string AlternateScallops(int first) =>
        string.Concat(Enumerable.Range(0, 10).Select(i => 40 * i + 20 * first).Select(static x => $"M{x} 0H{x + 20}V70A10 22 0 0 1 {x} 70Z"));
}
