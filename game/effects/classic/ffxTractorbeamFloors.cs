namespace Tessaroon;

/// <summary>
/// The beam that lifts a tile in one story level. A planet that dies on it does not explode; the beam comes with that level.
/// </summary>
public sealed class ffxTractorbeamFloors : ffxPlusBase
{
    public override void StartEffect() { }
}
