namespace Tessaroon;

/// <summary>Says at the lift between the changing rooms where it goes from here: on, or in the lower room back.</summary>
public sealed class LiftLabel : QuorBase
{
    public Transform lift = null!;
    /// <summary>The lower room lies below this height.</summary>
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
