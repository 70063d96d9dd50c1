namespace Tessaroon;

// How strictly presses are judged. Angles are in degrees of a turn, windows in seconds; scrMisc joins them.
public static partial class GCS
{
    public static Difficulty difficulty = Difficulty.Normal;
    public static HitMarginLimit hitMarginLimit;

    public static float HITMARGIN_COUNTED = 60;
    public const float HITMARGIN_PERFECT = 45;
    public const float HITMARGIN_PURE = 30;

    public const float HITMARGIN_MINIMUM_SECONDS_HARD = 0.04f;
    public const float HITMARGIN_MINIMUM_SECONDS_NORMAL = 0.065f;
    public const float HITMARGIN_MINIMUM_SECONDS_EASY = 0.091f;
    public const float HITMARGIN_MINIMUM_SECONDS_MOBILE = 0.09f;
    public const float HITMARGIN_PERFECT_MINIMUM_SECONDS = 0.03f;
    public const float HITMARGIN_PURE_MINIMUM_SECONDS = 0.02f;
    public const float HITMARGIN_PERFECT_MINIMUM_SECONDS_MOBILE = 0.07f;
    public const float HITMARGIN_PURE_MINIMUM_SECONDS_MOBILE = 0.05f;
    /// <summary>No window is narrower, whatever the speed.</summary>
    public const float HITMARGIN_ABSOLUTE_MINIMUM_SECONDS = 0.025f;

    /// <summary>Slower level files do not offer the lenient choice: it would change nothing.</summary>
    public const float LenientOptionMinimumBPM_Custom = 220;
    public const float StrictOptionMinimumBPM_Custom = 310;

    public const float multiplierIncrement = 0.1f;
    public const int multipressOverload = 8;
    public const float frameTimeSensitivity = 0.5f;
    public const float framesPerTileLimit = 3.5f;
    public const float msPerTileLimit = 40;
    public const float msPerTileConsecLimit = 20;
    public const float semitone = 1.0594631f;

    public static bool useNoFail;
    public static bool useUnlockKeyLimiter;
    public static bool d_customhitmargins;
}
