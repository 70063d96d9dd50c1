namespace Tessaroon;

/// <summary>What a landing on the tile sets off, beside its level events.</summary>
internal sealed class TileEffects
{
    public float RotateCamera;
    public ffxSetHitsound? SetHitsound;
    public List<scrDecoration>? Listeners;
    public HashSet<ffxPlusBase>[]? Waiting;
}
