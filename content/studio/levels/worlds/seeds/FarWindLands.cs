namespace Tessaroon.Studio;

/// <summary>
/// The picture of 11-X: a seed flies on, and the lands of the map go by under it, one for eight bars. Whoever has joined the ring flies
/// beside it. At the end all of them sink into a meadow, and flowers open.
/// </summary>
public static class FarWindLands
{
    private const int Snow = 4;

    private static readonly PaperPicture roofs = new("roofs", "M0 100V56L14 40L18 44V30H24V51L28 56V48L46 26L64 48V60L76 46V34H82V48L100 66V100Z");
    private static readonly PaperPicture windows = new("windows", "M10 64H15V72H10ZM32 58H37V66H32ZM54 58H59V66H54ZM72 68H77V76H72ZM88 74H93V82H88Z");
    private static readonly PaperPicture flower = new("flower", "") { Lines = Sketch.Rays(24, 2, 45), Pen = 7 };

    public static readonly PaperPicture[] Pictures =
    [
        SeedsLevels.Seed, SeedsLevels.Stem, SeedsLevels.Hill, SeedsLevels.Moon, roofs, windows, flower, MossLevels.Fern, MossLevels.Mushroom,
        ReefLevels.Water, ReefLevels.Foam, ReefLevels.Coral, KilnLevels.Arch, KilnLevels.Flame, FrostLevels.Mountains, FrostLevels.Snow,
        NeonLevels.Town, NeonLevels.Arrow, NeonLevels.Frame,
    ];

    /// <summary>Something that stands in a land: its picture, its place, width and height, and how far behind.</summary>
    private sealed record Thing(string Picture, double X, double Y, double Width, double Height, string Color, int Depth = 106)
    {
        /// <summary>It answers each bar: it sways, or it shines.</summary>
        public bool Sways { get; init; }
        public bool Shines { get; init; }
    }

    /// <summary>From edge to edge, also of the widest windows.</summary>
    private static IEnumerable<Thing> Row(Thing thing) => new[] { -30.0, -10, 10, 30 }.Select(x => thing with { X = x });

    /// <summary>They stand in the last land as buds.</summary>
    private static readonly (double X, double Y, double Size)[] flowers = [(-6.5, -2.6, 110), (4.5, -4.6, 70), (-14, -4.8, 62), (12.5, -4, 80)];

    private static readonly Thing[][] lands =
    [
        [
            new("fern", -15, -7, 90, 90, "1d4a2a", 108), new("fern", -6, -8, 70, 70, "1d4a2a", 108), new("fern", 3, -7, 90, 90, "1d4a2a", 108),
            new("fern", 13, -8, 80, 80, "1d4a2a", 108), new("mushroom", -11, -7, 70, 70, "8c3044") { Sways = true },
            new("mushroom", 8, -7.4, 90, 90, "2a5a7c") { Sways = true },
        ],
        [
            new("moon", 10, 4.5, 80, 80, "7470a4", 109), .. Row(new("roofs", 0, -6, 240, 110, "10102e", 107)),
            .. Row(new("windows", 0, -6, 240, 110, "ffc857") { Shines = true }),
        ],
        [
            new("sea", 0, -25, 640, 400, "0c6880", 108), new("foam", 0, -25, 640, 400, "5fb8b8", 107),
            new("coral", -13, -7.5, 56, 56, "a85c58") { Sways = true },
            new("coral", -4, -8, 40, 40, "0c3c50") { Sways = true }, new("coral", 11, -7, 70, 70, "a85c58") { Sways = true },
        ],
        [
            new("arch", 0, -5, 130, 110, "5c1a10", 109), new("arch", -14, -6, 90, 90, "4a1810", 109), new("arch", 14, -6, 90, 90, "4a1810", 109),
            new("flame", 0, -6.4, 56, 66, "b8501c", 108) { Shines = true }, new("flame", -14, -7.2, 36, 44, "a04418", 108) { Shines = true },
            new("flame", 14, -7.2, 36, 44, "a04418", 108) { Shines = true },
        ],
        [
            .. Row(new("hills", 0, -3.5, 235, 90, "a4c0de", 109)), .. Row(new("snow", 0, -3.5, 235, 90, "ffffff", 108)),
            .. Row(new("hill", 0, -8, 400, 100, "e4eef6", 107)),
        ],
        [
            .. Row(new("houses", 0, -5, 235, 120, "24144a", 109)),
            new("frame", -9, -5.6, 40, 40, "ff4fd0") { Shines = true }, new("arrow", -9, -5.6, 22, 22, "ffc857") { Shines = true },
            new("frame", 5, -6.4, 34, 46, "2ff3ff") { Shines = true }, new("moon", 5, -6.4, 14, 14, "ff4fd0") { Shines = true },
            new("frame", 14, -4.4, 26, 26, "ff4fd0") { Shines = true },
            new("arrow", 14, -4.4, 15, 15, "2ff3ff") { Shines = true },
        ],
        [
            new("hill", -3, -7.6, 420, 100, "1c5038", 109), new("hill", -15, -9, 340, 90, "28643c", 108), new("hill", 1, -9, 300, 90, "28643c", 108),
            new("hill", 16, -9, 380, 90, "28643c", 108), new("glow", 3, -5, 420, 300, "8c8440", 110),
            .. flowers.Select(static place => new Thing("stem", place.X, place.Y - 4.4, 90, 90, "3c7c48", 107)),
            .. flowers.Select(static place => new Thing("moon", place.X, place.Y, 0.12 * place.Size, 0.16 * place.Size, "5c9c50")),
        ],
    ];

    public static void FlyOver(Stage stage)
    {
        const double beyond = 76, drift = 2.5, early = 4;
        for (int land = 0; land < lands.Length; land++)
        {
            string tag = $"land{land}";
            foreach (Thing thing in lands[land])
                stage.Hang(thing.Sways ? $"{tag} sway{land}" : thing.Shines ? $"{tag} shine{land}" : tag, thing.Picture, thing.X, thing.Y,
                    thing.Width, thing.Color, 100, thing.Height, thing.Depth);
            if (land > 0)
            {
                // It comes in the bar before, so that it is there with its first note.
                Stage.Step first = stage.Steps.First(step => step.Line == 2 * land);
                stage.Move(0, tag, 0, beyond, 0);
                stage.Move(first.Tile, tag, 5 * first.Pace, drift, 0, "OutSine", -early * first.Pace);
                stage.Move(first.Tile, $"land{land - 1}", early * first.Pace, -beyond, 0, "InSine", -early * first.Pace);
            }
            Stage.Step middle = stage.Steps.First(step => step.Line == 2 * land && step.Note.Beat >= 4);
            stage.Move(middle.Tile, tag, 22 * middle.Pace, land + 1 < lands.Length ? -drift : 0, 0);
        }
        foreach (Stage.Step half in stage.Steps.Where(static step => step.IsOn(2))) Answer(stage, half);
        Drift(stage);
        Open(stage);
    }

    private static void Answer(Stage stage, Stage.Step half)
    {
        int land = half.Line / 2;
        if (lands[land].Any(static thing => thing.Sways)) stage.Turn(half.Tile, $"sway{land}", 1.8 * half.Pace, half.IsOn(4) ? 6 : -6, "InOutSine");
        if (!lands[land].Any(static thing => thing.Shines)) return;
        stage.Fade(half.Tile, $"shine{land}", 0, 100);
        stage.Fade(half.Tile, $"shine{land}", 1.7 * half.Pace, 45);
    }

    /// <summary>Each note lifts the seed to its height, and the company follows a little later. On the snow it is a shadow of itself.</summary>
    private static void Drift(Stage stage)
    {
        int[] company = [1, 2, 2, 3, 1, 3, 4];
        for (int i = 0; i < seeds.Length; i++)
        {
            (double x, double y, double size, string color) = seeds[i];
            stage.Hang($"seed{i} light{i}", "seed", x, y, size, color, i == 0 ? 95 : 0, depth: 102);
        }
        stage.Hang("seed0 shadow", "seed", seeds[0].X, seeds[0].Y, seeds[0].Size, "5c80a8", 0, depth: 102);
        foreach ((int count, Stage.Step step) in stage.Steps.Index())
        {
            int land = step.Line / 2;
            for (int i = 0; i < company[land]; i++)
                stage.Move(step.Tile, $"seed{i}", (0.9 + 0.4 * i) * step.Pace, 0.9 * Math.Sin(0.3 * count - i), 0.22 * (step.Note.Key - 76), "OutSine");
            if (step.IsOn(4)) stage.Turn(step.Tile, "seed0", 3.6 * step.Pace, step.IsOn(8) ? 8 : -8, "InOutSine");
            if (step.Note.Beat > 0 || step.Line % 2 == 1) continue;
            for (int i = 0; i < seeds.Length; i++) stage.Fade(step.Tile, $"light{i}", 3 * step.Pace, i < company[land] && land != Snow ? 90 : 0);
            stage.Fade(step.Tile, "shadow", 3 * step.Pace, land == Snow ? 90 : 0);
        }
    }

    private static readonly (double X, double Y, double Size, string Color)[] seeds =
        [(-4, 5.4, 62, "fff4d8"), (-8.6, 4.4, 54, "b4d89c"), (-13.2, 5.4, 46, "f0d080"), (2, 6.2, 42, "d0b0e8")];

    /// <summary>Where each seed comes down, with the last chord, a flower opens; the first one's is the largest.</summary>
    private static void Open(Stage stage)
    {
        Stage.Step last = stage.Steps[^1];
        for (int i = 0; i < flowers.Length; i++)
        {
            (double x, double y, double size) = flowers[i];
            double opens = (1.5 + 0.75 * i) * last.Pace;
            foreach ((int ring, string color) in new[] { "c8861e", "f0b434", "ffdc70" }.Index())
            {
                string tag = $"flower{i}x{ring}";
                stage.Hang(tag, "flower", x, y, 1, color, 0, depth: 106 - ring);
                stage.Turn(0, tag, 0, 5 * ring);
                stage.Fade(last.Tile, tag, 0, 100, opens);
                stage.Grow(last.Tile, tag, 2.5 * last.Pace, size * (1 - 0.28 * ring), opens + 0.4 * ring * last.Pace);
            }
            stage.Move(last.Tile, $"seed{i}", opens, x - seeds[i].X, y - seeds[i].Y, "InSine");
            stage.Fade(last.Tile, $"light{i}", 0.5 * last.Pace, 0, afterBeats: opens);
        }
    }
}
