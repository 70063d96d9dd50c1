namespace Tessaroon;

/// <summary>Small helpers that planets, scripted levels and the calibration scene share.</summary>
public static partial class scrMisc
{
    public static DifficultyUIMode DetermineDifficultyUIMode(float highestBPM) => DifficultyUIMode.DontShow; // declared only

    /// <summary>The colour shown for a marker colour such as gold or rainbow; any other stays itself.</summary>
    public static Color PlayerColorToRealColor(Color color) => color; // declared only

    /// <summary>Compares red, green and blue.</summary>
    public static bool ColorsAreCloseEnough(Color a, Color b, float epsilon) =>
        new Vector3(a.R - b.R, a.G - b.G, a.B - b.B).Length() < epsilon;

    public static float Remap(float from, float fromMin, float fromMax, float toMin, float toMax) =>
        (from - fromMin) / (fromMax - fromMin) * (toMax - toMin) + toMin;

    /// <summary>From 0 to <paramref name="max"/>, both included.</summary>
    public static int GetRandInt(int max) => Chance.Range(0, max);

    public static int GetNewRandInt(int max, int current)
    {
        if (max <= 0)
        {
            Log.Message("tried to get a different int when max was zero :/");
            return 0;
        }
        int drawn;
        do drawn = GetRandInt(max);
        while (drawn == current);
        return drawn;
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
    public static void PositionX(Transform transform, float value) => transform.Position = transform.Position with { X = value };
    public static void PositionY(Transform transform, float value) => transform.Position = transform.Position with { Y = value };
    public static void AnchorPosX(RectTransform rect, float value) => rect.AnchoredPosition = rect.AnchoredPosition with { X = value };
    public static void AnchorPosY(RectTransform rect, float value) => rect.AnchoredPosition = rect.AnchoredPosition with { Y = value };
    public static void SizeDeltaX(RectTransform rect, float value) => rect.SizeDelta = rect.SizeDelta with { X = value };
    public static void SizeDeltaY(RectTransform rect, float value) => rect.SizeDelta = rect.SizeDelta with { Y = value };

    public static float incrementFloat(float ori, float amount) => ori + amount; // declared only

    /// <summary>Shows a number in place of the level's name, in debug mode.</summary>
    public static void WriteFloatToStatus(float num) { } // declared only

    public static void Vibrate(long ms) { } // declared only

    public static void Disappear(Component component) { } // declared only

    public static void FadeIn(Component component, float delay, float duration, float startalpha, bool shouldscale) { } // declared only

    public static void FadeOut(Component component, float delay, float duration, bool shouldscale) { } // declared only
}
