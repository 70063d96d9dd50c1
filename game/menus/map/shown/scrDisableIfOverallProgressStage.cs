namespace Tessaroon;

/// <summary>Hides its object before a stage of the whole game, or from then on.</summary>
public sealed class scrDisableIfOverallProgressStage : QuorBase
{
    /// <summary>April's other world ends earlier.</summary>
    private const int LastJokerStage = 6, JokerStage = 5;

    public int requiredStage;
    public bool inverted;

    public override void Start()
    {
        int required = GCS.FOOL_JOKER && requiredStage > LastJokerStage ? JokerStage : requiredStage;
        if (Persistence.GetOverallProgressStage() >= required == inverted) Object.SetActive(false);
    }
}
