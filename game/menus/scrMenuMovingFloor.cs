namespace Tessaroon;

/// <summary>A tile of the menus that travels.</summary>
public sealed class scrMenuMovingFloor : QuorBase
{
    public bool moving;
}
