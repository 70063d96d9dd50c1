using System.Numerics;

namespace Tessaroon.Studio;

/// <summary>What hangs over 7-X and stands under its road: a cat of stars, the moon, and houses whose windows light up.</summary>
public static class NineLivesSky
{
    private const float HouseTiles = 2.7f;
    private const double StarsX = -9.5, StarsY = 4.4, StarsSize = 92, MoonX = 10, MoonY = 3.6, MoonSize = 96;

    /// <summary>A cat's head of nine stars: the tips of its ears are the first and the fourth.</summary>
    private static readonly (int X, int Y)[] stars = [(16, 8), (34, 30), (62, 30), (82, 8), (90, 46), (76, 74), (49, 90), (22, 74), (8, 46)];

    /// <summary>Each star with the line that leads to it, the last one with that to the first as well.</summary>
    private static readonly PaperPicture[] lives = [.. stars.Select((star, i) => new PaperPicture($"life{i + 1}", Sketch.Disc(star.X, star.Y, 2.6))
    {
        Lines = i == 0 ? "" : Way(stars[i - 1], star) + (i == stars.Length - 1 ? Way(star, stars[0]) : ""), Pen = 0.7f,
    })];

    public static readonly PaperPicture
        Moon = new("moon", "")
        {
            Sheets =
            [
                ("ffffff", Sketch.Disc(50, 50, 48)),
                ("dcd0c0", Sketch.Disc(34, 36, 11) + Sketch.Disc(66, 60, 15) + Sketch.Disc(60, 24, 6) + Sketch.Disc(36, 70, 7)),
            ],
        },
        Gables = new("gables", "M0 100V62L9 47V34H14V43L16 41L32 66V54L42 39V20H48V31L51 27L70 55V66L83 46L87 52V38H91V57L100 70V100Z"),
        Window = new("window", "M10 6H46V46H10ZM54 6H90V46H54ZM10 54H46V94H10ZM54 54H90V94H54Z");

    private static readonly PaperPicture
        eyes = new("eyes", "M26 54L36 46L46 54L36 60ZM54 54L64 46L74 54L64 60Z"),
        house = new("house", "M14 100V46L4 50L50 4L96 50L86 46V100Z", "M4 50L50 4L96 50L90 54L50 16L10 54Z");

    public static readonly PaperPicture[] Pictures = [Moon, Gables, Window, house, eyes, .. lives, .. PaperCat.Poses];

    /// <summary>
    /// With each life a star joins the cat in the sky. Where the planets have knocked somebody puts the light on. At the end the cat leaps
    /// into the moon.
    /// </summary>
    public static void LightUp(Stage stage)
    {
        stage.Hang("moon", "moon", MoonX, MoonY, MoonSize, RooftopLevels.Amber, 100, depth: 109);
        for (int i = 0; i < lives.Length; i++)
        {
            stage.Hang(lives[i].Name, lives[i].Name, StarsX, StarsY, StarsSize, RooftopLevels.Moonlight, 0, depth: 108);
            stage.Fade(stage.TileOf(i), lives[i].Name, 2, 60);
        }
        foreach (double x in (double[])[-11.4, 11.4]) stage.Hang("roofs", "gables", x, -8.4, 230, "1f2850", 100, 66, depth: 107);
        Build(stage);
        PaperCat.GoAhead(stage);
        LeapToTheMoon(stage);
    }

    /// <summary>A house under each tile on which somebody knocks; neighbours share one.</summary>
    private static void Build(Stage stage)
    {
        var places = new List<Vector2>();
        foreach (Stage.Step door in stage.Doors)
        {
            Vector2 place = stage.PlaceOf(door.Tile);
            if (places.Exists(other => Math.Abs(other.X - place.X) < HouseTiles && Math.Abs(other.Y - place.Y) < HouseTiles)) continue;
            places.Add(place);
            string tag = $"lamp{door.Tile}";
            stage.Stand(door.Tile, "house", "house", 0, -1.4, 80, "1a2044", 100);
            stage.Stand(door.Tile, tag, "window", 0, -1.7, 24, RooftopLevels.Lamp, 0);
            stage.Fade(door.Tile, tag, 0.2, 100);
        }
    }

    /// <summary>It sits there for good, and looks at us with all its stars.</summary>
    private static void LeapToTheMoon(Stage stage)
    {
        int end = stage.Steps[^1].Tile;
        PaperCat.LeapAway(stage);
        stage.Hang("moonlight", "moon", MoonX, MoonY, MoonSize, RooftopLevels.Moonlight, 0, depth: 108);
        stage.Hang("eyes", "eyes", StarsX, StarsY, StarsSize, RooftopLevels.Lamp, 0, depth: 108);
        stage.Hang("dreaming", PaperCat.Dreaming.Name, MoonX, MoonY - 1, 60, "ffffff", 0, depth: 106);
        stage.Fade(end, "moonlight", 2, 100);
        foreach (string tag in (string[])["moon", "moonlight"]) stage.Grow(end, tag, 3, 1.25 * MoonSize);
        stage.Fade(end, "dreaming", 0.5, 100, afterBeats: 1);
        foreach (PaperPicture star in lives) stage.Fade(end, star.Name, 2, 100);
        stage.Fade(end, "eyes", 1, 100, afterBeats: 2);
    }

    private static string Way((int X, int Y) from, (int X, int Y) to) => $"M{from.X} {from.Y}L{to.X} {to.Y}";
}
