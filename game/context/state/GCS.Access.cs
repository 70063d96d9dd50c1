namespace Tessaroon;

// Who may use developer features, and which flags the chosen planet colours make.
public static partial class GCS
{
    // Accounts of the chat service; nobody is listed as long as there is no public release to look after.
    private static readonly long[] developerIds = [];
    private static readonly long[] testerIds = [];

    /// <summary>Started by somebody who develops the game, see <see cref="LaunchSwitches"/>.</summary>
    public static bool isDeveloperLaunch;

    public static bool isDev =>
        QuorBase.isEditorBuild || developerIds.Contains(DiscordController.currentUserID) || steamBranchName == "zuzuvi";
    public static bool isTester => isDev || testerIds.Contains(DiscordController.currentUserID);
    public static bool allowDebug => isDeveloperLaunch || isTester || GCNS.devBranches.Contains(steamBranchName);
    public static bool isInternalBranch => GCNS.internalBranches.Contains(steamBranchName);

    /// <summary>The player chose the pink and blue of one flag, in either order, or something close to them.</summary>
    public static bool isTrans =>
        PlayerColorsAre(PlanetRenderer.transPinkColor, PlanetRenderer.transBlueColor, static (a, b) => a.IsNear(b))
        || PlayerColorsAre(new Color(0.961f, 0.663f, 0.722f), new Color(0.357f, 0.808f, 0.98f),
            static (a, b) => scrMisc.ColorsAreCloseEnough(a, b, 0.01f));

    public static bool isNB =>
        PlayerColorsAre(PlanetRenderer.nbYellowColor, PlanetRenderer.nbPurpleColor, static (a, b) => a.IsNear(b));

    private static bool PlayerColorsAre(Color first, Color second, Func<Color, Color, bool> isLike)
    {
        Color red = Persistence.GetPlayerColor(red: true), blue = Persistence.GetPlayerColor(red: false);
        return (isLike(red, first) && isLike(blue, second)) || (isLike(red, second) && isLike(blue, first));
    }
}
