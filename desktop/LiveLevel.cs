using System.Reflection.Metadata;
using Tessaroon.Desktop;
using Tessaroon.Engine;

[assembly: MetadataUpdateHandler(typeof(LiveLevel))]

namespace Tessaroon.Desktop;

/// <summary>
/// Helps to make levels: starts them automatically with <c>--auto</c>, and shows changes by hot reload. After a change of the
/// code (see <c>./play --live</c>) or of the level's file, a level that isn't over continues from the same tile in a new scene.
/// </summary>
internal static class LiveLevel
{
    /// <summary>
    /// How old a change must be before the level is loaded again, because the studio writes the file twice in a row.
    /// </summary>
    private const double MinFileAgeSeconds = 1, CheckIntervalSeconds = 0.5;

    private static volatile bool hasNewCode;
    private static bool isReloading;
    /// <summary>
    /// The level that is playing, and the tile on which it first began. If the level changes after it was won, it starts from
    /// that tile again.
    /// </summary>
    private static (string File, DateTime LastWriteTime, int FirstTile) level;
    private static double nextCheckTime;

    /// <summary>Called by .NET on its own thread, once the running program has the changed code.</summary>
    internal static void UpdateApplication(Type[]? types) => hasNewCode = true;

    /// <summary>Called between two frames.</summary>
    public static void Update(bool startsAutomatically)
    {
        if (!QuorBase.isScnGame || scnGame.instance is not { isLoading: false, isWaitingForSong: false } game) return;
        scrController controller = scrController.instance;
        if (game.levelFilePath != level.File)
            level = (game.levelFilePath, File.GetLastWriteTimeUtc(game.levelFilePath), controller.currentSeqID);
        if (startsAutomatically && controller.currentState == States.Start) controller.levelWasSkipped = true;
        // Hide the wipe between scenes, so that a change is visible immediately.
        if (isReloading) QuorBase.uiController.EnableTransitionPanel(false);
        isReloading = hasNewCode || HasLevelFileChanged();
        if (!isReloading) return;
        hasNewCode = false;
        int tile = controller.currentState == States.Won ? level.FirstTile : controller.currentSeqID;
        scnGame.getTestStartTile = _ => tile;
        game.RestartInNewScene();
    }

    /// <summary>
    /// Whether the level's file has changed. Only checked if the game runs from its sources, where somebody may be working on the
    /// levels.
    /// </summary>
    private static bool HasLevelFileChanged()
    {
        if (!Content.IsFromSources || Time.RealNow < nextCheckTime) return false;
        nextCheckTime = Time.RealNow + CheckIntervalSeconds;
        DateTime lastWriteTime = File.GetLastWriteTimeUtc(level.File);
        if (lastWriteTime == level.LastWriteTime || (DateTime.UtcNow - lastWriteTime).TotalSeconds < MinFileAgeSeconds) return false;
        // A level whose file was deleted can still be played to its end.
        if (!File.Exists(level.File)) return false;
        level.LastWriteTime = lastWriteTime;
        return true;
    }
}
