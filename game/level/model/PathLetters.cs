namespace Tessaroon;

/// <summary>What the letters of old paths mean: directions, and turns from where a tile was entered.</summary>
public static class PathLetters
{
    /// <summary>The level angle that marks a midspin, and its letter.</summary>
    public const float MidspinAngle = 999;
    public const char Midspin = '!';

    /// <summary>A letter for every 15 degrees, from the right and counter-clockwise.</summary>
    public const string Absolute = "RpJEToUqGQHWLxNZFVDYBCMA";
    public const int DegPerLetter = 15;

    /// <summary>Letters that turn from where the tile was entered; each with its step from the angle before.</summary>
    public const string Relative = "56789hjty";
    private static readonly float[] relativeSteps = [72, -72, 52, -52, -30, 120, -120, 60, 300];

    /// <summary>Other letters stood for speeds, which events give now.</summary>
    public static bool StartsTile(char letter) => letter is Midspin or '[' || Absolute.Contains(letter) || Relative.Contains(letter);

    /// <summary>One level angle in degrees for each letter of a path; what is no direction repeats the last one.</summary>
    public static float[] ToAngles(string text)
    {
        var angles = new float[text.Length];
        float last = 0;
        for (int i = 0; i < text.Length; i++)
        {
            float angle = AngleOf(text[i], out bool found);
            int relative = Relative.IndexOf(text[i]);
            angles[i] = last = found ? angle : relative >= 0 ? last + relativeSteps[relative] : last;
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
