namespace Tessaroon;

/// <summary>The grades of the boss level, and the player's times in its time trial, in seconds. 60 stands for no time.</summary>
public sealed class BossLevel_Stats() : SectionStats("T5")
{
    public const float NoTime = 60;

    public float timeTrialTime = NoTime, bestTimeTrialTime = NoTime;

    public override void Reset()
    {
        base.Reset();
        timeTrialTime = NoTime;
        bestTimeTrialTime = Persistence.t5BestTime;
    }
}
