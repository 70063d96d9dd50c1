/*
 * Holds the scene names that code uses to register and refer to scenes, so that both sides agree
 * on the spelling. All are constants except the level select, which is a variable because start-up
 * replaces it with the mobile or desktop name when it applies the settings.
 */
namespace Tessaroon;

public static partial class GCNS
{
    /// <summary>Where "back to the menu" leads; start-up chooses by the layout.</summary>
    public static string sceneLevelSelect = sceneLevelSelectDesktop;
    public const string sceneLevelSelectDesktop = "scnLevelSelect";
    public const string sceneLevelSelectMobile = "scnMobileMenu";
    public const string sceneSplash = "scnSplash";
    public const string sceneSplashMobile = "scnSplashMobile";
    public const string sceneLoading = "scnLoading";
    public const string sceneCalibration = "scnCalibration";
    public const string sceneEditor = "scnEditor";
    public const string sceneGame = "scnGame";
    public const string sceneCustomLevelSelect = "scnCLS";
    public const string sceneMinesweeper = "scnMinesweeper";
    public const string sceneOxmireMenu = "scnOxmireMenu";
    public const string scenePemmelMenu0 = "scnPemmelMenu0";
    public const string scenePemmelMenu1 = "scnPemmelMenu1";
    public const string scenePemmelMenu2 = "scnPemmelMenu2";
    public const string scenePemmelMenu3 = "scnPemmelMenu3";
    public const string sceneTPTest = "TP-Test";
    public const string sceneTP1 = "TP-1";
    public const string sceneTP2 = "TP-2";
    /// <summary>
    /// The value ends in "X", so it cannot be built from the number in the constant's name.
    /// </summary>
    public const string sceneTP3 = "TP-X";

    /// <summary>
    /// Holds the four menus and three of the TP scenes; sceneTPTest is left out. The array is
    /// shared, so a caller that changes an element changes it for everyone.
    /// </summary>
    public static readonly string[] pemmelMenus =
        [scenePemmelMenu0, scenePemmelMenu1, scenePemmelMenu2, scenePemmelMenu3, sceneTP1, sceneTP2, sceneTP3];
}
