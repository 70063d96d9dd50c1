namespace Tessaroon;

/// <summary>Hides its object until the way to the Xtra island is open.</summary>
public sealed class scrDisableIfNotUnlockedXtra : QuorBase
{
    public override void Start()
    {
        if (!Persistence.unlockedXF) Object.SetActive(false);
    }
}
