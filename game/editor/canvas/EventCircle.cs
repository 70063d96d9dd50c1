namespace Tessaroon;

/// <summary>
/// The dotted circle around the selected tile: a dot for each angle at which a dragged event stops. Shift has finer ones.
/// </summary>
public sealed class EventCircle : QuorBase
{
    public Image image = null!;
    public Sprite? dottedCircle = Icons.Load("editor/turn"), dottedCirclePrecise = Icons.Load("editor/turn-precise");

    public override void Update() => image.Sprite = QelInput.holdingShift ? dottedCirclePrecise : dottedCircle;
}
