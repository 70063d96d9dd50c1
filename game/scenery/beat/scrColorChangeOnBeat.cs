namespace Tessaroon;

/// <summary>Gives its object a different colour from a list on every beat, at random.</summary>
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
