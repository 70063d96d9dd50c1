namespace Tessaroon;

/// <summary>The boss level's grades, and the time of its dash before the beam; 60 seconds stand for none.</summary>
public sealed class BossLevel_Stats() : SectionStats("T5")
{
    public const float None = 60;

    public float timeTrialTime = None, bestTimeTrialTime = None;

    public override void Reset()
    {
        base.Reset();
        timeTrialTime = None;
        bestTimeTrialTime = Persistence.t5BestTime;
    }
}
