namespace Tessaroon;

/// <summary>Only in levels.</summary>
public sealed class scrDisableIfNotGameWorld : SwitchedOffIf
{
    protected override bool IsUnwanted => !controller.gameworld;
}
