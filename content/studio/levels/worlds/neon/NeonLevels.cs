using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>World 6: a wet street of signs. They turn the planets back, and lights make them wait.</summary>
public static class NeonLevels
{
    private const string Pink = "ff4fd0", Cyan = "2ff3ff", Yellow = "ffc857";

    internal static readonly PaperPicture Arrow = Tube("arrow", "M90 50H14M42 18L12 50L42 82"), Frame = Tube("frame", "M12 14H88V86H12Z", 4);
    private static readonly PaperPicture street = new("street", "M42 0H58L100 100H0Z"),
        streak = new("streak", "M0 50Q50 38 92 44A6 6 0 0 1 92 56Q50 62 0 50Z");
    internal static readonly PaperPicture Town = new("houses", "M0 100V40H12V24H24V52H34V12H48V46H58V30H70V58H80V20H92V44H100V100Z");
    private static readonly PaperPicture orbits = new("orbits", "")
    {
        Lines = "M50 20A30 30 0 1 0 50 80A30 30 0 1 0 50 20M50 6A44 44 0 1 0 50 94A44 44 0 1 0 50 6", Pen = 0.8f,
    };
    internal static readonly PaperPicture[] Letters =
    [
        Tube("letterG", "M78 28Q66 14 48 14Q18 16 18 50Q18 86 50 86Q76 86 80 70V54H54"),
        Tube("letterO", "M50 14Q18 14 18 50Q18 86 50 86Q82 86 82 50Q82 14 50 14Z"),
        Tube("letterD", "M24 14V86H46Q82 84 82 50Q82 16 46 14Z"), Tube("letterN", "M22 86V14L78 86V14"), Tube("letterI", "M50 14V86"),
        Tube("letterH", "M22 14V86M78 14V86M22 50H78"), Tube("letterT", "M16 14H84M50 14V86"),
    ];

    private static PaperPicture Tube(string name, string lines, float pen = 9) => new(name, "") { Lines = lines, Pen = pen };

    public static readonly WorldLevel[] All =
    [
        new("6/sub1", "Arrow Sign", 8, NeonSongs.ArrowSign)
        {
            Steps = ("Chuck", "SnareVapor", "HatHouse"), Scene = RoofSigns.Play, TrackStyle = "Neon",
            Verses =
            [
                new(new("ffb0ec", "120824", 116)) { IsTrial = true },
                new(new("ffc8f4", "1c0a34", 122) { Tint = Pink }),
                new(new("a8f4ff", "0a1230", 122) { Tint = Cyan }),
                new(new("ffe6fa", "280c40", 126) { Tint = Pink }) { Strokes = "...x...." },
            ],
        },
        new("6/sub2", "Red Light", 8, NeonSongs.RedLight)
        {
            Steps = ("Chuck", "SnareVapor", "HatHouse"), Scene = DuckCrossing.Play, Onward = 1.2, TrackStyle = "Neon",
            Coming = ("Fade", 6), Going = ("Fade", 4),
            Verses =
            [
                new(new("ffd8a8", "0c0a14", 112)) { IsTrial = true },
                new(new("ffe4c0", "16101c", 120) { Tint = Yellow }) { Strokes = ".x...x.........." },
                new(new("ffc0b0", "1c0c14", 118) { Tint = "ff5c56" }),
                new(new("d8ffe8", "0c1a18", 124) { Tint = "5fe0b0" }) { Strokes = ".x...x.........." },
            ],
        },
        new("6/sub3", "Rush Hour", 9, NeonSongs.RushHour)
        {
            Steps = ("Chuck", "SnareHouse", "HatHouse"), Pictures = [streak, Town], Scene = Rush, TrackStyle = "Neon", Coming = ("Rise", 6),
            Verses =
            [
                new(new("a8f0ff", "06101e", 124)),
                new(new("c4f8ff", "081a2e", 128) { Tint = Cyan }) { Strokes = InBars(".....x..") },
                new(new("d0c0ff", "100a28", 118) { Tint = "a08cff" }),
                new(new("b0fff4", "062430", 132) { Tint = Cyan }),
                new(new("f0ffff", "0a2c40", 134) { TurnDeg = 3, Tint = "ffffff" }) { Strokes = ".....x.x" },
            ],
        },
        new("6/main", "Good Night", 10, NeonSongs.GoodNight)
        {
            Steps = ("Chuck", "SnareHouse", "ShakerLoud"), Pictures = [Town, street, Papers.Disc, orbits, Arrow, .. Letters],
            Scene = LightUp, TrackStyle = "Neon",
            Verses =
            [
                new(new("ffb8ee", "080412", 116)),
                new(new("ffc8f4", "0c0618", 124) { Tint = Pink }) { Strokes = InBars("...x....") },
                new(new("a8f4ff", "08081c", 126) { Tint = Cyan }) { Pace = Gait.Hare, HasCheckpoint = true, Strokes = InBars(".......x") },
                new(new("ffd0f4", "120822", 130) { Tint = Pink }) { Strokes = InBars("...x....") },
                new(new("ffd8a8", "180a1a", 124) { Tint = Yellow }),
                new(new("c0b0f0", "06040e", 108) { Tint = "a08cff" }) { HasCheckpoint = true, Volume = 70 },
                new(new("ffe8b0", "100a20", 126) { Tint = Yellow }) { Planets = 3, Strokes = InBars("...x.x.x") },
                new(new("ffc8f4", "160a2c", 130) { Tint = Pink }) { HasCheckpoint = true, Strokes = InBars("...x.x..") },
                new() { Strokes = InBars(".x.x.x.x") },
                new(new("a8f4ff", "101038", 130) { Tint = Cyan }) { Strokes = ".x.x.x.x" },
                new(new("f6ecd8", "2f2455", 130) { Tint = "ffffff" }) { HasCheckpoint = true, Strokes = ".x.x...." },
            ],
        },
    ];

    private static void Houses(Stage stage, string color, double y = -5)
    {
        stage.Hang("houses", "houses", -9, y, 235, color, 100, 120, depth: 110);
        stage.Hang("houses", "houses", 11, y, 235, color, 100, 120, depth: 110);
    }

    /// <summary>Lights of cars, four to a bar, in both directions.</summary>
    private static void Rush(Stage stage)
    {
        Houses(stage, "0c2438", -3);
        int car = 0;
        foreach (Stage.Step beat in stage.Steps.Where(static step => step.IsOn(2)))
        {
            bool isComing = car++ % 2 == 0;
            string tag = $"car{car}";
            stage.Hang(tag, "streak", isComing ? -26 : 26, -4.5 - car % 4 * 1.3, 80, isComing ? Cyan : "ff5c7c", 85, 34, depth: 103);
            if (!isComing) stage.Turn(0, tag, 0, 180);
            stage.Move(beat.Tile, tag, 2.5 + car % 3, isComing ? 54 : -54, 0, "Linear");
        }
    }

    /// <summary>
    /// GOOD NIGHT, letter by letter and line by line, and half a beat later on the wet street. When it is complete the street opens to
    /// the sky of the first road.
    /// </summary>
    private static void LightUp(Stage stage)
    {
        const string text = "GOODNIGHT";
        int[] lit = [1, 2, 3, 4, 5, 5, 7, 8, 8, 9, 9];
        Houses(stage, "1a1030");
        stage.Hang("sky", "disc", 0, 3, 10, "2f2455", 0, depth: 108);
        stage.Hang("moon", "disc", 0, 5, 26, "f6ecd8", 0, depth: 106);
        stage.Hang("orbits", "orbits", 0, 5, 190, "ffffff", 0, depth: 107);
        stage.Hang("street", "street", 0, -7.6, 420, "120a24", 100, 52, depth: 107);
        for (int i = 0; i < text.Length; i++)
        {
            double x = i < 4 ? -15 + 2.9 * i : 3.4 + 2.9 * (i - 4);
            stage.Hang($"sign{i}", $"letter{text[i]}", x, 6, 27, i < 4 ? Pink : Cyan, 14, depth: 103);
            stage.Hang($"wet{i}", $"letter{text[i]}", 0.8 * x, -7.8, 24, i < 4 ? Pink : Cyan, 0, -38, depth: 104);
        }
        stage.Hang("turn", "arrow", -1.45, 6, 22, Yellow, 60, depth: 103);
        foreach ((int count, Stage.Step back) in stage.Steps.Where(static step => step.Note.Press == Press.Midspin).Index())
            stage.Turn(back.Tile, "turn", 0.8, 180 * (count + 1));
        foreach (Stage.Step beat in stage.Steps.Where(static step => step.IsOn(2)))
            for (int i = 0; i < lit[beat.Line]; i++)
            {
                bool isQuiet = beat.Line == 5;
                stage.Fade(beat.Tile, $"sign{i}", 0, isQuiet ? 60 : 100);
                if (!isQuiet) stage.Fade(beat.Tile, $"sign{i}", 1.8, 72);
                stage.Fade(beat.Tile, $"wet{i}", 0, isQuiet ? 14 : 38, afterBeats: 0.5);
                if (!isQuiet) stage.Fade(beat.Tile, $"wet{i}", 1.2, 12, afterBeats: 0.5);
            }
        int end = stage.TileOf(lit.Length - 1);
        stage.Fade(end, "turn", 2, 0);
        stage.Fade(end, "sky", 2, 100);
        stage.Grow(end, "sky", 4, 460);
        stage.Fade(end, "moon", 4, 100);
        stage.Fade(end, "orbits", 4, 30);
        stage.Move(end, "houses", 6, 0, -9);
    }
}
