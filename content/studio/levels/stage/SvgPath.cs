using System.Globalization;
using System.Text;

namespace Tessaroon.Studio;

/// <summary>Outlines for <see cref="PaperPicture"/> that are made of many equal parts.</summary>
public static class SvgPath
{
    /// <summary>A row of waves across the top of the picture.</summary>
    public static string Waves(int count, double height)
    {
        double half = 50.0 / count;
        var path = new StringBuilder(Invariant($"M0 {height}Q{half / 2} 0 {half} {height}"));
        for (int i = 2; i <= 2 * count; i++) path.Append(Invariant($"T{half * i} {height}"));
        return path.ToString();
    }

    /// <summary>Lines that lead outwards from the centre, like the hairs of a dandelion clock.</summary>
    public static string Rays(int count, double inner, double outer)
    {
        var path = new StringBuilder();
        for (int i = 0; i < count; i++)
        {
            (double sin, double cos) = Math.SinCos(Math.Tau * i / count);
            path.Append(Invariant($"M{50 + inner * sin:0.0} {50 - inner * cos:0.0}L{50 + outer * sin:0.0} {50 - outer * cos:0.0}"));
        }
        return path.ToString();
    }

    /// <summary>A gear around the centre, with one tooth pointing up.</summary>
    public static string Gear(int teeth, double inner, double outer)
    {
        (double At, double Radius)[] tooth = [(-0.32, inner), (-0.17, outer), (0.17, outer), (0.32, inner)];
        var path = new StringBuilder();
        for (int i = 0; i < teeth; i++)
            foreach ((double at, double radius) in tooth)
            {
                (double sin, double cos) = Math.SinCos(Math.Tau * (i + at) / teeth);
                path.Append(Invariant($"{(path.Length == 0 ? 'M' : 'L')}{50 + radius * sin:0.0} {50 - radius * cos:0.0}"));
            }
        return path.Append('Z').ToString();
    }

    public static string Disc(double x, double y, double radius) =>
        Invariant($"M{x - radius} {y}a{radius} {radius} 0 1 0 {2 * radius} 0a{radius} {radius} 0 1 0 {-2 * radius} 0z");

    private static string Invariant(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
