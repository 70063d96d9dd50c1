namespace Tessaroon;

/// <summary>What a tile sets off when it is reached or landed on.</summary>
internal sealed class TileEffects
{
    public List<ffxPlusBase>? Effects;
    public float RotateCamera;
    public ffxSetHitsound? SetHitsound;
    public List<scrDecoration>? Listeners;
    public HashSet<ffxPlusBase>[]? Waiting;
}
