using System.Reflection.Metadata;
using Tessaroon.Desktop;

[assembly: MetadataUpdateHandler(typeof(LiveLevel))]

namespace Tessaroon.Desktop;

/// <summary>
/// For those who make levels: play that begins by itself, and code that changes while it runs, see <c>./play --live</c>. A level
/// then goes on from where it is in a new scene, which all its code has made anew.
/// </summary>
internal static class LiveLevel
{
    private static volatile bool hasNewCode;
    private static bool isCovered;

    /// <summary>.NET calls it on a thread of its own, once the running program has the changed code.</summary>
    internal static void UpdateApplication(Type[]? types) => hasNewCode = true;

    /// <summary>Between two frames.</summary>
    public static void Update(bool startsByItself)
    {
        if (!QuorBase.isScnGame || scnGame.instance is not { isLoading: false, isLoadingSong: false } game) return;
        scrController controller = scrController.instance;
        if (startsByItself && controller.currentState == States.Start) controller.levelWasSkipped = true;
        // Who changes a colour waits for it, not for the wipe between scenes.
        if (isCovered) QuorBase.uiController.EnableTransitionPanel(false);
        isCovered = hasNewCode;
        if (!hasNewCode) return;
        hasNewCode = false;
        int tile = controller.currentSeqID;
        scnGame.chosenStart = _ => tile;
        game.BeginAnew();
    }
}
