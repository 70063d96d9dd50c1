namespace Tessaroon;

/// <summary>Hides its object except on phones.</summary>
public sealed class scrDisableIfNotMobile : SwitchedOffIf
{
    protected override bool ShouldHide => !isMobile;
}
