namespace Tessaroon;

/// <summary>Not on phones.</summary>
public sealed class scrDisableIfMobile : SwitchedOffIf
{
    protected override bool IsUnwanted => isMobile;
}
