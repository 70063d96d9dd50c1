namespace Tessaroon;

/// <summary>Hides its object on phones.</summary>
public sealed class scrDisableIfMobile : SwitchedOffIf
{
    protected override bool ShouldHide => isMobile;
}
