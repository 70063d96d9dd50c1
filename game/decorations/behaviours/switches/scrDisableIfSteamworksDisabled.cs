namespace Tessaroon;

/// <summary>Only with a store behind the game.</summary>
public sealed class scrDisableIfSteamworksDisabled : SwitchedOffIf
{
    protected override bool IsUnwanted => !isSteamworks;
}
