namespace Tessaroon;

/// <summary>Only while debugging.</summary>
public sealed class scrDisableIfNoCheat : SwitchedOffIf
{
    protected override bool IsUnwanted => !QelC.debug;
}
