namespace Tessaroon;

/// <summary>
/// When ink falls and the pen draws in XI, whose song lets one hear it. Each sheet is read twice: as it lies, and turned, which takes the end
/// of the line before.
/// </summary>
public static class InkScore
{
    public const int LineBeats = 16;
    public const double TurnBeats = 2;
    /// <summary>From one stroke to the next where many follow quickly.</summary>
    public const double StrokeBeats = 0.5;

    /// <summary>In beats of a line: what falls on a new sheet, and what makes a thing of it.</summary>
    public static readonly double[] Drops = [0, 2, 4];
    private static readonly double[] asItLies = [8, 10], turned = [4, 6], oneByOne = [2, 5, 8, 11], atOnce = [4, 5, 6, 7];

    /// <summary>On the last sheet lies all that there was.</summary>
    public const int LastSheet = 5;

    public static bool IsTurned(int line) => line % 2 == 1;

    /// <summary>On which beats of a line the pen draws.</summary>
    public static double[] StrokesIn(int line) => (line / 2 == LastSheet, IsTurned(line)) switch
    {
        (false, false) => asItLies,
        (false, true) => turned,
        (true, false) => oneByOne,
        (true, true) => atOnce,
    };
}
