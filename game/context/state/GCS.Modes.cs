/*
 * Holds switches as plain static fields, so a value survives scene changes until code assigns
 * another or the program ends.
 */
namespace Tessaroon;

// Editions, special modes and debug switches (d_).
public static partial class GCS
{
    public static bool FOOL_SWIRL;
    public static bool FOOL_JOKER;
    public static bool lofiVersion;
    public static bool webVersion;
    public static bool webGL;
    public static bool webHasSetResolution;
    /// <summary>The showcase edition.</summary>
    public static bool wendrel;
    /// <summary>
    /// Null until assigned, and null matches no branch, so the branch tests in isDev, allowDebug
    /// and isInternalBranch then fail.
    /// </summary>
    public static string? steamBranchName;
    public static bool DisableAllZooming = true;
    public static bool turnOnBenchmarkMode;

    /// <summary>
    /// A bool without an initializer starts as false, so switches that should be on unless code
    /// clears them need the explicit true.
    /// </summary>
    public static bool d_vibrate = true;
    public static bool d_dontShowTitles;
    public static bool d_recording;
    public static bool d_forceGoldPlanets;
    public static bool d_bars = true;
    public static bool d_stationary;
    public static bool d_freeroam;
    public static bool d_flash = true;
    public static bool d_kong;
    public static bool d_newgrounds;
    public static bool d_attractmode = true;
    public static bool d_booth;
    public static bool d_drumcontroller;
    public static bool d_boothDisablePossibleMessUpButtons;
    public static bool d_judges;
    public static bool d_backgrounds = true;
    public static bool d_checkpoints = true;
    public static bool d_hitsounds = true;
    public static bool d_chinese;
    public static bool d_oldConductor;
    public static bool d_webglConductor;
}
