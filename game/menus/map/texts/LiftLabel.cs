namespace Tessaroon;

/// <summary>Label of the lift between the changing rooms: "More colours" in the upper room, "Back" in the lower one.</summary>
public sealed class LiftLabel : QuorBase
{
    public Transform lift = null!;
    /// <summary>The lift is in the lower room if it is below this height.</summary>
    public float lowerRoomMaxY;
    private Text text = null!;
    private bool isInLowerRoom;

    public override void OnCreate() => text = Get<Text>()!;

    public override void Update()
    {
        if (lift.Position.Y < lowerRoomMaxY == isInLowerRoom) return;
        isInLowerRoom = !isInLowerRoom;
        text.Content = QelString.Get(isInLowerRoom ? "levelSelect.back" : "levelSelect.moreColours");
    }
}
