/*
 * Holds no state: it compares colours, draws a random number that differs from the last, and
 * changes single parts of transforms, rectangles and vectors. The rotation, scale and size setters
 * read the whole value, replace some components and write it back, so the other axes keep theirs.
 */
namespace Tessaroon;

// Objects, colours and draws of chance.
public static partial class scrMisc
{
    /// <summary>Compares red, green and blue.</summary>
    public static bool ColorsAreCloseEnough(Color a, Color b, float epsilon) =>
        new Vector3(a.R - b.R, a.G - b.G, a.B - b.B).Length() < epsilon;

    /// <summary>From 0 to <paramref name="max"/>, both included, but not the current one.</summary>
    public static int GetNewRandInt(int max, int current)
    {
        // With 0 as the only number to draw, the loop below would never end for a current of 0.
        if (max <= 0)
        {
            Log.Message("tried to get a different int when max was zero :/");
            return 0;
        }
        int drawn;
        // From a max of 1 upwards there are at least two numbers, so a different one can come. For
        // max 3 and current 1, the result is 0, 2 or 3; a current of -1 accepts the first draw.
        do drawn = Chance.Range(0, max);
        while (drawn == current);
        return drawn;
    }

    public static void Rotate2D(Transform transform, float rotation) =>
        transform.LocalEulerDeg = transform.LocalEulerDeg with { Z = rotation };

    public static void Rotate2DCW(Transform transform, float rotation) => Rotate2D(transform, -rotation);

    /// <summary>
    /// Sets the angle in world space, so the rotation of parents doesn't add to it as it does in
    /// Rotate2DCW.
    /// </summary>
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
