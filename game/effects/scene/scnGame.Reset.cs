namespace Tessaroon;

/// <summary>Back to the level's start without reading its file again.</summary>
public sealed partial class scnGame
{
    public void ResetScene(bool isResetCustomLevel) { } // declared only
    public void ResetPlanetsPosition() { } // declared only
    public void DisableFilters() { } // declared only
}
