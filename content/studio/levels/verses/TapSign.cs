namespace Tessaroon.Studio;

/// <summary>
/// The sign on tiles that must be tapped several times: a round bell with a paw for each tap. <see cref="WorldLevel"/> adds it to
/// all tiles whose notes require this.
/// </summary>
public static class TapSign
{
    private const string Bell = "ffc857", Edge = "b8701c", Ink = "3a1c3c", TwiceTile = "ffb83c", ThriceTile = "f08a4c";

    private static readonly PaperPicture
        twice = Sign("tapTwice", 1.4, (28, 58), (71, 46)),
        thrice = Sign("tapThrice", 1.15, (50, 27), (27, 67), (73, 67));

    public static readonly PaperPicture[] Pictures = [twice, thrice];

    /// <summary>The outline of a paw print around a position on the paper.</summary>
    public static string Paw(double x, double y, double size)
    {
        (double X, double Y, double Radius)[] parts = [(0, 5, 9), (-11, -3, 4), (-4.5, -10, 4.3), (4.5, -10, 4.3), (11, -3, 4)];
        return string.Concat(parts.Select(part => Sketch.Disc(x + size * part.X, y + size * part.Y, size * part.Radius)));
    }

    /// <summary>
    /// Adds the signs, which fade out on the beats of their notes, and colours their tiles, because there are no signs at low
    /// visual quality.
    /// </summary>
    public static void PutUp(Stage stage)
    {
        foreach (Stage.Step door in stage.Doors)
        {
            stage.Mark(door.Tile, $"bell{door.Tile}", (door.Note.Taps == 2 ? twice : thrice).Name);
            stage.Fade(door.Tile, $"bell{door.Tile}", 0.5, 0);
            stage.Paint(door.Tile, door.Note.Taps == 2 ? TwiceTile : ThriceTile);
        }
    }

    private static PaperPicture Sign(string name, double size, params (double X, double Y)[] paws) => new(name, "")
    {
        Sheets =
        [
            (Edge, Sketch.Disc(50, 50, 49)), (Bell, Sketch.Disc(50, 50, 44)),
            .. paws.Select(paw => (Ink, Paw(paw.X, paw.Y, size))),
        ],
    };
}
