namespace Tessaroon;

/// <summary>Golden once the bonus world was played as well as it can be.</summary>
public sealed class scrTextBonusColor : QuorBase
{
    public override void Start()
    {
        if (Persistence.GetIsHighestPossibleAcc(Persistence.bonusWorldIndex) && Get<Text>() is { } text)
            text.Color = gc.goldTextColor.WithAlpha(text.Color.A);
    }
}
