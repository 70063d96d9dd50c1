namespace Tessaroon;

/// <summary>
/// The dotted line on the selected tile, shown with its event indicators. The dots show the steps in which dragged events snap.
/// With Shift held, events snap only to whole degrees, and the dots are closer together.
/// </summary>
public sealed class EventCircle : QuorBase
{
    public Image image = null!;
    public Sprite? dottedCircle = Icons.Load("editor/turn"), dottedCirclePrecise = Icons.Load("editor/turn-precise");

    public override void Update() => image.Sprite = QelInput.holdingShift ? dottedCirclePrecise : dottedCircle;
}
