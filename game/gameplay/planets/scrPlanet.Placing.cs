namespace Tessaroon;

/// <summary>Puts the pivot on a tile without a press: at the start, at checkpoints and in menus.</summary>
public partial class scrPlanet
{
    public void FirstFloorAngleSetup() { } // declared only
    public void ScrubToFloorNumber(int floorNum, float? windbackSeconds = null, bool move = true) { } // declared only
    public bool AutoShouldHitNow() => false; // declared only
    public scrFloor? GetFloorAtPosition(Vector2 point) => null; // declared only
    public void MovePlanet(Vector2 point, bool instant, scrFloor? floor = null) { } // declared only
}
