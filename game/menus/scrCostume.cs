namespace Tessaroon;

/// <summary>Lets a planet's costume bounce with the beat.</summary>
public sealed class scrCostume : QuorBase
{
    public void Setup()
    {
        if (!conductor.onBeats.Contains(this)) conductor.onBeats.Add(this);
    }
}
