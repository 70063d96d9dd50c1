namespace Tessaroon;

/// <summary>Hides its object once the player's overall progress has reached a stage.</summary>
public sealed class scrDisableIfPastProgressStage : SwitchedOffIf
{
    public int requiredStage;

    protected override bool ShouldHide => Persistence.GetOverallProgressStage() >= requiredStage;
}
