namespace Tessaroon.Studio;

/// <summary>
/// The sign on tiles that must be tapped several times: a round bell with a paw for each tap. <see cref="WorldLevel"/> adds it to
/// all tiles whose notes require this.
/// </summary>
public static class TapSign
{
    private const string BellColor = "ffc857", BorderColor = "b8701c", InkColor = "3a1c3c", TwoTapTileColor = "ffb83c", ThreeTapTileColor = "f08a4c";

    private static readonly PaperPicture
        twice = MakeSign("tapTwice", 1.4, (28, 58), (71, 46)),
        thrice = MakeSign("tapThrice", 1.15, (50, 27), (27, 67), (73, 67));

    public static readonly PaperPicture[] Pictures = [twice, thrice];

    /// <summary>The outline of a paw print around a position on the paper.</summary>
    public static string Paw(double x, double y, double size)
    {
        (double X, double Y, double Radius)[] parts = [(0, 5, 9), (-11, -3, 4), (-4.5, -10, 4.3), (4.5, -10, 4.3), (11, -3, 4)];
        return string.Concat(parts.Select(part => SvgPath.Disc(x + size * part.X, y + size * part.Y, size * part.Radius)));
    }

    /// <summary>
    /// Adds the signs, which fade out on the beats of their notes, and colours their tiles, because there are no signs at low
    /// visual quality.
    /// </summary>
    public static void AddTo(Stage stage)
    {
        foreach (Stage.Step step in stage.MultitapSteps)
        {
            stage.AddOnTile(step.Tile, $"bell{step.Tile}", (step.Note.Taps == 2 ? twice : thrice).Name);
            stage.Fade(step.Tile, $"bell{step.Tile}", 0.5, 0);
            stage.ColorTile(step.Tile, step.Note.Taps == 2 ? TwoTapTileColor : ThreeTapTileColor);
        }
    }

    private static PaperPicture MakeSign(string name, double size, params (double X, double Y)[] paws) => new(name, "")
    {
        Layers =
        [
            (BorderColor, SvgPath.Disc(50, 50, 49)), (BellColor, SvgPath.Disc(50, 50, 44)),
            .. paws.Select(paw => (InkColor, Paw(paw.X, paw.Y, size))),
        ],
    };
}
