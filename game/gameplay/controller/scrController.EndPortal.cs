namespace Tessaroon;

/// <summary>The end of a level: its results, and where the portal leads.</summary>
public partial class scrController
{
    /// <summary>Results list the count of each judgement.</summary>
    public static bool showDetailedResults;

    public Portal portalDestination = Portal.EndOfLevel;
    public string? portalArguments = "";
    public string? customTxtCongrats, customTxtPurePerfect;
    public bool disableCongratsMessage;
    public bool canExitLevel = true;
    public float winTime;
    /// <summary>The best completion before this attempt.</summary>
    public float oldPercentComplete;
    public scrMistakesManager.EndLevelInfo endLevelInfo;

    public bool IsPercentCompleteBest() => percentComplete > oldPercentComplete;
    public void OnLandOnPortal(Portal destination, string? arguments) { } // declared only
    public void PortalTravelAction(Portal destination) { } // declared only
    public void BeatLevel() { } // declared only
}
