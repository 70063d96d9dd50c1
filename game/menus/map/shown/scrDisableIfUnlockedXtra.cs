namespace Tessaroon;

/// <summary>Hides its object once the way to the Xtra island is open.</summary>
public sealed class scrDisableIfUnlockedXtra : QuorBase
{
    public override void Start()
    {
        if (Persistence.unlockedXF) Object.SetActive(false);
    }
}
