namespace Tessaroon;

/// <summary>One press on the pivot: judged, then carried out or punished.</summary>
public partial class scrPlanet
{
    /// <summary>Gives the planet that is the pivot afterwards.</summary>
    public scrPlanet SwitchChosen() => this; // declared only
    public bool GetMultipressPenalty(scrFloor floor) => false; // declared only
}
