/*
 * Offers independent static helpers: the difficulty choice of a level, colour lookups, random
 * numbers, and shortcuts that change one part of a transform, rectangle or vector. The fading
 * helpers belong together: Disappear, FadeIn and FadeOut fetch a component's material through
 * MaterialOf and change its colour property, at once or by a tween from Fade. No helper here keeps
 * changing state of its own; the effects land in the objects passed in.
 */
namespace Tessaroon;

/// <summary>Small helpers that planets, scripted levels and the calibration scene share.</summary>
public static partial class scrMisc
{
    private const float FadeSeconds = 0.5f;

    /// <summary>Marker colours and what menus show for them.</summary>
    private static readonly (Color Marker, Color Shown)[] specialColors =
    [
        (PlanetRenderer.goldColor, new Color(1, 0.8078431f, 0.1607843f)),
        (PlanetRenderer.rainbowColor, Color.White),
        (PlanetRenderer.transPinkColor, new Color(0.9568627f, 0.6431373f, 0.7098039f)),
        (PlanetRenderer.transBlueColor, new Color(0.3607843f, 0.7882353f, 0.9294118f)),
        (PlanetRenderer.nbYellowColor, new Color(0.996f, 0.953f, 0.18f)),
        (PlanetRenderer.nbPurpleColor, new Color(0.612f, 0.345f, 0.82f)),
        (PlanetRenderer.overseerColor, new Color(0.1058824f, 0.6470588f, 0.7843137f)),
    ];

    /// <summary>Fast levels of players offer easier judgements; of our own, those whose world says so.</summary>
    public static DifficultyUIMode DetermineDifficultyUIMode(float highestBPM)
    {
        if (QuorBase.isMobile) return DifficultyUIMode.DontShow;
        // Tested from fast to slow, so 310 or more gives ShowAll, 250 gives ShowLenientAndNormal
        // and 200 gives DontShow.
        if (scnGame.instance.Exists() && !QuorBase.isOfficialLevel)
            return highestBPM >= 310 ? DifficultyUIMode.ShowAll
                : highestBPM >= 220 ? DifficultyUIMode.ShowLenientAndNormal
                : DifficultyUIMode.DontShow;
        string level = QuorBase.currentLevel;
        if (!QelUtils.IsBossLevel(level)) return DifficultyUIMode.DontShow;
        // The part before the first dash is the key of the world, so a level named 3-X looks up 3.
        // Unknown worlds offer nothing.
        return GCNS.worldData.TryGetValue(level.Split('-')[0], out GCNS.WorldData? world) ? world.availableDifficulties : DifficultyUIMode.DontShow;
    }

    /// <summary>The colour shown for a marker colour such as gold or rainbow; any other stays itself.</summary>
    public static Color PlayerColorToRealColor(Color color)
    {
        // The first marker that is near enough wins; rainbow, for example, yields plain white.
        foreach ((Color marker, Color shown) in specialColors)
            if (color.IsNear(marker)) return shown;
        return color;
    }

    /// <summary>Compares red, green and blue.</summary>
    public static bool ColorsAreCloseEnough(Color a, Color b, float epsilon) =>
        new Vector3(a.R - b.R, a.G - b.G, a.B - b.B).Length() < epsilon;

    /// <summary>
    /// Maps one range linearly onto another without clamping: 5 from 0..10 to 100..200 gives 0.5 *
    /// 100 + 100 = 150, and 15 gives 250. The two from bounds must differ, because their distance
    /// is the divisor.
    /// </summary>
    public static float Remap(float from, float fromMin, float fromMax, float toMin, float toMax) =>
        (from - fromMin) / (fromMax - fromMin) * (toMax - toMin) + toMin;

    /// <summary>From 0 to <paramref name="max"/>, both included.</summary>
    public static int GetRandInt(int max) => Chance.Range(0, max);

    /// <summary>
    /// Draws from 0 to max, both included, until the number differs from current. With max at 1 or
    /// more there are at least two candidates, so another number can always turn up.
    /// </summary>
    public static int GetNewRandInt(int max, int current)
    {
        // With max at 0 the only number is 0, and a current of 0 would keep the loop below running
        // forever.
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

    /// <summary>
    /// Sets the angle outright instead of adding to it, and keeps X and Y.
    /// </summary>
    public static void Rotate2D(Transform transform, float rotation) =>
        transform.LocalEulerDeg = transform.LocalEulerDeg with { Z = rotation };

    public static void Rotate2DCW(Transform transform, float rotation) => Rotate2D(transform, -rotation);

    /// <summary>
    /// Unlike Rotate2DCW this sets the world angle, so the result doesn't depend on how the parent
    /// is turned.
    /// </summary>
    public static void RotateWorld2DCW(Transform transform, float rotation) =>
        transform.EulerDeg = transform.EulerDeg with { Z = -rotation };

    public static void ScaleSymmetric2D(Transform transform, float scale) =>
        transform.LocalScale = new Vector3(scale, scale, transform.LocalScale.Z);

    /// <summary>
    /// Returns a changed copy, so the caller has to use the result.
    /// </summary>
    public static Vector3 setX(Vector3 vector, float value) => vector with { X = value };
    public static Vector3 setY(Vector3 vector, float value) => vector with { Y = value };
    /// <summary>
    /// The with expression makes a copy, so the whole position has to be assigned back for the
    /// change to take effect.
    /// </summary>
    public static void PositionX(Transform transform, float value) => transform.Position = transform.Position with { X = value };
    public static void PositionY(Transform transform, float value) => transform.Position = transform.Position with { Y = value };
    public static void AnchorPosX(RectTransform rect, float value) => rect.AnchoredPosition = rect.AnchoredPosition with { X = value };
    public static void AnchorPosY(RectTransform rect, float value) => rect.AnchoredPosition = rect.AnchoredPosition with { Y = value };
    public static void SizeDeltaX(RectTransform rect, float value) => rect.SizeDelta = rect.SizeDelta with { X = value };
    public static void SizeDeltaY(RectTransform rect, float value) => rect.SizeDelta = rect.SizeDelta with { Y = value };

    /// <summary>For tuning a number while the game runs.</summary>
    public static float incrementFloat(float ori, float amount)
    {
        WriteFloatToStatus(ori + amount);
        // The argument is passed by value, so the caller has to store this sum to keep the change.
        return ori + amount;
    }

    /// <summary>Shows a number in place of the level's name, in debug mode.</summary>
    public static void WriteFloatToStatus(float num)
    {
        if (QelC.debug && QuorBase.controller.txtLevelName.OrNull() is { } text) text.Content = num.ToString();
    }

    public static void Vibrate(long ms)
    {
        if (GCS.d_vibrate) GameServices.Instance.Vibrate(ms);
    }

    /// <summary>
    /// Only the opacity drops to 0: the object stays active and keeps its hue, which FadeIn can
    /// return to later.
    /// </summary>
    public static void Disappear(Component component) => SetAlpha(MaterialOf(component), 0);

    /// <summary>Colour and, if asked for, size grow from next to nothing.</summary>
    public static void FadeIn(Component component, float delay, float duration, float startalpha, bool shouldscale)
    {
        Material material = MaterialOf(component);
        // Read before the next line overwrites it, since this is the colour to end on, with its
        // opacity raised to 1.
        Color color = material.GetColor(scrFloor.ShaderProperty_Color);
        material.SetColor(scrFloor.ShaderProperty_Color, Color.White.WithAlpha(startalpha));
        TweenGroup group = Tweens.Group();
        if (shouldscale)
        {
            // Taken before shrinking, or the tween would end at the tiny size.
            Vector3 size = component.Transform.LocalScale;
            component.Transform.LocalScale = new Vector3(0.055f, 0.055f, 1);
            group.Insert(0, Tweens.To(() => component.Transform.LocalScale, value => component.Transform.LocalScale = value, size, FadeSeconds));
        }
        // Only the colour waits for the delay; the size starts at once. With a delay of 1, the
        // size is done after 0.5 seconds and the colour after 1.5.
        group.Insert(delay, Fade(material, color.WithAlpha(1)));
    }

    /// <summary>
    /// Opacity falls to 0 while the size, if asked for, goes to 5 in X and Y. Neither is put back
    /// afterwards, and the object stays active.
    /// </summary>
    public static void FadeOut(Component component, float delay, float duration, bool shouldscale)
    {
        Material material = MaterialOf(component);
        TweenGroup group = Tweens.Group();
        if (shouldscale)
            group.Insert(0, Tweens.To(() => component.Transform.LocalScale, value => component.Transform.LocalScale = value, new Vector3(5, 5, 1), FadeSeconds));
        group.Insert(0, Fade(material, material.GetColor(scrFloor.ShaderProperty_Color).WithAlpha(0)));
    }

    /// <summary>
    /// Moves opacity and hue together, so FadeOut passes the material's own colour with opacity 0
    /// to keep the hue.
    /// </summary>
    private static Tween Fade(Material material, Color end) =>
        Tweens.To(() => material.GetColor(scrFloor.ShaderProperty_Color), value => material.SetColor(scrFloor.ShaderProperty_Color, value), end, FadeSeconds)
            .WithEase(Ease.InOutQuad);

    private static void SetAlpha(Material material, float alpha) =>
        material.SetColor(scrFloor.ShaderProperty_Color, material.GetColor(scrFloor.ShaderProperty_Color).WithAlpha(alpha));

    /// <summary>
    /// The component's object must have a Renderer; without one this throws.
    /// </summary>
    private static Material MaterialOf(Component component) => component.Get<Renderer>()!.Material;
}
