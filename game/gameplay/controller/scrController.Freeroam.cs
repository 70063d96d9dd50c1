namespace Tessaroon;

/// <summary>Fields of tiles on which the planet walks where the player likes.</summary>
public partial class scrController
{
    public int curFreeRoamSection;
    public float freeroamUpTime;
    public float freeroamAngleInterval = 90;
    public float freeroamAngleOffset;
    public bool freeroamInvulnerability;

    public void UpdateFreeroam() { } // declared only
}
