using System.Numerics;

namespace Tessaroon.Studio;

/// <summary>The picture of 7-X: a cat of stars, the moon, and houses below the path whose windows light up.</summary>
public static class NineLivesSky
{
    private const float HouseTiles = 2.7f;
    private const int HouseKindCount = 3;
    private const double LastChorusesBeat = 96, EndBeat = 144;
    private const double StarsX = -9.5, StarsY = 4.4, StarsSize = 92, MoonX = 10, MoonY = 3.6, MoonSize = 96;

    /// <summary>Nine stars in the shape of a cat's head. The first and the fourth are the tips of its ears.</summary>
    private static readonly (int X, int Y)[] stars = [(16, 8), (34, 30), (62, 30), (82, 8), (90, 46), (76, 74), (49, 90), (22, 74), (8, 46)];

    /// <summary>Each star with the line that leads to it. The last one also has the line back to the first.</summary>
    private static readonly PaperPicture[] lives = [.. stars.Select((star, i) => new PaperPicture($"life{i + 1}", SvgPath.Disc(star.X, star.Y, 2.6))
    {
        Lines = i == 0 ? "" : LineBetween(stars[i - 1], star) + (i == stars.Length - 1 ? LineBetween(star, stars[0]) : ""), PenWidth = 0.7f,
    })];

    private static readonly PaperPicture moon = new("moon", "")
    {
        Layers =
        [
            ("ffffff", SvgPath.Disc(50, 50, 48)),
            ("dcd0c0", SvgPath.Disc(34, 36, 11) + SvgPath.Disc(66, 60, 15) + SvgPath.Disc(60, 24, 6) + SvgPath.Disc(36, 70, 7)),
        ],
    };

    private static readonly PaperPicture eyes = new("eyes", "M26 54L36 46L46 54L36 60ZM54 54L64 46L74 54L64 60Z");

    public static readonly PaperPicture[] Pictures = [moon, eyes, .. lives, .. PaperCat.Poses];

    /// <summary>
    /// Each line of the song is one of the cat's lives, and adds a star to the cat in the sky. Knocks on the path light up
    /// windows. At the end the cat leaps into the moon.
    /// </summary>
    public static void Play(Stage stage)
    {
        stage.Add("moon", "moon", MoonX, MoonY, MoonSize, RooftopLevels.Amber, 100, depth: 109);
        for (int i = 0; i < lives.Length; i++)
        {
            stage.Add(lives[i].Name, lives[i].Name, StarsX, StarsY, StarsSize, RooftopLevels.Moonlight, 0, depth: 108);
            stage.Fade(stage.FirstTileOf(i), lives[i].Name, 2, 60);
        }
        stage.Add("7/main");
        Lodgers.AnswerKnocks(stage, LastChorusesBeat, EndBeat);
        AddHouses(stage);
        PaperCat.LeadTheWay(stage);
        LeapToTheMoon(stage);
    }

    /// <summary>Places a house below each tile with knocks. Tiles near each other share one.</summary>
    private static void AddHouses(Stage stage)
    {
        var houses = new List<Vector2>();
        foreach (Stage.Step door in stage.MultitapSteps)
        {
            Vector2 position = stage.PositionOf(door.Tile);
            if (houses.Exists(other => Math.Abs(other.X - position.X) < HouseTiles && Math.Abs(other.Y - position.Y) < HouseTiles)) continue;
            houses.Add(position);
            string tag = $"lamp{door.Tile}";
            int kind = houses.Count % HouseKindCount;
            AddHousePart(stage, door.Tile, "wall", $"night-houses/wall-{kind}", 100);
            AddHousePart(stage, door.Tile, "house", $"night-houses/house-{kind}", 100);
            AddHousePart(stage, door.Tile, tag, $"night-houses/home-{kind}", 0);
            stage.Fade(door.Tile, tag, 0.2, 100);
        }
    }

    /// <summary>Places a drawing of a house below the path, with the ridge of its roof just under the tile.</summary>
    private static void AddHousePart(Stage stage, int tile, string tag, string drawing, double opacity)
    {
        const float pixelsPerTile = 150, below = 0.1f;
        DrawnFrame frame = Drawings.Find(drawing);
        Vector2 middle = frame.Centre * frame.PixelsPerStep / pixelsPerTile;
        stage.AddBesideTile(tile, tag, frame.CroppedFileName, middle.X, middle.Y - below, 100, "ffffff", opacity);
    }

    /// <summary>The cat sits in the moon for good, and the cat of stars opens its eyes.</summary>
    private static void LeapToTheMoon(Stage stage)
    {
        int end = stage.Steps[^1].Tile;
        PaperCat.LeapAway(stage);
        // The whole path comes into view now, and the walls would cover the figures in the chimneys.
        stage.Fade(end, "wall", 1, 0);
        stage.Add("moonlight", "moon", MoonX, MoonY, MoonSize, RooftopLevels.Moonlight, 0, depth: 108);
        stage.Add("eyes", "eyes", StarsX, StarsY, StarsSize, RooftopLevels.Lamp, 0, depth: 108);
        stage.Add("dreaming", PaperCat.Dreaming.Name, MoonX, MoonY - 1, 60, "ffffff", 0, depth: 106);
        stage.Fade(end, "moonlight", 2, 100);
        foreach (string tag in (string[])["moon", "moonlight"]) stage.ScaleTo(end, tag, 3, 1.25 * MoonSize);
        stage.Fade(end, "dreaming", 0.5, 100, delayBeats: 1);
        foreach (PaperPicture star in lives) stage.Fade(end, star.Name, 2, 100);
        stage.Fade(end, "eyes", 1, 100, delayBeats: 2);
    }

    private static string LineBetween((int X, int Y) from, (int X, int Y) to) => $"M{from.X} {from.Y}L{to.X} {to.Y}";
}
