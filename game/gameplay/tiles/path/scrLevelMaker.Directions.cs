namespace Tessaroon;

/// <summary>Path letters and angles: what they mean, and how the editor mirrors and turns them.</summary>
public sealed partial class scrLevelMaker
{
    /// <summary>One level angle in degrees for each letter of a path.</summary>
    public static float[] StringToAngleArray(string text) => []; // declared only

    /// <summary>The angle of a letter that names one; 0 and false for any other character.</summary>
    public static float GetAngleFromFloorCharDirectionWithCheck(char letter, out bool found)
    {
        found = false;
        return 0; // declared only
    }

    public static float GetAngleFromFloorCharDirection(char letter) => GetAngleFromFloorCharDirectionWithCheck(letter, out _);

    public static char GetHFlippedDirection(char direction) => direction; // declared only
    public static float GetHFlippedDirection(float direction) => direction; // declared only
    public static char GetVFlippedDirection(char direction) => direction; // declared only
    public static float GetVFlippedDirection(float direction) => direction; // declared only
    public static char GetRotDirection(char direction, bool clockwise) => direction; // declared only
    public static float GetRotDirection(float direction, bool clockwise) => direction; // declared only
}
