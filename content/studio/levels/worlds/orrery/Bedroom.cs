namespace Tessaroon.Studio;

/// <summary>
/// Where 1-1 goes on once the steps are sure: a child's room in the dark. Each bar puts on one more light, and in the end somebody is awake
/// and sees two planets go round.
/// </summary>
internal static class Bedroom
{
    private const string Wood = "6a5590", Shadow = "4c3c70", Linen = "b7a6d6", Pyjamas = "e07a8c", Cream = "f3dfc4", Hair = "3a2440";
    private const string Amber = "ffc46a";
    /// <summary>What furniture is seen through before the first lamp is lit.</summary>
    private const string Dark = "444460";

    private static readonly (string Color, string Outline)[] bed =
    [
        (Shadow, "M6 82H94V91H6Z"), (Wood, "M2 98V34A6 6 0 0 1 14 34V98ZM86 98V58A6 6 0 0 1 98 58V98Z"),
        (Linen, "M14 68H86V82H14Z"), ("e6dcf2", "M15 69Q13 56 24 56H37Q46 57 44 69Z"),
    ];
    private static readonly (string Color, string Outline)[] blanket =
    [
        ("3d7f96", "M38 84V72Q42 57 54 59Q62 52 70 57Q82 58 87 70V84Z"), ("2f6a84", "M60 84Q58 68 70 57Q82 58 87 70V84Z"),
        ("7fc0c8", "M38 84V78H87V84Z"),
    ];

    private static readonly (string Color, string Outline)[] head =
    [
        (Cream, Sketch.Disc(47, 36, 11)), (Hair, "M35 39Q32 22 48 23Q57 24 58.5 32Q50 33 46 30Q42 36 35 39Z"),
        (Hair, Sketch.Disc(49.5, 36.5, 1.3) + Sketch.Disc(55.5, 35.5, 1.3)), (Hair, "M50 41Q53.5 44 56 40L55.2 39.6Q53 42 50.6 40.4Z"),
    ];

    private static readonly PaperPicture
        asleep = new("asleep", "")
        {
            Sheets =
            [
                .. bed, (Cream, Sketch.Disc(32, 56, 9)), (Hair, "M22 57A10.5 10.5 0 0 1 41 50Q34 50 31 54Q28 58 22 57Z"),
                (Hair, "M33 58Q35.5 61 38 58L37.4 57.4Q35.5 59.4 33.6 57.4Z"), .. blanket,
            ],
        },
        awake = new("awake", "")
        {
            Sheets =
            [
                .. bed, (Pyjamas, "M36 72Q34 48 46 46Q58 48 57 72Z"), (Pyjamas, "M50 52L64 40L67 44L54 60Z"), (Cream, Sketch.Disc(67, 40.5, 3)),
                .. head, .. blanket,
            ],
        },
        rider = new("rider", "")
        {
            Sheets =
            [
                (Pyjamas, "M34 78Q32 50 46 48Q60 50 59 78Z"), ("3d7f96", "M36 74H60L66 92L56 97L50 84H36Z"),
                (Pyjamas, "M48 56L70 62L70 68L48 66Z"), (Cream, Sketch.Disc(71, 65, 4)), .. head,
            ],
        },
        lamp = new("nightLamp", "")
        {
            Sheets =
            [
                (Wood, "M14 62H86V70H14ZM20 70H28V98H20ZM72 70H80V98H72Z"), (Shadow, "M20 76H80V86H20Z"),
                (Linen, "M47 40H53V58H47ZM38 58H62V62H38Z"),
            ],
        },
        shade = new("shade", "M37 12H63L72 42H28Z"),
        house = new("dollHouse", "")
        {
            Sheets =
            [
                ("8a5a80", "M18 98V44H82V98Z"), ("6c4468", "M50 98V44H82V98Z"), ("a8728c", "M8 48L50 8L92 48Z"), ("8a5a80", "M50 8L92 48H50Z"),
                ("5c3858", "M64 12H73V34L64 25Z"),
            ],
        },
        bear = new("bear", "")
        {
            Sheets =
            [
                ("a07858", Sketch.Disc(32, 20, 9) + Sketch.Disc(68, 20, 9) + Sketch.Disc(50, 32, 22)), ("8c6648", "M28 98Q22 56 50 52Q78 56 72 98Z"),
                ("a07858", Sketch.Disc(30, 90, 11) + Sketch.Disc(70, 90, 11)), ("d8b490", Sketch.Disc(50, 38, 9)),
                (Hair, Sketch.Disc(42, 27, 2.6) + Sketch.Disc(58, 27, 2.6) + Sketch.Disc(50, 35, 3)),
            ],
        };
    /// <summary>One after the other, from the door to the attic.</summary>
    private static readonly PaperPicture[] windows =
    [
        new("door", "M26 98V74A8 8 0 0 1 42 74V98Z"), new("parlour", "M56 70H74V86H56ZM26 54H40V64H26Z"), new("attic", Sketch.Disc(50, 32, 7)),
    ];

    public static readonly PaperPicture[] Pictures = [asleep, awake, rider, lamp, shade, house, bear, .. windows, Papers.Disc, Papers.Beam];

    private const double Floor = -9.4, BarBeats = 4;
    /// <summary>The song lifts itself, the tune comes home, and its last tone.</summary>
    private const double Dusk = 32, Chorus = 48, End = 73;

    /// <summary>The room stands low, and what hangs there high on the left: the road goes on between them.</summary>
    public static void LightUp(Stage stage)
    {
        const double bedX = -9, bedAbove = 4.4, bedSize = 100;
        stage.Hang("floor", "beam", 0, -10.4, 640, "120c28", 0, 20, depth: 108);
        stage.Hang("room asleep", "asleep", bedX, Floor + bedAbove, bedSize, Dark, 0, depth: 106);
        stage.Hang("awake", "awake", bedX, Floor + bedAbove, bedSize, "ffffff", 0, depth: 106);
        stage.Hang("room", "bear", 4.9, Floor + 1.25, 30, Dark, 0, depth: 106);
        PutOnLights(stage);
        foreach (string tag in (string[])["room", "floor"]) stage.Fade(TileOn(stage, Dusk), tag, 4, 100);
        HangPlanets(stage);

        int end = TileOn(stage, End);
        stage.Fade(end, "awake", 0.3, 100);
        stage.Fade(end, "asleep", 0.3, 0, afterBeats: 0.3);
        stage.Tint(end, "room", 2, "ffffff");
    }

    /// <summary>One on each bar. The whole room is seen better with each of them.</summary>
    private static void PutOnLights(Stage stage)
    {
        const double lampX = -3.5, lampAbove = 2.1, lampSize = 48, houseX = 9, houseAbove = 2.5, houseSize = 58;
        string[] lights = ["shade", .. windows.Select(static window => window.Name)], evenings = ["565676", "6a6480", "80748a", "948294"];
        stage.Hang("room", "nightLamp", lampX, Floor + lampAbove, lampSize, Dark, 0, depth: 106);
        stage.Hang("shade", "shade", lampX, Floor + lampAbove, lampSize, Amber, 0, depth: 105);
        stage.Hang("shine", "glow", lampX, Floor + 3.3, 190, Amber, 0, depth: 107);
        stage.Hang("room", "dollHouse", houseX, Floor + houseAbove, houseSize, Dark, 0, depth: 106);
        foreach (PaperPicture window in windows) stage.Hang(window.Name, window.Name, houseX, Floor + houseAbove, houseSize, Amber, 0, depth: 105);
        for (int i = 0; i < lights.Length; i++)
        {
            int tile = TileOn(stage, Dusk + 1 + BarBeats * i);
            stage.Fade(tile, lights[i], 0.4, 90);
            stage.Tint(tile, "room", 1, evenings[i]);
            if (i == 0) stage.Fade(tile, "shine", 0.4, 16);
        }
    }

    /// <summary>Each bar lets down a planet of paper, and all of them sway. The last two are those of the road.</summary>
    private static void HangPlanets(Stage stage)
    {
        const double ceiling = 10.6, swayDeg = 5;
        (double X, double Below, double Size, string Color)[] planets =
        [
            (-12.4, 3.4, 15, "4fa89c"), (-6.2, 2.2, 12, "d8a04c"), (-10.2, 5, 11, "a884d8"), (-7.4, 4.2, 17, "c8708c"),
            (-11.4, 6.6, 13, "ff5c56"), (-8.8, 6.2, 13, "36aaff"),
        ];
        for (int i = 0; i < planets.Length; i++)
        {
            (double x, double below, double size, string color) = planets[i];
            // It ends where the paper begins.
            double thread = below - 0.045 * size;
            stage.Pin($"thread{i} side{i % 2}", "beam", (x, ceiling), -thread / 2, 0, 0.4, "f6ecd8", 0, stage.SizeFor(thread), depth: 107);
            stage.Pin($"planet{i} side{i % 2}", "planet", (x, ceiling), -below, 0, size, color, 0, depth: 106);
            int tile = TileOn(stage, Chorus + 1 + BarBeats * i);
            stage.Fade(tile, $"thread{i}", 0.5, 40);
            stage.Fade(tile, $"planet{i}", 0.5, 100);
            for (int side = 0; side < 2; side++) stage.Turn(tile, $"side{side}", BarBeats, (i + side) % 2 == 0 ? swayDeg : -swayDeg, "InOutSine");
        }
        for (int side = 0; side < 2; side++) stage.Turn(TileOn(stage, End), $"side{side}", BarBeats, 0);
    }

    private static int TileOn(Stage stage, double songBeat) => stage.At(songBeat).Before.Tile;
}
