namespace Tessaroon;

/// <summary>
/// When ink falls and the pen draws in the level XI, whose song has sounds for both. Each sheet is used for two lines of the
/// song, and is turned at the end of the first one.
/// </summary>
public static class InkScore
{
    public const int LineBeats = 16;
    public const double SheetTurnBeats = 2;
    /// <summary>Beats between the two strokes of a blot, on a sheet with several blots.</summary>
    public const double StrokeIntervalBeats = 0.5;

    /// <summary>Beats within a line on which ink falls on a new sheet.</summary>
    public static readonly double[] DropBeats = [0, 2, 4];
    private static readonly double[] strokesBeforeTurn = [8, 10], strokesAfterTurn = [4, 6], lastSheetStrokesBeforeTurn = [2, 5, 8, 11],
        lastSheetStrokesAfterTurn = [4, 5, 6, 7];

    /// <summary>Number of the last sheet, which shows several earlier pictures side by side.</summary>
    public const int LastSheet = 5;

    public static bool IsOnTurnedSheet(int line) => line % 2 == 1;

    /// <summary>Beats within a line on which the pen draws.</summary>
    public static double[] StrokeBeatsIn(int line) => (line / 2 == LastSheet, IsOnTurnedSheet(line)) switch
    {
        (false, false) => strokesBeforeTurn,
        (false, true) => strokesAfterTurn,
        (true, false) => lastSheetStrokesBeforeTurn,
        (true, true) => lastSheetStrokesAfterTurn,
    };
}
