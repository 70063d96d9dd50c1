using static Tessaroon.Studio.GlassLevels;

namespace Tessaroon.Studio;

/// <summary>
/// The picture of 9-X: one ball for the whole song. Each held breath makes it larger, and it rings with the bars. The hammers of the night
/// shift hold still, bottles answer from their shelves, and in the end the ball hangs there as a lamp.
/// </summary>
public static class GlassBall
{
    private const int BottlesOnShelf = 3;

    private static readonly PaperPicture ring = new("ring", "") { Lines = "M3 50A47 47 0 1 0 97 50A47 47 0 1 0 3 50", Pen = 0.9f };

    public static readonly PaperPicture[] Pictures =
        [Ball, ring, Papers.Beam, Bottle, KilnLevels.Bricks, KilnLevels.Arch, KilnLevels.Hammer, KilnLevels.Anvil];

    /// <summary>How far the work has come in a line of the song; so many bottles answer from each shelf.</summary>
    private sealed record Stand(int Size, string Glass, string Coals, string Wall, int Bottles);

    private static readonly Stand[] stands =
    [
        new(30, Glowing, "b8361a", "8a4a44", 1),
        new(42, "ffa050", "a8341c", "84464a", 1),
        new(54, Amber, "94302a", "7c4450", 2),
        new(66, "ffb8a0", "7c2c3c", "6c4460", 2),
        new(80, Pink, "602c50", "5c4870", 3),
        // The hammers' song: the coals remember it.
        new(92, "c8a0d0", "80301c", "34304c", 1),
        new(92, "a8c0f0", "3c3058", "3c5078", 2),
        new(108, Water, "2c3c6c", "3c6490", 3),
        new(126, "b8ecf8", "28487c", "4074a0", 3),
        new(134, Clear, "285488", "4884b0", 3),
    ];

    public static void Blow(Stage stage)
    {
        Furnish(stage);
        for (int line = 1; line < stands.Length; line++)
        {
            int tile = stage.TileOf(line);
            stage.Tint(tile, "arch", 8, stands[line].Coals);
            stage.Tint(tile, "wall", 8, stands[line].Wall);
            // Where nobody held a breath before it, the ball grows with the first bar.
            if (!stage.Holds.Any(hold => hold.Released.Tile == tile)) Swell(stage, tile, 4, line);
        }
        foreach ((Stage.Step held, Stage.Step released) in stage.Holds) Swell(stage, held.Tile, held.Lasts, released.Line);
        foreach ((Stage.Step step, double beat, double after) in stage.Every(2))
        {
            bool isFirst = beat % 4 == 0;
            if (isFirst) Ring(stage, step, after);
            Answer(stage, step, after + step.Pace, isLeft: isFirst);
        }
        int last = stage.Steps[^1].Tile;
        stage.Fade(last, "lamp", 3, 90);
        stage.Tint(last, "ball", 3, "fff0c8");
        stage.Squeeze(last, "pipe", 2, 0.6, 34);
    }

    private static void Furnish(Stage stage)
    {
        Stand first = stands[0];
        stage.Hang("wall", "bricks", 0, 0, 540, first.Wall, 26, 270, depth: 112);
        stage.Hang("arch", "arch", 0, -2, 170, first.Coals, 40, 150, depth: 111);
        foreach (double x in new[] { -13, -7.5, 7.5, 13 })
        {
            stage.Hang("anvil", "anvil", x, -8.4, 46, "1e2034", 100, depth: 107);
            stage.Hang("hammer", "hammer", x, -5.55, 50, "323850", 100, depth: 106);
        }
        stage.Turn(0, "hammer", 0, 180);
        foreach (int side in new[] { -1, 1 })
        {
            stage.Hang("shelf", "beam", 12 * side, 4.6, 100, "262a40", 100, 3, depth: 107);
            for (int i = 0; i < BottlesOnShelf; i++)
                stage.Hang(BottleOn(side < 0, i), "bottle", side * (9 + 3 * i), 6.4, 26 + 4 * i, Water, 0, 34, depth: 106);
        }
        stage.Hang("lamp", "glow", 0, Middle(stands[^1]), 330, Amber, 0, depth: 105);
        stage.Hang("pipe", "beam", 0, 9, 2.4, "c0a0a0", 60, 34, depth: 104);
        stage.Hang("ball", "ball", 0, Middle(first), first.Size, first.Glass, 40, depth: 103);
        stage.Hang("ring", "ring", 0, Middle(first), first.Size, Clear, 0, depth: 102);
    }

    /// <summary>Its top stays at the pipe.</summary>
    private static double Middle(Stand stand) => 7.4 - stand.Size / 22.9;

    private static string BottleOn(bool isLeft, int place) => $"bottle{(isLeft ? "Left" : "Right")}{place}";

    private static void Swell(Stage stage, int tile, double beats, int line)
    {
        stage.Grow(tile, "ball", beats, stands[line].Size);
        stage.Move(tile, "ball", beats, 0, Middle(stands[line]) - Middle(stands[0]), "OutBack");
        stage.Tint(tile, "ball", beats, stands[line].Glass);
    }

    /// <summary>A thin ring leaves the ball and is gone before the next bar.</summary>
    private static void Ring(Stage stage, Stage.Step step, double after)
    {
        const double beats = 2.5, atOnce = 0.02;
        Stand now = stands[step.Line];
        stage.Grow(step.Tile, "ring", 0, now.Size, after);
        stage.Move(step.Tile, "ring", 0, 0, Middle(now) - Middle(stands[0]), afterBeats: after);
        stage.Fade(step.Tile, "ring", 0, 40, after);
        stage.Grow(step.Tile, "ring", beats * step.Pace, 1.35 * now.Size, after + atOnce);
        stage.Fade(step.Tile, "ring", beats * step.Pace, 0, after + atOnce);
    }

    /// <summary>The bottles sound between the strong beats, on one shelf and then on the other.</summary>
    private static void Answer(Stage stage, Stage.Step step, double after, bool isLeft)
    {
        for (int i = 0; i < BottlesOnShelf; i++)
        {
            bool isThere = i < stands[step.Line].Bottles;
            stage.Fade(step.Tile, BottleOn(isLeft, i), 0.1, isThere ? 70 : 0, after);
            if (isThere) stage.Fade(step.Tile, BottleOn(isLeft, i), 1.6 * step.Pace, 26, after + 0.2 * step.Pace);
        }
    }
}
