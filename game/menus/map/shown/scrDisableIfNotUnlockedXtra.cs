namespace Tessaroon;

/// <summary>Hides its object until the way to the Xtra island is open.</summary>
public sealed class scrDisableIfNotUnlockedXtra : SwitchedOffIf
{
    protected override bool ShouldHide => !Persistence.unlockedXF;
}
