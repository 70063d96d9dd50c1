namespace Tessaroon;

/// <summary>Hides its object unless debug mode is on.</summary>
public sealed class scrDisableIfNoCheat : SwitchedOffIf
{
    protected override bool ShouldHide => !QelC.debug;
}
