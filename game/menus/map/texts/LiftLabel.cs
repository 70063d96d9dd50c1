namespace Tessaroon;

/// <summary>Label of the lift between the changing rooms: "More colours" in the upper room, "Back" in the lower one.</summary>
public sealed class LiftLabel : QuorBase
{
    public Transform lift = null!;
    /// <summary>The lift is in the lower room if it is below this height.</summary>
    public float below;
    private Text text = null!;
    private bool isBelow;

    public override void OnCreate() => text = Get<Text>()!;

    public override void Update()
    {
        if (lift.Position.Y < below == isBelow) return;
        isBelow = !isBelow;
        text.Content = QelString.Get(isBelow ? "levelSelect.back" : "levelSelect.moreColours");
    }
}
