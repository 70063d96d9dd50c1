namespace Tessaroon;

/// <summary>The buttons around the selected tile, by which the path goes on, and the box for a typed angle.</summary>
public sealed class TileButtons : QuorBase
{
    public string TypedAngle { get; set; } = "";
    /// <summary>The box for a typed angle is shown in place of the directions.</summary>
    public bool IsTypingAngle { get; private set; }

    /// <summary>The button of the direction that was taken.</summary>
    public void Pulse(float angleDeg) { }
    public void ToggleTypedAngle() => IsTypingAngle = !IsTypingAngle;
    public void MoveTo(scrFloor floor) { }
}
