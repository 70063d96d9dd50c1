namespace Tessaroon;

/// <summary>How far the planets have come through the level, while they play it.</summary>
public sealed class ProgressText : QuorBase
{
    private Text text = null!;
    private int shown = -1;

    public override void OnCreate()
    {
        text = Get<Text>()!;
        text.Content = "";
    }

    public override void Update()
    {
        bool isPlaying = controller.Exists() && controller.gameworld && controller.currentState is States.PlayerControl or States.Checkpoint && lm.listFloors.Count > 0;
        int percent = isPlaying ? (int)(controller.percentComplete * 100) : -1;
        if (percent == shown) return;
        shown = percent;
        text.Content = percent < 0 ? "" : $"{percent}%";
    }
}
