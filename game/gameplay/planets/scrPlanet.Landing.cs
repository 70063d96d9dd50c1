namespace Tessaroon;

/// <summary>The step to the next tile, which keeps the beat wherever the press fell.</summary>
public partial class scrPlanet
{
    public void MoveToNextFloor(scrFloor floor, float exitAngle, HitMargin hitMargin) { } // declared only
    public void HandlePause(scrFloor floor, scrPlanet planet, double angleOffset, double timeOffset) { } // declared only
    public void DoFFX(ffxPlusBase effect) { } // declared only
}
