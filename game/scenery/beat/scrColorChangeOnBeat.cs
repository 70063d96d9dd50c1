namespace Tessaroon;

/// <summary>Takes another of its colours on every beat.</summary>
public sealed class scrColorChangeOnBeat : QuorBase
{
    public Color[] arrcolors = [];
    public int currcolor;

    public override void OnBeat()
    {
        currcolor = scrMisc.GetNewRandInt(arrcolors.Length - 1, currcolor);
        Get<SpriteRenderer>()!.Color = arrcolors[currcolor];
    }
}
