namespace Tessaroon;

/// <summary>A room of loose tiles to solve.</summary>
public sealed class PuzzleRoom : QuorBase
{
    public List<scrFloor> listFloors = [];

    public static PuzzleRoom? instance { get; private set; }

    public override void OnCreate() => instance = this;
}
