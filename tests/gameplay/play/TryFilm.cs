using System.Globalization;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>
/// A coarse recording of what the player sees and hears in an attempt: a picture for each second, in cells of 10 x 10 pixels, and
/// the loudness of each fortieth of a second.
/// </summary>
internal sealed class TryFilm
{
    public const int Width = 640, Height = 360;
    private const int Cell = 10, Columns = Width / Cell, Rows = Height / Cell, PictureBytes = Columns * Rows * 4;
    private const int LoudnessPerSecond = 40;
    /// <summary>
    /// A cell has changed if a colour channel differs by more than VisibleChange, out of 255. Up to a share of MostChanged may do
    /// so: other graphics cards, tails and sparks stay below that.
    /// </summary>
    private const int VisibleChange = 12;
    private const double MostChanged = 0.01;
    /// <summary>This many moments may sound different, because some sounds fall between two of them.</summary>
    private const int FewMoments = 4;

    private readonly List<byte> cells = [];
    private readonly List<int> loudness = [];
    private double squares;
    private int samples;

    private int PictureCount => cells.Count / PictureBytes;

    public void Hear(Span<float> stereo, long clockFrame)
    {
        foreach (float sample in stereo)
        {
            squares += sample * sample;
            if (++samples < 2 * Audio.SampleRate / LoudnessPerSecond) continue;
            loudness.Add((int)Math.Round(1000 * Math.Sqrt(squares / samples)));
            (squares, samples) = (0, 0);
        }
    }

    public void See(byte[] pixels)
    {
        for (int row = 0; row < Rows; row++)
            for (int column = 0; column < Columns; column++)
                for (int channel = 0; channel < 4; channel++)
                {
                    int sum = 0;
                    for (int i = 0; i < Cell * Cell; i++)
                        sum += pixels[((row * Cell + i / Cell) * Width + column * Cell + i % Cell) * 4 + channel];
                    cells.Add((byte)(sum / (Cell * Cell)));
                }
    }

    /// <summary>Saves the pictures in one image, the first at the bottom, and the loudness in a text file beside it.</summary>
    public void Save(string path)
    {
        Pictures.Save(path + ".png", Columns, Rows * PictureCount, [.. cells]);
        File.WriteAllLines(path + ".txt", loudness.Chunk(LoudnessPerSecond).Select(static second => string.Join(' ', second)));
    }

    public static TryFilm Load(string path)
    {
        var film = new TryFilm();
        film.cells.AddRange(Pictures.Load(path + ".png").Pixels!);
        film.loudness.AddRange(File.ReadAllText(path + ".txt").Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)
            .Select(static number => int.Parse(number, CultureInfo.InvariantCulture)));
        return film;
    }

    /// <summary>Describes what differs: the number of pictures, the first changed picture, and the sound.</summary>
    public IEnumerable<string> DifferencesFrom(TryFilm expected)
    {
        if (PictureCount != expected.PictureCount) yield return $"{PictureCount} pictures, not {expected.PictureCount}";
        for (int i = 0; i < Math.Min(PictureCount, expected.PictureCount); i++)
            if (ChangedShare(expected, i) is > MostChanged and var share)
            {
                yield return $"picture {i} differs in {share:P1} of its cells";
                break;
            }
        int changed = 0, first = -1;
        for (int i = 1; i < Math.Min(loudness.Count, expected.loudness.Count) - 1; i++)
        {
            if (IsAround(loudness[i], expected.loudness, i) && IsAround(expected.loudness[i], loudness, i)) continue;
            changed++;
            if (first < 0) first = i;
        }
        if (changed > FewMoments)
            yield return $"{changed} of {loudness.Count} moments sound different, the first at {(double)first / LoudnessPerSecond} s";
    }

    /// <summary>
    /// Whether the value is in the range of the other recording's values around this moment, with some tolerance. A sound at the
    /// edge of a moment may fall into the next one.
    /// </summary>
    private static bool IsAround(int value, List<int> others, int at)
    {
        int low = Math.Min(others[at - 1], Math.Min(others[at], others[at + 1]));
        int high = Math.Max(others[at - 1], Math.Max(others[at], others[at + 1]));
        return value >= low * 0.9 - 4 && value <= high * 1.1 + 4;
    }

    private double ChangedShare(TryFilm expected, int picture)
    {
        int changed = 0;
        for (int i = picture * PictureBytes; i < (picture + 1) * PictureBytes; i += 4)
            if (Enumerable.Range(i, 3).Any(at => Math.Abs(cells[at] - expected.cells[at]) > VisibleChange)) changed++;
        return changed / (double)(Columns * Rows);
    }
}
