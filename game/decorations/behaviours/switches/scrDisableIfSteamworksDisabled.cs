namespace Tessaroon;

/// <summary>Hides its object if the game doesn't run with a store's services.</summary>
public sealed class scrDisableIfSteamworksDisabled : SwitchedOffIf
{
    protected override bool ShouldHide => !isSteamworks;
}
