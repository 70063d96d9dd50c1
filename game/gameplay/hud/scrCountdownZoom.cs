namespace Tessaroon;

/// <summary>Brings the camera nearer with each of the first beats.</summary>
public sealed class scrCountdownZoom : Component
{
    public scrConductor cond = null!;
    public scrCamera cam = null!;
    /// <summary>The last beat that moved the camera.</summary>
    public int counter = 99;
}
