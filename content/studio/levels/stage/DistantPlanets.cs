using Tessaroon.Engine;

namespace Tessaroon.Studio;

/// <summary>
/// Pictures of the large planets far behind the path. They look cut from paper, in one tone and its shade, and are white, so that
/// each level can give them its own colour.
/// </summary>
public static class DistantPlanets
{
    private const int Size = 512, Supersampling = 4;
    private const double Radius = 0.62, ShadeOpacity = 0.55;

    public static void Save(string folder)
    {
        Draw(Path.Combine(folder, "planet.png"), (x, y) => BallOpacity(x, y, 0.96));
        Draw(Path.Combine(folder, "ringed.png"), RingedBallOpacity);
        SaveGlow(folder);
    }

    public static void SaveGlow(string folder) =>
        Draw(Path.Combine(folder, "glow.png"), (x, y) => Math.Pow(Math.Max(0, 1 - Math.Sqrt(x * x + y * y)), 2));

    /// <summary>Opacity of a ball at a position. The shade is on the lower right, away from the light of the sky.</summary>
    private static double BallOpacity(double x, double y, double radius)
    {
        if (x * x + y * y > radius * radius) return 0;
        double fromLightX = x + 0.42 * radius, fromLightY = y - 0.38 * radius;
        return Math.Sqrt(fromLightX * fromLightX + fromLightY * fromLightY) < 1.12 * radius ? 1 : ShadeOpacity;
    }

    /// <summary>Opacity of a ball with a flat, tilted ring, whose far half passes behind the ball.</summary>
    private static double RingedBallOpacity(double x, double y)
    {
        double ringX = x * 0.96 + y * 0.28, ringY = (y * 0.96 - x * 0.28) / 0.26,
            ringRadius = Math.Sqrt(ringX * ringX + ringY * ringY);
        double ball = BallOpacity(x, y, Radius);
        bool isRing = ringRadius is > 0.76 and < 0.84 or > 0.87 and < 0.98;
        return isRing && (ringY < 0 || ball == 0) ? 0.8 : ball;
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
            for (int sample = 0; sample < Supersampling * Supersampling; sample++)
                sum += opacityAt(SamplePosition(i % Size, sample % Supersampling), SamplePosition(i / Size, sample / Supersampling));
            pixels[4 * i + 3] = (byte)Math.Round(255 * sum / (Supersampling * Supersampling));
        }
        Pictures.Save(path, Size, Size, pixels);
    }

    private static double SamplePosition(int pixel, int sample) => (pixel + (sample + 0.5) / Supersampling) / Size * 2 - 1;
}
