namespace Tessaroon;

/// <summary>Hides its object once the way to the Xtra island is open.</summary>
public sealed class scrDisableIfUnlockedXtra : SwitchedOffIf
{
    protected override bool ShouldHide => Persistence.unlockedXF;
}
