namespace Tessaroon;

/// <summary>Hides its object from a stage of the whole game on.</summary>
public sealed class scrDisableIfPastProgressStage : QuorBase
{
    public int requiredStage;

    public override void Start()
    {
        if (Persistence.GetOverallProgressStage() >= requiredStage) Object.SetActive(false);
    }
}
