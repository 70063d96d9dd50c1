namespace Tessaroon;

/// <summary>What a tile triggers when the planets reach it or land on it.</summary>
internal sealed class TileEffects
{
    public List<ffxPlusBase>? Effects;
    public float RotateCamera;
    public ffxSetHitsound? SetHitsound;
    public List<scrDecoration>? Listeners;
    public HashSet<ffxPlusBase>[]? Waiting;
}
