namespace Tessaroon;

/// <summary>Only on phones.</summary>
public sealed class scrDisableIfNotMobile : SwitchedOffIf
{
    protected override bool IsUnwanted => !isMobile;
}
