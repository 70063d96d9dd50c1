namespace Tessaroon.Studio;

/// <summary>World 10: the lake of world 4 in the first warm wind. Keys are held for many rounds, one after the other, slowly and quickly.</summary>
public static class ThawLevels
{
    private static readonly PaperPicture icicle = new("icicle", "M30 0H70Q66 46 50 98Q34 46 30 0Z", "M24 0H76L62 20H38Z");
    private static readonly PaperPicture drop = new("drop", "M50 4Q78 48 78 68A28 28 0 0 1 22 68Q22 48 50 4Z");
    private static readonly PaperPicture hills = new("hills", "M0 64L12 42L22 52L36 22L50 50L62 36L74 56L86 30L100 62V100H0Z");
    private static readonly PaperPicture eaves = new("eaves",
        "M0 0H100V62Q94 70 88 62Q82 72 75 62Q69 74 62 62Q56 68 50 62Q44 74 37 62Q31 70 25 62Q19 72 12 62Q6 68 0 62Z");
    private static readonly PaperPicture wheel = new("wheel", "M50 42A8 8 0 1 0 50 58A8 8 0 1 0 50 42Z"
        + "M46 0H54V14H46ZM46 86H54V100H46ZM0 46H14V54H0ZM86 46H100V54H86Z"
        + "M12 18L18 12L28 22L22 28ZM88 18L82 12L72 22L78 28ZM12 82L18 88L28 78L22 72ZM88 82L82 88L72 78L78 72Z")
    {
        Lines = "M50 14A36 36 0 1 0 50 86A36 36 0 1 0 50 14M50 14V86M14 50H86M24.5 24.5L75.5 75.5M75.5 24.5L24.5 75.5", Pen = 4,
    };
    private static readonly PaperPicture flow = new("flow", "") { Lines = "M4 54Q18 40 34 52T64 50T96 48", Pen = 3 };
    private static readonly PaperPicture reeds = new("reeds",
        "M12 16Q18 14 18 26V40Q15 46 12 40ZM64 6Q70 4 70 18V32Q67 38 64 32ZM84 40Q90 38 90 50V62Q87 68 84 62Z")
    {
        Lines = "M20 100Q22 60 15 40M40 100Q40 60 48 34M60 100Q62 60 67 32M82 100Q80 80 87 62", Pen = 3.4f,
    };
    internal static readonly PaperPicture Floe = new("floe",
        "M4 40L18 28L52 32L78 26L97 42L84 52L50 56L20 53Z", "M4 40L20 53L50 56L84 52L97 42L86 66L52 74L18 66Z");
    private static readonly PaperPicture block = new("block", "M18 24L62 12L88 46L70 84L26 78L10 50Z", "M18 24L40 44L88 46M40 44L26 78Z");
    private static readonly PaperPicture duck = new("duck",
        "M8 56Q30 66 46 52Q50 44 48 34A15 15 0 0 1 76 28L94 36L76 42Q76 50 80 58Q78 84 46 84Q16 82 8 56Z");

    /// <summary>Where the hills stand, from edge to edge of the widest windows.</summary>
    private static readonly int[] ridges = [-29, -9, 11, 31];

    public static readonly WorldLevel[] All =
    [
        new("10/sub1", "Icicles", ThawSongs.Icicles)
        {
            Steps = ("IceTile", "Stick", "Shaker"), Pictures = [icicle, drop, Papers.Ring, eaves, hills, Papers.Disc], Scene = Drip, Levelling = 0.3,
            HasLandings = true,
            Verses =
            [
                new(new("eef0ff", "272b52", 104)) { IsTrial = true, HoldReach = 0.8 },
                new(new("f6eeff", "2d2f5e", 108) { Tint = "b8c0ff" }) { HoldReach = 0.8 },
                new(new("fff4f0", "383468", 112) { Tint = "ffd8c8" }) { HoldReach = 0.8 },
            ],
        },
        new("10/sub2", "Meltwater", ThawSongs.Meltwater)
        {
            Steps = ("IceTile", "Sidestick", "ShakerLoud"), Pictures = [wheel, flow, reeds, Papers.Disc], Scene = Flow, HasLandings = true,
            Verses =
            [
                new(new("e4fff4", "3a2236", 104)) { IsTrial = true, HoldReach = 0.8 },
                new(new("e4fff4", "42263a", 126) { Tint = "5fe0d0" }) { HoldReach = 1.1 },
                new(new("f4fff0", "4c2a3c", 126) { Tint = "5fe0d0" }) { HoldReach = 1.1 },
            ],
        },
        new("10/sub3", "Ice Floes", ThawSongs.Floes)
        {
            Steps = ("IceTile", "Sidestick", "Shaker"), Pictures = [Floe, block, duck, reeds, Papers.Disc, hills], Scene = Float,
            HasLandings = true,
            Verses =
            [
                new(new("fff4dc", "123c46", 106)) { IsTrial = true, HalfTurns = Floating, HoldReach = 0.8 },
                new(new("fff4dc", "17454c", 112) { Tint = "ffd0a0" }) { Pace = Loose, ToleranceBeats = Road.UsualToleranceBeats, HalfTurns = Floating, HoldReach = 0.8 },
                new(new("fffae8", "1c5054", 116) { Tint = "ffd0a0" }) { Pace = Loose, ToleranceBeats = Road.UsualToleranceBeats, HalfTurns = Floating, HoldReach = 0.8 },
            ],
        },
        new("10/main", "The Ice Goes Out", ThawSongs.IceGoesOut)
        {
            Steps = ("IceTile", "Sidestick", "ShakerLoud"), Pictures = [.. IceSheet.Pictures, Papers.Ring, Papers.Disc],
            Scene = IceGoingOut.Show, Levelling = 0.08, HasLandings = true,
            Verses =
            [
                new(new("fff2dc", "0e1c3a", IceGoingOut.FirstZoom)) { HoldReach = 0.8 },
                new() { HoldReach = 0.8 },
                new(new("fff2dc", "14234a", 126) { Tint = "8fb4ff" }) { HoldReach = 1.1 },
                new(new("fff6e4", "1c2c5c", 112) { Tint = "ffffff" }) { HasCheckpoint = true, ToleranceBeats = 0.195 },
                new(new("e8ecff", "101a3c", 100) { Tint = "8fb4ff" }) { HasCheckpoint = true, HalfTurns = Slowly, Volume = 70 },
                new(new("fff2dc", "241f50", 108) { Tint = "ffffff" }) { HalfTurns = Quickly, HoldReach = 0.6 },
                new(new("fff6e4", "382a66", 112) { Tint = "ffd8c8" }) { HasCheckpoint = true, Pace = Loose, ToleranceBeats = 0.195 },
                new(new("fffae8", "54346e", 116) { Tint = "ffd8c8" }) { Pace = Loose, ToleranceBeats = 0.195, HoldReach = 0.8 },
            ],
        },
    ];

    /// <summary>Large floes take one slow step, small ones whirl.</summary>
    private static int Floating(double beats) => beats > 3 ? 1 : 5;
    /// <summary>Half the pace of the world's other holds, and double.</summary>
    private static int Slowly(double beats) => beats > 4 ? 3 : 1;
    private static int Quickly(double beats) => 7;
    /// <summary>Halves of a beat bend the road a little, and held keys make its corners.</summary>
    private static double Loose(double beats) => beats <= 0.5 ? 1.5 : 1;

    /// <summary>While a key is held a drop grows at the tip of an icicle. Let go, it falls, and the lake rings.</summary>
    private static void Drip(Stage stage)
    {
        const int icicles = 9;
        const double water = -7.6;
        double[] lengths = [56, 36, 62, 44, 32, 48, 66, 38, 58];
        foreach (int x in ridges) stage.Hang("hills", "hills", x, -3.6, 235, "343a6c", 100, 60, depth: 108);
        stage.Hang("lake", "disc", 0, -11, 680, "3d4680", 100, 110, depth: 107);
        for (int i = 0; i < 3; i++) stage.Hang("moon", "disc", 8 + 0.5 * (i % 2), -7 - 0.9 * i, 34 - 7 * i, "cfd4ff", 35 - 6 * i, 5, depth: 106);
        for (int i = 0; i < icicles; i++) stage.Hang($"icicle{i}", "icicle", X(i), 9.2 - lengths[i] / 20, 28, "8e9ad8", 100, lengths[i], depth: 104);
        for (int i = -1; i <= 1; i++) stage.Hang("eaves", "eaves", 14 * i, 9.2, 150, "191a38", 100, 26, depth: 102);
        for (int i = 0; i < icicles; i++)
        {
            stage.Hang($"drop{i}", "drop", X(i), Tip(i), 0, "dfe6ff", 0, depth: 103);
            stage.Hang($"ring{i}", "ring", X(i), water, 5, "c4ccff", 0, 2, depth: 103);
        }
        foreach ((int count, (Stage.Step held, Stage.Step released)) in stage.Holds.Index())
        {
            int i = (4 * count + 2) % icicles;
            double size = 9 + 2 * held.Note.Beats;
            stage.Move(held.Tile, $"drop{i}", 0, 0, 0);
            stage.Fade(held.Tile, $"drop{i}", held.Lasts / 2, 100);
            stage.Squeeze(held.Tile, $"drop{i}", held.Lasts, size, size);
            stage.Move(released.Tile, $"drop{i}", 1, 0, water - Tip(i), "InQuad");
            stage.Fade(released.Tile, $"drop{i}", 0, 0, afterBeats: 1);
            stage.Ripple(released.Tile, $"ring{i}", 1, 5 * size, 70);
        }

        static double X(int i) => -16 + 4 * i + i * 7 % 3 * 0.5;
        double Tip(int i) => 9.1 - lengths[i] / 10;
    }

    /// <summary>The water drives a wheel as long as it is held back: slowly by long tones, quickly by short ones.</summary>
    private static void Flow(Stage stage)
    {
        const int lines = 8;
        stage.Hang("moon", "disc", -11, 5.5, 22, "ffd8c0", 50, depth: 109);
        stage.Hang("stream", "disc", 0, -12, 640, "1f6c74", 100, 110, depth: 108);
        stage.Hang("wheel", "wheel", 11.5, -4.2, 118, "5e3c4e", 100, depth: 106);
        stage.Hang("small", "wheel", -13, -5.8, 66, "54364a", 100, depth: 106);
        stage.Hang("bank", "disc", -19, -11.6, 180, "2a1828", 100, 70, depth: 103);
        stage.Hang("bank", "disc", 19, -12, 170, "2a1828", 100, 70, depth: 103);
        stage.Hang("reeds", "reeds", -16, -6.8, 52, "a8683c", 100, depth: 102);
        stage.Hang("reeds", "reeds", 17, -7, 46, "a8683c", 100, depth: 102);
        for (int i = 0; i < lines; i++) stage.Hang($"flow{i}", "flow", -16 + 4.6 * i, -8.2 - i % 2 * 0.9, 40, "7fe8dc", 55, 30, depth: 104);
        double turned = 0;
        foreach ((int count, (Stage.Step held, _)) in stage.Holds.Index())
        {
            turned += 45;
            stage.Turn(held.Tile, "wheel", held.Lasts, turned, "InOutSine");
            stage.Turn(held.Tile, "small", held.Lasts, -2 * turned, "InOutSine");
            string tag = $"flow{count % lines}";
            stage.Move(held.Tile, tag, held.Lasts, 3.2, 0, "OutSine");
            stage.Fade(held.Tile, tag, held.Lasts, 0);
            stage.Move(held.Tile, $"flow{(count + 4) % lines}", 0, -1, 0);
            stage.Fade(held.Tile, $"flow{(count + 4) % lines}", held.Lasts, 55);
        }
    }

    /// <summary>A slow tone carries a large floe and its duck a step on, a quick one rolls a small one over.</summary>
    private static void Float(Stage stage)
    {
        const int blocks = 4;
        stage.Hang("moon", "disc", 8, 5, 30, "ffd0a0", 70, depth: 109);
        foreach (int x in ridges) stage.Hang("hills", "hills", x, -1, 235, "1b4a54", 100, 60, depth: 108);
        stage.Hang("lake", "disc", 0, -11, 640, "0b2c38", 100, 130, depth: 107);
        for (int i = 0; i < blocks; i++)
            stage.Hang($"block{i}", "block", -12.5 + 8.3 * i, -4.6 - i % 2 * 0.7, 30 - 6 * (i % 2), "4a8c98", 100, depth: 106);
        stage.Hang("floe", "floe", -9, -7.8, 130, "5f9fa8", 100, 64, depth: 104);
        stage.Hang("duck", "duck", -9, -5.9, 32, "f0b464", 100, depth: 103);
        stage.Hang("reeds", "reeds", -16.5, -6.6, 66, "8c5a34", 100, depth: 102);
        stage.Hang("reeds", "reeds", 16.5, -6.8, 58, "8c5a34", 100, depth: 102);
        int steps = 0, rolls = 0;
        foreach ((Stage.Step held, _) in stage.Holds)
        {
            if (held.Note.Beats > 3)
            {
                steps++;
                foreach (string tag in new[] { "floe", "duck" }) stage.Move(held.Tile, tag, held.Lasts, 3 * steps, 0);
                continue;
            }
            string rolling = $"block{rolls++ % blocks}";
            stage.Turn(held.Tile, rolling, held.Lasts, 360 * ((rolls - 1) / blocks + 1), "InOutSine");
        }
        foreach (Stage.Step bar in stage.Bars)
        {
            stage.Turn(bar.Tile, "duck", 0, -8);
            stage.Turn(bar.Tile, "duck", 1.5 * bar.Pace, 0);
        }
    }
}
