using System.Globalization;
using System.Numerics;

namespace Tessaroon.Studio;

/// <summary>
/// The frozen lake of world 10 from above, broken into plates that fit each other without a gap. The lines that world 4 cut into the ice go
/// through all of them. Its middle is that of the screen, which is twenty units high.
/// </summary>
public static class IceSheet
{
    /// <param name="Place">Of its middle.</param>
    /// <param name="Size">In units: the side of its picture.</param>
    public sealed record Plate(Vector2 Place, float Size, PaperPicture Picture)
    {
        /// <summary>Away from the middle of the lake.</summary>
        public Vector2 Outwards => Vector2.Normalize(Place + new Vector2(0.01f, 0));
    }

    /// <summary>Wide enough for the widest windows.</summary>
    private const float HalfWidth = 25, HalfHeight = 11.5f;
    private const int Columns = 6, Rows = 3;
    private const float LineUnits = 0.22f;

    public const float ScreenHeight = 20;
    public const int Petals = 6;
    private const int StarsOnPetal = 9;

    /// <summary>The upper petal alone, on a picture as high as the screen: its line, and stars along it.</summary>
    public static readonly PaperPicture Petal = new("petal", "") { Lines = PetalPath(0, Vector2.Zero, ScreenHeight), Pen = 0.35f };
    public static readonly PaperPicture Stars = new("stars", string.Concat(Enumerable.Range(1, StarsOnPetal).Select(Star)));
    public static readonly Plate[] Plates = [.. Seeds().Select(static (seed, i) => Break(seed, i))];

    public static IEnumerable<PaperPicture> Pictures => [.. Plates.Select(static plate => plate.Picture), Petal, Stars];

    private static IEnumerable<Vector2> Seeds()
    {
        var chance = new Noise(10);
        for (int row = 0; row < Rows; row++)
            for (int column = 0; column < Columns; column++)
                yield return new Vector2(
                    ((column + 0.5f + (row % 2 - 0.5f) * 0.4f) / Columns * 2 - 1) * HalfWidth + 1.6f * (float)chance.Next(),
                    ((row + 0.5f) / Rows * 2 - 1) * HalfHeight + 1.2f * (float)chance.Next());
    }

    /// <summary>All that lies nearer to this seed than to any other.</summary>
    private static Plate Break(Vector2 seed, int number)
    {
        List<Vector2> corners = [new(-HalfWidth, -HalfHeight), new(HalfWidth, -HalfHeight), new(HalfWidth, HalfHeight), new(-HalfWidth, HalfHeight)];
        foreach (Vector2 other in Seeds().Where(other => other != seed)) corners = Cut(corners, (seed + other) / 2, other - seed);
        Vector2 low = corners.Aggregate(Vector2.Min), high = corners.Aggregate(Vector2.Max), middle = (low + high) / 2;
        float size = Math.Max(high.X - low.X, high.Y - low.Y);
        var picture = new PaperPicture($"plate{number}", Path(corners, middle, size) + "Z")
        {
            Cuts = string.Concat(Enumerable.Range(0, Petals).Select(petal => PetalPath(petal, middle, size))), Pen = LineUnits / size * 100,
        };
        return new Plate(middle, size, picture);
    }

    /// <summary>As pictures count, from their upper left corner, in hundredths.</summary>
    private static string Path(IEnumerable<Vector2> points, Vector2 middle, float size) =>
        "M" + string.Join('L', points.Select(point => string.Create(CultureInfo.InvariantCulture,
            $"{50 + (point.X - middle.X) / size * 100:0.##} {50 - (point.Y - middle.Y) / size * 100:0.##}")));

    /// <summary>What lies behind an edge falls off.</summary>
    private static List<Vector2> Cut(List<Vector2> corners, Vector2 edge, Vector2 outwards)
    {
        var left = new List<Vector2>();
        for (int i = 0; i < corners.Count; i++)
        {
            Vector2 from = corners[i], to = corners[(i + 1) % corners.Count];
            float before = Vector2.Dot(from - edge, outwards), after = Vector2.Dot(to - edge, outwards);
            if (before <= 0) left.Add(from);
            if (before < 0 != after < 0) left.Add(Vector2.Lerp(from, to, before / (before - after)));
        }
        return left;
    }

    private static string PetalPath(int petal, Vector2 middle, float size) =>
        Path(Enumerable.Range(0, 25).Select(step => OnPetal(petal, step / 24f)), middle, size);

    private static string Star(int number)
    {
        Vector2 place = OnPetal(0, number / (StarsOnPetal + 1f));
        float radius = 0.17f + number * 5 % 3 * 0.06f;
        return Path(Enumerable.Range(0, 12).Select(i => place + radius * new Vector2(MathF.Cos(i * MathF.PI / 6), MathF.Sin(i * MathF.PI / 6))),
            Vector2.Zero, ScreenHeight) + "Z";
    }

    /// <param name="petal">From 0 to 5, clockwise from the top.</param>
    /// <param name="along">Its outline, from 0 to 1.</param>
    private static Vector2 OnPetal(int petal, float along)
    {
        const float length = 8.9f, bendX = 6.8f, bendY = 4.9f;
        bool isBack = along > 0.5f;
        float reach = 2 * (isBack ? 1 - along : along);
        Vector2 bend = new(isBack ? bendX : -bendX, bendY), place = 2 * (1 - reach) * reach * bend + reach * reach * new Vector2(0, length);
        return Vector2.Transform(place, Matrix3x2.CreateRotation(-petal * 2 * MathF.PI / Petals));
    }
}
