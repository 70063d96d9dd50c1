namespace Tessaroon;

/// <summary>Path letters and angles: what they mean, and how the editor mirrors and turns them.</summary>
public sealed partial class scrLevelMaker
{
    /// <summary>The level angle that marks a midspin, and its letter.</summary>
    public const float midSpinAngle = 999;
    private const char midSpinLetter = '!';
    /// <summary>Stands for a missing angle.</summary>
    public const float sAngle = -999;

    /// <summary>A letter for every 15 degrees, from the right and counter-clockwise.</summary>
    private const string AbsoluteLetters = "RpJEToUqGQHWLxNZFVDYBCMA";
    private const int DegPerLetter = 15;

    /// <summary>Letters that turn from where the tile was entered; each with its step from the angle before.</summary>
    private const string RelativeLetters = "56789hjty";
    private static readonly float[] relativeSteps = [72, -72, 52, -52, -30, 120, -120, 60, 300];
    private static readonly float[] relativeTurnsDeg = [108, -108, 128, -128, 210, 120, -120, 60, -60];

    /// <summary>One level angle in degrees for each letter of a path; what is no direction repeats the last one.</summary>
    public static float[] StringToAngleArray(string text)
    {
        var angles = new float[text.Length];
        float last = 0;
        for (int i = 0; i < text.Length; i++)
        {
            float angle = GetAngleFromFloorCharDirectionWithCheck(text[i], out bool found);
            int relative = RelativeLetters.IndexOf(text[i]);
            angles[i] = last = found ? angle : relative >= 0 ? last + relativeSteps[relative] : last;
        }
        return angles;
    }

    /// <summary>The angle of a letter that names one; 0 and false for any other character.</summary>
    public static float GetAngleFromFloorCharDirectionWithCheck(char letter, out bool found)
    {
        int index = AbsoluteLetters.IndexOf(letter);
        found = index >= 0 || letter == midSpinLetter;
        return letter == midSpinLetter ? midSpinAngle : Math.Max(0, index) * DegPerLetter;
    }

    public static float GetAngleFromFloorCharDirection(char letter) => GetAngleFromFloorCharDirectionWithCheck(letter, out _);

    public static char GetHFlippedDirection(char direction) => Mirrored(direction, 180);
    public static float GetHFlippedDirection(float direction) => direction == midSpinAngle ? direction : (180 - direction) % 360;
    public static char GetVFlippedDirection(char direction) => Mirrored(direction, 0);
    public static float GetVFlippedDirection(float direction) => direction == midSpinAngle ? direction : -direction % 360;

    public static char GetRotDirection(char direction, bool clockwise) =>
        AbsoluteLetters.Contains(direction) ? LetterAt(GetAngleFromFloorCharDirection(direction) + (clockwise ? -90 : 90)) : direction;

    public static float GetRotDirection(float direction, bool clockwise) =>
        direction == midSpinAngle ? direction : direction + (clockwise ? -90 : 90);

    /// <summary>Turns an angle of the path into one of play, or back.</summary>
    public static double OldToNewAngle(double angle) => (2.5f * MathF.PI - angle) % scrMisc.TwoPi;

    private static char Mirrored(char direction, float sum) => direction switch
    {
        '5' => '6',
        '6' => '5',
        '7' => '8',
        '8' => '7',
        _ => AbsoluteLetters.Contains(direction) ? LetterAt(sum - GetAngleFromFloorCharDirection(direction)) : direction,
    };

    private static char LetterAt(float angle) => AbsoluteLetters[scrMisc.ModInt((int)angle, 360) / DegPerLetter];

    private static bool StartsTile(char letter) =>
        letter is midSpinLetter or '[' || AbsoluteLetters.Contains(letter) || RelativeLetters.Contains(letter);

    /// <summary>The bearing in which a letter leaves a tile that was entered from another.</summary>
    private static double ExitBearing(char letter, double entry)
    {
        if (letter == midSpinLetter) return (float)entry;
        if (RelativeLetters.IndexOf(letter) is >= 0 and var relative)
            return scrMisc.incrementAngle(entry, relativeTurnsDeg[relative] * DegToRad);
        float angle = GetAngleFromFloorCharDirectionWithCheck(letter, out bool found);
        return found ? (90 - angle) * DegToRad : 0;
    }
}
