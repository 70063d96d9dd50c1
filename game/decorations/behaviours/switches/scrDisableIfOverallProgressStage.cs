namespace Tessaroon;

/// <summary>Hides its object before a stage of the whole game, or from then on.</summary>
public sealed class scrDisableIfOverallProgressStage : SwitchedOffIf
{
    /// <summary>April's other world ends earlier.</summary>
    private const int LastJokerStage = 6, JokerStage = 5;

    public int requiredStage;
    public bool inverted;

    protected override bool IsUnwanted
    {
        get
        {
            int required = GCS.FOOL_JOKER && requiredStage > LastJokerStage ? JokerStage : requiredStage;
            return Persistence.GetOverallProgressStage() >= required == inverted;
        }
    }
}
