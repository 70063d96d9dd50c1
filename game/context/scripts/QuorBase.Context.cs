/*
 * Tells where the game stands, mostly through static properties computed anew on each read from
 * scene singletons, GCS and DeviceInfo. The editor takes precedence: isScnGame is false while it
 * is open, isCLSLevel builds on isScnGame, and isOfficialLevel is what remains once a controller
 * exists. Members that use controller without Exists or OrNull need a scene that has one.
 */
namespace Tessaroon;

// In which context the game runs now: editor, custom level, level select, platform.
public abstract partial class QuorBase
{
    /// <summary>Set once at start-up.</summary>
    public static bool appIsInSteamLibrary;

    public static Platform platform => DeviceInfo.Platform;
    public static bool isMobile => DeviceInfo.IsMobile;
    public static bool isDesktop => DeviceInfo.IsDesktop;
    public static bool isSwitch => DeviceInfo.IsSwitch;
    public static bool isGamepad => DeviceInfo.HasGamepad;
    public static bool isSteamworks => false;
    public static bool isIntelMac => false;
    public static bool isEditorBuild => false;

    public static bool isLevelEditor => scnEditor.instance.Exists();
    /// <summary>The editor edits and does not play.</summary>
    public static bool isEditingLevel => isLevelEditor && controller.paused;
    public static bool isScnGame => scnGame.instance.Exists() && !isLevelEditor;
    public static bool isInternalLevel => GCS.internalLevelName != null;
    public static bool isCLSLevel => isScnGame && !isInternalLevel;
    public static bool isCLS => scnCLS.instance.Exists();
    public static bool isLevelSelect => LevelSelectBase.instance.Exists();
    /// <summary>
    /// OrNull allows this to be read without a controller; null == true then gives false.
    /// </summary>
    public static bool isFreeroamScene => isLevelSelect || controller.OrNull()?.isPuzzleRoom == true;
    /// <summary>
    /// Found by exclusion, so a scnGame level with internalLevelName set counts as official.
    /// </summary>
    public static bool isOfficialLevel => controller.Exists() && !isCLSLevel && !isLevelEditor;
    /// <summary>
    /// The indexer throws unless currentWorldString is a key of worldData.
    /// </summary>
    public static bool isDLCLevel => worldData[scrController.currentWorldString!].isDLC;
    public static bool isBossLevel => currentLevel.Contains("-X", StringComparison.Ordinal);
    /// <summary>
    /// A null or non-numeric id fails to parse and counts as not featured.
    /// </summary>
    public static bool isFeaturedLevel =>
        uint.TryParse(GCS.customLevelId, out uint id)
            && (GCNS.FeaturedLevelsIDs.Contains(id) || GCNS.TechFeaturedLevelsIDs.Contains(id));
    public static bool isPlayingLevel => (isOfficialLevel || isFeaturedLevel) && !isLevelSelect;
    public static bool playerIsOnIntroScene => sceneName == "scnIntro";

    /// <summary>
    /// Outside puzzle rooms, custom levels qualify regardless of isbosslevel; others need it.
    /// </summary>
    public bool practiceAvailable => !controller.isPuzzleRoom && (isCLSLevel || controller.isbosslevel);

    public static bool levelIsSarvelSkip => controller.levelName == "XM-X";

    /// <summary>A picture that this level goes without on low quality; the caller then does not load it.</summary>
    public static bool IsNotASarvelSkipMandatorySprite(string filename) =>
        levelIsSarvelSkip && controller.visualQuality == VisualQuality.Low
        && !filename.Contains("boat", StringComparison.Ordinal) && !filename.Contains("tile90", StringComparison.Ordinal);
}
