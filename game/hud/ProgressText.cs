/*
 * Turns the controller's completed fraction into a whole number each frame, and rewrites the text
 * only when that number changes.
 */
namespace Tessaroon;

/// <summary>Shows during play how much of the level is completed, in per cent.</summary>
public sealed class ProgressText : Component
{
    private Text text = null!;
    private int shownPercent = -1;

    public override void OnCreate()
    {
        text = Get<Text>()!;
        text.Content = "";
    }

    public override void Update()
    {
        scrController? controller = scrController.instance.OrNull();
        bool isPlaying = controller is { gameworld: true, currentState: States.PlayerControl or States.Checkpoint }
            && scrLevelMaker.instance!.listFloors.Count > 0;
        // The cast cuts off decimals, so 0.999 gives 99. -1 means not playing and empties the
        // text.
        int percent = isPlaying ? (int)(controller!.percentComplete * 100) : -1;
        if (percent == shownPercent) return;
        shownPercent = percent;
        text.Content = percent < 0 ? "" : $"{percent}%";
    }
}
