using System.Globalization;
using System.Text;

namespace Tessaroon.Studio;

/// <summary>Outlines for <see cref="PaperPicture"/> that are made of many equal parts.</summary>
public static class Sketch
{
    /// <summary>A row of waves from the left edge to the right one, so high, at the top of the picture.</summary>
    public static string Waves(int count, double height)
    {
        double half = 50.0 / count;
        var path = new StringBuilder(Invariant($"M0 {height}Q{half / 2} 0 {half} {height}"));
        for (int i = 2; i <= 2 * count; i++) path.Append(Invariant($"T{half * i} {height}"));
        return path.ToString();
    }

    private static string Invariant(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
