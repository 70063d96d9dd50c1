using System.Reflection.Metadata;
using Tessaroon.Desktop;
using Tessaroon.Engine;

[assembly: MetadataUpdateHandler(typeof(LiveLevel))]

namespace Tessaroon.Desktop;

/// <summary>
/// For those who make levels: play that begins by itself, and what changes while it runs: code, see <c>./play --live</c>, and the
/// level's own file. A level then goes on from where it is in a new scene, which all its code has made anew.
/// </summary>
internal static class LiveLevel
{
    /// <summary>The studio needs about as long between a level's song and its road.</summary>
    private const double SettledSeconds = 1, SecondsBetweenLooks = 0.5;

    private static volatile bool hasNewCode;
    private static bool isCovered;
    /// <summary>
    /// What is played, and the tile on which that first began: who changes something after the end wants to see it from there.
    /// </summary>
    private static (string File, DateTime WrittenAt, int FirstTile) level;
    private static double nextLook;

    /// <summary>.NET calls it on a thread of its own, once the running program has the changed code.</summary>
    internal static void UpdateApplication(Type[]? types) => hasNewCode = true;

    /// <summary>Between two frames.</summary>
    public static void Update(bool startsByItself)
    {
        if (!QuorBase.isScnGame || scnGame.instance is not { isLoading: false, isLoadingSong: false } game) return;
        scrController controller = scrController.instance;
        if (game.levelFile != level.File)
            level = (game.levelFile, File.GetLastWriteTimeUtc(game.levelFile), controller.currentSeqID);
        if (startsByItself && controller.currentState == States.Start) controller.levelWasSkipped = true;
        // Who changes a colour waits for it, not for the wipe between scenes.
        if (isCovered) QuorBase.uiController.EnableTransitionPanel(false);
        isCovered = hasNewCode || IsLevelNew();
        if (!isCovered) return;
        hasNewCode = false;
        int tile = controller.currentState == States.Won ? level.FirstTile : controller.currentSeqID;
        scnGame.chosenStart = _ => tile;
        game.BeginAnew();
    }

    /// <summary>Of a game that runs from its sources somebody may write the levels while he plays them.</summary>
    private static bool IsLevelNew()
    {
        if (!Content.IsFromSources || Time.RealNow < nextLook) return false;
        nextLook = Time.RealNow + SecondsBetweenLooks;
        DateTime writtenAt = File.GetLastWriteTimeUtc(level.File);
        if (writtenAt == level.WrittenAt || (DateTime.UtcNow - writtenAt).TotalSeconds < SettledSeconds) return false;
        // One that is gone can still be played to its end.
        if (!File.Exists(level.File)) return false;
        level.WrittenAt = writtenAt;
        return true;
    }
}
