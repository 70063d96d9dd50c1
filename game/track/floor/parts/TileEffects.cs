namespace Tessaroon;

/// <summary>The effects of a tile, and what else happens when planets land on it.</summary>
internal sealed class TileEffects
{
    public List<ffxPlusBase>? Effects;
    public float RotateCamera;
    public ffxSetHitsound? SetHitsound;
    public List<scrDecoration>? Listeners;
    public HashSet<ffxPlusBase>[]? ConditionalEffects;
}
