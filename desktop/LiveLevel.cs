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
    private const double SettledSeconds = 1, SecondsBetweenLooks = 0.5;

    private static volatile bool hasNewCode;
    private static bool isCovered;
    /// <summary>
    /// The level that is playing, and the tile on which it first began. If the level changes after it was won, it starts from
    /// that tile again.
    /// </summary>
    private static (string File, DateTime WrittenAt, int FirstTile) level;
    private static double nextLook;

    /// <summary>Called by .NET on its own thread, once the running program has the changed code.</summary>
    internal static void UpdateApplication(Type[]? types) => hasNewCode = true;

    /// <summary>Called between two frames.</summary>
    public static void Update(bool startsByItself)
    {
        if (!QuorBase.isScnGame || scnGame.instance is not { isLoading: false, isLoadingSong: false } game) return;
        scrController controller = scrController.instance;
        if (game.levelFile != level.File)
            level = (game.levelFile, File.GetLastWriteTimeUtc(game.levelFile), controller.currentSeqID);
        if (startsByItself && controller.currentState == States.Start) controller.levelWasSkipped = true;
        // Hide the wipe between scenes, so that a change is visible immediately.
        if (isCovered) QuorBase.uiController.EnableTransitionPanel(false);
        isCovered = hasNewCode || IsLevelNew();
        if (!isCovered) return;
        hasNewCode = false;
        int tile = controller.currentState == States.Won ? level.FirstTile : controller.currentSeqID;
        scnGame.chosenStart = _ => tile;
        game.BeginAnew();
    }

    /// <summary>
    /// Whether the level's file has changed. Only checked if the game runs from its sources, where somebody may be working on the
    /// levels.
    /// </summary>
    private static bool IsLevelNew()
    {
        if (!Content.IsFromSources || Time.RealNow < nextLook) return false;
        nextLook = Time.RealNow + SecondsBetweenLooks;
        DateTime writtenAt = File.GetLastWriteTimeUtc(level.File);
        if (writtenAt == level.WrittenAt || (DateTime.UtcNow - writtenAt).TotalSeconds < SettledSeconds) return false;
        // A level whose file was deleted can still be played to its end.
        if (!File.Exists(level.File)) return false;
        level.WrittenAt = writtenAt;
        return true;
    }
}
