namespace Tessaroon;

public sealed partial class scrCamera
{
    public float rottimer;
    public float rotdur = 5;
    /// <summary>In degrees.</summary>
    public float torot, fromrot, rot;

    /// <summary>Turns on by an angle.</summary>
    public void RotateSmooth(float angleDeg) { } // declared only
    public void SetRotAngleLerp(float from, float to, float seconds) { } // declared only
}
