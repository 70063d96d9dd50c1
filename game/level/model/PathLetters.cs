namespace Tessaroon;

/// <summary>The letters of old paths: directions, and turns relative to the direction of entry.</summary>
public static class PathLetters
{
    /// <summary>The level angle that marks a midspin, and its letter.</summary>
    public const float MidspinAngle = 999;
    public const char Midspin = '!';

    /// <summary>A letter for every 15 degrees, from the right and counter-clockwise.</summary>
    public const string Absolute = "RpJEToUqGQHWLxNZFVDYBCMA";
    public const int DegPerLetter = 15;

    /// <summary>Letters for turns relative to the last angle; the degrees are in the next field.</summary>
    public const string Relative = "56789hjty";
    private static readonly float[] relativeAngleStepsDeg = [72, -72, 52, -52, -30, 120, -120, 60, 300];

    /// <summary>Whether a letter adds a tile. Others changed the speed, which events do now.</summary>
    public static bool AddsTile(char letter) => letter is Midspin or '[' || Absolute.Contains(letter) || Relative.Contains(letter);

    /// <summary>Converts each letter of a path to an angle in degrees. Unknown letters repeat the last angle.</summary>
    public static float[] ToAngles(string text)
    {
        var angles = new float[text.Length];
        float last = 0;
        for (int i = 0; i < text.Length; i++)
        {
            float angle = AngleOf(text[i], out bool found);
            int relative = Relative.IndexOf(text[i]);
            angles[i] = last = found ? angle : relative >= 0 ? last + relativeAngleStepsDeg[relative] : last;
        }
        return angles;
    }

    /// <summary>The angle of a letter that names one; 0 and false for any other character.</summary>
    public static float AngleOf(char letter, out bool found)
    {
        int index = Absolute.IndexOf(letter);
        found = index >= 0 || letter == Midspin;
        return letter == Midspin ? MidspinAngle : Math.Max(0, index) * DegPerLetter;
    }
}
