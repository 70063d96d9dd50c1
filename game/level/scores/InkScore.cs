namespace Tessaroon;

/// <summary>
/// When ink falls and the pen draws in the level XI, whose song has sounds for both. Each sheet is used for two lines of the
/// song, and is turned at the end of the first one.
/// </summary>
public static class InkScore
{
    public const int LineBeats = 16;
    public const double TurnBeats = 2;
    /// <summary>Beats between the two strokes of a blot, on a sheet with several blots.</summary>
    public const double StrokeBeats = 0.5;

    /// <summary>Beats within a line on which ink falls on a new sheet.</summary>
    public static readonly double[] Drops = [0, 2, 4];
    private static readonly double[] asItLies = [8, 10], turned = [4, 6], oneByOne = [2, 5, 8, 11], atOnce = [4, 5, 6, 7];

    /// <summary>Number of the last sheet, which shows several earlier pictures side by side.</summary>
    public const int LastSheet = 5;

    public static bool IsTurned(int line) => line % 2 == 1;

    /// <summary>Beats within a line on which the pen draws.</summary>
    public static double[] StrokesIn(int line) => (line / 2 == LastSheet, IsTurned(line)) switch
    {
        (false, false) => asItLies,
        (false, true) => turned,
        (true, false) => oneByOne,
        (true, true) => atOnce,
    };
}
