using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>World 4: a lake before morning. The road is dark on the ice, and long tones are held.</summary>
public static class FrostLevels
{
    /// <summary>A bar of halves of a beat, and a quarter now and then.</summary>
    private const string OneCurl = "x.x.x.x.x.xx", TwoCurls = "x.x.xxx.x.xx";

    internal static readonly PaperPicture Mountains = new("hills", "M0 60L12 34L20 46L34 12L48 44L58 30L70 52L82 20L100 60V100H0Z");
    internal static readonly PaperPicture Snow = new("snow", "M30 22L34 12L39 23L35 21ZM79 27L82 20L86 29L82 27Z");
    private static readonly PaperPicture reeds = new("reeds", "")
    {
        Lines = "M20 100Q22 50 14 16M40 100Q40 60 46 30M60 100Q58 40 66 8M82 100Q80 66 88 44", Pen = 4,
    };
    private static readonly PaperPicture petal = new("petal", "") { Lines = "M50 50Q14 24 50 3Q86 24 50 50M50 44V16", Pen = 2 };

    public static readonly WorldLevel[] All =
    [
        new("4/sub1", "Thin Ice", 5, FrostSongs.ThinIce)
        {
            Steps = ("IceTile", "Stick", "Shaker"), Scene = ThinIce.Play,
            Verses =
            [
                new(new("1c3b66", "c4d8ea", 108)) { IsTrial = true, Twirls = false },
                new(new("24487a", "cfe0ee", 112) { Tint = "ffffff" }) { Twirls = false, Bends = true },
                new(new("1c3b66", "d8e6f0", 112) { Tint = "ffffff" }) { Twirls = false, HeadDeg = -14 },
                new(new("2c3a78", "e6eef4", 116) { Tint = "ffffff" }) { Strokes = ".....x" },
            ],
        },
        new("4/sub2", "Hush", 5, FrostSongs.Hush)
        {
            Steps = ("Chuck", "Stick", "IceTile"), Scene = SnowedIn.Play, Onward = 1, Coming = ("Fade", 5), Going = ("Fade", 4),
            Verses =
            [
                new(new("3a3468", "b9b8dc", 104)) { IsTrial = true, HeadDeg = -20 },
                new(new("443a74", "c6c2e2", 108) { Tint = "ffffff" }) { HeadDeg = -40 },
                new(new("3a3468", "b0b4dc", 112) { Tint = "ffffff" }) { HeadDeg = -20 },
                new(new("50407c", "d4cce8", 114) { Tint = "ffffff" }) { HeadDeg = -40, Strokes = "xxxxxx......" },
            ],
        },
        new("4/sub3", "Skates", 6, FrostSongs.Skates)
        {
            Steps = ("IceTile", "Sidestick", "ShakerLoud"), Scene = Skates.Play, Onward = 1, ViewAbove = -1.4,
            Verses =
            [
                new(new("0f4a5c", "bfe0e2", 110)) { IsTrial = true },
                new(new("14586a", "cce8e6", 118) { Tint = "ffffff" }),
                new(new("0f4a5c", "b4d4dc", 108) { Tint = "ffffff" }),
                new(new("17486e", "d8f0ec", 120) { Tint = "ffffff" }),
            ],
        },
        new("4/main", "Frost Flower", 7, FrostSongs.FrostFlower)
        {
            Steps = ("IceTile", "Sidestick", "ShakerLoud"), Pictures = [Mountains, Snow, petal, Papers.Disc, reeds], Scene = Bloom,
            Verses =
            [
                new(new("1c3b66", "e8c0c4", 108)),
                new() { Strokes = InBars(".....x") },
                new(new("24447a", "edc6c6", 116) { Tint = "ffffff" }) { Pace = Gait.Hare, Strokes = "xxxxxx" },
                new() { Pace = Gait.Hare, Strokes = OneCurl, StrokeBeats = 0.25 },
                new(new("1c3b66", "f2cbc8", 120) { Tint = "ffffff" }) { Pace = Gait.Hare, Strokes = OneCurl, StrokeBeats = 0.25 },
                new() { Pace = Gait.Hare, Strokes = OneCurl, StrokeBeats = 0.25 },
                new(new("34305c", "d4b4c8", 104) { Tint = "ffffff" }) { HasCheckpoint = true, Volume = 70 },
                new(new("24447a", "e4c0c8", 112) { Tint = "ffffff" }) { Strokes = ".....x" },
                new(new("1c3b66", "f7cdc9", 122) { Tint = "ffffff" }) { HasCheckpoint = true, Pace = Gait.Hare, Strokes = OneCurl, StrokeBeats = 0.25 },
                new(new("5c2450", "ffdcd0", 124) { Tint = "ffffff" }) { Pace = Gait.Hare, Strokes = TwoCurls, StrokeBeats = 0.25 },
            ],
        },
    ];

    /// <summary>
    /// The lines were petals all along: two at first, then six. In the last line the flower closes, and each step makes a petal ring.
    /// </summary>
    private static void Bloom(Stage stage)
    {
        const int petals = 6, turning = 8, closing = 9;
        int[] open = [1, 2, 3, 3, 5, 6, 6, 6, 6, 6];
        Hills(stage, "a8c0e2");
        stage.Hang("ice", "disc", 0, -6, 620, "dfeaf4", 100, 150, depth: 106);
        stage.Hang("reeds", "reeds", -15, -7, 60, "7c96b8", 100, depth: 102);
        stage.Hang("reeds", "reeds", 15, -7, 74, "7c96b8", 100, depth: 102);
        for (int i = 0; i < petals; i++) stage.Hang($"petal{i}", "petal", 0, -2, 190, i % 2 == 0 ? "4f86c6" : "e0608c", 0, depth: 104);
        for (int i = 0; i < petals; i++) stage.Turn(0, $"petal{i}", 0, 60 * i);
        DropRime(stage);
        int bar = 0;
        foreach (Stage.Step step in stage.Bars)
        {
            bar++;
            for (int i = 0; i < petals; i++)
            {
                if (i < open[step.Line] && step.Line < closing)
                    stage.Fade(step.Tile, $"petal{i}", 2, step.Line == 6 ? 25 : bar % petals == i ? 100 : 55);
                if (step.Line == turning) stage.Turn(step.Tile, $"petal{i}", 3, 60 * i + 15 * (step.Note.Beat / step.BarBeats + 1), "InOutSine");
            }
        }
        // Behind the held tone, on tiles of double pace: seven beats of the song.
        const double closingBeats = 14;
        int[] closed = [10, 26, 42, 318, 334, 350];
        int last = stage.Steps.First(static step => step.Line == closing && step.Note.Press != Press.Hold).Tile;
        for (int i = 0; i < petals; i++)
        {
            stage.Turn(last, $"petal{i}", closingBeats, closed[i], "InOutSine");
            stage.Squeeze(last, $"petal{i}", closingBeats, 130, 210);
        }
        foreach ((int i, Stage.Step step) in stage.Steps.Where(static step => step.Line == closing).Index())
        {
            stage.Fade(step.Tile, $"petal{i % petals}", 0, 100);
            stage.Fade(step.Tile, $"petal{i % petals}", 2, 55, afterBeats: 0.1);
        }
    }

    /// <summary>With each beat a little rime falls from the reeds, now here, now there. In the silence nothing moves.</summary>
    private static void DropRime(Stage stage)
    {
        const int bits = 8, silence = 6;
        for (int i = 0; i < bits; i++) stage.Hang($"rime{i}", "disc", (i % 2 == 0 ? -15 : 15) + i - 3.5, -4.6 + i % 3, 3 + i % 3, "7ca0d0", 0, depth: 101);
        foreach ((int count, Stage.Step beat) in stage.Steps.Where(static step => step.IsOn(1) && step.Line != silence).Index())
        {
            string tag = $"rime{count * 3 % bits}";
            stage.Move(beat.Tile, tag, 0, 0, 0);
            stage.Fade(beat.Tile, tag, 0, 100);
            stage.Move(beat.Tile, tag, 2.5, 0.4, -4, "InSine");
            stage.Fade(beat.Tile, tag, 2.5, 0);
        }
    }

    private static void Hills(Stage stage, string color)
    {
        stage.Hang("hills", "hills", -9, 1.5, 235, color, 90, 90, depth: 109);
        stage.Hang("hills", "hills", 10, 1.5, 235, color, 90, 90, depth: 109);
        stage.Hang("snow", "snow", -9, 1.5, 235, "ffffff", 100, 90, depth: 108);
        stage.Hang("snow", "snow", 10, 1.5, 235, "ffffff", 100, 90, depth: 108);
    }
}
