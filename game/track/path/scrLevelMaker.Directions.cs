namespace Tessaroon;

/// <summary>Reads, mirrors and rotates path letters and angles.</summary>
public sealed partial class scrLevelMaker
{
    /// <summary>The level angle that marks a midspin.</summary>
    public const float midSpinAngle = PathLetters.MidspinAngle;
    private const char midSpinLetter = PathLetters.Midspin;
    /// <summary>Stands for a missing angle.</summary>
    public const float sAngle = -999;

    /// <summary>Turns from the direction of entry, for each letter of <see cref="PathLetters.Relative"/>.</summary>
    private static readonly float[] relativeTurnsDeg = [108, -108, 128, -128, 210, 120, -120, 60, -60];

    public static float[] StringToAngleArray(string text) => PathLetters.ToAngles(text);

    public static float GetAngleFromFloorCharDirectionWithCheck(char letter, out bool found) =>
        PathLetters.AngleOf(letter, out found);

    public static float GetAngleFromFloorCharDirection(char letter) => GetAngleFromFloorCharDirectionWithCheck(letter, out _);

    public static char GetHFlippedDirection(char direction) => Mirrored(direction, 180);
    public static float GetHFlippedDirection(float direction) => direction == midSpinAngle ? direction : (180 - direction) % 360;
    public static char GetVFlippedDirection(char direction) => Mirrored(direction, 0);
    public static float GetVFlippedDirection(float direction) => direction == midSpinAngle ? direction : -direction % 360;

    public static char GetRotDirection(char direction, bool clockwise) =>
        PathLetters.Absolute.Contains(direction)
            ? LetterAt(GetAngleFromFloorCharDirection(direction) + (clockwise ? -90 : 90))
            : direction;

    public static float GetRotDirection(float direction, bool clockwise) =>
        direction == midSpinAngle ? direction : direction + (clockwise ? -90 : 90);

    /// <summary>
    /// Converts a counter-clockwise angle from the right to a clockwise bearing from the top, or back. Both are in radians.
    /// </summary>
    public static double OldToNewAngle(double angle) => (2.5f * MathF.PI - angle) % scrMisc.TwoPi;

    private static char Mirrored(char direction, float twiceAxisDeg) => direction switch
    {
        '5' => '6',
        '6' => '5',
        '7' => '8',
        '8' => '7',
        _ => PathLetters.Absolute.Contains(direction) ? LetterAt(twiceAxisDeg - GetAngleFromFloorCharDirection(direction)) : direction,
    };

    /// <summary>The letter with the nearest direction: there is one every 15 degrees.</summary>
    public static char LetterAt(float angle) => angle == midSpinAngle ? midSpinLetter
        : PathLetters.Absolute[scrMisc.ModInt((int)MathF.Round(angle / PathLetters.DegPerLetter), PathLetters.Absolute.Length)];

    /// <summary>The bearing in which a letter leaves a tile that was entered from <paramref name="entry"/>.</summary>
    private static double ExitBearing(char letter, double entry)
    {
        if (letter == midSpinLetter) return (float)entry;
        if (PathLetters.Relative.IndexOf(letter) is >= 0 and var relative)
            return scrMisc.incrementAngle(entry, relativeTurnsDeg[relative] * Rotations.DegToRad);
        float angle = GetAngleFromFloorCharDirectionWithCheck(letter, out bool found);
        return found ? (90 - angle) * Rotations.DegToRad : 0;
    }
}
