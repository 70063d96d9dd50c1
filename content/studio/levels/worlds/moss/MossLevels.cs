using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>World 5: undergrowth with fireflies. A third planet joins the ring, and leaves it again.</summary>
public static class MossLevels
{
    private const string Coral = "ff7d6b", Blue = "6fd0ff", Gold = "ffc857";

    /// <summary>A bar of five in halves of a beat, and a quarter now and then.</summary>
    private const string OneRoll = "x.x.x.x.x.x.x.x.x.xx", TwoRolls = "x.x.x.x.x.xxx.x.x.xx";

    internal static readonly PaperPicture Fern = new("fern", "")
    {
        Lines = "M50 100Q52 50 34 6M49 84L24 76M49 84L72 72M50 68L22 58M50 68L74 54M47 52L22 42M47 52L70 38M43 36L24 28M43 36L60 24M39 22L28 14", Pen = 5,
    };
    internal static readonly PaperPicture Mushroom = new("mushroom",
        "M4 52A46 44 0 0 1 96 52ZM30 34A7 7 0 1 0 30 20A7 7 0 1 0 30 34ZM62 40A9 9 0 1 0 62 22A9 9 0 1 0 62 40Z",
        "M38 52H62L66 98H34Z");
    private static readonly PaperPicture root = new("root", "")
    {
        Lines = "M50 0Q44 30 54 50Q62 70 48 100M50 26Q30 40 26 66M54 50Q74 58 80 86M34 46Q20 50 12 44", Pen = 6,
    };
    private static readonly PaperPicture fly = new("fly", "M50 20A30 30 0 1 0 50 80A30 30 0 1 0 50 20Z");

    public static readonly WorldLevel[] All =
    [
        new("5/sub1", "Firefly", 6, MossSongs.Firefly)
        {
            Steps = ("Chuck", "Stick", "Shaker"), Scene = Firefly.Play,
            Verses =
            [
                new(new("f0f0cf", "163a22", 112)),
                new(new("fff0c0", "224a22", 122) { Tint = Gold }) { IsTrial = true, Planets = 3 },
                new(new("f0f0cf", "1a442c", 118) { Tint = "b7cf4a" }) { Strokes = "...x.....x" },
            ],
        },
        new("5/sub2", "Mushroom Ring", 7, MossSongs.MushroomRing)
        {
            Steps = ("Chuck", "Sidestick", "Stick"), Pictures = [Mushroom, Fern], Scene = Nod, Onward = 0.8, Coming = ("Grow", 6), Going = ("Shrink", 4),
            Verses =
            [
                new(new("ffe8d8", "2a2c1c", 120)) { IsTrial = true, Planets = 3 },
                new(new("ffd8cc", "34301c", 126) { Tint = "ff9c8c" }) { Planets = 3, Strokes = InBars(".......x.x") },
                new(new("fff0e0", "40341c", 130) { Tint = Gold }) { Planets = 3, Strokes = ".....x.x.x" },
            ],
        },
        new("5/sub3", "Roots", 7, MossSongs.Roots)
        {
            Steps = ("Sidestick", "Stick", "Shaker"), Pictures = [root, fly], Scene = GrowDown, Coming = ("Drop", 6),
            Verses =
            [
                new(new("e8e8b0", "1c2c14", 116)) { HeadDeg = -60 },
                new(new("f0dca0", "24280f", 120) { Tint = Gold }) { IsTrial = true, HeadDeg = -60, Planets = 3 },
                new(new("e0e8a0", "1c2810", 120) { Tint = "b7cf4a" }) { HeadDeg = -60 },
                new(new("f0d498", "2a240e", 122) { Tint = Gold }) { HeadDeg = -60, Strokes = ".......x.x.........." },
                new(new("d8e0b8", "141c0e", 112) { Tint = "8cb06f" }) { HeadDeg = -60, Volume = 70 },
                new(new("fff0c0", "342a10", 126) { Tint = Gold }) { HeadDeg = -60, Strokes = ".x.....x.x" },
            ],
        },
        new("5/main", "Canon", 8, MossSongs.Canon)
        {
            Steps = ("Chuck", "Sidestick", "ShakerLoud"), Pictures = [Fern, Mushroom, fly], Scene = SingInTurn,
            Verses =
            [
                new(new("f0f0cf", "163a22", 114)),
                new(new("e4f0d8", "183e28", 120) { Tint = Blue }) { Strokes = InBars("...x.x...x") },
                new(new("fff0c0", "20442a", 128) { Tint = Gold }) { Planets = 3, Strokes = InBars(".x.x.....x") },
                new(new("f0f0cf", "1c4a2a", 124) { Tint = "b7cf4a" })
                {
                    HasCheckpoint = true, Pace = Gait.Hare, Strokes = InBars(OneRoll), StrokeBeats = 0.25,
                },
                new(new("c8d8b8", "0e2616", 110) { Tint = Blue }) { Volume = 70 },
                new(new("fff0c0", "1c3c22", 128) { Tint = Gold })
                {
                    Planets = 3, HasCheckpoint = true, Strokes = InBars(OneRoll), StrokeBeats = 0.25,
                },
                new(new("f8f8dc", "205030", 126) { Tint = Coral }) { Pace = Gait.Hare, Strokes = InBars(TwoRolls), StrokeBeats = 0.25 },
                new(new("fffff0", "2a5c30", 132) { Tint = Gold }) { Planets = 3, Strokes = OneRoll, StrokeBeats = 0.25 },
            ],
        },
    ];

    private static void Ferns(Stage stage, string color)
    {
        for (int i = 0; i < 6; i++) stage.Hang("fern", "fern", -17 + 6.8 * i, -7 - i % 2, 70 + 18 * (i % 3), color, 100, depth: 107);
    }

    /// <summary>They nod one after the other, and all together on the first of five.</summary>
    private static void Nod(Stage stage)
    {
        Ferns(stage, "3c4424");
        string[] colors = ["b8324a", "d8703a", "7c5ca8", "c84a5c", "d89a3a"];
        for (int i = 0; i < colors.Length; i++)
            stage.Hang($"mushroom{i}", "mushroom", -14 + 7 * i, -4.5 - i % 2 * 2, 72 + 16 * (i % 3), colors[i], 100, depth: 104);
        foreach (Stage.Step step in stage.Steps.Where(static step => step.IsOn(1)))
        {
            int beat = (int)Math.Round(step.Note.Beat) % 5;
            for (int i = 0; i < colors.Length; i++)
            {
                if (beat != 0 && beat != i) continue;
                stage.Turn(step.Tile, $"mushroom{i}", 0, beat == 0 ? -9 : 9);
                stage.Turn(step.Tile, $"mushroom{i}", 1.2, 0);
            }
        }
    }

    /// <summary>Roots hang in from above, deeper with every phrase, and small lights run down along them.</summary>
    private static void GrowDown(Stage stage)
    {
        const int roots = 5;
        for (int i = 0; i < roots; i++) stage.Hang($"root{i}", "root", -15 + 7.5 * i, 13, 110 + 30 * (i % 2), "6a5236", 100, 150, depth: 105);
        for (int i = 0; i < roots; i++) stage.Hang($"light{i}", "fly", -15 + 7.5 * i, 12, 9, i % 2 == 0 ? Gold : "b7cf4a", 90, depth: 104);
        foreach (Stage.Step bar in stage.Bars)
            for (int i = 0; i < roots; i++)
            {
                stage.Move(bar.Tile, $"root{i}", 4, 0, -1.3 * bar.Line - 0.6 * i % 2, "OutBack");
                stage.Move(bar.Tile, $"light{i}", 4, i % 2 == 0 ? 1 : -1, -3.2 * (bar.Line + 1) - i % 3, "OutSine");
            }
    }

    /// <summary>
    /// Every note lights a firefly at its height, from left to right through the sky: coral for the tune, blue a bar later, gold
    /// two bars later.
    /// </summary>
    private static void SingInTurn(Stage stage)
    {
        const int flies = 20;
        string[] colors = [Coral, Blue, Gold];
        int[] voices = [1, 2, 1, 2, 1, 2, 3, 3];
        stage.Hang("moon", "fly", 0, 1, 330, "b7cf4a", 12, depth: 109);
        Ferns(stage, "1d4a2a");
        stage.Hang("mushroom", "mushroom", -12, -6, 90, "b8324a", 100, depth: 105);
        stage.Hang("mushroom", "mushroom", 12, -6.5, 110, "2a5a8c", 100, depth: 105);
        for (int voice = 0; voice < colors.Length; voice++)
            for (int i = 0; i < flies; i++)
                stage.Hang($"fly{voice}x{i}", "fly", -16.5 + 1.73 * i, 3.4 - voice, 12, colors[voice], 0, depth: 103);
        foreach (Stage.Step step in stage.Steps)
        {
            int place = (int)Math.Round(step.Note.Beat) % flies;
            for (int voice = 0; voice < voices[step.Line]; voice++)
            {
                string tag = $"fly{voice}x{(place + flies - 5 * voice) % flies}";
                stage.Move(step.Tile, tag, 0, 0, 0.32 * (step.Note.Key - 74));
                stage.Fade(step.Tile, tag, 0.2, 100);
                stage.Fade(step.Tile, tag, 14, 25);
            }
            if (!step.IsOn(5)) continue;
            stage.Turn(step.Tile, "mushroom", 0, 7);
            stage.Turn(step.Tile, "mushroom", 2, 0);
        }
    }
}
