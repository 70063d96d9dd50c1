namespace Tessaroon;

/// <summary>
/// Hides its object if the player hasn't reached a stage of the overall progress yet or, if inverted, has reached it.
/// </summary>
public sealed class scrDisableIfOverallProgressStage : SwitchedOffIf
{
    /// <summary>The April Fools' mode ends earlier, so stages above 6 are replaced with 5.</summary>
    private const int LastAprilFoolsStage = 6, ReplacementStage = 5;

    public int requiredStage;
    public bool inverted;

    protected override bool ShouldHide
    {
        get
        {
            int required = GCS.FOOL_JOKER && requiredStage > LastAprilFoolsStage ? ReplacementStage : requiredStage;
            return Persistence.GetOverallProgressStage() >= required == inverted;
        }
    }
}
