namespace Tessaroon;

/// <summary>Hides its object outside levels.</summary>
public sealed class scrDisableIfNotGameWorld : SwitchedOffIf
{
    protected override bool ShouldHide => !controller.gameworld;
}
