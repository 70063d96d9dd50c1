namespace Tessaroon;

/// <summary>Stays upright below a camera that turns.</summary>
public sealed class scrBGCamNoRotate : Component
{
    public override void Update() =>
        Transform.LocalEulerDeg = Transform.LocalEulerDeg with { Z = -(Transform.Parent?.EulerDeg.Z ?? 0) };
}
