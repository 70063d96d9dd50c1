namespace Tessaroon;

/// <summary>Trails after the pivot planet.</summary>
public sealed class scrCamera3D : QuorBase
{
    public float speed = 0.005f;
}
