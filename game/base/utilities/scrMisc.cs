namespace Tessaroon;

/// <summary>
/// Calculations with angles, times and beats. During play, angles are in radians, clockwise from straight up. Don't make the
/// values of pi below more precise: judgements and U-turn tiles depend on them.
/// </summary>
public static class scrMisc
{
    public const double Pi = MathF.PI;
    public const double TwoPi = 2 * MathF.PI;
    private const double TruncatedPi = 3.1415926;

    /// <summary>The angle travelled from entry to exit in the direction of play, from 0 up to a full turn.</summary>
    public static double GetAngleMoved(double entryAngle, double exitAngle, bool isCW) =>
        mod(isCW ? exitAngle - entryAngle : entryAngle - exitAngle, TwoPi);

    /// <summary>The remainder, which is never negative for a positive <paramref name="m"/>.</summary>
    public static double mod(double x, double m) => QelUtils.Mod(x, m);
    public static int ModInt(int x, int m) => QelUtils.Mod(x, m);

    /// <summary>The unsigned angle between two angles.</summary>
    public static double getAcuteAngle(double a, double b)
    {
        double difference = Math.Abs(a - b);
        return mod(Math.Min(difference, Math.Tau - difference), Math.Tau);
    }

    public static double incrementAngle(double startangle, double increment) => mod(startangle + increment, TwoPi);

    public static double ReflectAngle(double input, double normal) => normal - (input - normal);

    public static Vector3 getVectorFromAngle(double angle, double radius) =>
        new((float)(Math.Sin(angle) * radius), (float)(Math.Cos(angle) * radius), 0);

    /// <summary>
    /// Seconds that a planet takes to turn by an angle, ignoring full turns. For real time, multiply the tempo by speed and
    /// pitch.
    /// </summary>
    public static double AngleToTime(double angle, double bpm) => 60 / bpm * mod(angle, TwoPi) / Pi;

    public static double GetTimeBetweenAngles(double entryAngle, double exitAngle, double speed, double bpm, bool isCW) =>
        60 / bpm / speed * GetAngleMoved(entryAngle, exitAngle, isCW) / Pi;

    public static double TimeToAngleInRad(
        double timeinAbsoluteSpace, double bpmTimesSpeed, double conductorPitch, bool shrinkMarginsForHigherPitch)
    {
        double seconds = shrinkMarginsForHigherPitch ? timeinAbsoluteSpace : timeinAbsoluteSpace * conductorPitch;
        return seconds * Pi / (60 / bpmTimesSpeed);
    }

    /// <summary>Half a turn minus the angle by which a ring with this number of planets turns on each beat.</summary>
    public static double GetInverseAnglePerBeatMultiplanet(double planets) => (planets - 2) * TruncatedPi / planets;

    /// <summary>The beat at a song time, over sections of (start beat, tempo) in ascending order; -1 without sections.</summary>
    public static double GetBeatFromSongTimeAndBPMs(double songtime, List<(double Beat, double Bpm)> bpms, double offset)
    {
        double seconds = songtime + offset;
        for (int i = 0; i < bpms.Count; i++)
        {
            (double beat, double bpm) = bpms[i];
            bool isLast = i == bpms.Count - 1;
            double length = isLast ? 0 : (bpms[i + 1].Beat - beat) / (bpm / 60);
            if (isLast || seconds <= length) return beat + seconds * bpm / 60;
            seconds -= length;
        }
        return -1;
    }

    /// <summary>Whether two numbers, such as angles or speeds, are practically equal.</summary>
    public static bool ApproximatelyFloor(double a, double b) => Math.Abs(a - b) < 0.001;

    /// <summary>Compares red, green and blue, but not the opacity.</summary>
    public static bool ColorsAreCloseEnough(Color a, Color b, float epsilon) =>
        new Vector3(a.R - b.R, a.G - b.G, a.B - b.B).Length() < epsilon;

    /// <summary>
    /// A random number from 0 to <paramref name="max"/>, both included, other than the current one; 0 if there is no other.
    /// </summary>
    public static int GetNewRandInt(int max, int current)
    {
        if (max <= 0)
        {
            Log.Message("tried to get a different int when max was zero :/");
            return 0;
        }
        int newNumber;
        do newNumber = Chance.Range(0, max);
        while (newNumber == current);
        return newNumber;
    }

    public static void Rotate2D(Transform transform, float rotation) =>
        transform.LocalEulerDeg = transform.LocalEulerDeg with { Z = rotation };

    public static void Rotate2DCW(Transform transform, float rotation) => Rotate2D(transform, -rotation);

    public static void RotateWorld2DCW(Transform transform, float rotation) =>
        transform.EulerDeg = transform.EulerDeg with { Z = -rotation };

    public static void ScaleSymmetric2D(Transform transform, float scale) =>
        transform.LocalScale = new Vector3(scale, scale, transform.LocalScale.Z);

    public static Vector3 setX(Vector3 vector, float value) => vector with { X = value };
    public static Vector3 setY(Vector3 vector, float value) => vector with { Y = value };
    public static void PositionY(Transform transform, float value) => transform.MoveY(value);
    public static void AnchorPosX(RectTransform rect, float value) => rect.SetAnchorPosX(value);
    public static void AnchorPosY(RectTransform rect, float value) => rect.SetAnchorPosY(value);
    public static void SizeDeltaY(RectTransform rect, float value) => rect.SizeDelta = rect.SizeDelta with { Y = value };
}
