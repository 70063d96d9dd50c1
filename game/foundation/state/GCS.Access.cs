namespace Tessaroon;

// Who may use developer features, and which flags the chosen planet colours make.
public static partial class GCS
{
    // Accounts of the chat service; nobody is listed as long as there is no public release to look after.
    private static readonly long[] developerIds = [];
    private static readonly long[] testerIds = [];

    public static bool isDev => QuorBase.isEditorBuild || developerIds.Contains(DiscordController.currentUserID) || steamBranchName == "zuzuvi";
    public static bool isTester => isDev || testerIds.Contains(DiscordController.currentUserID);
    public static bool allowDebug => isTester || GCNS.devBranches.Contains(steamBranchName);
    public static bool isInternalBranch => GCNS.internalBranches.Contains(steamBranchName);

    public static bool isTrans => false; // declared only
    public static bool isNB => false; // declared only
}
