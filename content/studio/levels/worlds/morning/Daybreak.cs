using System.Numerics;
using static Tessaroon.Studio.MorningPictures;

namespace Tessaroon.Studio;

/// <summary>
/// The picture of the last level of all: a street from the moment when its signs go off until the sun is up. Everybody who was out that
/// night comes by once more.
/// </summary>
internal static class Daybreak
{
    /// <summary>So long the cat takes from roof to roof, and at last to the place of the last letter.</summary>
    private const double LeapBeats = 1;
    /// <summary>Lines of the song: somebody knocks, and then each world has its turn, until the sun comes up.</summary>
    private const int Knocks = 2, Glass = 3, Ice = 5, Seeds = 6, Water = 8, Dawn = 9, Sunrise = 10, Together = 11, Farewell = 12;
    private const string Gold = "ffc857", Blue = "9fc4ff";

    public static readonly PaperPicture[] Pictures =
    [
        NeonLevels.Town, Papers.Disc, StreetLamp, Planet, Whale, GlassLevels.Ball, ThawLevels.Floe, SeedsLevels.Seed, PaperCat.Sitting, PaperCat.Leaping,
        .. LitWindows, .. Letters, .. NeonLevels.Letters,
    ];

    /// <summary>
    /// The signs still say GOOD NIGHT and go out, one letter after the other. Then, with every line, one more thing of the street is where it
    /// belongs, until they say GOOD MORNING.
    /// </summary>
    public static void WakeUp(Stage stage)
    {
        // Wide screens see four rows of houses, others the middle of them.
        double[] rows = [-29.1, -9.7, 9.7, 29.1];
        SwitchOff(stage);
        stage.Hang("sun", "disc", 0, -16, 150, "fff4d0", 90, depth: 111);
        (string Tag, string Picture, string Color)[] street =
        [
            ("night", "houses", "0a0c20"), ("dawn", "houses", "906678"), ("day", "houses", "e89c8c"),
            .. LitWindows.Select(static lit => (lit.Name, lit.Name, Gold)),
        ];
        foreach ((int i, (string tag, string picture, string color)) in street.Index())
            foreach (double place in rows) stage.Hang(tag, picture, place, -5.4, 240, color, i == 0 ? 100 : 0, 126, depth: 110 - i);
        for (int i = 0; i < LitWindows.Length; i++)
        {
            stage.Fade(stage.TileOf(2 * i + 1), LitWindows[i].Name, 1, 75);
            stage.Fade(stage.TileOf(Sunrise), LitWindows[i].Name, 2, 0);
        }
        stage.Fade(stage.TileOf(Dawn), "dawn", 10, 100);
        Arrive(stage);
        Visit(stage);
        Stroll(stage);
        int first = stage.TileOf(Sunrise);
        stage.Fade(first, "day", 1, 100);
        stage.Move(first, "sun", 40, 0, 17.5, "OutSine");
        GoRound(stage, stage.TileOf(Farewell));
    }

    /// <summary>Each world passes by while its turn lasts, and once more with the last choruses.</summary>
    private static void Visit(Stage stage)
    {
        stage.Hang("ball", "ball", 10.5, 1.5, 10, Blue, 0, depth: 112);
        foreach (Stage.Step bar in stage.Bars.Where(static step => step.Line == Glass))
        {
            stage.Fade(bar.Tile, "ball", 1, 22);
            stage.Grow(bar.Tile, "ball", 3, 30 + 5 * bar.Note.Beat);
        }
        stage.Move(stage.TileOf(Glass + 1), "ball", 10, 2, 16, "InSine");
        stage.Fade(stage.TileOf(Glass + 1), "ball", 10, 0);
        Drift(stage, Ice, "floe", 60, "dff2ff", 16, -9);
        Drift(stage, Seeds, "seed", 17, "fff8e0", 60, 14);
        Swim(stage, Water, "b8ccff", 16, 125);
        Drift(stage, Sunrise, "floe", 60, "ffffff", 40, -9);
        Drift(stage, Together, "seed", 17, "ffffff", 90, 14);
        Swim(stage, Farewell, "ffffff", 45, 55);
    }

    /// <summary>The cat goes home over the roofs, from left to right. Its last leap is the highest, and there it stays.</summary>
    private static void Stroll(Stage stage)
    {
        const double size = 20, sits = 0.7;
        const string tag = "cat";
        // Where the houses end above, from the second roof on.
        (double X, double Y)[] roofs =
        [
            (-15.9, -2.7), (-13.8, -5.6), (-11.4, -1.5), (-9.1, -5), (-7, -3.4), (-4.9, -6.2), (-2.7, -2.3),
            (0.3, -4.6), (3.5, -2.7), (5.6, -5.6), (8, -1.5), (10.3, -5), (12.4, -3.4),
        ];
        Stage.Step[] bars = [.. stage.Bars.Where(static bar => bar.Line is >= Knocks and < Together)];
        stage.Hang(tag, PaperCat.Sitting.Name, roofs[0].X, roofs[0].Y + sits, size, "ffffff", 0, depth: 104);
        stage.Fade(bars[0].Tile, tag, 2, 100);
        for (int i = 1; i <= roofs.Length; i++)
        {
            int tile = i < roofs.Length ? bars[i * bars.Length / roofs.Length].Tile : stage.TileOf(Together);
            Leap(tile, Place(i - 1), i < roofs.Length ? Place(i) : new Vector2(28.2f, 8.4f));
        }
        stage.Fade(stage.TileOf(Together), tag, 0.2, 0, afterBeats: LeapBeats);

        Vector2 Place(int roof) => new((float)(roofs[roof].X - roofs[0].X), (float)(roofs[roof].Y - roofs[0].Y));

        void Leap(int tile, Vector2 from, Vector2 to)
        {
            stage.Show(tile, tag, PaperCat.Leaping.Name);
            stage.Leap(tile, tag, LeapBeats, from / Stage.UnitsPerTile, to / Stage.UnitsPerTile, height: 1);
            stage.Show(tile, tag, PaperCat.Sitting.Name, LeapBeats);
        }
    }

    /// <summary>Five of them, one after the other, a bar long.</summary>
    private static void Drift(Stage stage, int line, string picture, double size, string color, double opacity, double way)
    {
        const int count = 5;
        int tile = stage.TileOf(line);
        for (int i = 0; i < count; i++)
        {
            string tag = $"{picture}{line}x{i}";
            stage.Hang(tag, picture, -15 + 7 * i - way / 2, 1 + 2.3 * (i * 3 % 4) / 2, size * (0.8 + 0.2 * (i % 3)), color, 0, depth: 112);
            stage.Fade(tile, tag, 3, opacity, afterBeats: i);
            stage.Move(tile, tag, 18, way, way > 0 ? 3 : 0, "Linear");
            stage.Fade(tile, tag, 3, 0, afterBeats: 12 + i);
        }
    }

    private static void Swim(Stage stage, int line, string color, double opacity, double size)
    {
        string tag = $"whale{line}";
        int tile = stage.TileOf(line);
        stage.Hang(tag, "whale", -22, 2.5, size, color, 0, depth: 112);
        stage.Fade(tile, tag, 4, opacity);
        stage.Move(tile, tag, 18, 34, 1, "InOutSine");
        stage.Fade(tile, tag, 4, 0, afterBeats: 13);
    }

    /// <summary>They flicker once more.</summary>
    private static void SwitchOff(Stage stage)
    {
        const string text = "GOODNIGHT";
        const double apart = 3, farthest = 12.3, width = 2.45;
        for (int i = 0; i < text.Length; i++)
        {
            string tag = $"sign{i}";
            double x = i < 4 ? width * i - farthest : farthest - width * (text.Length - 1 - i);
            stage.Hang(tag, $"letter{text[i]}", x, 6.2, 23, i < 4 ? "ff4fd0" : "2ff3ff", 60, depth: 104);
            double beat = 4 + apart * i;
            int tile = stage.Steps.Last(step => step.Line == 0 && step.Note.Beat <= beat).Tile;
            stage.Fade(tile, tag, 0, 12);
            stage.Fade(tile, tag, 0.1, 45, afterBeats: 0.1);
            stage.Fade(tile, tag, 0.4, 0, afterBeats: 0.25);
        }
    }

    /// <summary>On each bar of a chorus they nod, each to the side where its neighbour does not.</summary>
    private static void Arrive(Stage stage)
    {
        const int good = 4;
        const double nodDeg = 7, farthest = 12.3, width = 2.25;
        string[] colors = ["e09a48", "f0b848", "6f9fd0", "e0604c", "c8785a", "5f8fc0", "4fa888", "b8845c", "8fb8e0", "8a78b0", "5a4a78"];
        for (int i = 0; i < Letters.Length; i++)
        {
            string tag = $"thing{i}";
            int tile = stage.TileOf(i + 1);
            double x = i < good ? width * i - farthest : farthest - width * (Letters.Length - 1 - i);
            stage.Hang($"{tag} side{i % 2}", Letters[i].Name, x, 6.4, 22, colors[i], 0, depth: 103);
            if (i == Letters.Length - 1)
            {
                stage.Fade(tile, tag, 0.2, 100, afterBeats: LeapBeats);
                continue;
            }
            stage.Move(tile, tag, 0, 0, 5);
            stage.Fade(tile, tag, 0.3, 100);
            stage.Move(tile, tag, 1.5, 0, 0, "OutBack");
        }
        foreach (Stage.Step bar in stage.Bars.Where(static bar => bar.Line is 4 or 7 or >= Sunrise and < Farewell))
            for (int side = 0; side < 2; side++)
            {
                stage.Turn(bar.Tile, $"side{side}", 0, side == 0 ? nodDeg : -nodDeg);
                stage.Turn(bar.Tile, $"side{side}", 1.5, 0);
            }
    }

    /// <summary>A planet for each world, round the last lamp that is lit.</summary>
    private static void GoRound(Stage stage, int tile)
    {
        string[] worlds = ["ff5c56", "2aa89a", "d8702a", "5f9fe0", "8aa030", "e040b0", "6a5ac8", "2a6fb0", "38b8d8", "4fb080", "e0a820", "f08a70"];
        stage.Hang("shine", "glow", 0, 1.5, 80, Gold, 0, depth: 107);
        stage.Hang("lamp", "lamp", -1.4, -5.5, 230, "a8646c", 0, depth: 105);
        stage.Hang("bulb", "disc", 0, 1.5, 9, Gold, 0, depth: 106);
        for (int i = 0; i < worlds.Length; i++)
        {
            string tag = $"world{i}";
            double start = -360.0 * i / worlds.Length;
            stage.Hang(tag, "planet", 0, 1.5, 92, worlds[i], 0, depth: 105);
            stage.Turn(0, tag, 0, start);
            stage.Fade(tile, tag, 0.5, 100, afterBeats: i / 2.0);
            stage.Turn(tile, tag, 20, start - 360, "Linear");
        }
        foreach (string tag in (string[])["shine", "lamp", "bulb"]) stage.Fade(tile, tag, 2, 100);
    }
}
