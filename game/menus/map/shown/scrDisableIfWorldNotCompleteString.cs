namespace Tessaroon;

/// <summary>Hides its object until a world is complete.</summary>
public sealed class scrDisableIfWorldNotCompleteString : QuorBase
{
    public string world = "";

    public override void Start()
    {
        if (!Persistence.IsWorldComplete(world)) Object.SetActive(false);
    }
}
