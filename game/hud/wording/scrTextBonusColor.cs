namespace Tessaroon;

/// <summary>Golden once the bonus world was played as well as it can be.</summary>
public sealed class scrTextBonusColor : QuorBase
{
    private const int BonusWorld = 6;

    public override void Update()
    {
        if (Persistence.GetIsHighestPossibleAcc(BonusWorld)) Get<Text>()!.Color = gc.goldTextColor;
    }
}
