namespace Tessaroon;

/// <summary>Tiles on which a key is kept down.</summary>
public partial class scrController
{
    /// <summary>A hold must be released at its end.</summary>
    public bool strictHolds;
    /// <summary>The player's setting, kept for scenes that change <see cref="strictHolds"/>.</summary>
    public bool strictHoldsSaved;
    /// <summary>Releasing a hold early fails.</summary>
    public bool requireHolding;

    public void UpdateHoldBehavior() { } // declared only
    /// <summary>Sends the planet back to where the hold began; menus only.</summary>
    public void CancelHold(bool unfill) { } // declared only
}
