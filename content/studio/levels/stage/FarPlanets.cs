using Tessaroon.Engine;

namespace Tessaroon.Studio;

/// <summary>
/// Pictures of the large planets far behind the path. They look cut from paper, in one tone and its shade, and are white, so that
/// each level can give them its own colour.
/// </summary>
public static class FarPlanets
{
    private const int Size = 512, Fine = 4;
    private const double Radius = 0.62, Shade = 0.55;

    public static void Save(string folder)
    {
        Draw(Path.Combine(folder, "planet.png"), (x, y) => Ball(x, y, 0.96));
        Draw(Path.Combine(folder, "ringed.png"), Ringed);
        SaveGlow(folder);
    }

    public static void SaveGlow(string folder) =>
        Draw(Path.Combine(folder, "glow.png"), (x, y) => Math.Pow(Math.Max(0, 1 - Math.Sqrt(x * x + y * y)), 2));

    /// <summary>Opacity of a ball at a position. The shade is on the lower right, away from the light of the sky.</summary>
    private static double Ball(double x, double y, double radius)
    {
        if (x * x + y * y > radius * radius) return 0;
        double fromLightX = x + 0.42 * radius, fromLightY = y - 0.38 * radius;
        return Math.Sqrt(fromLightX * fromLightX + fromLightY * fromLightY) < 1.12 * radius ? 1 : Shade;
    }

    /// <summary>Opacity of a ball with a flat, tilted ring, whose far half passes behind the ball.</summary>
    private static double Ringed(double x, double y)
    {
        double along = x * 0.96 + y * 0.28, across = (y * 0.96 - x * 0.28) / 0.26,
            far = Math.Sqrt(along * along + across * across);
        double ball = Ball(x, y, Radius);
        bool isRing = far is > 0.76 and < 0.84 or > 0.87 and < 0.98;
        return isRing && (across < 0 || ball == 0) ? 0.8 : ball;
    }

    /// <param name="path">The file.</param>
    /// <param name="opacityAt">The opacity at a position between -1 and 1 on both axes, which point right and up.</param>
    private static void Draw(string path, Func<double, double, double> opacityAt)
    {
        var pixels = new byte[Size * Size * 4];
        Array.Fill(pixels, (byte)255);
        for (int i = 0; i < Size * Size; i++)
        {
            double sum = 0;
            for (int part = 0; part < Fine * Fine; part++)
                sum += opacityAt(Place(i % Size, part % Fine), Place(i / Size, part / Fine));
            pixels[4 * i + 3] = (byte)Math.Round(255 * sum / (Fine * Fine));
        }
        Pictures.Save(path, Size, Size, pixels);
    }

    private static double Place(int pixel, int part) => (pixel + (part + 0.5) / Fine) / Size * 2 - 1;
}
