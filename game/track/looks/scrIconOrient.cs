namespace Tessaroon;

/// <summary>Keeps its object upright on turning tiles.</summary>
public sealed class scrIconOrient : QuorBase
{
    public override void Update() => scrMisc.RotateWorld2DCW(Transform, 0);
}
