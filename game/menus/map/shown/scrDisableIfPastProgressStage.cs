namespace Tessaroon;

/// <summary>Hides its object from a stage of the whole game on.</summary>
public sealed class scrDisableIfPastProgressStage : SwitchedOffIf
{
    public int requiredStage;

    protected override bool IsUnwanted => Persistence.GetOverallProgressStage() >= requiredStage;
}
