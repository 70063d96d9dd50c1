namespace Tessaroon;

/// <summary>Keeps its object upright while its parent turns.</summary>
public sealed class scrBGCamNoRotate : Component
{
    public override void Update() =>
        Transform.LocalEulerDeg = Transform.LocalEulerDeg with { Z = -(Transform.Parent?.EulerDeg.Z ?? 0) };
}
