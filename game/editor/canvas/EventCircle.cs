namespace Tessaroon;

/// <summary>
/// The dotted circle around the selected tile. Usually, each dot is an angle to which a dragged event snaps. With Shift held,
/// events snap only to whole degrees, and the dots are closer together.
/// </summary>
public sealed class EventCircle : QuorBase
{
    public Image image = null!;
    public Sprite? dottedCircle = Icons.Load("editor/turn"), dottedCirclePrecise = Icons.Load("editor/turn-precise");

    public override void Update() => image.Sprite = QelInput.holdingShift ? dottedCirclePrecise : dottedCircle;
}
