namespace Tessaroon;

/// <summary>Makes a text golden if the player has reached the highest possible accuracy in the bonus world.</summary>
public sealed class scrTextBonusColor : QuorBase
{
    public override void Start()
    {
        if (Persistence.GetIsHighestPossibleAcc(Persistence.bonusWorldIndex) && Get<Text>() is { } text)
            text.Color = gc.goldTextColor.WithAlpha(text.Color.A);
    }
}
